using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content.Arenas;

/// <summary>Slabs around a medallion, between two lawns and a street: the colours as they are in full light.</summary>
internal static class PlazaFloor
{
    private const float KerbWidth = .11f;

    private static readonly Color Kerb = Hex("#A9A59E"), Street = Hex("#59616F"), Zebra = Hex("#B9B7B0");
    private static readonly Color Line = Hex("#D9C27A"), Grass = Hex("#4C7D5A"), Slab = Hex("#747384");
    private static readonly Color Ring = Hex("#C9BCA6"), Ground = Hex("#6E6B7C");
    private static readonly Color[] Wedges = [Hex("#8C8794"), Hex("#7B7787")], Petals = [Hex("#A58555"), Hex("#C2A16B")];

    private static readonly Vector2 MedallionCenter = new(.6f, .6f);

    private static readonly Lawn[] Lawns =
    [
        new(Left: -99, Right: -6.6f, Back: .1f, Front: 99),
        new(Left: -2.6f, Right: 99, Back: -99, Front: -5.9f),
        new(Left: -3.4f, Right: 1.6f, Back: 4.42f, Front: 99),
    ];

    /// <summary>From the middle of the floor, which lies a metre behind that of the arena.</summary>
    public static Color ColorAt(float x, float z)
    {
        z -= 1;

        // The street runs at an angle along the right side.
        float pastKerb = .94f * x + .34f * z - 6.3f;
        if (pastKerb > 0) return StreetAt(pastKerb, .94f * z - .34f * x);

        foreach (Lawn lawn in Lawns)
        {
            float distance = lawn.DistanceInside(x, z);
            if (distance > -KerbWidth) return distance < KerbWidth ? Kerb : GrassAt(x, z);
        }
        Vector2 fromCenter = new Vector2(x, z) - MedallionCenter;
        return fromCenter.Length() < 3.55f ? MedallionAt(fromCenter) : SlabAt(x, z);
    }

    private static Color StreetAt(float across, float along)
    {
        const float Stripe = .95f;
        if (across < 2 * KerbWidth) return Kerb;
        if (MathF.Abs(across - .55f) < .05f) return Line;
        bool isCrossing = along is > -1.3f and < 1.5f && across > Stripe;
        return isCrossing && across % Stripe < .5f ? Zebra : Street;
    }

    private static Color GrassAt(float x, float z)
    {
        float patch = Noise((int)MathF.Floor(1.2f * x + .5f * z), (int)MathF.Floor(1.3f * z - .4f * x));
        return Grass * (.95f + .10f * patch);
    }

    /// <summary>From outside: ring, wedges, ring, eight petals around a disc.</summary>
    private static Color MedallionAt(Vector2 fromCenter)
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

    /// <summary>Square slabs; every second row is moved by half a slab.</summary>
    private static Color SlabAt(float x, float z)
    {
        const float Size = 1.3f;
        int column = (int)MathF.Floor(x / Size);
        float alongColumn = z / Size + (column & 1) * .5f;
        int row = (int)MathF.Floor(alongColumn);
        float u = x / Size - column, v = alongColumn - row;
        float toJoint = Size * MathF.Min(MathF.Min(u, 1 - u), MathF.Min(v, 1 - v));
        return Slab * ((1 + .17f * (Noise(column, row) - .5f)) * (.76f + .24f * SmoothStep(.012f, .034f, toJoint)));
    }

    /// <summary>The same value from 0 to 1 whenever the same cell is asked for.</summary>
    private static float Noise(int x, int y)
    {
        uint mixed = (uint)(x * 374761393 + y * 668265263);
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        return (mixed >> 16 & 0xFFFF) / 65535f;
    }

    private readonly record struct Lawn(float Left, float Right, float Back, float Front)
    {
        /// <summary>Negative outside.</summary>
        public float DistanceInside(float x, float z) =>
            MathF.Min(MathF.Min(x - Left, Right - x), MathF.Min(z - Back, Front - z));
    }
}
