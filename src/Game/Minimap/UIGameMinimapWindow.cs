namespace Skirmora.Game;

/// <summary>What lies around the player, who stands in its middle. Up is always the same way.</summary>
public sealed class UIGameMinimapWindow : AbstractGameEventBaseComponent
{
    /// <summary>Units of the canvas for a metre, and from the middle to where marks stop that are further away.</summary>
    public required float scale, reach;

    /// <summary>Moves along below the player, and the player's own mark turns.</summary>
    public required Area ground, self;

    /// <summary>Makes the mark of a kind.</summary>
    public required Func<MinimapBeaconCategory, GameObject> mark;

    private readonly Dictionary<MinimapBeaconCategory, MinimapBeaconState> overrides = [];
    private readonly Dictionary<MinimapBeacon, Area> marks = [];

    protected override void SubscribeGameEvents() => SubscribeGameEvent<GenericMinimapBeaconOverride>(it =>
    {
        foreach (MinimapBeaconCategory kind in it.targetCategories) overrides[kind] = it.state;
        return true;
    });

    protected override void OnLateFrame()
    {
        if (Manager_Game.I.Characters.MyCharacter is not { } me) return;
        Vector2 here = OnMap(me.transform);
        ground.Shift = -here;
        self.Angle = 180 - me.transform.Yaw;

        for (int i = 0; i < MinimapBeacon.All.Count; i++)
            if (MinimapBeacon.All[i] is var it && IsSeen(it) && !marks.ContainsKey(it))
                marks.Add(it, mark(it.category).Enter(gameObject).Need<Area>());
        foreach ((MinimapBeacon it, Area area) in marks)
            if (it.Exists() && IsSeen(it)) area.Shift = Vector2.Clamp(OnMap(it.transform) - here, new(-reach), new(reach));
            else
            {
                marks.Remove(it);
                area.gameObject.Destroy();
            }
    }

    private bool IsSeen(MinimapBeacon it) =>
        (overrides.GetValueOrDefault(it.category) is var state and not MinimapBeaconState.Default ? state : it.category.initialState)
            is MinimapBeaconState.Visible or MinimapBeaconState.Ping;

    private Vector2 OnMap(Transform it) => new Vector2(it.Position.X, it.Position.Z) * scale;
}
