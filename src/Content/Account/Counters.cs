using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>
/// Numbers of the player's records. How one is written, and in which colour, is up to its kind in <see cref="Numbers"/> and
/// <see cref="Money"/>: <c>CharacterLevelCounter(it).In(Theme.Name)</c>
/// </summary>
public static class Counters
{
    /// <summary>Nobody keeps a grade for accounts yet.</summary>
    private const int OnlyGrade = 1;

    private const int RequiredScore = 99;

    /// <summary>The texts of a format get the values, and then the colour.</summary>
    public static GameObject ValueCounter(CurrencyData number, params Binding[] values) =>
        Localized(number.decoration.valueFormatKey, [.. values, number.decoration.ColorContext.normal.face.html]);

    /// <summary>Behind the picture of its kind.</summary>
    public static GameObject WithIcon(this GameObject counter, CurrencyData number, float size = 20) =>
        Row(Icon(number.decoration.headerSprite!, size).In(Theme.Muted), counter).Spaced(12);

    /// <summary>The number alone, without the words around it.</summary>
    private static GameObject Bare(CurrencyData number, Binding value) =>
        Localized(Money.Coins.decoration.valueFormatKey, value, number.decoration.ColorContext.normal.face.html);

    /// <summary>How much of a level is done. At the highest one, the total is all that there is to tell.</summary>
    public static GameObject Progress(Binding<int> done, Binding<int> required) => Localized(
        new CombinedBinding<string?>(() => done.Value >= required.Value ? "Number.Value" : "Number.OfRequired", done, required),
        done, required);

    // The account

    public static GameObject AccountLevelCounter(Bound<AccountInstance> it, bool hideLegend = false)
    {
        Binding<int> level = it.To(me => me.LevelPlusOne);
        return hideLegend
            ? Bare(AccountSettings.I.templateForAccountLevel, level) : ValueCounter(AccountSettings.I.templateForAccountLevel, level);
    }

    public static GameObject AccountGradeCounter() => ValueCounter(AccountSettings.I.templateForAccountGrade, OnlyGrade);

    public static GameObject AccountNicknameLabel(Bound<AccountInstance> it, bool useFormatProviderColor = true) =>
        useFormatProviderColor
            ? ValueCounter(AccountSettings.I.templateForAccountNickname, it.To(me => Markup.Escape(me.Nickname)))
            : Text(it.To(me => me.Nickname));

    public static GameObject AccountPointCounter(Bound<AccountInstance> it, bool hideRequirement = false) => Requirement(
        AccountSettings.I.templateForAccountPoint, it.To(me => me.Exp - me.ExpBase),
        it.To(me => me.ExpRequired - me.ExpBase), it.To(me => me.ExpPercent), hideRequirement);

    public static GameObject AccountScoreCounter(Bound<AccountInstance> it, bool hideRequirement = false) => Requirement(
        AccountSettings.I.templateForAccountScore, it.To(me => me.Score), RequiredScore,
        it.To(me => (float)me.Score / RequiredScore), hideRequirement);

    // Wallets and characters

    public static GameObject CurrencyCounter(Bound<CurrencyInstance> it) => Localized(
        it.To(own => own.Data.decoration.valueFormatKey), it.To(own => own.Amount),
        it.To(own => own.Data.decoration.ColorContext.normal.face.html));

    public static GameObject CharacterLevelCounter(Bound<CharacterInstance> it) =>
        ValueCounter(CharacterSettings.I.templateForCharacterLevel, it.To(who => who.LevelPlusOne));

    public static GameObject CharacterGradeCounter(Bound<CharacterInstance> it) =>
        ValueCounter(CharacterSettings.I.templateForCharacterGrade, it.To(who => who.RankPlusOne));

    /// <summary>A strength by its name, and what the next level would add to it.</summary>
    /// <param name="nameOf">What people call so much of it.</param>
    public static GameObject CharacterStatCounter(
        Bound<CharacterInstance> it, CurrencyData number, Func<Data_Stats, int> read,
        Func<CharacterInstance, CharacterSpeedTierData?>? nameOf = null) => Row(
        Text(number.decoration.nameKey).In(Theme.Regular(14, Theme.Muted)).Grow(),
        nameOf is null ? Layers() : Localized(it.To(who => nameOf(who)?.nameKey)).In(Theme.Note),
        ValueCounter(number, it.To(who => read(who.OutGameSpec))).In(Theme.Bold(15)),
        Text(it.To(who => GainOf(who, read) is not 0 and var gain ? $"{gain:+0;-0}" : "")).In(Theme.Bold(13, Theme.Gain)));

    public static int GainOf(CharacterInstance who, Func<Data_Stats, int> read) =>
        who.IsLevelUpAvailable ? read(who.OutGameSpecDiff) : 0;

    /// <summary>What the next level costs in money, or in points of the character. Its colour tells whether there is enough.</summary>
    public static GameObject CharacterPromotionPriceCounter(Bound<CharacterInstance> it, bool inPoints = false)
    {
        CurrencyDecorationData look = (inPoints
            ? CharacterSettings.I.templateForCharacterPoint : CharacterOutgamePromotionTable.I.promotionCurrency).decoration;
        Binding<int> price = inPoints ? it.To(who => who.PointRequiredMax) : it.To(who => who.LevelUpCurrencyAmount);
        Binding<bool> canPay = inPoints
            ? it.To(who => who.Point >= who.PointRequiredMax)
            : it.To(who => who.LevelUpCurrencyInstance!.CanPay(who.LevelUpCurrencyAmount));
        return Localized(
            look.priceFormatKey, price, canPay.As(can => (can ? look.ColorContext.enabled : look.ColorContext.disabled).face.html));
    }

    /// <summary>A word about those who have come. Nobody authors conditions yet, so the number only fills its place.</summary>
    public static GameObject CharacterUnlockConditionLabel(Bound<CharacterInstance> it, string key) =>
        While(it.To(who => who.IsUnlocked), Localized(key, 9999, "FFFFFF"));

    // Races

    public static GameObject RacePlayCounter(CharacterRaceInstance it) => Deed("PlayCount", it.Counter.PlayCount.To(all => all.Total));

    public static GameObject RaceKillCount_Human(CharacterRaceInstance it) =>
        Deed("KillCountHuman", it.Counter.KillCount.To(all => all.Human));

    public static GameObject RaceKillCount_Zombie(CharacterRaceInstance it) =>
        Deed("KillCountZombie", it.Counter.KillCount.To(all => all.Zombie));

    public static GameObject RaceKioskUsageCounter(CharacterRaceInstance it) =>
        Deed("KioskUsageCount", it.Counter.KioskUsageCount.To(all => all.Total));

    /// <summary>Nobody keeps the time yet.</summary>
    public static GameObject RaceBestClearTimeCounter() => Deed("BestClearTime", 0);

    // The keys of a counter's texts, such as "Counter.RacePlayCount.ValueFormat".
    public static string GetNameKey(string domainName, string counterName) => $"Counter.{domainName}{counterName}.Name";
    public static string GetNicknameKey(string domainName, string counterName) => $"Counter.{domainName}{counterName}.Nickname";
    public static string GetTooltipKey(string domainName, string counterName) => $"Counter.{domainName}{counterName}.Tooltip";
    public static string GetValueFormatKey(string domainName, string counterName) => $"Counter.{domainName}{counterName}.ValueFormat";

    private static GameObject Deed(string counterName, Binding value) => Localized(
        GetValueFormatKey("Race", counterName), value,
        CharacterRaceSettings.I.templateForRaceCounter.decoration.ColorContext.normal.face.html);

    /// <summary>With a bar that shows how much of it there is.</summary>
    private static GameObject Requirement(
        CurrencyData number, Binding current, Binding required, Binding<float> part, bool hideRequirement) =>
        Column(
            (hideRequirement ? Bare(number, current) : ValueCounter(number, current, required)).In(Theme.Note),
            Bar(part, Theme.HumanBar)).Spaced(6);
}
