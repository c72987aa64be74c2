using Skirmora.Content;

namespace Skirmora.Tests.Gallery.Match;

/// <summary>A sound that has come as far as its radius and stops where it meets something.</summary>
internal sealed class Noise : Component
{
    private const int Rays = 120, FinerSteps = 6;
    private const float WeakestFan = .31f;

    public required float radius, life;
    public required Color color;

    private readonly EffectRenderer soft = new() { isBackground = true }, core = new();
    private readonly List<Vector3> front = [];

    protected override void OnStart()
    {
        gameObject.Add(soft);
        gameObject.Add(core);
        Hit first = Cast(0), before = first;
        front.Add(first.Place);
        for (int ray = 1; ray <= Rays; ray++)
        {
            Hit next = Cast(ray * 360f / Rays);
            for (int finer = 1; finer < FinerSteps && next.Differs(before); finer++)
                Follow(Cast((ray - 1 + finer / (float)FinerSteps) * 360 / Rays), ref before);
            Follow(next, ref before);
        }
        Draw(before.Surface is not null);
    }

    private void Follow(Hit next, ref Hit before)
    {
        if (next.Surface != before.Surface)
        {
            Draw(before.Surface is not null);
            front.Clear();
        }
        front.Add(next.Place);
        before = next;
    }

    private void Draw(bool isOnWall)
    {
        Span<Vector3> line = front.ToArray();
        Color none = color.WithAlpha(0);
        if (life > WeakestFan) soft.Brush.Fan(default, line, color.WithAlpha((radius > 3 ? .13f : .16f) * life), radius);
        for (int i = 0; i < line.Length; i++) line[i].Y = .03f;
        float thickness = .5f + .5f * life;
        if (isOnWall)
        {
            soft.Brush.Band(line, .50f, color.WithAlpha(.42f * life), none, taper: .55f);
            soft.Brush.Curtain(line, .8f, color.WithAlpha(.34f * life), taper: .35f);
            core.Brush.Band(line, .070f * thickness, Color.Lerp(color, Color.White, .55f).WithAlpha(life), color.WithAlpha(.9f * life));
        }
        else
        {
            soft.Brush.Band(line, .30f, color.WithAlpha(.24f * life), none);
            core.Brush.Band(line, .036f * thickness, color.WithAlpha(.85f * life), color.WithAlpha(.3f * life));
        }
    }

    private Hit Cast(float angle)
    {
        Vector3 direction = Space.Heading(angle);
        return Physics.Raycast(transform.Position, direction, radius, 1 << (int)Quillmark.Layer.Obstacle, out RaycastHit hit)
            ? new(direction * hit.Distance, hit.Collider, hit.Normal)
            : new(direction * radius, null, default);
    }

    private readonly record struct Hit(Vector3 Place, Collider? Surface, Vector3 Normal)
    {
        public bool Differs(Hit other) => Surface != other.Surface || Vector3.DistanceSquared(Normal, other.Normal) > 1e-6f;
    }
}
