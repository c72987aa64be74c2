namespace Skirmora.Game;

// For tests that run for hours without a player: into matches and out again, and no master stays.

/// <summary>Does something a few seconds after it has started.</summary>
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

/// <summary>Meanwhile it hands the room over whenever it has it.</summary>
public sealed class AutoEndCurrentGameMode : AbstractAutomatic
{
    /// <summary>Until the server has answered, this client still takes itself for the master.</summary>
    private Player? next;

    protected override void Act() => GameSession.Context.RequestExit();

    protected override void OnFrame()
    {
        RealtimeClient client = OnlineService.Realtime;
        if (!client.LocalPlayer.IsMaster) next = null;
        else if (next is null || !Manager_GamePhoton.PlayerListOthers.Contains(next))
        {
            next = Manager_GamePhoton.PlayerListOthers.ToList() is { Count: > 0 } others ? others.PickItem() : null;
            if (next is not null) client.SetMaster(next);
        }
    }
}
