using static Skirmora.Content.Arena;
using static Skirmora.Content.ArenaKit;
using static Skirmora.Content.Palette;
using static Skirmora.Content.Paving;

namespace Skirmora.Content;

/// <summary>A garden behind a house, to learn in: one of each thing, and room to swing.</summary>
public static class BackYard
{
    private static readonly Bed Terrace = new(-7, 7, -99, 99);

    public static GameObject[] Build() => Arena.Build(new(28, 18), FloorAt,
    [
        Start("Player Start", -9.6f, 0, 90), Worn.Ornament(rays: 8),
        StreetLamp(10.5f, 1.3f).At(-4.3f, -3.1f, 54), StreetLamp(10.5f, 1.3f).At(4.3f, 3.1f, 234),
        StreetLamp(6.4f).At(-11.9f, -1.8f, 90), StreetLamp(6.4f).At(-1.2f, 8.1f, 180),
        StreetLamp(6.4f).At(12.9f, -2.4f, 270), Brazier().At(-7.9f, -7.2f),
        Shop(Kiosks.NightKiosk, 9.8f, -5.6f, -20), Stand(Vermilion).At(5, -6.6f, 6), Machine(-.4f, -7.3f),
        Wall(3.4f).At(-5.6f, 5.8f), Wall(2.4f).At(-7.2f, 4.7f, 90), Wall(3).At(7.6f, 4.6f, 90),
        Crate(1).At(-5.4f, -6.4f, 14), Crate(.8f).At(-4.5f, -6.9f, -20), Bench().At(-10.4f, -4.6f, 8), Timber().At(1.4f, 7.4f, 4),
        Thicket(-11.8f, 6), Thicket(-10.6f, 6.7f), Thicket(11.4f, 5.8f), Thicket(11.9f, 1),
    ]);

    private static Color FloorAt(float x, float z)
    {
        float inside = Terrace.DistanceInside(x, z);
        if (inside < KerbWidth) return inside > -KerbWidth ? Kerb : Grass(x, z);
        var place = new Vector2(x, z);
        return place.Length() < OrnamentRadius ? Flower(place) : Slabs(x, z);
    }
}
