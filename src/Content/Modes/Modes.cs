using Skirmora.Content.Interface;

namespace Skirmora.Content;

/// <summary>The kinds of match.</summary>
public static class Modes
{
    private static readonly SlotDataCategory alone = Slots("Alone", "#FFD166");

    /// <summary>Easy to tell apart on the map, and none of them a race's own.</summary>
    private static readonly SlotDataCategory eight = Slots("Eight",
        "#FFD166", "#E4572E", "#4FA8E0", "#5CE1E6", "#7FB069", "#FF8FA3", "#B58BD6", "#F2EFE6");

    /// <summary>The match itself, which takes all its rules from the mode.</summary>
    private static readonly Template session = new("Session", static () => new GameObject(new GameSession()));

    /// <summary>Walk, strike, listen, from both sides. Nobody leaves it without having won something.</summary>
    public static readonly GameModeData FirstNight = Mode("FirstNight", "lantern", Places.School, alone, it =>
    {
        it.startPivotName = "Player Start";
        (it.ruleset, it.mainQuestPack, it.rewards) = (Rules.Practice, Rules.FirstLessons, Rules.FixedPay);
        it.killCountTarget = Who.Anybody;
        it.startingGameObjectsOnSessionStart = [.. it.startingGameObjectsOnSessionStart, Lessons.Window, Content.FirstNight.Teller];
        (it.clearRewardCurrency, it.clearRewardAmount) = (Money.Coins, 10);
    });

    /// <summary>Humans against zombies, round after round. Everybody scores alone.</summary>
    public static readonly GameModeData NightMarket = Mode("NightMarket", "street-light", Places.NightMarket, eight, it =>
    {
        (it.ruleset, it.mainQuestPack, it.rewards) = (Rules.Rounds, Rules.StayUp, Rules.PayForRounds);
        it.startingGameObjectsOnSessionStart.Add(Boards.Window);
        it.characterScoreTradeTarget = Who.OtherPlayers;
        (it.clearRewardCurrency, it.clearRewardAmount) = (Money.Coins, 30);
        SellLives(it);
    });

    /// <summary>The clock runs down, and only knock-outs turn it back.</summary>
    public static readonly GameModeData LastTrain = Mode("LastTrain", "subway-train", Places.LastStop, eight, it =>
    {
        (it.mainQuestPack, it.rewards) = (Rules.CatchTheTrain, Rules.Pay);
        it.startingGameObjectsOnSessionStart.Add(Boards.Window);
        it.characterScoreTradeTarget = Who.OtherPlayers;
        it.killCountTarget = Who.Anybody;
        (it.clearRewardCurrency, it.clearRewardAmount) = (Money.Coins, 40);
    });

    /// <summary>To try a character out. It costs nothing and earns nothing.</summary>
    public static readonly GameModeData BackYard = Mode("BackYard", "target-dummy", Places.BackYard, alone, it =>
        (it.ruleset, it.accountPointGainTarget, it.killCountTarget) = (Rules.Practice, null, Who.Anybody));

    public static readonly GameModeSettings All = Define<GameModeSettings>(it =>
    {
        it.Database = [NightMarket, LastTrain, BackYard, FirstNight];
        it.defaultGameModes = Races.ForEveryRevision(LastTrain);
        it.tutorialGameModes = Races.ForEveryRevision(FirstNight);
        (it.lobbyScene, it.nextGameModeScene) = (Places.Lobby, Places.NextMatch);
        it.gameModeWindowPrefab = GameModeList.Window;
    });

    private static GameModeData Mode(
        string name, string icon, SceneReferenceRegistry place, SlotDataCategory slots, Action<GameModeData> fill) =>
        Define<GameModeData>(name, it =>
        {
            (it.isUnlocked, it.availableScenes, it.ruleset) = (true, [place], Rules.OneRound);
            it.hotkeys = Hotkeys.All;
            (it.sessionPrefab, it.sceneLoaderPrefab) = (session, Cover.Match);
            it.startingGameObjectsOnSessionStart = [Hud.Window, StreetMap.Window, Pads.Window, Testers.Counts];
            it.slot = new() { category = slots, slotTargets = Who.Players };
            (it.accountPointGainTarget, it.killCountTarget, it.deathCountTarget) = (Who.Anybody, Who.OtherPlayers, Who.OtherPlayers);
            it.characterHudPrefab = Plates.Plate;
            (it.characterHudNicknameTarget, it.characterHudScoreTarget) = (Who.Players, Who.LocalPlayer);
            it.decoration = new()
            {
                nameKey = $"GameMode.{name}.Name", subtitleKey = $"GameMode.{name}.Subtitle",
                tooltipKey = $"GameMode.{name}.Tooltip",
                messageKey_FreeContinueNotAllowed = "GameMode.Message.NoFreeContinue",
                messageKey_PaidContinueNotAllowed = "GameMode.Message.NoPaidContinue",
                rewardContentKey_ValueFormat = "Reward.Finish",
                buttonIconSprite = icon,
            };
            fill(it);
        });

    /// <summary>Whoever has a ticket gets up as often as he likes, and keeps it. Everybody else pays diamonds for each life.</summary>
    private static void SellLives(GameModeData it)
    {
        (it.prepaidContinueChargeCurrency, it.prepaidContinueChargeAmount) = (Money.Tickets, 1);
        (it.purchasedContinueChargeCurrency, it.purchasedContinueChargeAmount) = (Money.Diamonds, 20);
        (it.prepaidContinueCountLimit, it.purchasedContinueCountLimit, it.rewardedContinueCountLimit) = (-1, 3, 1);
    }

    private static SlotDataCategory Slots(string name, params string[] colors) => Define<SlotDataCategory>(name, it =>
    {
        it.Database = [.. colors.Select(Color.Hex)];
        it.unavailableColor = Palette.Muted;
        it.backgroundColorBase = Palette.Ink;
    });
}
