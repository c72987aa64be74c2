namespace Skirmora.Game;

public sealed class ImmuneCharmData : CharmData<ImmuneCharm>;
public sealed class InvincibleCharmData : CharmData<InvincibleCharm>;
public sealed class SilenceCharmData : CharmData<SilenceCharm>;
public sealed class StunCharmData : CharmData<StunCharm>;

public abstract class WoundCharmData<TScript> : CharmData<TScript> where TScript : CharmObject, new()
{
    public float damage;

    public override bool IsDamaging => true;

    protected override void Fill(CharmInfo info) => info.Damage = damage;
}

public sealed class BleedCharmData : WoundCharmData<BleedCharm>;
public sealed class BurnCharmData : WoundCharmData<BurnCharm>;

/// <summary>Stacks. The skill that gives it turns the damage factor into damage.</summary>
public abstract class PoisonCharmData<TScript> : CharmData<TScript> where TScript : CharmObject, new()
{
    public int stack;
    public float damage_factor, stack_factor;

    public override bool IsDamaging => true;

    protected override void Fill(CharmInfo info) =>
        (info.Stack, info.DamageFactor, info.StackFactor) = (stack, damage_factor, stack_factor);
}

public sealed class PoisonCharmData : PoisonCharmData<PoisonCharm>;

public sealed class SlowPoisonCharmData : PoisonCharmData<SlowPoisonCharm>
{
    public float speed_factor;

    protected override void Fill(CharmInfo info)
    {
        base.Fill(info);
        info.SpeedFactor = speed_factor;
    }
}

public abstract class FactorCharmData<TScript> : CharmData<TScript> where TScript : CharmObject, new()
{
    public float factor;

    protected override void Fill(CharmInfo info) => info.Factor = factor;
}

/// <summary>The next blow is stronger.</summary>
public sealed class ExtraDamageCharmData : FactorCharmData<ExtraDamageCharm>;

/// <summary>Takes damage in place of its character, up to this part of its full health.</summary>
public sealed class ShieldCharmData : FactorCharmData<ShieldCharm>;

public sealed class StatCharmData : CharmData<StatCharm>
{
    public StatType statType;
    public int stack = 1;

    /// <summary>Per stack, and once more when the stack is full.</summary>
    public float factor, maxStackExtraFactor;

    protected override void Fill(CharmInfo info) =>
        (info.Stack, info.Factor, info.MaxStackExtraFactor) = (stack, factor, maxStackExtraFactor);
}

/// <summary>The more humans are near, the stronger.</summary>
public sealed class FrenzyCharmData : CharmData<FrenzyCharm>
{
    public float range;

    /// <summary>For one human, for two, and so on. One alone has no effect.</summary>
    public float[] stack_pow_factor = [], stack_dex_factor = [], stack_rgn_factor = [], stack_spd_factor = [];

    protected override void Fill(CharmInfo info) => info.Range = range;
}
