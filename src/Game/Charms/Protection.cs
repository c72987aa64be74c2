namespace Skirmora.Game;

/// <summary>Nothing hurts. It comes before any shield, which so keeps its strength.</summary>
public sealed class InvincibleCharm : CharmObject
{
    protected override void OnInitialize(CharmInfo info) => Hear<IngameCharacterDamageReceiveUpdate>(
        it => Owner.Is(it.targetViewID), _ => Owner.receivedDamageAmount = 0, order: Turn.First);
}

/// <summary>Takes the damage in its character's place, until it breaks.</summary>
public sealed class ShieldCharm : CharmObject
{
    private int energy;

    protected override void OnInitialize(CharmInfo info)
    {
        OnRefresh(info);
        Hear<IngameCharacterDamageReceiveUpdate>(it => Owner.Is(it.targetViewID), _ => Absorb());
    }

    protected override void OnRefresh(CharmInfo info) => energy += (int)MathF.Floor(info.Factor * Owner.MaxHealth);

    private void Absorb()
    {
        int absorbed = Math.Min(Owner.receivedDamageAmount, energy);
        Owner.receivedDamageAmount -= absorbed;
        energy -= absorbed;
        if (energy == 0) Lifetime.End();
    }
}
