namespace Skirmora.Game;

/// <summary>All characters, and beside them a page about one.</summary>
public sealed class UIRosterWindow : AbstractUICanvas<UIRosterWindow, OpenRosterWindow>
{
    /// <summary>Whom the page is about.</summary>
    public required Bound<CharacterInstance> page;

    public override bool IsFullscreen => true;

    /// <summary>Turns the page to somebody. Whatever was new about them has been seen then.</summary>
    public void Show(CharacterInstance character)
    {
        page.Record = character;
        if (page.gameObject.IsActive) BroadcastGameEvent(new CharacterWindowOpened(character));
        else UICharacterWindow.Open(new(character, CharacterSettings.I.characterWindowPrefab)); // a narrow window has no room for the page
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<ConfirmCharacterUnlock>(OnConfirmCharacterUnlock, order: Turn.Last);
        BroadcastGameEvent(new RosterWindowOpened());
    }

    /// <summary>Whoever comes is greeted, and looked at.</summary>
    private bool OnConfirmCharacterUnlock(ConfirmCharacterUnlock it)
    {
        Show(it.instance);
        BroadcastGameEvent(new SystemMessageRequest(it.instance.Data.decoration.unlockMessageKey));
        return true;
    }
}
