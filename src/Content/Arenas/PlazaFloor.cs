using static Skirmora.Content.Arenas.Paving;

namespace Skirmora.Content.Arenas;

/// <summary>Slabs around an ornament, between lawns and a street.</summary>
internal static class PlazaFloor
{
    private static readonly Vector2 OrnamentCenter = new(.6f, .6f);

    private static readonly Bed[] Lawns =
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
        if (pastKerb > 0) return Street(pastKerb, .94f * z - .34f * x);

        foreach (Bed lawn in Lawns)
        {
            float distance = lawn.DistanceInside(x, z);
            if (distance > -KerbWidth) return distance < KerbWidth ? Kerb : Grass(x, z);
        }
        Vector2 fromCenter = new Vector2(x, z) - OrnamentCenter;
        return fromCenter.Length() < OrnamentRadius ? Flower(fromCenter) : Slabs(x, z);
    }
}
