namespace Skirmora.Game;

// Components for a scene or a button that lead into a match, or out of it.

/// <summary>Leaves the match when it is clicked, in the builds that are meant to have it. Without a list, all are.</summary>
public sealed class ExitButton : Component, IPointerClick
{
    public BuildRevision[] availableBuildRevisions = [];
    public BuildMode[] availableBuildModes = [];

    public void OnPointerClick(PointerEvent it) => OnClick();

    public void OnClick()
    {
        if (AppSettings.I.IsAmong(availableBuildRevisions, availableBuildModes)) GameSession.Context.RequestExit();
    }
}

/// <summary>Begins the next match of the active mode as soon as its scene stands.</summary>
public sealed class GameRestartAgent : Component
{
    protected override void OnStart() => GameEvent.Broadcast(new RequestActiveGameSessionEnter(DataHub.Account.ActiveGameMode));
}
