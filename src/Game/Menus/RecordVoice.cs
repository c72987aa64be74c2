namespace Skirmora.Game;

/// <summary>Does for the player's records what takes a window or a sound.</summary>
public sealed class RecordVoice : AbstractGameEventBaseComponent
{
    protected override void OnCreate() => Preferences.Failed += TellOfLoss;

    protected override void OnDestroy() => Preferences.Failed -= TellOfLoss;

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<SystemMessageRequest>(it => StartRoutine(Show(it)));
        SubscribeGameEvent<ConfirmCharacterLevelUp>(it => Play(it.character.Data.sound.levelUpSoundManner));
    }

    private static void TellOfLoss() => GameEvent.Broadcast(new SystemMessageRequest("Message.Save.Failed"));

    private static IEnumerator Show(SystemMessageRequest it)
    {
        while (UIChestUnpackWindow.IsWatched) yield return null;
        var message = new SystemMessagePlayData(it.key, it.values);
        if (!Scenes.FindAll<UISystemMessageLayout>().Exists(notice => notice.TryRepeat(message)))
            UISystemMessage.Initialize(message, UISettings.I.systemMessageWindowPrefab);
    }

    private static void Play(SoundManner? sound) => sound?.Play();
}
