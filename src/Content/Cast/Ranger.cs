using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>The longest reach of all, for whoever can stand still and hold her breath. Lost when cornered.</summary>
public static partial class Cast
{
    public static readonly CharacterData Ranger = Human("Ranger", Character.hRanger, it =>
    {
        SetBody(it, Figures.Ranger, CharacterAnimators.Ranger, Minds.Shooter);
        (it.profile.gender, it.profile.age) = (Genders.Woman, 47);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (90, 960, 6, 100, 100);
        it.targetingRange = 8;
        it.skills =
        [
            BootMove,
            Attack<ActiveAttackRangeExplosiveSkillData>("RangerAttack", "winchester-rifle", it =>
            {
                (it.type, it.factor, it.speed, it.lifetime) = (Damage.SingleHit, 1.25f, 22, .32f);
                (it.explosive_type, it.explosive_factor, it.explosive_radius) = (Damage.Collateral, .25f, .9f);
                it.playerRecoil = new(recoil_cooltime: .6f);
                it.aiRecoil = new(recoil_cooltime: .6f, reload_cooltime: 2.5f, reload_stack: 4);
                SetMagazine(it, size: 4, recharge: .8f);
                it.isRechargeDexRelated = true;
                SetNoise(it, Echoes.Rifle, Sounds.Rifle, Sounds.HitBullet);
            }),
            Active<ActiveRollSkillData>("RangerRoll", "acrobatic", cooltime: 6, it =>
            {
                SetNoise(it, Echoes.HumanStep, Sounds.Roll);
                it.talents = Tree(
                    Talent<RollRechargeTalentData>("RangerLooseRounds", "ammo-box", "Rounds", [1, 2, 3]),
                    Talent<RollGetAttackBonusTalentData>("RangerHipShot", "fist", "Damage",
                        [.1f, .15f, .2f, .25f, .3f], it => it.charm = Charms.Emboldened));
            }),
            Passive<PassiveChargeHitSkillData>("RangerPatience", "crosshair", it =>
            {
                (it.time, it.factor) = (1, 1.7f);
                it.talents = Tree(
                    Talent<ChargeHitDecreaseTimeTalentData>("RangerCalmPulse", "stopwatch", "TimeSaved",
                        [-.06f, -.12f, -.18f, -.24f, -.3f]),
                    Talent<ChargeHitIncreaseDamageTalentData>("RangerBearSeason", "bear-head", "Damage",
                        [.06f, .12f, .18f, .24f, .3f]),
                    Talent<ChargeHitGiveStunCharmTalentData>("RangerBigGame", "knocked-out-stars", "Lasts",
                        [.2f, .3f, .4f, .5f, .6f], it => it.charm = Charms.Stunned));
            }),
        ];
    }, price: 900);
}
