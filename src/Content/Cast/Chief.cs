using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Slow, wide and hard to put out. Opens every door with his shoulder, and every fight.</summary>
public static partial class Cast
{
    public static readonly CharacterData Chief = Human("Chief", Character.hChief, it =>
    {
        SetBody(it, Figures.Chief, CharacterAnimators.Chief, Minds.Brawler);
        (it.profile.gender, it.profile.age) = (Genders.Man, 52);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (74, 1200, 6, 82, 92);
        it.skills =
        [
            BootMove,
            Blow("ChiefAttack", "fire-axe", Echoes.HumanSwing, Sounds.HeavySwing, Sounds.HitBlade,
                factor: 1.1f, range: 2.1f, angle: 90),
            Active<ActiveChargeSkillData>("ChiefCharge", "steel-door", cooltime: 10, it =>
            {
                (it.type, it.factor, it.duration) = (Damage.Charge, 1.5f, 1);
                it.charm = Charms.Stunned;
                SetNoise(it, Echoes.HumanSkill, Sounds.Charge, Sounds.HitBlunt);
                (it.sound.voiceSoundManner, it.sound.middleSoundManner) = (Sounds.Charge, Sounds.BootStep);
                it.talents = Tree(
                    Talent<ChargeIncreaseDamageTalentData>("ChiefShoulder", "mighty-force", "Damage",
                        [.1f, .18f, .25f, .32f, .4f]),
                    Talent<ChargeIncreaseStunDurationTalentData>("ChiefKnockKnock", "knocked-out-stars", "LastsLonger",
                        [.1f, .2f, .3f, .4f, .5f]),
                    Talent<ChargeGiveSilenceCharmTalentData>("ChiefSpeechless", "silenced", "Lasts",
                        [1, 1.5f, 2, 2.5f, 3], it => it.charm = Charms.Silenced));
            }),
            Passive<PassiveStunComboSkillData>("ChiefStubborn", "cracked-shield", it =>
            {
                it.charm = Charms.Bleeding;
                it.talents = Tree(
                    Talent<ComboIncreaseDamageToStunnedTalentData>("ChiefSmokeBreak", "knocked-out-stars", "Damage",
                        [.1f, .16f, .22f, .28f, .35f]),
                    Talent<ComboIncreaseHitFinalDamageTalentData>("ChiefSecondBreakfast", "fire-axe", "Damage",
                        [.02f, .04f, .06f, .08f, .1f]));
            }),
        ];
    }, price: 1500);
}
