using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Small, quick and forgiving: gets in, gets hit, gets out. Who starts the game starts with her.</summary>
public static partial class Cast
{
    public static readonly CharacterData Pip = Human("Pip", Character.hPip, it =>
    {
        SetBody(it, Figures.Pip, CharacterAnimators.Pip, Minds.Brawler);
        it.isUnlocked = true;
        (it.profile.gender, it.profile.age) = (Genders.Woman, 9);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (98, 980, 8, 108, 110);
        it.skills =
        [
            HumanMove,
            Blow("PipAttack", "monkey-wrench", Echoes.HumanSwing, Sounds.Swing, Sounds.HitBlunt,
                factor: 1, range: 1.8f, angle: 110),
            Active<ActiveDashSkillData>("PipDash", "sprint", cooltime: 6, it =>
            {
                (it.type, it.factor, it.speed) = (Damage.Dash, 1.2f, 9);
                SetNoise(it, Echoes.HumanSkill, Sounds.Dash, Sounds.HitBlunt);
                it.talents = Tree(
                    Talent<DashIncreaseDistanceTalentData>("PipLongLegs", "running-shoe", "Distance",
                        [.06f, .1f, .14f, .17f, .2f]),
                    Talent<DashIncreaseDamageTalentData>("PipElbows", "fist", "Damage", [.1f, .18f, .25f, .32f, .4f]),
                    Talent<DashGetHealTalentData>("PipPlaster", "knee-bandage", "Healing",
                        [.1f, .14f, .18f, .22f, .25f]));
            }),
            Passive<PassiveDashAttackSkillData>("PipShortcut", "rubber-boot", it =>
            {
                (it.distance, it.speed) = (2.4f, .4f);
                it.talents = Tree(
                    Talent<DashAttackIncreaseDistanceTalentData>("PipLongCut", "footsteps", "Distance",
                        [.08f, .14f, .2f, .25f, .3f]),
                    Talent<DashAttackKillGetHealTalentData>("PipFindersKeepers", "heart-plus", "Healing",
                        [.15f, .22f, .28f, .34f, .4f]),
                    Talent<DashAttackGetHealTalentData>("PipSweets", "pill", "Healing", [.01f, .02f, .03f, .035f, .04f]));
            }),
            Skill<PassiveDirtyPouchSkillData>("PipDirtyPouch", SkillPlaces.Pocket, null, "pouch"),
        ];
    });
}
