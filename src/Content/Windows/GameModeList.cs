using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content.Windows;

/// <summary>What to play, and with how many.</summary>
public static class GameModeList
{
    public static readonly Template Window = new("GameModes", () => Screen(
        new UIGameModeWindow(),
        Backdrop(Backdrops.Street, .5f),
        Parts.Bar("Lobby.GameMode", Actions.OpenLobby),
        Row([.. DataHub.GameModes.Select((it, i) => Card(new(it)).Passes(Passage.Window, stagger: .03f))]).Spaced(20).At(Anchors.Middle, 0, 30)));

    private static GameObject Card(Bound<GameModeInstance> it)
    {
        GameModeDecorationData look = it.Record!.Data.decoration;
        bool isChosen = DataHub.Account.ActiveGameMode == it.Record;
        GameObject choose = Button(
            isChosen ? "GameMode.Chosen" : "GameMode.Choose", Actions.SelectGameMode, isChosen ? ButtonStyle.Secondary : ButtonStyle.Primary);
        return Panel(
            it,
            IconPlate(look.buttonIconSprite, 240, 130).Sized(0, 190),
            Text(look.nameKey).In(Theme.Title),
            Text(look.subtitleKey, it.To(mode => mode.Data.slot.MaxPlayerCount)).In(Theme.Bold(14, Theme.Amber)),
            Text(look.tooltipKey).In(Theme.Running).Aligned(0, 0).Grow(),
            isChosen ? choose.First() : choose).Spaced(8).Sized(280, 430);
    }
}
