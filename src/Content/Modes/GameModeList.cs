using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What to play, and with how many.</summary>
public static class GameModeList
{
    public static readonly Template Window = new("GameModes", () => Screen(
        new UIGameModeWindow(),
        Backdrop(Backdrops.Street, .5f),
        Parts.Bar("Lobby.GameMode", Actions.OpenLobby),
        Row([.. DataHub.GameModes.Select(it => Card(new(it)).Passes(Passage.Window, stagger: .03f))]).Spaced(20)
            .Along(new(new(0, .5f), new(1, .5f)), 24, 24, 30, 480).AtMost(1180)));

    /// <summary>A frame that was drawn for this mode lies over the usual one.</summary>
    internal static GameObject Frame(Bound<GameModeInstance> it, bool isLarge) => Image(it.To(mode =>
    {
        GameModeDecorationData look = mode.Data.decoration;
        return (isLarge, mode.IsUnlocked) switch
        {
            (true, true) => look.buttonFrameSpriteLargeOnEnabled,
            (true, false) => look.buttonFrameSpriteLargeOnDisabled,
            (false, true) => look.buttonFrameSpriteSmallOnEnabled,
            (false, false) => look.buttonFrameSpriteSmallOnDisabled,
        };
    })).Fill();

    private static GameObject Card(Bound<GameModeInstance> it)
    {
        GameModeDecorationData look = it.Record!.Data.decoration;
        bool isChosen = DataHub.Account.ActiveGameMode == it.Record;
        GameObject card = Panel(
            it, Frame(it, isLarge: true),
            IconPlate(look.buttonIconSprite, 0, 130, Theme.Amber).Sized(0, 176),
            Text(look.nameKey).In(Theme.Title),
            Text(look.subtitleKey, it.To(mode => mode.Data.slot.MaxPlayerCount)).In(Theme.Bold(14, Theme.Amber)),
            Text(look.tooltipKey).In(Theme.Running).Aligned(0, 0).Grow(),
            isChosen
                ? Button("Lobby.Play", Actions.Play, ButtonStyle.Primary, "play").First()
                : Button("GameMode.Choose", Actions.SelectGameMode)).Spaced(8).Sized(1, 0).Grow(); // all as wide as each other
        if (!isChosen) return card;

        card.Need<Plate>().Border = Theme.Amber;
        Badge(new LocalizedBinding("GameMode.Chosen")!, Theme.AmberFace, Theme.Ink).At(Anchors.Top, 0, -12)
            .SetParent(card, keepPlace: false);
        return card;
    }
}
