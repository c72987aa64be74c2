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

/// <summary>Does something a few seconds after it has started, for tests that run without a player.</summary>
public abstract class AbstractAutomatic : Component
{
    protected abstract void Act();

    protected override void OnStart() => StartRoutine(ActLater());

    private IEnumerator ActLater()
    {
        yield return new Seconds(RandomUtility.Range(2f, 5f));
        Act();
    }
}

public sealed class AutoStartCurrentGameMode : AbstractAutomatic
{
    protected override void Act() => DataHub.Account.PlayActiveGameMode();
}

public sealed class AutoEndCurrentGameMode : AbstractAutomatic
{
    protected override void Act() => GameSession.Context.RequestExit();
}
