namespace Skirmora.Game;

/// <summary>Shows its objects in some modes of the build only, such as tools for testers.</summary>
public sealed class GameObjectGroupByBuildMode : AbstractBinaryOverlay
{
    public BuildMode[] availableFlags = [BuildMode.Release];

    protected override bool Flag => availableFlags.Contains(AppSettings.I.BuildMode);
}

/// <summary>Shows its objects in one of the sister games only.</summary>
public sealed class GameObjectGroupByBuildRevision : AbstractBinaryOverlay
{
    public BuildRevision[] availableFlags = [BuildRevision.Skirmora];

    protected override bool Flag => availableFlags.Contains(AppSettings.I.BuildRevision);
}
