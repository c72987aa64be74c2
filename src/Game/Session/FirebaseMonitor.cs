namespace Skirmora.Game;

/// <summary>What is written down by itself.</summary>
internal sealed class FirebaseMonitor : AbstractGameEventSequencer<FirebaseMonitor>
{
    public FirebaseMonitor() => Initialize();

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<ConfirmActiveGameSessionEnter>(it => Log(FirebaseEventName.GameModeEnter, it.session));
        SubscribeGameEvent<ConfirmActiveGameSessionExit>(it => Log(FirebaseEventName.GameModeExit, it.session));
        SubscribeGameEvent<MilestoneItemAchieved>(it => Log(FirebaseEventName.MilestoneAchieved, it.instance));
        SubscribeGameEvent<MilestoneItemConsumeConfirm>(it => Log(FirebaseEventName.MilestoneConsumed, it.instance));
    }

    private static void Log(string eventName, GameSession session) =>
        FirebaseUtility.LogEvent(eventName,
            (FirebaseParamName.GameModeID, session.GameMode.ID),
            (FirebaseParamName.GameModeIsTutorial, session.GameMode.IsTutorialMode ? 1 : 0),
            (FirebaseParamName.GameModeIsTraining, session.GameMode.IsTrainingMode ? 1 : 0));

    private static void Log(string eventName, MilestoneItemInstance milestone) =>
        FirebaseUtility.LogEvent(eventName, (FirebaseParamName.MilestoneID, milestone.ID));
}
