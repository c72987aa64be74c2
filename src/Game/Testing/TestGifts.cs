namespace Skirmora.Game;

/// <summary>What testers give themselves.</summary>
public static class TestGifts
{
    public static void TestCharacterLevel(CharacterInstance character)
    {
        if (!character.IsMaximumLevel)
            GameEvent.Broadcast(new CharacterLevelInjectionData(character, character.LevelLimit));
    }

    public static void TestTalentLevel(TalentInstance talent)
    {
        if (!talent.IsMaximumLevel) GameEvent.Broadcast(new TalentLevelInjectionData(talent, talent.LevelLimit));
    }

    public static void TestCurrentCharacterTalents()
    {
        foreach (SkillInstance skill in DataHub.Account.ActiveCharacter.Skills)
            foreach (TalentInstance talent in skill.Talents)
                TestTalentLevel(talent);
    }

    /// <summary>Money, or points or score for the active character. Not in a released game.</summary>
    public static void TestCurrency(CurrencyData currency)
    {
        if (AppSettings.I.BuildMode == BuildMode.Release) return;

        CharacterInstance character = DataHub.Account.ActiveCharacter;
        if (DataHub.Currencies.Find(currency) is { } wallet)
            GameEvent.Broadcast(new CurrencyInjectionData(wallet, currency.testAmount));
        else if (currency == CharacterSettings.I.templateForCharacterPoint)
            GameEvent.Broadcast(new CharacterPointInjectionData(character, currency.testAmount));
        else if (currency == CharacterSettings.I.templateForCharacterScore)
            GameEvent.Broadcast(new CharacterScoreInjectionData(character, currency.testAmount));
    }
}
