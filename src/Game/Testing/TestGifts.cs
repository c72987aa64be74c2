/*
 * Turns a tester's wishes into broadcast injection events and changes no record itself. Levels go
 * out through TestCharacterLevel and TestTalentLevel, one record at a time. The currency shortcuts
 * only look up which currency the settings name, then leave it to TestCurrency to choose the
 * event.
 */
namespace Skirmora.Game;

/// <summary>What testers give themselves.</summary>
public static class TestGifts
{
    private static CharacterInstance Current => DataHub.Account.ActiveCharacter;

    public static void TestCharacterLevel(CharacterInstance character)
    {
        // The event carries the limit itself, not the number of levels still missing. At the
        // maximum nothing is sent.
        if (!character.IsMaximumLevel)
            GameEvent.Broadcast(new CharacterLevelInjectionData(character, character.LevelLimit));
    }

    public static void TestTalentLevel(TalentInstance talent)
    {
        if (!talent.IsMaximumLevel) GameEvent.Broadcast(new TalentLevelInjectionData(talent, talent.LevelLimit));
    }

    public static void TestCurrentCharacterLevel() => TestCharacterLevel(Current);

    public static void TestCurrentCharacterTalents()
    {
        // TestTalentLevel skips talents that are already at their maximum, so a second call sends
        // events only for those that are not.
        foreach (SkillInstance skill in Current.Skills)
            foreach (TalentInstance talent in skill.Talents)
                TestTalentLevel(talent);
    }

    // As much as the content says, and nothing in a released game.
    public static void TestCurrentCharacterPoint() => TestCurrency(CharacterSettings.I.templateForCharacterPoint);
    public static void TestCurrentCharacterScore() => TestCurrency(CharacterSettings.I.templateForCharacterScore);
    /// <summary>
    /// Gives whatever currency the instant purchase is priced in, so it follows when the content
    /// changes that price.
    /// </summary>
    public static void TestChestKey() => TestCurrency(ShopSettings.I.instantPurchaseData.priceCurrency);
    public static void TestTalentPoint() => TestCurrency(CurrencySettings.I.templateForTalentPoint);
    public static void TestOutgameCurrency() => TestCurrency(CurrencySettings.I.templateForOutgameCurrency);
    public static void TestOutgameCash() => TestCurrency(CurrencySettings.I.templateForOutgameCash);
    public static void TestPrepaidContinueChargeCurrency() =>
        TestCurrency(AccountInstance.DefaultGameMode.Data.prepaidContinueChargeCurrency);

    /// <summary>Money, or points or score for the active character.</summary>
    public static void TestCurrency(CurrencyData? currency)
    {
        if (currency is null || AppSettings.I.BuildMode == BuildMode.Release) return;

        // The wallet comes first: a currency that has one never reaches the comparisons below.
        // Points and score without a wallet go to the active character instead, and a currency
        // that fits none of the three sends nothing. The amount is the currency's own testAmount
        // in each case.
        if (DataHub.Currencies.Find(currency) is { } wallet)
            GameEvent.Broadcast(new CurrencyInjectionData(wallet, currency.testAmount));
        else if (currency == CharacterSettings.I.templateForCharacterPoint)
            GameEvent.Broadcast(new CharacterPointInjectionData(Current, currency.testAmount));
        else if (currency == CharacterSettings.I.templateForCharacterScore)
            GameEvent.Broadcast(new CharacterScoreInjectionData(Current, currency.testAmount));
    }
}
