using static Skirmora.Content.Arena;
using static Skirmora.Content.ArenaKit;
using static Skirmora.Content.Palette;
using static Skirmora.Content.Paving;

namespace Skirmora.Content;

/// <summary>
/// A station where trains end. Wagons make long walls of its two tracks, with few gaps between them: whoever fights under the
/// clock can be cut off from the yard behind and the garden before it. Lamps and signals stand close to the wagons and at the
/// outer walls, where they hide no fighter.
/// </summary>
public static class LastStop
{
    private const float TrackWidth = 1.75f, PlatformEdge = 5.85f;

    private static readonly Color Rust = Color.Hex("#A5553F"), Teal = Color.Hex("#4A868B"), Ochre = Color.Hex("#B08C4C");
    private static readonly Color Coal = Color.Hex("#4A525F"), Grain = Color.Hex("#8F7A52"), Brick = Color.Hex("#96573F");

    private static readonly float[] Tracks = [-8, 8];

    /// <summary>Where posts stand: south of the wagons of either track, and at the northern wall.</summary>
    private const float BeforeWagons = -6.72f, BehindWagons = 9.28f, AtWall = -15.5f;

    private static readonly Bed Yard = new(-99, 99, -99, -8), Garden = new(-99, 99, 11.2f, 99), Path = new(-3.6f, 1.4f, 11, 99);

    public static GameObject[] Build() => Arena.Build(new(48, 32), FloorAt,
    [
        // Under the clock
        Worn.Ornament(rays: 12),
        StreetLamp(12, 1.2f).At(-4.2f, BeforeWagons), StreetLamp(12, 1.2f).At(5.2f, BeforeWagons),
        Brazier(8.5f).At(-5.2f, 4.6f), Brazier(8.5f).At(5, 4.8f), Brazier(7).At(-5.4f, -2.9f), Brazier(7).At(5.5f, -2.7f),
        Shop(Kiosks.NightKiosk, -9.4f, 0, 90),
        Wall(3.4f).At(8.6f, 3.6f), Wall(2.6f).At(10.2f, 2.4f, 90), Wall(3).At(7.6f, -4.4f, 8), Crate(1.05f).At(9.7f, -4.3f, 20),
        Bench().At(-6.2f, -4.9f, 6), Bench().At(-6.6f, 5.1f, 180), Crate(.9f).At(-10.8f, 4.2f, -12), Crate(1).At(-11.6f, 3.2f, 16),

        // The ends of the platform
        StreetLamp(9).At(-14.4f, BeforeWagons), StreetLamp(9).At(-20, BeforeWagons), StreetLamp(9).At(18, BeforeWagons),
        Wall(4.2f).At(-15.8f, 1.4f, 90), Wall(2.8f).At(-17.4f, -.6f), Thicket(-21.8f, -3.4f), Thicket(-21.6f, 3.9f), Thicket(-20.4f, 4.5f),
        Wall(4.2f).At(15.4f, -1.2f, 90), Wall(2.8f).At(17, .8f), Machine(17.2f, 2.4f), Thicket(21.8f, 3.3f),
        Thicket(21.7f, -3.8f), Crate(.95f).At(19.4f, -4.6f, 31),
        Barrier().At(12.4f, .8f, 84), Barrier().At(-13, -3.4f, 12),

        StreetLamp(7).At(23.5f, -1, 270), StreetLamp(7).At(-23.5f, 1, 90),

        // The tracks
        Wagon(7, Rust, Coal).At(-17.2f, -8), Wagon(5.4f, Teal, Grain).At(-6, -8),
        Wagon(6.2f, Ochre, Brick).At(7.4f, -8), Wagon(5, Rust, Grain).At(19.8f, -8),
        Wagon(5.4f, Ochre, Coal).At(-20.6f, 8), Wagon(7, Teal, Brick).At(-8.6f, 8),
        Wagon(5.4f, Rust, Grain).At(4.8f, 8), Wagon(7, Ochre, Coal).At(17.2f, 8),
        Signal(Danger).At(-8.3f, BeforeWagons), Signal(Danger).At(10.1f, BeforeWagons),
        Signal(Green).At(-11.7f, BehindWagons), Signal(Green).At(14.1f, BehindWagons),
        StreetLamp(10, 1.1f).At(-18.4f, BehindWagons, 180), StreetLamp(10, 1.1f).At(-8.6f, BehindWagons, 180),
        StreetLamp(10, 1.1f).At(6.8f, BehindWagons, 180), StreetLamp(10, 1.1f).At(17.2f, BehindWagons, 180),

        // The yard
        StreetLamp(7).At(-10.6f, AtWall), StreetLamp(7).At(.6f, AtWall), StreetLamp(7).At(12.4f, AtWall), StreetLamp(7).At(21, AtWall),
        Timber().At(-20.6f, -13, 18), Timber().At(-13.4f, -12.2f, 84), Timber(3.2f).At(-2.6f, -13.4f, -6), Timber().At(6, -12.4f, 76),
        Timber(3.2f).At(17.4f, -13.2f, 10), Crate(1.05f).At(-7.4f, -12.2f, 14), Crate(.84f).At(-6.5f, -13, -22),
        Crate(1).At(10.2f, -11.7f, 40), Thicket(-17, -14), Thicket(2, -14.2f), Thicket(21.8f, -12.2f),

        Brazier().At(-17.4f, -11.3f), Brazier().At(-5, -14.6f), Brazier().At(14.7f, -11.6f),

        // The garden
        Brazier().At(.7f, 13.4f), Brazier().At(12.2f, 10.9f),
        Wall(4.2f).At(-8.4f, 12.2f), Wall(4.2f).At(7.6f, 12.4f), Wall(2.4f).At(-16.8f, 13, 90),
        Brazier().At(-6.6f, 10.9f),
        Thicket(-20.8f, 12.4f), Thicket(-19.4f, 13.4f), Thicket(-12.2f, 13.9f), Thicket(-5.4f, 13.9f),
        Thicket(4.4f, 13.8f), Thicket(12.6f, 12.6f),
        Thicket(13.9f, 13.6f), Thicket(21.6f, 13), Bench().At(17.6f, 13.6f, 186), Crate(.9f).At(10.6f, 14.2f, 24),
    ]);

    private static Color FloorAt(float x, float z)
    {
        foreach (float track in Tracks)
            if (MathF.Abs(z - track) < TrackWidth) return Track(z - track, x);
            else if (MathF.Abs(z - track) < TrackWidth + 2 * KerbWidth) return Kerb;
        if (Yard.DistanceInside(x, z) > 0) return Gravel(x, z);
        if (Garden.DistanceInside(x, z) > 0 && Path.DistanceInside(x, z) is var toPath && toPath < KerbWidth)
            return toPath > -KerbWidth ? Kerb : Grass(x, z);
        if (MathF.Abs(z) is > PlatformEdge - .44f and < PlatformEdge) return Leavings.Studs(Slabs(x, z), x, z);
        var place = new Vector2(x, z);
        return place.Length() < OrnamentRadius ? Clock(place) : Slabs(x, z);
    }
}
