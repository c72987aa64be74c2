using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Screams from afar and takes everybody's skills away. Needs somebody else to stand in front of her.</summary>
public static partial class Cast
{
    public static readonly CharacterData Wailer = Zombie("Wailer", Character.zWailer, it =>
    {
        SetBody(it, Figures.Wailer, CharacterAnimators.Wailer, Minds.Shooter);
        (it.profile.gender, it.profile.age) = (Genders.Woman, 143);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (128, 860, 9, 100, 100);
        it.targetingRange = 8;
        it.skills =
        [
            WailerMove,
            Attack<ActiveAttackRangeSkillData>("WailerAttack", "sonic-screech", it =>
            {
                (it.type, it.factor, it.speed, it.lifetime, it.charm) = (Damage.SingleHit, 1.2f, 13, .58f, Charms.Deafened);
                it.playerRecoil = new(recoil_cooltime: .7f);
                it.aiRecoil = new(recoil_cooltime: .8f, reload_cooltime: 2.2f, reload_stack: 4);
                SetMagazine(it, size: 4, recharge: 1);
                SetNoise(it, Echoes.Wail, Sounds.Wail, Sounds.HitBlunt);
                it.talents = Tree(
                    Talent<AbstractDecreaseCooltimeTalentData>("WailerDeepBreath", "sound-waves", "WaitingSaved",
                        [-.05f, -.1f, -.14f, -.17f, -.2f]));
            }),
            Active<ActiveDashSkillData>("WailerDash", "floating-ghost", cooltime: 8, it =>
            {
                (it.type, it.factor, it.speed) = (Damage.Dash, .6f, 10);
                SetNoise(it, Echoes.ZombieStep, Sounds.Dash, Sounds.HitClaw);
                it.talents = Tree(
                    Talent<DashIncreaseDistanceTalentData>("WailerDraught", "feather", "Distance",
                        [.08f, .14f, .2f, .25f, .3f]),
                    Talent<DashGetAttackBonusTalentData>("WailerColdFront", "sound-waves", "Damage",
                        [.1f, .16f, .22f, .28f, .35f], it => it.charm = Charms.Emboldened));
            }),
            Passive<PassiveSilenceRoarSkillData>("WailerHush", "silenced", it =>
            {
                (it.distance, it.charm) = (6, Charms.Silenced);
                it.talents = Tree(
                    Talent<SilenceRoarIncreaseDurationTalentData>("WailerAwkwardPause", "hourglass", "LastsLonger",
                        [.2f, .4f, .6f, .8f, 1]),
                    Talent<SilenceRoarDecreaseCooltimeTalentData>("WailerEncore", "stopwatch", "WaitingSaved",
                        [-.06f, -.1f, -.14f, -.17f, -.2f]),
                    Talent<SilenceRoarGetCleanseTalentData>("WailerGoodCry", "drop", "Chance",
                        [.2f, .4f, .6f, .8f, 1]));
            }),
        ];
    }, price: 2500);
}
