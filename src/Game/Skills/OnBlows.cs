namespace Skirmora.Game;

// These put a charm on whomever their character strikes.

public sealed class SkillPassive_VileFinger : SkillPassive<SkillActive_AttackMelee>
{
    /// <summary>The poison is as strong as its character is now.</summary>
    public void Brew() => CharmInfo.Damage = CharmInfo.DamageFactor * Owner.Stats.POW;

    protected override void Join(SkillActive_AttackMelee host)
    {
        Brew();
        BeforeHit(host.IsCorrectType, it => GiveCharm(it.targetViewID));
    }
}

public sealed class SkillPassive_StickyCleaver : SkillPassive<SkillActive_AttackMelee>
{
    protected override void Join(SkillActive_AttackMelee host) =>
        BeforeHit(host.IsCorrectType, it => GiveCharm(it.targetViewID));
}

public sealed class SkillPassive_Anesthesia : SkillPassive<SkillActive_AttackShell>
{
    protected override void Join(SkillActive_AttackShell host) =>
        BeforeHit(type => type == host.Data.type, it => GiveCharm(it.targetViewID));
}

/// <summary>Makes more of the last blow, and of those who are stunned.</summary>
public sealed class SkillPassive_StunCombo : SkillPassive<SkillActive_AttackMelee>
{
    public float DamageToStunnedFactor { get; set; } = 1;
    public float HitFinalDamageFactor { get; set; } = 1;

    protected override void Join(SkillActive_AttackMelee host) => BeforeHit(host.IsCorrectType, it =>
    {
        if (Manager_Game.I.Characters[it.targetViewID] is { Property.State.IsStun: true })
            Multiply(DamageToStunnedFactor);
        if (it.type != host.Data.hit_Third.type) return;
        Multiply(HitFinalDamageFactor);
        GiveCharm(it.targetViewID);
    });

    private void Multiply(float factor) =>
        Owner.requestedDamageAmount = (int)MathF.Floor(factor * Owner.requestedDamageAmount);
}

/// <summary>Each blow, whether it strikes anybody or not, brings its character more into its stride.</summary>
public sealed class SkillPassive_Combo : SkillPassive<SkillActive_AttackMelee>
{
    protected override void Join(SkillActive_AttackMelee host) => host.OnHitAction += _ => TakeCharm();
}
