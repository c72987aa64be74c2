namespace Skirmora.Game;

/// <summary>All footprints in the arena. They fade, and when there are too many, the oldest go first.</summary>
public sealed class Renderer_Footstep : Component
{
    private readonly EffectRenderer picture = new();
    private readonly Footprint[] prints = new Footprint[EchoSettings.I.maxFootCount];
    private int next, count;

    public void Add(Vector3 position, float angle, Foot foot)
    {
        prints[next] = new(position with { Y = 0 }, angle, foot, Time.Now);
        next = (next + 1) % prints.Length;
        count = Math.Min(count + 1, prints.Length);
    }

    protected override void OnCreate() => gameObject.Add(picture);

    protected override void OnLateFrame()
    {
        EchoSettings settings = EchoSettings.I;
        picture.Brush.Clear();
        for (int age = 1; age <= count; age++)
        {
            Footprint it = prints[(next - age + prints.Length) % prints.Length];
            float rest = 1 - (float)(Time.Now - it.Time) / settings.footstepLifetime;
            if (rest <= 0)
            {
                count = age - 1; // all others are older
                return;
            }
            var place = Matrix4x4.CreateScale(it.Foot == Foot.Left ? 1 : -1, 1, 1) * Space.Yaw(it.Angle) * Space.Move(it.Place);
            picture.Brush.Add(settings.footprint, place, settings.footstepColor.WithAlpha(settings.footstepColor.A * rest * rest));
        }
    }

    private readonly record struct Footprint(Vector3 Place, float Angle, Foot Foot, double Time);
}
