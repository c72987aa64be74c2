namespace Skirmora.Services;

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
    public static void LogEvent(string eventName, params (string name, object value)[] parameters)
    {
        string all = string.Concat(parameters.Select(it => $" {it.name} = {it.value}"));
        Log.Info($"[{nameof(FirebaseUtility)}] {eventName} :{(all == "" ? " No parameters" : all)}");
    }
}
