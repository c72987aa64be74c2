namespace Skirmora.Online;

/// <summary>
/// At this moment a layer of an object's animator entered a state, or went on in it with another speed. The next entry of
/// the layer ends it.
/// </summary>
/// <param name="Time">Server time in seconds.</param>
/// <param name="Start">Where in the state it began, in seconds of its clip.</param>
/// <param name="Fade">Seconds of blending from what ran before.</param>
public readonly record struct AnimatorEntry(double Time, int Layer, string State, float Start, float Speed, float Fade)
{
    internal const int Layers = 4;

    internal void Write(WireWriter to)
    {
        to.Fixed(Stamp.Of(Time));
        to.Byte(Layer);
        to.Text(State);
        to.Half(Start);
        to.Half(Speed);
        to.Half(Fade);
    }

    internal static AnimatorEntry Read(ref WireReader from, double now)
    {
        var it = new AnimatorEntry(Stamp.Near(now, from.Fixed()), from.Byte(), from.Text(), from.Half(), from.Half(), from.Half());
        if (it.Layer >= Layers) from.Break();
        return it;
    }
}

/// <summary>Server time in whole milliseconds, of which the wire carries the lower half.</summary>
internal static class Stamp
{
    public static uint Of(double time) => (uint)(long)(time * 1000);

    /// <summary>The moment closest to now that bears this stamp.</summary>
    public static double Near(double now, uint stamp) => now + (int)(stamp - Of(now)) / 1000.0;
}
