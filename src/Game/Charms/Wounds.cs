namespace Skirmora.Game;

/// <summary>Hurts about once a second, and all of its damage over its whole time.</summary>
public abstract class WoundCharm(Damage type) : CharmObject
{
    /// <summary>A little less than a second, or rounding could swallow the last of them.</summary>
    private const float Pause = 0.999f;

    private float timer;

    protected float Total { get; set; }

    protected virtual float Multiplier => 1;

    protected override void OnInitialize(CharmInfo info) => Total = info.Damage;

    protected override void OnRefresh(CharmInfo info) => Total = MathF.Max(Total, info.Damage);

    protected override void OnUpdate()
    {
        timer += Time.Delta;
        if (timer <= Pause) return;
        timer -= Pause;
        int amount = (int)MathF.Floor(Total * Multiplier / Lifetime.Default);
        CharacterInteract.SendDamage(CasterViewID, Owner.ViewID, type, Math.Max(amount, 0));
    }
}

public sealed class BleedCharm() : WoundCharm(Damage.Bleed);

public sealed class BurnCharm() : WoundCharm(Damage.Burn);

/// <summary>Each layer makes it worse. The first one says how bad it was to begin with.</summary>
public class PoisonCharm() : WoundCharm(Damage.Poison)
{
    private float growth;

    protected override float Multiplier => MathF.Pow(growth, Stack.Count - 1);

    protected override void OnInitialize(CharmInfo info)
    {
        base.OnInitialize(info);
        (Stack.Max, growth) = (info.Stack, 1 + info.StackFactor);
        ChangeStat(StatType.SPD, info.SpeedFactor);
    }

    protected override void OnRefresh(CharmInfo info)
    {
        if (Stack.Grow()) ChangeStat(StatType.SPD, info.SpeedFactor);
    }
}

/// <summary>Its speed factor is what sets it apart.</summary>
public sealed class SlowPoisonCharm : PoisonCharm;
