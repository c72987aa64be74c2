/*
 * Builds game data in static fields through Define, grouped into holder classes whose types Load
 * hands to Open; tests then read the fields directly. Dash and DashHeal refer to each other, and
 * so do Human and Slugger, which no order of declaration could satisfy. The references therefore
 * stand inside the lambdas: each reads the other field when it runs, and gets a usable object only
 * if that field is assigned by then.
 */
namespace Skirmora.Tests.Game;

using static Assets;

/// <summary>The smallest content with which the game runs.</summary>
public static class TestContent
{
    public static void Load() =>
        Open(typeof(TestCharms), typeof(TestSkills), typeof(TestTalents), typeof(TestRaces), typeof(TestCast));
}

public static class TestCharms
{
    public static readonly CharmDataCategory Negative = Define<CharmDataCategory>("Negative", _ => { });

    public static readonly StunCharmData StunShort = Define<StunCharmData>("StunShort", it =>
    {
        it.category = Negative;
        it.duration = 1.5f;
    });

    public static readonly SlowPoisonCharmData SlowPoison = Define<SlowPoisonCharmData>("SlowPoison", it =>
    {
        it.category = Negative;
        it.duration = 4;
        it.stack = 3;
        it.damage_factor = 0.25f;
        it.stack_factor = 0.00001f;
        it.speed_factor = -2;
    });

    /// <summary>
    /// Lists the charms by hand, so a new one stays out of the database until it is added here.
    /// </summary>
    public static readonly CharmSettings All = Define<CharmSettings>("CharmSettings", it => it.Database = [StunShort, SlowPoison]);
}

/// <summary>Skills and talents know each other.</summary>
public static class TestSkills
{
    public static readonly ActiveDashSkillData Dash = Define<ActiveDashSkillData>("Dash", it => it.talents = [TestTalents.DashHeal]);
}

public static class TestTalents
{
    public static readonly DashGetHealTalentData DashHeal = Define<DashGetHealTalentData>("DashHeal", it =>
    {
        // The other half of the circle with Dash, whose talents list holds this one; change both
        // together.
        it.skillRequirement = TestSkills.Dash;
        it.values = [1.5f, 2.5f, 4];
        it.promotionTable = [4, 7, 0];
    });
}

/// <summary>Races and characters know each other.</summary>
public static class TestRaces
{
    public static readonly CharacterRaceData Human =
        Define<CharacterRaceData>("Human", it => it.defaultCharacters[BuildRevision.Skirmora] = TestCast.Slugger);

    /// <summary>
    /// Unlike Human, this race gets no default character, but it sets its enumFlag.
    /// </summary>
    public static readonly CharacterRaceData Zombie = Define<CharacterRaceData>("Zombie", it => it.enumFlag = Race.Zombie);

    public static readonly CharacterRaceSettings All = Define<CharacterRaceSettings>("CharacterRaceSettings", it =>
    {
        it.Database = [Human, Zombie];
        it.defaultCharacterRaces[BuildRevision.Skirmora] = Human;
    });
}

public static class TestCast
{
    public static readonly CharacterData Slugger = Define<CharacterData>("Slugger", it =>
    {
        it.profile.race = TestRaces.Human;
        it.skills = [TestSkills.Dash];
    });

    /// <summary>
    /// Six tiers, Tier.0 to Tier.5, with rankMax 0, 2, 4, 6, 8 and 10. The settings and the table
    /// below each get a list of their own with these same six objects.
    /// </summary>
    public static readonly CharacterTierData[] Tiers =
        [.. Enumerable.Range(0, 6).Select(i => Define<CharacterTierData>($"Tier.{i}", it => it.rankMax = i * 2))];

    public static readonly CharacterTierSettings TierSettings =
        Define<CharacterTierSettings>("CharacterTierSettings", it => it.Database = [.. Tiers]);

    public static readonly CharacterTierTable TierTable =
        Define<CharacterTierTable>("CharacterTierTable", it => it.Database = [.. Tiers]);
}
