using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>The steps of a season: above the road the chests for everybody, below it those for who has the pass.</summary>
public static class SeasonWindow
{
    private const float StepWidth = 152, RowHeight = 216, RoadHeight = 56;

    public static readonly Template Window = new("Season", () =>
    {
        var season = new Bound<BattlePassItemInstance>(new Bound<AccountInstance>(DataHub.Account).To(
            me => me.ActiveBattlePassItem ?? DataHub.BattlePasses.LastOrDefault()));
        return Screen(
            new UIBattlePassWindow(), season,
            Backdrop(Backdrops.Street, .42f),
            Parts.Bar("Season.Title", Actions.OpenLobby),
            When(season.To(it => it.Data), _ => season.Record is { } it ? Page(season, it).Grow() : Text("Season.None").In(Theme.Title))
                .Aligned(.5f).Along(new(new(0, .5f), new(1, .5f)), 24, 0, 34, 2 * RowHeight + RoadHeight));
    });

    private static GameObject Page(Bound<BattlePassItemInstance> it, BattlePassItemInstance season) => Row(
        Column(
            Offer(
                "Season.Everybody", Theme.Text, Buy(
                    ButtonStyle.Secondary, Actions.UnlockSeasonStep, Text("Season.NextStep"),
                    season.UnlockPriceAmount, season.UnlockPriceCurrency, it.To(now => now.IsUnlockable))),
            Layers().Sized(0, RoadHeight),
            Offer(
                "Season.Pass", Theme.Gold, Buy(
                    ButtonStyle.Pay, Actions.BuySeason, Layers(),
                    season.PurchasePriceAmount, season.PurchasePriceCurrency, it.To(now => now.IsPurchasable)).First()))
            .Spaced(0).Sized(232, 0),
        Scroll(Row([.. season.Rewards.Select(step => Step(it, step))]).Spaced(0), isWide: true)).Spaced(16);

    private static GameObject Offer(string key, Color color, GameObject button) => Panel(
        Text(key).In(Theme.Bold(20, color)),
        Text($"{key}.Note").In(Theme.Regular(14, Theme.Muted) with { Fit = TextFit.Wrap }),
        Layers().Grow(), button).Sized(0, RowHeight);

    private static GameObject Buy(
        ButtonStyle style, MenuAction action, GameObject what, int price, CurrencyInstance wallet, Binding<bool> canPay) =>
        Button(style, action, what, Parts.Price(price, wallet, canPay, style == ButtonStyle.Pay ? Theme.Ink : Theme.Gold)).OnlyIf(canPay);

    private static GameObject Step(Bound<BattlePassItemInstance> season, BattlePassRewardInstance step)
    {
        Binding<bool> isReached = season.To(it => it.CurrentRewardIndex >= step.Index);
        return Column(
            new Bound<BattlePassRewardInstance>(step),
            Chest(step, step.BasicChest, step.To(it => it.BasicChestIsConsumed), isReached, Actions.OpenBasicChest),
            Road(season, step),
            Chest(step, step.AdvancedChest, step.To(it => it.AdvancedChestIsConsumed), isReached, Actions.OpenAdvancedChest))
            .Spaced(0).Sized(StepWidth, 0);
    }

    private static GameObject Road(Bound<BattlePassItemInstance> season, BattlePassRewardInstance step)
    {
        GameObject line = Fill(Theme.Line).At(new(new(0, .5f), new(1, .5f))).Sized(0, 6);
        var disc = new Disc { Color = Theme.Line };
        GameObject number = Plain($"{step.IndexPlusOne}").In(Theme.Bold(17));
        return Layers(
            line, Layers(new Disc { Color = Theme.Ink, Inset = -3 }, disc, number).Sized(38, 38).At(Anchors.Middle),
            new Follower<int>(season.To(it => it.CurrentRewardIndex), now =>
            {
                bool isReached = now >= step.Index;
                line.In(isReached ? Theme.Amber : Theme.Line);
                disc.Color = isReached ? Theme.AmberFace : Theme.Line;
                number.In(isReached ? Theme.Ink : Theme.Muted);
            })).Sized(0, RoadHeight);
    }

    private static GameObject Chest(
        BattlePassRewardInstance step, ChestContext chest, Binding<bool> isConsumed, Binding<bool> isReached, MenuAction open)
    {
        GameObject picture = Image(chest.PreviewSprite, 124).Sized(124, 151);
        return Layers(Card(
            SoundRings(.5f, .4f, 80, Theme.Amber.WithAlpha(.2f)),
            picture, Text(chest.NameKey).In(Theme.Bold(14)).Aligned(.5f),
            While(step.IsRepeatable, Text("Season.Again").In(Theme.Note)),
            new Follower<bool>(isReached, now => picture.In(now ? Color.White : Color.Hex("4A5464"))))
                .Padded(8).Spaced(2).Does(open).Fill(new(6, 0, 6, 0)),
            While(isConsumed, Icon("check", 28).In(Theme.Gain)).At(Anchors.TopRight, 16, 10)).Sized(StepWidth, RowHeight);
    }
}
