using System.Runtime.CompilerServices;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>What the floors of arenas are made of: the colours as they are in full light, by x and z in metres.</summary>
public static class Paving
{
    public const float KerbWidth = .11f;

    /// <summary>How far an ornament reaches from its middle.</summary>
    public const float OrnamentRadius = 3.55f;

    public static readonly Color Kerb = Hex("#A9A59E");

    private static readonly Color Asphalt = Hex("#59616F"), Zebra = Hex("#B9B7B0"), Line = Hex("#D9C27A");
    private static readonly Color Green = Hex("#4C7D5A"), Slab = Hex("#747384"), Ring = Hex("#C9BCA6"), Ground = Hex("#6E6B7C");
    private static readonly Color Dial = Hex("#A096A4"), Hand = Hex("#2F3442");
    private static readonly Color Stones = Hex("#625F68"), Rail = Hex("#A9B4C2"), Sleeper = Hex("#5A4638"), Moss = Hex("#566B4C");
    private static readonly Color[] Wedges = [Hex("#8C8794"), Hex("#7B7787")], Petals = [Hex("#A58555"), Hex("#C2A16B")];

    /// <summary>Square slabs; every second row is moved by half a slab. Some have cracked, and moss grows between others.</summary>
    [MethodImpl(CompiledCode.FastAtOnce)]
    public static Color Slabs(float x, float z)
    {
        const float Size = 1.3f;
        int column = (int)MathF.Floor(x / Size);
        float alongColumn = z / Size + (column & 1) * .5f;
        int row = (int)MathF.Floor(alongColumn);
        float u = x / Size - column, v = alongColumn - row, age = Noise(column + 17, row - 5);
        float toJoint = Size * MathF.Min(MathF.Min(u, 1 - u), MathF.Min(v, 1 - v));
        float crack = .2f + 8 * age + .5f * (Patch(x, row, .16f) - .5f) * (1 - u);
        float toCrack = age < .07f && u < .3f + 9 * age ? Size * MathF.Abs(v - crack) : 1;

        float wear = 1 + .17f * (Noise(column, row) - .5f) + .14f * (Patch(x, z, 4.3f) - .5f);
        Color stone = Slab * (wear * (.76f + .24f * MathF.Min(SmoothStep(.012f, .034f, toJoint), SmoothStep(.004f, .018f, toCrack))));
        float moss = SmoothStep(.5f, .9f, Patch(x + 40, z, 1.7f)) * (1 - SmoothStep(.01f, .02f + .07f * Patch(x, z + 40, .13f), toJoint));
        return Leavings.Leaves(Lerp(stone, Moss, .6f * moss), x, z);
    }

    [MethodImpl(CompiledCode.FastAtOnce)]
    public static Color Grass(float x, float z)
    {
        float patch = Noise((int)MathF.Floor(1.2f * x + .5f * z), (int)MathF.Floor(1.3f * z - .4f * x));
        return Leavings.Flowers(Green * (.93f + .08f * patch + .1f * Patch(x, z, 2.6f)), x, z);
    }

    /// <param name="across">From the kerb.</param>
    /// <param name="along">From the middle of the crossing.</param>
    public static Color Street(float across, float along)
    {
        const float Stripe = .95f;
        if (across < 2 * KerbWidth) return Kerb;
        if (MathF.Abs(across - .55f) < .05f) return Line;
        bool isCrossing = along is > -1.3f and < 1.5f && across > Stripe;
        return isCrossing && across % Stripe < .5f ? Zebra : Asphalt;
    }

    /// <summary>From outside: ring, wedges, ring, eight petals around a disc.</summary>
    public static Color Flower(Vector2 fromCenter)
    {
        float radius = fromCenter.Length();
        float turn = MathF.Atan2(fromCenter.Y, fromCenter.X) / MathF.Tau + .5f;
        if (radius is > 3.35f or (> 2.2f and < 2.35f) or < .45f) return Ring;
        if (radius > 2.35f)
        {
            float wedge = turn * 24;
            bool isJoint = MathF.Abs(wedge % 1 - .5f) > .5f - .042f / radius;
            return Wedges[(int)wedge % 2] * (isJoint ? .74f : 1);
        }
        float petal = turn * 8 % 1;
        float petalEdge = 1.03f + .98f * MathF.Abs(2 * petal - 1);
        return radius > petalEdge ? Ground : Petals[petal > .5f ? 1 : 0];
    }

    /// <summary>Round stones, no two alike; oil and rain have left darker patches.</summary>
    [MethodImpl(CompiledCode.FastAtOnce)]
    public static Color Gravel(float x, float z)
    {
        const float Pitch = .15f;
        int row = (int)MathF.Floor(z / Pitch);
        float along = x / Pitch + (row & 1) * .5f, number = Noise((int)MathF.Floor(along), row);
        Vector2 from = new(along - MathF.Floor(along) - .42f - .16f * number, z / Pitch - row - .58f + .16f * number);
        float size = .34f + .16f * number, ground = .74f + .2f * Patch(x, z, 2.7f);
        float stone = 1 - SmoothStep(size - .1f, size + .06f, from.Length());
        return Stones * (ground + stone * (.12f + .26f * Noise(row, (int)MathF.Floor(along)) - .12f * from.Y));
    }

    /// <summary>Two rails on their sleepers.</summary>
    /// <param name="across">From the middle between the rails.</param>
    public static Color Track(float across, float along)
    {
        const float Pitch = .66f;
        float side = MathF.Abs(across);
        if (MathF.Abs(side - .76f) < .045f) return Rail;
        float fromSleeper = MathF.Abs(along / Pitch - MathF.Round(along / Pitch)) * Pitch;
        return side < 1.2f && fromSleeper < .13f
            ? Sleeper * (.9f + .2f * Noise((int)MathF.Round(along / Pitch), 3))
            : Gravel(across, along);
    }

    /// <summary>The face of a clock. It has been five to twelve for years.</summary>
    public static Color Clock(Vector2 fromCenter)
    {
        float radius = fromCenter.Length();
        if (radius is > 3.35f or (> 2.55f and < 2.65f) or < .3f) return Ring;

        float hour = MathF.Atan2(fromCenter.X, -fromCenter.Y) / MathF.Tau * 12;
        float fromHour = MathF.Abs(hour - MathF.Round(hour)) * MathF.Tau / 12 * radius;
        bool isQuarter = MathF.Round(hour) % 3 == 0;
        if (radius is > 2.75f and < 3.25f) return fromHour < (isQuarter ? .15f : .07f) ? Petals[1] : Wedges[1];
        bool isHand = IsHand(fromCenter, 11, 2.3f, .1f) || IsHand(fromCenter, 11.92f, 1.6f, .15f);
        return isHand ? Hand : radius > 2.65f ? Wedges[1] : Dial * (radius < 1.9f ? 1 : .92f);
    }

    private static bool IsHand(Vector2 point, float hour, float length, float width)
    {
        (float sin, float cos) = MathF.SinCos(hour / 12 * MathF.Tau);
        float along = point.X * sin - point.Y * cos, across = MathF.Abs(point.X * cos + point.Y * sin);
        return along > 0 && along < length && across < width * (1 - .6f * along / length);
    }

    /// <summary>From 0 to 1, and much the same all over a place of this size.</summary>
    [MethodImpl(CompiledCode.FastAtOnce)]
    public static float Patch(float x, float z, float size)
    {
        (x, z) = (x / size, z / size);
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(z);
        float u = SmoothStep(0, 1, x - column), v = SmoothStep(0, 1, z - row);
        return float.Lerp(
            float.Lerp(Noise(column, row), Noise(column + 1, row), u),
            float.Lerp(Noise(column, row + 1), Noise(column + 1, row + 1), u), v);
    }

    /// <summary>The same value from 0 to 1 whenever the same cell is asked for.</summary>
    public static float Noise(int x, int y)
    {
        uint mixed = (uint)(x * 374761393 + y * 668265263);
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        return (mixed >> 16 & 0xFFFF) / 65535f;
    }
}

/// <summary>An even piece of ground with edges of its own.</summary>
public readonly record struct Bed(float Left, float Right, float Back, float Front)
{
    /// <summary>Negative outside.</summary>
    public float DistanceInside(float x, float z) => MathF.Min(MathF.Min(x - Left, Right - x), MathF.Min(z - Back, Front - z));
}
