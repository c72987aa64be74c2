using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Three quick blows, each with a little poison. The zombie to begin with: hungry, simple, in your face.</summary>
public static partial class Cast
{
    public static readonly CharacterData Biter = Zombie("Biter", Character.zBiter, it =>
    {
        SetBody(it, Figures.Biter, CharacterAnimators.Biter, Minds.Brawler);
        it.isUnlocked = true;
        (it.profile.gender, it.profile.age) = (Genders.Man, 28);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (71, 1000, 9, 110, 102);
        it.skills =
        [
            ZombieMove,
            Attack<ActiveAttackMeleeSkillData>("BiterAttack", "claw-slashes", it =>
            {
                it.hit_First = new(Damage.ComboHit_First, .65f, 1.9f, 100);
                it.hit_Second = new(Damage.ComboHit_Second, .65f, 1.9f, 100);
                it.hit_Third = new(Damage.ComboHit_Third, 1, 2.1f, 120);
                SetNoise(it, Echoes.ZombieSwing, Sounds.ClawSwing, Sounds.HitClaw);
            }),
            Active<ActiveChargeSkillData>("BiterCharge", "neck-bite", cooltime: 8, it =>
            {
                (it.type, it.factor, it.duration, it.charm) = (Damage.Charge, 1.1f, .6f, Charms.Limping);
                SetNoise(it, Echoes.ZombieSkill, Sounds.Dash, Sounds.HitClaw);
                it.sound.middleSoundManner = Sounds.ZombieStep;
                it.talents = Tree(
                    Talent<ChargeIncreaseSlowEffectTalentData>("BiterAppetite", "snail", "Speed",
                        [-.03f, -.06f, -.09f, -.12f, -.15f]),
                    Talent<ChargeIncreaseDamageTalentData>("BiterLongTeeth", "fangs", "Damage",
                        [.1f, .18f, .25f, .32f, .4f]));
            }),
            Passive<PassiveVileFingerSkillData>("BiterDirtyNails", "poison-bottle", it =>
            {
                it.charm = Charms.Venom;
                it.talents = Tree(
                    Talent<VileFingerIncreaseDamageTalentData>("BiterNeverWashed", "poison-bottle", "Poison",
                        [.04f, .08f, .12f, .16f, .2f]),
                    Talent<VileFingerAddStackOptTalentData>("BiterLayersOfDirt", "droplets", "Layers", [4, 5, 6]),
                    Talent<VileFingerGiveNumbCharmTalentData>("BiterPinsAndNeedles", "hand", "Dexterity",
                        [-.04f, -.06f, -.08f, -.1f, -.12f], it => it.charm = Charms.Numb));
            }),
        ];
    });
}
