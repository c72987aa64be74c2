namespace Skirmora.Game;

/// <summary>All characters, and beside them a page about one.</summary>
public sealed class UIRosterWindow : FullscreenWindow<UIRosterWindow, OpenRosterWindow>, IStopover
{
    /// <summary>Whom the page is about.</summary>
    public required Bound<CharacterInstance> page;

    private CharacterInstance? newcomer;

    public Action Return
    {
        get
        {
            CharacterInstance? shown = page.Record;
            return Again(() =>
            {
                UIRosterWindow window = Open(new(null, AccountSettings.I.rosterWindowPrefab));
                window.page.Record = shown;
                return window;
            });
        }
    }

    /// <summary>Turns the page to somebody. Whatever was new about them has been seen then.</summary>
    public void Show(CharacterInstance character)
    {
        page.Record = character;
        if (page.gameObject.IsActive) BroadcastGameEvent(new CharacterWindowOpened(character));
        // A narrow window has no room for the page.
        else UICharacterWindow.Open(new(character, gameObject, CharacterSettings.I.characterWindowPrefab));
    }

    /// <summary>What has become new before the player's eyes is no news in the lobby.</summary>
    public override void Dispose()
    {
        BroadcastGameEvent(new RosterWindowOpened());
        base.Dispose();
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<ConfirmCharacterUnlock>(it => Welcome(it.instance), order: Turn.Last);
        SubscribeGameEvent<RequestCharacterUnlock>(
            it => !it.verbose && it.instance == newcomer, it => Greet(it.instance), order: Turn.Last);
        BroadcastGameEvent(new RosterWindowOpened());
    }

    /// <summary>The page is open from the start, where there is room for it.</summary>
    protected override void OnStart()
    {
        if (page.gameObject.IsActive) BroadcastGameEvent(new CharacterWindowOpened(page.Record!));
    }

    private void Welcome(CharacterInstance character)
    {
        newcomer = character;
        Show(character);
    }

    /// <summary>For those who come without a word, as out of a chest.</summary>
    private void Greet(CharacterInstance character)
    {
        newcomer = null;
        BroadcastGameEvent(new SystemMessageRequest(character.Data.decoration.unlockMessageKey));
    }
}
