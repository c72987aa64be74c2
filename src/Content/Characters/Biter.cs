namespace Skirmora.Content;

/// <summary>Three quick blows, each with a little poison. The zombie to begin with: hungry, simple, in your face.</summary>
public static partial class Cast
{
    public static readonly CharacterData Biter = Zombie("Biter", Character.zBiter, it =>
    {
        it.isUnlocked = true;
        it.profile.age = 28;
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (72, 1000, 12, 100, 102);
        it.skills = [Skills.ZombieMove, BiterAttack, BiterDash, BiterDirtyNails];
    });

    private static readonly ActiveAttackMeleeSkillData BiterAttack = Attack<ActiveAttackMeleeSkillData>("BiterAttack", "claw-slashes", it =>
    {
        it.hit_First = new(Damage.ComboHit_First, .65f, 1.7f, 100);
        it.hit_Second = new(Damage.ComboHit_Second, .65f, 1.7f, 100);
        it.hit_Third = new(Damage.ComboHit_Third, 1, 1.9f, 120);
        it.echo = Echoes.ZombieSwing;
    });

    private static readonly ActiveDashSkillData BiterDash = Active<ActiveDashSkillData>("BiterDash", "neck-bite", cooltime: 7, it =>
    {
        (it.type, it.factor, it.speed) = (Damage.Dash, 1.3f, 9);
        it.echo = Echoes.ZombieSkill;
        it.talents = [BiterAppetite, BiterLongTeeth];
    });

    private static readonly PassiveVileFingerSkillData BiterDirtyNails = Passive<PassiveVileFingerSkillData>("BiterDirtyNails", "poison-bottle", it =>
    {
        it.charm = Charms.Venom;
        it.talents = [BiterNeverWashed, BiterLayersOfDirt, BiterPinsAndNeedles];
    });

    private static readonly DashGetHealTalentData BiterAppetite =
        Talent<DashGetHealTalentData>("BiterAppetite", "heart-plus", "Healing", [.2f, .3f, .4f, .5f, .6f]);
    private static readonly DashIncreaseDamageTalentData BiterLongTeeth =
        Talent<DashIncreaseDamageTalentData>("BiterLongTeeth", "fangs", "Damage", [.1f, .18f, .25f, .32f, .4f], it => it.talentRequirements = [new(BiterAppetite, 1)]);
    private static readonly VileFingerIncreaseDamageTalentData BiterNeverWashed =
        Talent<VileFingerIncreaseDamageTalentData>("BiterNeverWashed", "poison-bottle", "Poison", [.04f, .08f, .12f, .16f, .2f]);
    private static readonly VileFingerAddStackOptTalentData BiterLayersOfDirt =
        Talent<VileFingerAddStackOptTalentData>("BiterLayersOfDirt", "droplets", "Layers", [4, 5, 6], it => it.talentRequirements = [new(BiterNeverWashed, 1)]);
    private static readonly VileFingerGiveNumbCharmTalentData BiterPinsAndNeedles =
        Talent<VileFingerGiveNumbCharmTalentData>("BiterPinsAndNeedles", "hand", "Dexterity", [-.04f, -.06f, -.08f, -.1f, -.12f], it =>
        {
            it.charm = Charms.Numb;
            it.talentRequirements = [new(BiterNeverWashed, 1)];
        });
}
