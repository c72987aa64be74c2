using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Gets faster with every hit, so she is best when nobody stops her. Sends whole groups flying.</summary>
public static partial class Cast
{
    public static readonly CharacterData Slugger = Human("Slugger", Character.hSlugger, it =>
    {
        SetBody(it, Figures.Slugger, CharacterAnimators.Slugger, Minds.Brawler);
        it.isUnlocked = true;
        (it.profile.gender, it.profile.age) = (Genders.Woman, 24);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (92, 1020, 6, 92, 98);
        it.skills =
        [
            HumanMove,
            Blow("SluggerAttack", "baseball-bat", Echoes.HumanSwing, Sounds.HeavySwing, Sounds.HitBlunt,
                factor: 1, range: 2, angle: 120),
            Active<ActiveFullSwingSkillData>("SluggerFullSwing", "spinning-blades", cooltime: 9, it =>
            {
                (it.type, it.factor, it.speed, it.lifetime) = (Damage.FullSwing, 1.7f, 10, .35f);
                (it.charm, it.isAutoTargeting) = (Charms.Stunned, true);
                it.rendering.area = AimAreas.Lane(it.ReachIn(it.lifetime), half: 1);
                SetNoise(it, Echoes.HumanSkill, Sounds.FullSwing, Sounds.HitBlunt);
                it.talents = Tree(
                    Talent<FullSwingIncreaseDistanceTalentData>("SluggerFollowThrough", "baseball-glove", "Distance",
                        [.08f, .14f, .2f, .25f, .3f]),
                    Talent<FullSwingIncreaseStunDurationTalentData>("SluggerGoodnight", "knocked-out-stars", "LastsLonger",
                        [.1f, .2f, .3f, .4f, .5f]),
                    Talent<FullSwingGiveCharmTalentData>("SluggerWindKnockedOut", "cracked-shield", "Lasts",
                        [1, 1.5f, 2, 2.5f, 3], it => it.charm = Charms.Weak));
            }),
            Passive<PassiveComboSkillData>("SluggerRhythm", "boombox", it =>
            {
                it.charm = Charms.InRhythm;
                it.talents = Tree(
                    Talent<ComboIncreaseAttackSpeedEffectTalentData>("SluggerTempo", "duration", "Dexterity",
                        [.006f, .011f, .016f, .02f, .025f]),
                    Talent<ComboIncreaseExtraAttackSpeedEffectTalentData>("SluggerEncore", "mighty-force", "Dexterity",
                        [.04f, .07f, .1f, .13f, .15f]),
                    Talent<ComboGetHasteCharmTalentData>("SluggerFootwork", "running-shoe", "Speed",
                        [.03f, .05f, .07f, .085f, .1f], it => it.charm = Charms.Hasty),
                    Talent<ComboIncreaseAttackSpeedTalentData>("SluggerWarmUp", "dodging", "Dexterity",
                        [.02f, .035f, .05f, .06f, .07f], it => it.charm = Charms.Nimble));
            }),
        ];
    });
}
