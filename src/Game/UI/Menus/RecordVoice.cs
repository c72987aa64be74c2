namespace Skirmora.Game.UI;

/// <summary>Does for the player's records what takes a window.</summary>
public sealed class RecordVoice : AbstractGameEventBaseComponent
{
    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<SystemMessageRequest>(Show);

        // Once the choice is made.
        SubscribeGameEvent<RequestCharacterSelect>(
            it => it.returnToLobby && it.character.IsUnlocked && OpenLobby(), order: int.MaxValue);
        SubscribeGameEvent<RequestGameModeSelect>(
            it => it.returnToLobby && it.gameMode.IsUnlocked && OpenLobby(), order: int.MaxValue);
    }

    private static bool Show(SystemMessageRequest it)
    {
        UISystemMessage.Initialize(new(it.key, it.values), UISettings.I.systemMessageWindowPrefab);
        return true;
    }

    private bool OpenLobby()
    {
        Actions.OpenLobby.Invoke(gameObject);
        return true;
    }
}
