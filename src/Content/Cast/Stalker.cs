using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Hardly makes a sound and is suddenly there. Two good hits and it is suddenly gone, too.</summary>
public static partial class Cast
{
    public static readonly CharacterData Stalker = Zombie("Stalker", Character.zStalker, it =>
    {
        SetBody(it, Figures.Stalker, CharacterAnimators.Stalker, Minds.Brawler);
        (it.profile.gender, it.profile.age) = (Genders.Unknown, 19);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (110, 940, 10, 110, 112);
        it.sound.hitSoundManner = Sounds.StalkerHurt;
        it.skills =
        [
            StalkerMove,
            Blow("StalkerAttack", "triple-claws", Echoes.ZombieSwing, Sounds.ClawSwing, Sounds.HitClaw,
                factor: .95f, range: 1.7f, angle: 90),
            Active<ActiveFlashSkillData>("StalkerFlash", "invisible", cooltime: 7, it =>
            {
                (it.type, it.factor, it.distance) = (Damage.Dash, 1, 5);
                SetNoise(it, Echoes.Flash, Sounds.Flash, Sounds.HitClaw);
                it.talents = Tree(
                    Talent<FlashIncreaseDamageTalentData>("StalkerSharpTurn", "triple-claws", "Damage",
                        [.1f, .18f, .25f, .32f, .4f]),
                    Talent<FlashGetHealTalentData>("StalkerSnack", "heart-plus", "Healing",
                        [.15f, .22f, .28f, .34f, .4f]),
                    Talent<FlashGetAttackBonusTalentData>("StalkerSurprise", "fist", "Damage",
                        [.1f, .16f, .22f, .28f, .35f], it => it.charm = Charms.Emboldened));
            }),
            Passive<PassiveDashAttackSkillData>("StalkerBehindYou", "spectre", it =>
            {
                (it.isWarp, it.distance, it.speed) = (true, 2.6f, 1);
                it.talents = Tree(
                    Talent<DashAttackIncreaseDistanceTalentData>("StalkerLongShadow", "footsteps", "Distance",
                        [.08f, .14f, .2f, .25f, .3f]),
                    Talent<DashAttackKillGetHealTalentData>("StalkerMidnightMeal", "meat", "Healing",
                        [.3f, .45f, .6f, .75f, .9f]));
            }),
        ];
    }, price: 1800);
}
