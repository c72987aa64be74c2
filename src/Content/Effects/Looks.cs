using static Skirmora.Content.FightEffects;

namespace Skirmora.Content;

/// <summary>
/// Says what skills, charms and gifts look like, by their kind and by how they sound. What a character's own file says comes
/// first.
/// </summary>
public static class Looks
{
    private static readonly Dictionary<SoundManner, Template> impacts = new()
    {
        [Sounds.HitBlunt] = Blunt, [Sounds.HitBlade] = Cut, [Sounds.HitClaw] = Bite, [Sounds.HitBullet] = FightEffects.Shot,
        [Sounds.HitAcid] = Splash,
    };

    public static readonly EffectSettings All = Define<EffectSettings>(it =>
    {
        it.Database =
        [
            Swing, Claws, Blunt, Cut, Bite, FightEffects.Shot, Splash, Spatter, Muzzle, Spray, Spit, Crash, Shockwave, FightEffects.Flare,
            Vanish, Healing, LevelUp, PickUp, Farewell, .. Foreign.Values,
        ];
        it.foreign = Foreign;

        foreach (SkillData skill in Assets.All.OfType<SkillData>()) Dress(skill);
        foreach (CharmData charm in Assets.All.OfType<CharmData>()) charm.rendering.particle ??= LookOf(charm);
        foreach (CharacterData who in Assets.All.OfType<CharacterData>())
            (who.rendering.levelUp, who.rendering.exit, who.targeter) = (LevelUp, Farewell, Surroundings.Target);
        foreach (ItemBundleData gift in Assets.All.OfType<ItemBundleData>())
            gift.particle ??= gift.item is HealItemData ? Healing : PickUp;
        foreach (KioskItemData offer in Assets.All.OfType<KioskItemData>())
            offer.vfxOnAccept ??= offer.action is KioskItemActionHealData ? Healing : PickUp;
    });

    private static void Dress(SkillData it)
    {
        SkillRenderingData look = it.rendering;
        if (it.sound.endSoundManner is { } sound) look.endParticle ??= impacts.GetValueOrDefault(sound);
        (Template? start, Template? middle) = it switch
        {
            ActiveAttackMeleeSkillData => (it.sound.startSoundManner == Sounds.ClawSwing ? Claws : Swing, null),
            ActiveFullSwingSkillData => (null, Gust),
            ActiveSlamSkillData => (Crash, Shockwave),
            ActiveDashSkillData or ActiveChargeSkillData => (null, Rush),
            ActiveFlashSkillData or ActiveTeleportSkillData or ActiveWarpSkillData => (Vanish, null),
            ActiveAttackShellSkillData => (Spray, null),
            ActiveAttackRangeExplosiveSkillData when it.sound.endSoundManner == Sounds.HitAcid => (Spit, AcidBall),
            ActiveAttackRangeExplosiveSkillData => (Muzzle, Bullet),
            ActiveAttackRangeSkillData => (null, Scream),
            PassiveChargeHitSkillData => (Charge, null),
            ActiveCureSkillData or SelfCharmSkillData => (Healing, null),
            _ => default((Template?, Template?)),
        };
        if (it is ActiveTeleportSkillData or ActiveWarpSkillData) look.endParticle ??= Vanish;
        (look.startParticle, look.middleParticle) = (look.startParticle ?? start, look.middleParticle ?? middle);
    }

    private static Template? LookOf(CharmData it) => it switch
    {
        StunCharmData => CharmEffects.Stars,
        SilenceCharmData => CharmEffects.Hush,
        BurnCharmData burn => burn == Charms.Corroding ? CharmEffects.Bubbles : CharmEffects.Flames,
        PoisonCharmData or SlowPoisonCharmData => CharmEffects.Bubbles,
        ShieldCharmData or InvincibleCharmData or ImmuneCharmData => CharmEffects.Shield,
        FrenzyCharmData => CharmEffects.Rage,
        ExtraDamageCharmData => CharmEffects.Fists,
        _ => it.category == Charms.Negative ? CharmEffects.Down : CharmEffects.Up,
    };
}
