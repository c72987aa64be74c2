using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>Where players are between matches: who they play, where, and the way there.</summary>
public static class Lobby
{
    private const int GoalsShown = 7;

    public static readonly Template Window = new("Lobby", () =>
    {
        var me = new Bound<AccountInstance>(DataHub.Account);
        var hero = new Bound<CharacterInstance>(me.To(it => it.ActiveCharacter));
        var mode = new Bound<GameModeInstance>(me.To(it => it.ActiveGameMode));
        return Screen(
            new UILobbyWindow(), me,
            Backdrop(Backdrops.Street),
            Account(me).At(Anchors.TopLeft, 24, 16),
            Row(Parts.Wallets(height: 40), IconButton("gears", Actions.OpenSettings, 26)).Spaced(12).At(Anchors.TopRight, 24, 22),
            Column(
                Way("hooded-figure", "Lobby.Characters", Parts.OwnedCharacters(), Actions.OpenRoster, RosterNews(me)),
                Way("family-tree", "Lobby.Talents", Talents(hero), Actions.OpenOwnTalents, ""),
                Way("pouch", "Shop.Title", Text("Shop.Note"), Actions.OpenShop, me.To(it => it.ShopHasUpdates ? "!" : null)))
                .Spaced(12).At(Anchors.TopLeft, 24, 104),
            Stage(205).At(Anchors.Middle, -20, 196),
            When(hero.To(it => it.Data), who =>
                Parts.Figure(who!, new(452, 490), 1.78f, yaw: 17, own: who!.decoration.lobbyPreviewPrefab))
                .At(Anchors.Middle, -20, -9),
            Neighbour("back", Actions.PreviousCharacter, MenuActions.PreviousTab).At(Anchors.Middle, -246, 0),
            Neighbour("next", Actions.NextCharacter, MenuActions.NextTab).At(Anchors.Middle, 206, 0),
            Hero(hero).At(Anchors.TopRight, 24, 96),
            GameMode(mode).At(Anchors.BottomRight, 24, 152),
            Play().At(Anchors.BottomRight, 24, 24),
            Milestones().Along(Anchors.FillBottom, 24, 360, 24, 100));
    });

    public static IEnumerable<GameObject> Build() =>
        [new(new GameMusicPlayer { context = GameMusicContext.Lobby }), new(new Opener())];

    private static GameObject Account(Bound<AccountInstance> it) => Card(
        Level(it.To(me => $"{me.LevelPlusOne}"), it.To(me => me.ExpPercent), 42).At(Anchors.Left, 10),
        Row(
            Counters.AccountNicknameLabel(it, useFormatProviderColor: false).In(Theme.Bold(17) with { Fit = TextFit.Cut }).Grow(),
            Counters.Progress(it.To(me => me.Exp - me.ExpBase), it.To(me => me.ExpRequired - me.ExpBase)).In(Theme.Regular(12, Theme.Muted))),
        Bar(it.To(me => me.ExpPercent), Theme.HumanBar).Sized(0, 9)).Padded(new(64, 8, 14, 8)).Spaced(1).Sized(284, 56)
            .Does(Actions.OpenAccount);

    /// <summary>Only while somebody in the roster is marked, too: what would have paid a level may be spent by now.</summary>
    private static Binding<string?> RosterNews(Bound<AccountInstance> me)
    {
        Binding<string?>[] marks = [.. Cast.Playable.Select(DataHub.Characters.Get).Select(Parts.NewsOf)];
        return new CombinedBinding<string?>(
            () => me.Record!.RosterHasUpdates ? marks.FirstOrDefault(it => it.Value is not null)?.Value : null,
            [me.To(it => it.RosterHasUpdates), .. marks]);
    }

    /// <summary>Brings the next character onto the stage.</summary>
    private static GameObject Neighbour(string icon, MenuAction action, string key) => Column(
        IconButton(icon, action).Sized(44, 52), Row(Key(key)).Aligned(.5f)).OnKey(key, action).Spaced(8);

    private static GameObject Talents(Bound<CharacterInstance> hero)
    {
        // Every step costs something, so the two wallets that pay for talents know when to count again.
        return Text("Lobby.Talents.Note", new CombinedBinding<int>(
            () => hero.Record!.Skills.SelectMany(it => it.Talents).Count(CanBeRaised),
            hero.To(it => it.Data), DataHub.Talents.UnlockCurrency!.To(it => it.Amount), DataHub.Talents.PromotionCurrency!.To(it => it.Amount)));

        static bool CanBeRaised(TalentInstance it) => it.IsLevelUpPurchasable || it.IsUnlockPurchasable;
    }

    private static GameObject Hero(Bound<CharacterInstance> it) => Panel(
        it,
        Parts.RaceName(it),
        Localized(it.To(who => who.Data.decoration.nameKey)).In(Theme.Name),
        Counters.ValueCounter(Numbers.Score, it.To(who => who.Score)).In(Theme.Note),
        Bar(it.To(who => who.RankPercent), Theme.OwnBar),
        Row(
            Column(
                LevelLabel.CreateAlive(it, Theme.Bold(22)),
                While(it.To(who => !who.IsMaximumLevel),
                    Text("Character.Points", it.To(who => who.Point), it.To(who => who.PointRequiredMax))
                        .In(Theme.Note with { Fit = TextFit.Shrink })))
                .Spaced(-3).Grow(),
            Parts.LevelUp(it).Sized(176, 46)),
        Column(Parts.Tier(it, 54),
            Badge(new LocalizedBinding("Character.Rank", it.To(who => who.RankPlusOne))!, Theme.Gold, Theme.Ink))
            .At(Anchors.TopRight, 20, 20)).Sized(312, 186).Spaced(4).Does(Actions.OpenCharacter);

    private static GameObject GameMode(Bound<GameModeInstance> it) => Button(
        ButtonStyle.Secondary with { Cut = 12 }, Actions.OpenGameModes, it, GameModeList.Frame(it, isLarge: false),
        IconPlate(it.To(mode => mode.Data.decoration.buttonIconSprite), 66, 44, Theme.Amber).Sized(92, 66),
        Column(
            Text("Lobby.GameMode").In(Theme.Capitals with { Size = 11 }),
            Localized(it.To(mode => mode.Data.decoration.nameKey)).In(Theme.CardTitle),
            Localized(it.To(mode => mode.Data.decoration.subtitleKey), it.To(mode => mode.Data.slot.MaxPlayerCount)).In(Theme.Note))
            .Spaced(-3).Grow(),
        Icon("next", 18).In(Theme.Muted)).Sized(312, 84);

    private static GameObject Play() => Button(
        ButtonStyle.Primary with { Cut = 18 }, Actions.Play,
        SoundRings(.185f, .5f, 190, Color.White.WithAlpha(.3f)),
        Layers(Icon("play", 46)).Sized(86, 0), Text("Lobby.Play").In(Theme.Call).In(Theme.Ink).Grow(),
        ConfirmKey(22).At(Anchors.BottomRight, 14, 9)).First().Sized(312, 112);

    /// <summary>The goals around the one that the player works on.</summary>
    private static GameObject Milestones()
    {
        DataHubInstances<MilestoneItemInstance, MilestoneItemData> all = DataHub.Milestones;
        var next = new Bound<MilestoneItemInstance>(new Bound<AccountInstance>(DataHub.Account).To(it => it.ActiveMilestoneItem));
        int now = all.IndexOf(DataHub.Account.ActiveMilestoneItem!);
        int first = Math.Clamp(now - GoalsShown / 2, 0, all.Count - GoalsShown);
        return Card(
            next,
            Text("Lobby.Milestones").In(Theme.Bold(18)),
            When(next.To(it => it.IsAchieved), isLast => isLast
                ? Text("Lobby.AllGoals").In(Theme.Bold(14))
                : Column(
                    Text("Lobby.NextChest").In(Theme.Regular(14, Theme.Muted)),
                    Text("Lobby.BestScore", next.To(it => it.ConditionValue)).In(Theme.Bold(14))).Spaced(0)),
            Road(next.To(it => (it.Index - first - 1 + it.ConditionNormal) / (GoalsShown - 1)),
                [.. all.Skip(first).Take(GoalsShown).Select(it => Milestone(
                    it.To(goal => goal.State), it.ConditionValue.ToString("N0"), it.To(goal => goal.ConditionPercent)))])
                .Fill(new(194, 0, 44, 16))).Padded(20).Spaced(0).Does(Actions.OpenMilestones);
    }

    private sealed class Opener : Component
    {
        protected override void OnStart() => DataHub.Account.OpenLobbyWindow();
    }
}
