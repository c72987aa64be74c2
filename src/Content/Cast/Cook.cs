using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Who stands next to him stays there: the cleaver sticks, and the oil is hot. Best in a crowd.</summary>
public static partial class Cast
{
    public static readonly CharacterData Cook = Human("Cook", Character.hCook, it =>
    {
        SetBody(it, Figures.Cook, CharacterAnimators.Cook, Minds.Brawler);
        (it.profile.gender, it.profile.age) = (Genders.Man, 44);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (102, 1080, 6, 96, 98);
        it.skills =
        [
            BootMove,
            Blow("CookAttack", "meat-cleaver", Echoes.HumanSwing, Sounds.BladeSwing, Sounds.HitBlade,
                factor: 1, range: 1.7f, angle: 100, third: Damage.ComboHit_Third),
            Active<ActiveSlamSkillData>("CookSlam", "boiling-bubbles", cooltime: 9, it =>
            {
                (it.type, it.factor, it.range) = (Damage.Slam, .9f, 2.8f);
                it.charm = Charms.Burning;
                SetNoise(it, Echoes.HumanSlam, Sounds.HeavySwing, Sounds.HitAcid);
                it.sound.middleSoundManner = Sounds.Slam;
                it.talents = Tree(
                    Talent<SlamIncreaseDamageTalentData>("CookSecondHelping", "saucepan", "Damage",
                        [.08f, .15f, .22f, .28f, .35f]),
                    Talent<SlamGiveWeakCharmTalentData>("CookSlippery", "hand", "Lasts",
                        [1, 1.5f, 2, 2.5f, 3], it => it.charm = Charms.Numb));
            }),
            Passive<PassiveStickyCleaverSkillData>("CookStickyKnife", "sticky-boot", it =>
            {
                it.charm = Charms.Sticky;
                it.talents = Tree(
                    Talent<StickyCleaverIncreaseSlowDurationTalentData>("CookCaramel", "hourglass", "LastsLonger",
                        [.2f, .35f, .5f, .65f, .8f]),
                    Talent<StickyCleaverIncreaseSlowEffectTalentData>("CookSlowFood", "snail", "Speed",
                        [-.02f, -.04f, -.06f, -.08f, -.1f]),
                    Talent<StickyCleaverGiveWeakCharmTalentData>("CookTenderiser", "cracked-shield", "Lasts",
                        [.6f, .9f, 1.2f, 1.5f, 1.8f], it => it.charm = Charms.Weak));
            }),
        ];
    }, price: 2500);
}
