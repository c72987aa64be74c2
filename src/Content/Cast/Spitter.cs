using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Keeps a whole corner wet. Round enough to roll away, and slippery when hit.</summary>
public static partial class Cast
{
    public static readonly CharacterData Spitter = Zombie("Spitter", Character.zSpitter, it =>
    {
        SetBody(it, Figures.Spitter, CharacterAnimators.Spitter, Minds.Shooter);
        (it.profile.gender, it.profile.age) = (Genders.Man, 39);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (91, 1020, 10, 96, 94);
        it.targetingRange = 7;
        it.skills =
        [
            SpitterMove,
            Attack<ActiveAttackRangeExplosiveSkillData>("SpitterAttack", "acid-blob", it =>
            {
                (it.type, it.factor, it.speed, it.lifetime, it.charm) = (Damage.SingleHit, 1.8f, 13, .5f, Charms.Corroding);
                (it.explosive_type, it.explosive_factor, it.explosive_radius) = (Damage.Collateral, .5f, 1.8f);
                it.explosive_particle = FightEffects.Spatter;
                it.playerRecoil = new(recoil_cooltime: .77f);
                it.aiRecoil = new(recoil_cooltime: .865f, reload_cooltime: 3.5f, reload_stack: 3);
                SetMagazine(it, size: 3, recharge: 1.8f);
                SetNoise(it, Echoes.Spit, Sounds.Spit, Sounds.HitAcid);
                it.talents = Tree(
                    Talent<AbstractDecreaseCooltimeTalentData>("SpitterMoreSaliva", "droplets", "WaitingSaved",
                        [-.06f, -.11f, -.16f, -.21f, -.25f]));
            }),
            Active<ActiveRollSkillData>("SpitterRoll", "rolling-energy", cooltime: 7, it =>
            {
                SetNoise(it, Echoes.ZombieSkill, Sounds.Roll);
                it.talents = Tree(
                    Talent<RollGetHasteCharmTalentData>("SpitterMomentum", "running-shoe", "Lasts",
                        [.6f, .9f, 1.2f, 1.6f, 2], it => it.charm = Charms.Hasty),
                    Talent<RollGetKeenCharmTalentData>("SpitterShakenNotStirred", "acid", "Lasts",
                        [1, 1.5f, 2, 2.5f, 3], it => it.charm = Charms.Nimble));
            }),
            Passive<PassiveLoneWolfSkillData>("SpitterSlime", "slow-blob", it => it.charm = Charms.Slippery),
        ];
    }, price: 600);
}
