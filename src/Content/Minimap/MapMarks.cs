using static Skirmora.Game.MinimapBeaconState;

namespace Skirmora.Content;

/// <summary>What the map shows. Strangers are hidden on it until somebody reveals them.</summary>
public static class MapMarks
{
    public static readonly MinimapBeaconCategory
        Human = Mark("HumanMark", Hidden, order: 3), Zombie = Mark("ZombieMark", Hidden, order: 3),
        Pedestrian = Mark("PedestrianMark", Hidden, order: 2),
        Kiosk = Mark("KioskMark", Visible, order: 1);

    /// <summary>Everybody but the player has one.</summary>
    public static readonly Template OfHuman = Beacon(Human), OfZombie = Beacon(Zombie), OfPedestrian = Beacon(Pedestrian);

    private static Template Beacon(MinimapBeaconCategory kind) => new($"{kind.Name}Beacon", () => new(new MinimapBeacon { category = kind }));

    private static MinimapBeaconCategory Mark(string name, MinimapBeaconState state, int order) =>
        Define<MinimapBeaconCategory>(name, it => (it.initialState, it.sortOrder) = (state, order));
}
