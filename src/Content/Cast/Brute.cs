using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>A wall with fists. Everybody hears him coming, and nobody can do much about it.</summary>
public static partial class Cast
{
    public static readonly CharacterData Brute = Zombie("Brute", Character.zBrute, it =>
    {
        SetBody(it, Figures.Brute, CharacterAnimators.Brute, Minds.Brawler);
        (it.profile.gender, it.profile.age) = (Genders.Man, 35);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (91, 1300, 8, 74, 86);
        it.rendering.hudOffset = new(0, 2.3f, 0);
        it.sound.hitSoundManner = Sounds.BruteHurt;
        it.skills =
        [
            BruteMove,
            Blow("BruteAttack", "fist", Echoes.ZombieSkill, Sounds.HeavySwing, Sounds.HitBlunt,
                factor: 1, range: 2.2f, angle: 110),
            Active<ActiveSlamSkillData>("BruteSlam", "quake-stomp", cooltime: 10, it =>
            {
                (it.type, it.factor, it.range) = (Damage.Slam, 1.3f, 3.3f);
                it.charm = Charms.Slowed;
                SetNoise(it, Echoes.ZombieSlam, Sounds.HeavySwing, Sounds.HitBlunt);
                it.sound.middleSoundManner = Sounds.Slam;
                it.talents = Tree(
                    Talent<SlamIncreaseDamageTalentData>("BruteHeavyBones", "earth-crack", "Damage",
                        [.08f, .15f, .22f, .28f, .35f]),
                    Talent<SlamIncreaseStunDurationTalentData>("BruteAftershock", "hourglass", "LastsLonger",
                        [.2f, .4f, .6f, .8f, 1]),
                    Talent<SlamIncreaseSlowEffectTalentData>("BruteUnevenFloor", "snail", "Speed",
                        [-.03f, -.06f, -.09f, -.12f, -.15f]));
            }),
            Passive<PassiveEnduranceSkillData>("BruteTemper", "mighty-force", it =>
            {
                (it.condition, it.charm) = (.4f, Charms.Strong);
                it.talents = Tree(
                    Talent<EnduranceEaseConditionTalentData>("BruteShortFuse", "hearts", "HealthLeft",
                        [.03f, .06f, .09f, .12f, .15f]),
                    Talent<EnduranceIncreaseRegenEffectTalentData>("BruteBoilingPoint", "fist", "Attack",
                        [.03f, .05f, .07f, .085f, .1f]),
                    Talent<EnduranceGetPowerCharmTalentData>("BruteSecondWind", "heart-plus", "Recovery",
                        [.4f, .8f, 1.2f, 1.6f, 2], it => it.charm = Charms.Mending));
            }),
        ];
    }, price: 1500);
}
