namespace Skirmora.Game;

/// <summary>Does for the player's records what takes a window or a sound.</summary>
public sealed class RecordVoice : AbstractGameEventBaseComponent
{
    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<SystemMessageRequest>(Show);
        SubscribeGameEvent<ConfirmCharacterLevelUp>(it => Play(it.character.Data.sound.levelUpSoundManner));

        // Once the choice is made.
        SubscribeGameEvent<RequestCharacterSelect>(
            it => it.returnToLobby && it.character.IsUnlocked && OpenLobby(), order: Turn.Last);
        SubscribeGameEvent<RequestGameModeSelect>(
            it => it.returnToLobby && it.gameMode.IsUnlocked && OpenLobby(), order: Turn.Last);
    }

    private static bool Show(SystemMessageRequest it)
    {
        UISystemMessage.Initialize(new(it.key, it.values), UISettings.I.systemMessageWindowPrefab);
        return true;
    }

    private static bool Play(SoundManner? sound)
    {
        sound?.Play();
        return true;
    }

    private bool OpenLobby()
    {
        Actions.OpenLobby.Invoke(gameObject);
        return true;
    }
}
