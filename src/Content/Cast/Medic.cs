using static Skirmora.Content.Skills;

namespace Skirmora.Content;

/// <summary>Sprays a numbing mist in front of her. Hard to get at, and hard to get away from.</summary>
public static partial class Cast
{
    public static readonly CharacterData Medic = Human("Medic", Character.hMedic, it =>
    {
        SetBody(it, Figures.Medic, CharacterAnimators.Medic, Minds.Shooter);
        (it.profile.gender, it.profile.age) = (Genders.Woman, 31);
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (100, 1000, 12, 100, 100);
        it.targetingRange = 6;
        it.skills =
        [
            HumanMove,
            Attack<ActiveAttackShellSkillData>("MedicAttack", "syringe", it =>
            {
                (it.type, it.factor, it.distance, it.angle) = (Damage.SingleHit, 1.5f, 2.7f, 45);
                it.playerRecoil = new(recoil_cooltime: .7f, knockback_distance: .1f, knockback_speed: .15f);
                it.aiRecoil = new(recoil_cooltime: .6f, knockback_distance: .4f, knockback_speed: .15f,
                    reload_cooltime: .3f, reload_stack: 3);
                SetMagazine(it, size: 3, recharge: 2.1f);
                SetNoise(it, Echoes.Syringe, Sounds.Dart, Sounds.HitAcid);
            }),
            Active<ActiveVaccineSkillData>("MedicVaccine", "first-aid-kit", cooltime: 13, it =>
            {
                (it.charm, it.unusableStates) = (Charms.Shielded, CharacterState.None); // it is for the worst moments
                it.sound.voiceSoundManner = Sounds.Vaccine;
                it.talents = Tree(
                    Talent<VaccineIncreaseShieldEffectTalentData>("MedicThickPlaster", "shield", "Shield",
                        [.01f, .02f, .03f, .04f, .05f]),
                    Talent<VaccineGetCharmTalentData>("MedicCleanHands", "hand", "Lasts",
                        [.5f, .75f, 1, 1.25f, 1.5f], it => it.charm = Charms.Immune),
                    Talent<AbstractDecreaseCooltimeTalentData>("MedicNightShift", "hourglass", "WaitingSaved",
                        [-.03f, -.06f, -.09f, -.12f, -.15f]));
            }),
            Passive<PassiveAnesthesiaSkillData>("MedicBedtime", "night-sleep", it =>
            {
                it.charm = Charms.Sedated;
                it.talents = Tree(
                    Talent<AnesthesiaIncreaseSlowEffectTalentData>("MedicDeepSleep", "pill", "Speed",
                        [-.01f, -.018f, -.026f, -.033f, -.04f]),
                    Talent<AnesthesiaIncreaseSlowStackTalentData>("MedicLullaby", "hourglass", "MoreLayers", [1, 2]),
                    Talent<AnesthesiaReduceAnimationRechargeDurationTalentData>("MedicQuickHands", "medicines", "Reloading",
                        [.08f, .14f, .2f, .25f, .3f]),
                    Talent<AnesthesiaReduceRechargeDurationTalentData>("MedicSpareNeedles", "syringe", "Waiting",
                        [-.06f, -.12f, -.18f, -.24f, -.3f]),
                    Talent<AnesthesiaGiveNumbCharmTalentData>("MedicSideEffects", "dodging", "Dexterity",
                        [.02f, .035f, .05f, .06f, .07f], it => it.charm = Charms.Nimble));
            }),
        ];
    }, price: 600);
}
