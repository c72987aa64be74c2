using Skirmora.Content;
using static Skirmora.Content.ArenaKit;
using static Skirmora.Content.Paving;

namespace Skirmora.Gallery;

/// <summary>A square at a street corner, to look at figures and fights in. Nobody plays here.</summary>
public static class Plaza
{
    private static readonly Vector2 OrnamentCenter = new(.6f, .6f);

    private static readonly Bed[] Lawns =
    [
        new(Left: -99, Right: -6.6f, Back: .1f, Front: 99),
        new(Left: -2.6f, Right: 99, Back: -99, Front: -5.9f),
        new(Left: -3.4f, Right: 1.6f, Back: 4.42f, Front: 99),
    ];

    /// <summary>Everything that stands there from the start.</summary>
    public static GameObject Scenery() => new("Plaza",
        Floor(),
        StreetLamp(7.4f, 1.1f).At(-2.4f, -4.2f, 15),
        StreetLamp(7.4f, 1.1f).At(3.7f, -3.6f, -40),
        StreetLamp(5.4f, .95f).At(-7.2f, 1, 80),
        StreetLamp(5.6f, .95f).At(4.35f, 4.75f, 215),

        Wall(4.8f).At(4.6f, -4.9f),
        Wall(2.9f).At(7, -3.65f, 90),
        Wall(3.7f).At(-8.05f, -1.3f),
        Wall(2.4f).At(-5.9f, 4.2f, 90),

        Crate(1.05f).At(5.75f, -4, 8),
        Crate(.80f).At(4.75f, -4.2f, -14),
        Crate(.72f).At(5.6f, -4.05f, 30, height: 1.05f),
        Crate(1).At(-4.1f, 3.7f, -18),
        Crate(.86f).At(-5.1f, 3.9f, 12),
        Crate(.95f).At(5.75f, 3.2f, 24),

        Car().At(8.6f, 1.9f, -78),
        Barrier().At(6.2f, -.6f, 62),
        ArenaKit.Bench().At(-1.2f, -5.3f, 6));

    /// <summary>Bushes and the kiosk as mere models; in a match, its master client creates the real ones.</summary>
    public static GameObject Greenery() => new(
    [
        .. Bushes.Select((it, i) => Bush(it.radius, seed: i).At(it.place.X, it.place.Z)),
        ArenaKit.Kiosk().At(Kiosk.place.X, Kiosk.place.Z, Kiosk.yaw),
    ]);

    public static readonly (Vector3 place, float radius)[] Bushes =
    [
        (new(-8.4f, 0, 2.5f), 1.25f), (new(-7.6f, 0, 4.6f), 1), (new(1, 0, -6.25f), 1), (new(9.2f, 0, -5.5f), 1.3f),
        (new(-.85f, 0, 5.05f), .95f), (new(-2.35f, 0, 5.5f), .8f), (new(-9.7f, 0, -4.6f), 1.3f),
    ];

    public static readonly (Vector3 place, float yaw) Kiosk = (new(-5.35f, 0, -4.05f), 14);

    private static GameObject Floor() =>
        new("Floor", new FloorRenderer { size = new(32, 20), paint = ColorAt }, new BoxCollider
        {
            center = new(0, -.5f, 0), size = new(32, 1, 20),
        })
        { Layer = (int)Layer.Floor, transform = { LocalPosition = new(0, 0, -1) } };

    /// <summary>From the middle of the floor, which lies a metre behind that of the arena.</summary>
    private static Color ColorAt(float x, float z)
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
