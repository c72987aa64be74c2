namespace Skirmora.Game.UI;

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
        BroadcastGameEvent(new CharacterWindowOpened(character));
    }

    protected override void SubscribeGameEvents() => BroadcastGameEvent(new RosterWindowOpened());
}
