namespace Skirmora.Game;

/// <summary>Changes one stat, once for each layer, and some more when all layers are on.</summary>
public sealed class StatCharm : CharmObject
{
    private StatType Stat => ((StatCharmData)Data).statType;

    protected override void OnInitialize(CharmInfo info)
    {
        Stack.Max = info.Stack;
        ChangeStat(Stat, info.Factor);
    }

    protected override void OnRefresh(CharmInfo info)
    {
        if (!Stack.Grow()) return;
        ChangeStat(Stat, info.Factor);
        if (Stack.Count == Stack.Max) ChangeStat(Stat, info.MaxStackExtraFactor);
    }
}

/// <summary>The next blow is stronger, for all whom it strikes. Skills don't use it up.</summary>
public sealed class ExtraDamageCharm : CharmObject
{
    private EffectPlay left, right;

    protected override void OnInitialize(CharmInfo info) => Hear<IngameCharacterDamageRequestUpdate>(
        it => it.type is Damage.SingleHit or Damage.ComboHit_First && Owner.Is(it.casterViewID),
        _ =>
        {
            Owner.requestedDamageAmount = (int)MathF.Floor((1 + info.Factor) * Owner.requestedDamageAmount);
            Lifetime.End();
        });

    /// <summary>Only the owner's client knows that a blow has used it up.</summary>
    protected override void OnDeinitialize()
    {
        if (Lifetime.Current == 0) Owner.Charms.RequestCleanse(it => it == Data);
    }

    /// <summary>Both hands show it.</summary>
    protected override EffectPlay[] CreateParticleAgents() => [left = ShowOn(Bone.OffHand), right = ShowOn(Bone.Weapon)];

    protected override void OnUpdate()
    {
        left.MoveTo(PlaceOf(Bone.OffHand), Owner);
        right.MoveTo(PlaceOf(Bone.Weapon), Owner);
    }

    private EffectPlay ShowOn(Bone hand) => Manager_Game.I.Pool.PlayPooledParticle(
        Data.rendering.particle, PlaceOf(hand), Owner.transform.Rotation, Vector3.One);

    private Vector3 PlaceOf(Bone hand)
    {
        FigureRenderer body = Owner.Components.Renderer.Figure;
        return body.PointOn(hand, body.figure.Skeleton[hand]);
    }
}

/// <summary>The more players there are to bite, the wilder.</summary>
public sealed class FrenzyCharm : CharmObject
{
    /// <summary>One alone makes nobody mad.</summary>
    protected override bool Takes(CharacterControl owner, CharmInfo info) => CountPrey(owner, info.Range) > 1;

    protected override void OnInitialize(CharmInfo info)
    {
        var data = (FrenzyCharmData)Data;
        Stack.Max = Math.Min(
            Math.Min(data.stack_pow_factor.Length, data.stack_dex_factor.Length),
            Math.Min(data.stack_rgn_factor.Length, data.stack_spd_factor.Length));
        OnRefresh(info);
    }

    protected override void OnRefresh(CharmInfo info)
    {
        var data = (FrenzyCharmData)Data;
        int row = Stack.Count = Math.Clamp(CountPrey(Owner, info.Range) - 1, 0, Stack.Max - 1);
        RestoreStats();
        ChangeStat(StatType.POW, data.stack_pow_factor[row]);
        ChangeStat(StatType.DEX, data.stack_dex_factor[row]);
        ChangeStat(StatType.RGN, data.stack_rgn_factor[row]);
        ChangeStat(StatType.SPD, data.stack_spd_factor[row]);
    }

    private static int CountPrey(CharacterControl owner, float range) =>
        CharacterScope.FindTargets(owner, range, 360, owner.TargetingData.avoidLayers)
            .Count(it => it.Is(Race.Human) && it.Property.Identity.IsPlayer);
}
