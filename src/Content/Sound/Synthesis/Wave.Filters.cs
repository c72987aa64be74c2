namespace Skirmora.Content.Synthesis;

public sealed partial class Wave
{
    private enum Pass { Low, Band, High }

    /// <summary>Keeps what is lower than this.</summary>
    public Wave Low(float hertz, float sharpness = 0.7f) => Filter(Pass.Low, _ => hertz, sharpness);
    public Wave Low(Func<float, float> hertzAt, float sharpness = 0.7f) => Filter(Pass.Low, hertzAt, sharpness);

    /// <summary>Keeps what is around this; the sharper, the less of the rest.</summary>
    public Wave Band(float hertz, float sharpness = 1) => Band(_ => hertz, sharpness);
    public Wave Band(Func<float, float> hertzAt, float sharpness = 1) =>
        Filter(Pass.Band, hertzAt, sharpness).Filter(Pass.Band, hertzAt, sharpness); // once leaves noise hissing

    /// <summary>Keeps what is higher than this.</summary>
    public Wave High(float hertz, float sharpness = 0.7f) => Filter(Pass.High, _ => hertz, sharpness);

    /// <summary>A state variable filter, which stays calm while its frequency moves.</summary>
    private Wave Filter(Pass pass, Func<float, float> hertzAt, float sharpness)
    {
        float[] result = new float[Samples.Length];
        float damping = 1 / sharpness, first = 0, second = 0;
        for (int i = 0; i < result.Length; i++)
        {
            float reach = MathF.Tan(MathF.PI * Math.Clamp(hertzAt((float)i / Rate), 10, Rate * 0.45f) / Rate);
            float band = (first + reach * (Samples[i] - second)) / (1 + reach * (reach + damping));
            float low = second + reach * band;
            first = 2 * band - first;
            second = 2 * low - second;
            result[i] = pass switch
            {
                Pass.Low => low,
                Pass.Band => band * damping,
                _ => Samples[i] - damping * band - low,
            };
        }
        return new(result);
    }
}
