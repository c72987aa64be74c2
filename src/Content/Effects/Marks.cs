using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>Flat pictures. Those for the floor lie flat; the others look along z.</summary>
public static class Marks
{
    private static readonly Vector3 JustAboveFloor = new(0, .03f, 0);

    /// <summary>Around the player's own feet.</summary>
    public static readonly Brush Own = Draw(it =>
    {
        it.Ring(JustAboveFloor, .64f, .72f, Ink.WithAlpha(.75f)); // gold alone is lost on a bright floor
        it.Ring(JustAboveFloor, .54f, .64f, Gold);
        it.Ring(JustAboveFloor, .20f, .54f, Amber.WithAlpha(0), Amber.WithAlpha(.30f));
    });

    /// <summary>The same, for a zombie.</summary>
    public static readonly Brush OwnZombie = Draw(it => it.Ring(JustAboveFloor, .86f, .94f, Acid.WithAlpha(.9f)));

    private static readonly Color TargetRed = Hex("#FF6A5A");

    /// <summary>Four arcs around whoever is the target.</summary>
    public static readonly Brush Target = Draw(it =>
    {
        for (int start = 18; start < 360; start += 90)
        {
            it.Ring(JustAboveFloor, .80f, 1.0f, Ink.WithAlpha(.7f), Ink.WithAlpha(.7f), start - 3, start + 57, 10); // red is dark to many
            it.Ring(JustAboveFloor, .84f, .96f, TargetRed, TargetRed, start, start + 54, 10);
        }
    });

    /// <summary>Sole and heel of one foot that goes along z.</summary>
    public static readonly Brush Footprint = Draw(it =>
    {
        it.Oval(new(0, .02f, .075f), .068f, .105f, White);
        it.Oval(new(0, .02f, -.095f), .050f, .055f, White);
    });

    public static readonly Brush Puddle = Draw(it =>
    {
        it.Ring(JustAboveFloor, 0, .50f, Hex("#7FB52AE6"), Hex("#6E9E2AE6"));
        it.Ring(JustAboveFloor, .40f, .50f, Acid.WithAlpha(.95f));
        it.Ring(new(.62f, .03f, .28f), 0, .17f, Acid.WithAlpha(.85f), Hex("#8FC62ACC"), steps: 14);
        it.Ring(new(-.60f, .03f, .30f), 0, .12f, Acid.WithAlpha(.85f), Hex("#8FC62ACC"), steps: 14);
        it.Ring(new(-.10f, .035f, -.10f), 0, .20f, Hex("#E4FF9ACC"), Hex("#D2F77A80"));
    });

    /// <summary>From behind the figure to a little past its aim along z; the tail fades out.</summary>
    public static readonly Brush Crescent = Draw(it =>
    {
        const int Steps = 30;
        const float Start = -150, End = 18, OuterRadius = 1.78f, Width = .72f, Height = .8f;
        for (int i = 0; i <= Steps; i++)
        {
            float way = i / (float)Steps;
            Vector3 direction = Heading(float.Lerp(Start, End, way)), height = new(0, Height, 0);
            float width = Width * MathF.Sin(MathF.PI * MathF.Pow(way, 1.9f));
            int corner = it.Corner(
                height + direction * (OuterRadius - width), Hex("#FFC76B").WithAlpha(.85f * SmoothStep(.05f, .7f, way)).Pack());
            it.Corner(height + direction * OuterRadius, White.WithAlpha(SmoothStep(0, .55f, way)).Pack());
            if (i == 0) continue;
            it.Connect(corner - 2, corner - 1, corner + 1);
            it.Connect(corner - 2, corner + 1, corner);
        }
    });

    /// <summary>What three claws leave in the air.</summary>
    public static readonly Brush Scratches = Draw(it =>
    {
        foreach (float radius in (ReadOnlySpan<float>)[1.15f, 1.42f, 1.69f])
            it.Arc(radius, width: .13f, height: .85f, from: -75, to: 30, White, Hex("#C9A6F0"));
    });

    /// <summary>The air before a blow that flies on.</summary>
    public static readonly Brush Gust = Draw(it =>
    {
        it.Arc(1.5f, width: .5f, height: .8f, from: -70, to: 70, White, Hex("#FFC76B"));
        it.Arc(1.05f, width: .2f, height: .8f, from: -50, to: 50, White.WithAlpha(.5f), Hex("#FFC76B").WithAlpha(.4f));
    });

    /// <summary>Sound that was thrown at somebody.</summary>
    public static readonly Brush Wave = Draw(it => it.Arc(.7f, width: .16f, height: 0, from: -55, to: 55, White, EchoOfZombie));

    /// <summary>A metre to its edge.</summary>
    public static readonly Brush Ring = Draw(it => it.Ring(JustAboveFloor, .78f, 1, White.WithAlpha(0), White));

    /// <summary>Looks along z, like all that turn to the camera.</summary>
    public static readonly Brush Plus = Draw(it =>
    {
        const float Arm = .5f, Half = .17f;
        it.Bar(new(Arm, Half));
        it.Bar(new(Half, Arm));
    });

    public static readonly Brush Star = Draw(it => it.Star(.5f, 5, White));

    /// <summary>From nothing to its full width at the origin.</summary>
    public static readonly Brush Streak = Draw(it =>
        it.Triangle(new(-.05f, 0, 0), new(.05f, 0, 0), new(0, 0, -1.3f), White, White, White.WithAlpha(0)));

    /// <summary>Two crossed stars: a hit has eight rays, a shot five.</summary>
    public static Brush Spark(Color color, float radius, int rays) => Draw(it =>
    {
        it.Star(radius, rays, color, 10);
        it.Star(.6f * radius, rays, Hex("#FFF6DF"), 24);
    });

    private static Brush Draw(Action<Brush> draw)
    {
        var picture = new Brush();
        draw(picture);
        return picture;
    }

    private static void Bar(this Brush brush, Vector2 half) => brush.Quad(
        new(-half.X, -half.Y, 0), new(half.X, -half.Y, 0), new(half.X, half.Y, 0), new(-half.X, half.Y, 0), White, White, White, White);

    /// <summary>Part of a ring that gets thin at both ends.</summary>
    private static void Arc(
        this Brush brush, float radius, float width, float height, float from, float to, Color outer, Color inner)
    {
        const int Steps = 14;
        for (int i = 0; i <= Steps; i++)
        {
            float way = i / (float)Steps, here = width * MathF.Sin(MathF.PI * way);
            Vector3 direction = Heading(float.Lerp(from, to, way)), lift = new(0, height, 0);
            int corner = brush.Corner(lift + direction * (radius - here), inner.Pack());
            brush.Corner(lift + direction * radius, outer.Pack());
            if (i == 0) continue;
            brush.Connect(corner - 2, corner - 1, corner + 1);
            brush.Connect(corner - 2, corner + 1, corner);
        }
    }

    private static void Oval(this Brush brush, Vector3 center, float width, float length, Color color)
    {
        const int Steps = 10;
        uint packed = color.Pack();
        int middle = brush.Corner(center, packed);
        for (int i = 0; i < Steps; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Steps);
            brush.Corner(center + new Vector3(sin * width, 0, cos * length), packed);
            brush.Connect(middle, middle + 1 + i, middle + 1 + (i + 1) % Steps);
        }
    }
}
