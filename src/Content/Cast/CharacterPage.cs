using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>How somebody looks, what he can do, and what there is to do about it.</summary>
public static class CharacterPage
{
    /// <summary>Of all that is said beside the portrait.</summary>
    private const float Width = 276;

    public static GameObject Create(Bound<CharacterInstance> it) => Panel(
        it,
        Row(Portrait(it).Grow(), Column(Head(it), Stats(it), Skills(it)).Spaced(14).Aligned(0, 0).Sized(Width, 0)).Grow(),
        Divider(),
        Row(Level(it).Sized(136, 0), NextStep(it).Grow()).Sized(0, 54),
        Row(
            Button("Lobby.Talents", Actions.OpenTechtree, icon: "family-tree").Grow(),
            Button(
                ButtonStyle.Primary, Actions.SelectCharacter,
                Icon("check"), Text("Character.PlayAs", NameOf(it)).In(Theme.Bold(17))).OnlyIf(it.To(who => who.IsUnlocked)).Grow())
            .Spaced(16).Sized(0, 46)).Spaced(14);

    /// <summary>Race, name, and a line about who that is.</summary>
    public static GameObject Head(Bound<CharacterInstance> it) => Column(
        Row(Parts.RaceName(it), Parts.CharacterRaceTitleLabel(it)).Spaced(8),
        Localized(it.To(who => who.Data.decoration.nameKey)).In(Theme.Name),
        Localized(it.To(who => who.Data.decoration.tooltipKey)).In(Theme.Regular(14, Theme.Muted) with { Fit = TextFit.Wrap }),
        Row(
            Counters.CharacterGradeCounter(it).In(Theme.Bold(15, Theme.Gold)),
            Localized(it.To(who => who.Tier!.NameKey)).In(Theme.Note).Grow(),
            When(it.To(who => who.IsMaximumRank), isHighest => (isHighest
                ? Text("Number.Value", it.To(who => who.Score))
                : Text(
                    "Number.OfRequired", it.To(who => who.Score - who.ScoreBase),
                    it.To(who => who.ScoreRequiredMax - who.ScoreBase))).In(Theme.Note)))
            .Padded(new(0, 6, 0, 0)),
        Kit.Bar(it.To(who => who.RankPercent), Theme.OwnBar, parts: 4),
        Parts.Tier(it, 44).At(Anchors.TopRight)).Spaced(5);

    public static GameObject Stats(Bound<CharacterInstance> it) => Column(
        Stat(it, Numbers.Health, stats => stats.Hp), Stat(it, Numbers.Power, stats => stats.Pow),
        Stat(it, Numbers.Dexterity, stats => stats.Dex, who => who.DexTier),
        Stat(it, Numbers.Speed, stats => stats.Spd, who => who.SpdTier)).Spaced(11);

    public static GameObject Portrait(Bound<CharacterInstance> it) => Layers(
        SoundRings(.5f, .45f, 230, Theme.Amber.WithAlpha(.16f)),
        Stage(120).At(Anchors.Bottom),
        When(it.To(who => who.Data), who => Parts.Figure(who!, new(300, 440), 2.05f, yaw: 22, own: who!.decoration.modelPreviewPrefab))
            .At(Anchors.Bottom));

    /// <summary>How much there is of it, compared to the best there is, and what the next level would add.</summary>
    /// <param name="nameOf">What people call so much of it.</param>
    private static GameObject Stat(
        Bound<CharacterInstance> it, CurrencyData number, Func<Data_Stats, int> read,
        Func<CharacterInstance, CharacterSpeedTierData?>? nameOf = null)
    {
        (string, string) about = (number.decoration.nameKey, number.decoration.tooltipKey);
        float best = Cast.Playable.Max(who => read(who.ToOutgameSpec(it.Record!.LevelLimit)));
        return Row(
            Icon(number.decoration.headerSprite!, 22).In(Theme.Muted),
            Column(
                Counters.CharacterStatCounter(it, number, read, nameOf),
                Kit.Bar(
                    it.To(who => read(who.OutGameSpec) / best), Theme.ExperienceBar,
                    ghost: it.To(who => (read(who.OutGameSpec) + Counters.GainOf(who, read)) / best)).Sized(0, 7)).Spaced(1).Grow())
                        .Spaced(10).Explained(() => nameOf?.Invoke(it.Record!) is { } name
                            ? RecordPictures.Explanation(about, (name.nameKey, name.tooltipKey)) : RecordPictures.Explanation(about));
    }

    private static GameObject Skills(Bound<CharacterInstance> it) => Column(
        Text("Character.Skills").In(Theme.Bold(14, Theme.Muted)),
        When(it.To(who => who.Data), who => Row([.. Parts.SkillsOf(who!).Select(skill => Row(
            new Bound<SkillInstance>(skill),
            Button(ButtonStyle.Secondary, Actions.OpenSkill, Icon(skill.Data.decoration.buttonIconSprite!, 30)).Grow().Sized(0, 50))
                .Grow())])
            .Spaced(8).Sized(Width, 50))).Spaced(6);

    private static GameObject Level(Bound<CharacterInstance> it) =>
        Column(LevelLabel.CreateAlive(it, Theme.Bold(22)), Points(it)).Spaced(0);

    /// <summary>How many there are for the next level: without enough of them, no money helps.</summary>
    public static GameObject Points(Bound<CharacterInstance> it) => While(
        it.To(who => who.IsUnlocked && !who.IsMaximumLevel),
        Counters.ValueCounter(Numbers.Points, it.To(who => who.Point), it.To(who => who.PointRequiredMax)).In(Theme.Note));

    /// <summary>The next level, or somebody new altogether.</summary>
    public static GameObject NextStep(Bound<CharacterInstance> it) => When(it.To(who => who.IsUnlocked ? null : who.Data), locked =>
    {
        if (locked is null) return Parts.LevelUp(it, ButtonStyle.Pay, Icon("upgrade", 22)).First().Grow().Sized(0, 54);

        ShopItemInstance offer = DataHub.ShopItems.Get(Shop.Invitations[locked]);
        return Row(
            new Bound<ShopItemInstance>(offer),
            Button(
                ButtonStyle.Pay, Actions.Buy, Text("Character.Invite", NameOf(it)).In(Theme.Bold(17)),
                Parts.Price(offer, Theme.Ink).Padded(new(8, 0, 0, 0)))
                .OnlyIf(offer.To(it => it.IsPurchasable)).First().Grow().Sized(0, 54)).Grow();
    });

    private static LocalizedBinding NameOf(Bound<CharacterInstance> it) => new(it.To(who => who.Data.decoration.nameKey)!);
}
