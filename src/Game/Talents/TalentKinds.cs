namespace Skirmora.Game;

public sealed class AbstractDecreaseCooltimeTalentData : ReductionTalentData<AbstractDecreaseCooltimeTalent>;

public sealed class AnesthesiaGiveNumbCharmTalentData : CharmTalentData<AnesthesiaGiveNumbCharmTalent>;
public sealed class AnesthesiaIncreaseSlowEffectTalentData : TalentData<AnesthesiaIncreaseSlowEffectTalent>;
public sealed class AnesthesiaIncreaseSlowStackTalentData : TalentData<AnesthesiaIncreaseSlowStackTalent>;
public sealed class AnesthesiaReduceAnimationRechargeDurationTalentData : TalentData<AnesthesiaReduceAnimationRechargeDurationTalent>;
public sealed class AnesthesiaReduceRechargeDurationTalentData : TalentData<AnesthesiaReduceRechargeDurationTalent>;

public sealed class ChargeGiveSilenceCharmTalentData : CharmTalentData<ChargeGiveSilenceCharmTalent>;
public sealed class ChargeIncreaseDamageTalentData : TalentData<ChargeIncreaseDamageTalent>;
public sealed class ChargeIncreaseSlowEffectTalentData : TalentData<ChargeIncreaseSlowEffectTalent>;
public sealed class ChargeIncreaseStunDurationTalentData : TalentData<ChargeIncreaseStunDurationTalent>;

public sealed class ChargeHitDecreaseTimeTalentData : ReductionTalentData<ChargeHitDecreaseTimeTalent>;
public sealed class ChargeHitGiveStunCharmTalentData : CharmTalentData<ChargeHitGiveStunCharmTalent>;
public sealed class ChargeHitIncreaseDamageTalentData : TalentData<ChargeHitIncreaseDamageTalent>;

public sealed class ComboGetHasteCharmTalentData : CharmTalentData<ComboGetHasteCharmTalent>;
public sealed class ComboIncreaseAttackSpeedEffectTalentData : TalentData<ComboIncreaseAttackSpeedEffectTalent>;
public sealed class ComboIncreaseAttackSpeedTalentData : CharmTalentData<ComboIncreaseAttackSpeedTalent>;
public sealed class ComboIncreaseExtraAttackSpeedEffectTalentData : TalentData<ComboIncreaseExtraAttackSpeedEffectTalent>;

public sealed class ComboIncreaseDamageToStunnedTalentData : TalentData<ComboIncreaseDamageToStunnedTalent>;
public sealed class ComboIncreaseHitFinalDamageTalentData : TalentData<ComboIncreaseHitFinalDamageTalent>;

public sealed class DashAttackGetHealTalentData : TalentData<DashAttackGetHealTalent>;
public sealed class DashAttackIncreaseDistanceTalentData : TalentData<DashAttackIncreaseDistanceTalent>;
public sealed class DashAttackKillGetHealTalentData : TalentData<DashAttackKillGetHealTalent>;

public sealed class DashGetAttackBonusTalentData : CharmTalentData<DashGetAttackBonusTalent>;
public sealed class DashGetHealTalentData : TalentData<DashGetHealTalent>;
public sealed class DashIncreaseDamageTalentData : TalentData<DashIncreaseDamageTalent>;
public sealed class DashIncreaseDistanceTalentData : TalentData<DashIncreaseDistanceTalent>;

public sealed class EnduranceEaseConditionTalentData : TalentData<EnduranceEaseConditionTalent>;
public sealed class EnduranceGetPowerCharmTalentData : CharmTalentData<EnduranceGetPowerCharmTalent>;
public sealed class EnduranceIncreaseRegenEffectTalentData : TalentData<EnduranceIncreaseRegenEffectTalent>;

public sealed class FlashGetAttackBonusTalentData : CharmTalentData<FlashGetAttackBonusTalent>;
public sealed class FlashGetHealTalentData : TalentData<FlashGetHealTalent>;
public sealed class FlashIncreaseDamageTalentData : TalentData<FlashIncreaseDamageTalent>;

public sealed class FullSwingGiveCharmTalentData : CharmTalentData<FullSwingGiveCharmTalent>;
public sealed class FullSwingIncreaseDistanceTalentData : TalentData<FullSwingIncreaseDistanceTalent>;
public sealed class FullSwingIncreaseStunDurationTalentData : TalentData<FullSwingIncreaseStunDurationTalent>;

public sealed class RollGetAttackBonusTalentData : CharmTalentData<RollGetAttackBonusTalent>;
public sealed class RollGetHasteCharmTalentData : CharmTalentData<RollGetHasteCharmTalent>;
public sealed class RollGetKeenCharmTalentData : CharmTalentData<RollGetKeenCharmTalent>;
public sealed class RollRechargeTalentData : TalentData<RollRechargeTalent>;

public sealed class SilenceRoarDecreaseCooltimeTalentData : ReductionTalentData<SilenceRoarDecreaseCooltimeTalent>;
public sealed class SilenceRoarGetCleanseTalentData : TalentData<SilenceRoarGetCleanseTalent>;
public sealed class SilenceRoarIncreaseDurationTalentData : TalentData<SilenceRoarIncreaseDurationTalent>;

public sealed class SlamGiveWeakCharmTalentData : CharmTalentData<SlamGiveWeakCharmTalent>;
public sealed class SlamIncreaseDamageTalentData : TalentData<SlamIncreaseDamageTalent>;
public sealed class SlamIncreaseSlowEffectTalentData : TalentData<SlamIncreaseSlowEffectTalent>;
public sealed class SlamIncreaseStunDurationTalentData : TalentData<SlamIncreaseStunDurationTalent>;

public sealed class StickyCleaverGiveWeakCharmTalentData : CharmTalentData<StickyCleaverGiveWeakCharmTalent>;
public sealed class StickyCleaverIncreaseSlowDurationTalentData : TalentData<StickyCleaverIncreaseSlowDurationTalent>;
public sealed class StickyCleaverIncreaseSlowEffectTalentData : TalentData<StickyCleaverIncreaseSlowEffectTalent>;

public sealed class VaccineGetCharmTalentData : CharmTalentData<VaccineGetCharmTalent>;
public sealed class VaccineIncreaseShieldEffectTalentData : TalentData<VaccineIncreaseShieldEffectTalent>;

public sealed class VileFingerAddStackOptTalentData : TalentData<VileFingerAddStackOptTalent>;
public sealed class VileFingerGiveNumbCharmTalentData : CharmTalentData<VileFingerGiveNumbCharmTalent>;
public sealed class VileFingerIncreaseDamageTalentData : TalentData<VileFingerIncreaseDamageTalent>;
