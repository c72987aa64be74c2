using static Skirmora.Content.Arena;
using static Skirmora.Content.ArenaKit;
using static Skirmora.Content.Palette;
using static Skirmora.Content.Paving;

namespace Skirmora.Content;

/// <summary>
/// A square between a park and a street. Whoever holds the ornament in its middle has the kiosk, and everybody's eyes. Alleys
/// lead around it behind walls, and the bushes lie where one would flee to.
/// </summary>
public static class NightMarket
{
    private static readonly Bed Street = new(13, 19, -99, 99);

    private static readonly Bed[] Lawns =
    [
        new(-99, -12.6f, -99, -1.7f), new(-99, -12.6f, 1.7f, 99),
        new(-2.6f, 4.4f, 11.8f, 99), new(20.6f, 99, 8.6f, 99), new(20.6f, 99, -99, -10.4f),
    ];

    public static GameObject[] Build() => Arena.Build(new(48, 32), FloorAt,
    [
        // The square
        Worn.Ornament(rays: 8),
        StreetLamp(10.5f, 1.3f).At(-4.3f, -3.1f, 54), StreetLamp(10.5f, 1.3f).At(4.3f, 3.1f, 234),
        Shop(Kiosks.NightKiosk, 0, -7.7f, 4),
        Wall(3.7f).At(-7.5f, -5.5f), Wall(2.4f).At(-9.4f, -4.3f, 90),
        Wall(3.7f).At(7.5f, 5.5f), Wall(2.4f).At(9.4f, 4.3f, 90),
        Crate(1.05f).At(7.3f, -5.3f, 8), Crate(.8f).At(8.4f, -5.0f, -14), Crate(.72f).At(7.4f, -5.3f, 30, height: 1.05f),
        Crate(1).At(8.5f, -3.9f, 21),
        Bench().At(-7.4f, 5.4f, 172), Crate(.95f).At(-9.1f, 5.0f, 24), Barrier().At(-9.6f, 3.3f, 78),

        StreetLamp(7).At(11.6f, -3.4f, 270), StreetLamp(7).At(-11.6f, 2.4f, 90),
        StreetLamp(7).At(6.1f, -6.9f, 330), StreetLamp(7).At(-5.2f, 6.7f, 150),

        // The stands, and the lights that lead from one to the next
        Garland(new(-12.1f, -7.6f), new(-4.3f, -3.1f)), Garland(new(-4.3f, -3.1f), new(6.1f, -6.9f)),
        Garland(new(6.1f, -6.9f), new(11.6f, -3.4f)),
        Garland(new(-11.6f, 2.4f), new(-5.2f, 6.7f)), Garland(new(-5.2f, 6.7f), new(4.3f, 3.1f)),
        Garland(new(4.3f, 3.1f), new(12.2f, 9.4f)),
        Stand(Vermilion).At(-4.6f, -8.6f, 8), Stand(Blue).At(4.7f, -8.8f, -7), Stand(Green).At(9.3f, -9.2f, 12),
        Stand(Amber).At(-3.1f, 7.9f, 176), Stand(Vermilion).At(2.9f, 8.3f, 190), Stand(Blue).At(11.2f, .4f, 94),

        // The park
        StreetLamp(6.4f).At(-17.6f, -1.9f, 0), Bench().At(-19.6f, -2.1f), Bench().At(-15.4f, 2.1f, 180),
        Wall(4.6f).At(-16.4f, -9.4f), Wall(3.2f).At(-14.2f, -11f, 90), Wall(4.6f).At(-17.8f, 9.2f), Wall(3.2f).At(-20f, 10.8f, 90),
        Thicket(-14.6f, -5.2f), Thicket(-16.2f, -5.9f), Thicket(-21.6f, -6.6f), Thicket(-21.8f, -13.6f), Thicket(-20.2f, -13.9f),
        Thicket(-13.8f, 5.6f), Thicket(-21.9f, 5.2f), Thicket(-17.2f, 13.6f), Thicket(-15.6f, 13.2f),

        StreetLamp(7).At(-12.1f, -7.6f, 250), StreetLamp(7).At(-12.1f, 8.2f, 290), StreetLamp(6).At(-23.2f, 2.4f, 90),
        Brazier().At(-17.2f, -12.3f), Brazier().At(-18.4f, 11.9f),

        // The alleys behind and before the square
        Wall(5.4f).At(-4.6f, -11.9f), Wall(4.2f).At(5.2f, -11.9f), StreetLamp(5.6f, .95f).At(.4f, -14.6f),
        Crate(1.05f).At(-8.6f, -13.4f, 12), Crate(.86f).At(-9.5f, -12.6f, -20), Thicket(9.8f, -13.7f), Crate(.9f).At(3.9f, -13.5f, 33),
        Wall(5.4f).At(-5.6f, 11.2f), Machine(-6.2f, 12.8f), Wall(3.4f).At(7.4f, 10.9f), StreetLamp(5.6f, .95f).At(-9.4f, 14.6f, 160),
        Thicket(.2f, 13.4f), Thicket(1.9f, 13.8f), Crate(1).At(6.8f, 13.4f, -18), Crate(.8f).At(7.7f, 12.7f, 9),

        StreetLamp(7).At(-10.6f, -15.2f, 20), StreetLamp(7).At(12.1f, -12.2f, 300),
        StreetLamp(7).At(3.6f, 15.2f, 180), Brazier().At(-1.2f, 10.6f),

        // The street
        Car().At(14.3f, -8.4f, 3), Car().At(17.8f, 6.8f, 176), Barrier().At(16.2f, -12.9f, 90), Barrier().At(15.2f, 12.6f, 4),
        StreetLamp(7).At(20.2f, -4.2f, 270), StreetLamp(7).At(12.2f, 9.4f, 90),
        StreetLamp(7).At(19.9f, 2.8f, 270), StreetLamp(7).At(19.9f, 13.6f, 240), StreetLamp(6).At(20, -13.6f, 300),
        Wall(3.6f).At(21.4f, -6.9f), Wall(3.6f).At(20.9f, 4.9f), Crate(1).At(22.4f, -5.6f, 15), Crate(.84f).At(21.8f, 6.3f, 40),
        Thicket(22.4f, -12.4f), Thicket(22.2f, 11.2f), Thicket(21.6f, 12.8f), Barrier().At(21.6f, 0, 95),
    ]);

    private static Color FloorAt(float x, float z)
    {
        var place = new Vector2(x, z);
        if (Street.DistanceInside(x, z) is > 0 and var fromKerb)
            return Leavings.Manhole(
                Leavings.Skid(Paving.Street(fromKerb, z), place - new Vector2(9.6f, 4.4f), bend: 7.2f, 1, 2.1f),
                place - new Vector2(16, -4.6f));
        foreach (Bed lawn in Lawns)
        {
            float distance = lawn.DistanceInside(x, z);
            if (distance > -KerbWidth) return distance < KerbWidth ? Kerb : Grass(x, z);
        }
        return place.Length() < OrnamentRadius ? Flower(place) : Leavings.Hopscotch(Slabs(x, z), place - new Vector2(-10.8f, -10));
    }
}
