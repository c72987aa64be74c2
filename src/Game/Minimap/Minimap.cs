namespace Skirmora.Game;

public enum MinimapBeaconState { Default, Hidden, Visible, Ping }

/// <summary>A kind of mark on the map.</summary>
public sealed class MinimapBeaconCategory : Asset, IStringIdentity
{
    public MinimapBeaconState initialState = MinimapBeaconState.Hidden;

    /// <summary>Higher lies on top: marks are raised by so many steps.</summary>
    public int sortOrder;
    public Vector3 sortDirection = Vector3.UnitY;
    public float scaleFactor = 1;

    /// <summary>Keeps this rotation whatever its object does.</summary>
    public bool updateWorldRotation;
    public Quaternion worldRotation = Quaternion.Identity;

    public string ID => Name;
}

/// <summary>How all marks of some kinds look in this match, unless somebody changes it for a while. Default takes it back.</summary>
public readonly record struct GenericMinimapBeaconSetup(MinimapBeaconState state, IReadOnlyList<MinimapBeaconCategory> targetCategories);

/// <summary>Shows or hides all marks of some kinds on this client's map. Default takes it back.</summary>
public readonly record struct GenericMinimapBeaconOverride(MinimapBeaconState state, IReadOnlyList<MinimapBeaconCategory> targetCategories);

/// <summary>The map's camera draws into this picture from now on.</summary>
public readonly record struct RequestMinimapInitialization(RenderTexture texture);

/// <summary>Says how some marks look from the start.</summary>
public sealed class MinimapBeacon_DefaultSetup : AbstractSegmentHandler
{
    public MinimapBeaconCategory[] targetCategories = [];
    public MinimapBeaconState stateOverride = MinimapBeaconState.Visible;

    /// <summary>Content that says Default says nothing.</summary>
    public static bool ValidateMinimapState(MinimapBeaconState state) => state != MinimapBeaconState.Default;

    public override void OnGameSessionLoaded(GameSession session) =>
        session.BroadcastGameEvent(new GenericMinimapBeaconSetup(stateOverride, targetCategories));
}
