namespace Skirmora.Content;

/// <summary>A wall with fists. Everybody hears him coming, and nobody can do much about it.</summary>
public static partial class Cast
{
    public static readonly CharacterData Brute = Zombie("Brute", Character.zBrute, it =>
    {
        it.profile.age = 35;
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (100, 1400, 10, 74, 86);
        it.rendering.hudOffset = new(0, 2.3f, 0);
        it.skills = [Skills.BruteMove, BruteAttack, BruteSlam, BruteTemper];
    });

    private static readonly ActiveAttackMeleeSkillData BruteAttack =
        Blow("BruteAttack", "fist", Echoes.ZombieSkill, factor: 1, range: 2.2f, angle: 110);

    private static readonly ActiveSlamSkillData BruteSlam = Active<ActiveSlamSkillData>("BruteSlam", "quake-stomp", cooltime: 10, it =>
    {
        (it.type, it.factor, it.range) = (Damage.Slam, 1.3f, 3.3f);
        (it.charm, it.echo) = (Charms.Slowed, Echoes.ZombieSlam);
        it.talents = [BruteHeavyBones, BruteAftershock, BruteUnevenFloor];
    });

    private static readonly PassiveEnduranceSkillData BruteTemper = Passive<PassiveEnduranceSkillData>("BruteTemper", "mighty-force", it =>
    {
        (it.condition, it.charm) = (.4f, Charms.Strong);
        it.talents = [BruteShortFuse];
    });

    private static readonly SlamIncreaseDamageTalentData BruteHeavyBones =
        Talent<SlamIncreaseDamageTalentData>("BruteHeavyBones", "earth-crack", "Damage", [.08f, .15f, .22f, .28f, .35f]);
    private static readonly SlamIncreaseStunDurationTalentData BruteAftershock =
        Talent<SlamIncreaseStunDurationTalentData>("BruteAftershock", "hourglass", "Lasts", [.2f, .4f, .6f, .8f, 1], it => it.talentRequirements = [new(BruteHeavyBones, 1)]);
    private static readonly SlamIncreaseSlowEffectTalentData BruteUnevenFloor =
        Talent<SlamIncreaseSlowEffectTalentData>("BruteUnevenFloor", "snail", "Speed", [-.03f, -.06f, -.09f, -.12f, -.15f], it => it.talentRequirements = [new(BruteHeavyBones, 1)]);
    private static readonly EnduranceEaseConditionTalentData BruteShortFuse =
        Talent<EnduranceEaseConditionTalentData>("BruteShortFuse", "hearts", "HealthLeft", [.03f, .06f, .09f, .12f, .15f]);
}
