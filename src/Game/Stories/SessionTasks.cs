namespace Skirmora.Game;

public sealed class RequestSpawnPlayerCharacter : StoryTask
{
    protected override bool Do()
    {
        GameSession.Context.RequestLocalPlayerSpawn();
        return true;
    }
}

/// <summary>Begins another mode, as soon as no match is running.</summary>
public sealed class EnterNewGameModeSession : StoryTask
{
    public required GameModeData gameMode;

    protected override bool Do()
    {
        if (GameSession.IsInitialized || GameSession.Context.GameMode?.Data == gameMode) return false;
        DataHub.GameModes.Get(gameMode).RequestPlay();
        return true;
    }
}

/// <summary>Puts another mode behind the one that is being played.</summary>
public sealed class EnterNextGameModeSession : StoryTask
{
    public required GameModeData gameMode;

    protected override bool Do()
    {
        if (GameSession.Instance is not { } session || session.GameMode.Data == gameMode) return false;
        DataHub.GameModes.Get(gameMode).ReserveAsNextGameMode();
        return true;
    }
}

public sealed class ReenterCurrentGameModeSession : StoryTask
{
    protected override bool Do()
    {
        if (GameSession.Instance is not { } session) return false;
        session.GameMode.ReserveAsNextGameMode();
        return true;
    }
}

public sealed class ExitActiveGameModeSession : StoryTask
{
    protected override bool Do()
    {
        if (GameSession.Instance is not { } session) return false;
        session.GameMode.RequestExit();
        return true;
    }
}
