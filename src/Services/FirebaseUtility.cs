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
/// Writes down how the game is played, for whoever balances it. Nothing leaves the machine: it goes to
/// <see cref="EventFile"/>, and is echoed in the log.
/// </summary>
public static class FirebaseUtility
{
    private const string LogHeader = $"[{nameof(FirebaseUtility)}] ";

    private static IDebugSettings? gate;

    /// <summary>Notes what happens in the game by itself. There from a good start to <see cref="Dispose"/>.</summary>
    public static IDisposable? Monitor { get; private set; }

    public static bool IsInitialized => Monitor is not null;

    /// <summary>Returns at once. The next frame finds out whether anything can be written.</summary>
    /// <param name="createMonitor">Makes what listens to the game, which this layer knows nothing of.</param>
    /// <param name="settings">The log gate of the echo.</param>
    public static void Initialize(Func<IDisposable> createMonitor, IDebugSettings settings)
    {
        gate = settings;
        MainThread.Post(() =>
        {
            Dispose();
            if (EventFile.Check() is { } problem)
                Engine.Log.Error($"{LogHeader}Could not resolve all dependencies: {problem}");
            else Monitor = createMonitor();
        });
    }

    public static void Dispose()
    {
        Monitor?.Dispose();
        Monitor = null;
    }

    /// <summary>Works in every state.</summary>
    public static void LogEvent(string eventName, params (string name, object value)[] parameters)
    {
        EventFile.Write(eventName, parameters);
        string all = string.Join(' ', parameters.Select(it => $"{it.name} = {it.value}"));
        Log(LogType.Warning, $"{LogHeader}{eventName} : {(all == "" ? "No parameters" : all)}");
    }

    public static void Log(LogType logType, string message)
    {
        if (gate?.Passes(logType) ?? true) Engine.Log.Write(logType, message);
    }
}
