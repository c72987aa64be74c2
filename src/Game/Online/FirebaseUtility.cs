namespace Skirmora.Game;

public static class FirebaseEventName
{
    public const string GameModeEnter = "gamemode_enter";
    public const string GameModeExit = "gamemode_exit";
    public const string MilestoneAchieved = "milestone_achieved";
    public const string MilestoneConsumed = "milestone_consumed";
}

public static class FirebaseParamName
{
    public const string GameModeID = "gamemode_id";
    public const string GameModeIsTutorial = "gamemode_is_tutorial";
    public const string GameModeIsTraining = "gamemode_is_training";
    public const string MilestoneID = "milestone_id";
}

/// <summary>
/// Writes down how the game is played, for whoever balances it. Nothing leaves the machine: it goes to the log.
/// </summary>
public static class FirebaseUtility
{
    private static FirebaseMonitor? monitor;

    public static void Initialize()
    {
        if (monitor is not null) return;
        monitor = new FirebaseMonitor();
        monitor.Initialize();
    }

    public static void Dispose()
    {
        monitor?.Dispose();
        monitor = null;
    }

    public static void LogEvent(string eventName, params (string name, object value)[] parameters)
    {
        string all = string.Concat(parameters.Select(it => $" {it.name} = {it.value}"));
        Debug.LogWarning($"[{nameof(FirebaseUtility)}] {eventName} :{(all == "" ? " No parameters" : all)}");
    }
}

/// <summary>What is written down by itself.</summary>
internal sealed class FirebaseMonitor : AbstractGameEventSequencer<FirebaseMonitor>
{
    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<ConfirmActiveGameSessionEnter>(it => Log(FirebaseEventName.GameModeEnter, it.session));
        SubscribeGameEvent<ConfirmActiveGameSessionExit>(it => Log(FirebaseEventName.GameModeExit, it.session));
        SubscribeGameEvent<MilestoneItemAchieved>(it => Log(FirebaseEventName.MilestoneAchieved, it.instance));
        SubscribeGameEvent<MilestoneItemConsumeConfirm>(it => Log(FirebaseEventName.MilestoneConsumed, it.instance));
    }

    private static bool Log(string eventName, GameSession session)
    {
        FirebaseUtility.LogEvent(eventName,
            (FirebaseParamName.GameModeID, session.GameMode.ID),
            (FirebaseParamName.GameModeIsTutorial, session.GameMode.IsTutorialMode ? 1 : 0),
            (FirebaseParamName.GameModeIsTraining, session.GameMode.IsTrainingMode ? 1 : 0));
        return true;
    }

    private static bool Log(string eventName, MilestoneItemInstance milestone)
    {
        FirebaseUtility.LogEvent(eventName, (FirebaseParamName.MilestoneID, milestone.ID));
        return true;
    }
}
