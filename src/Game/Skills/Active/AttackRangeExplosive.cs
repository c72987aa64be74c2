namespace Skirmora.Game;

/// <summary>Also hurts whoever stands near the one it hits.</summary>
public sealed class ActiveAttackRangeExplosiveSkillData : ActiveAttackRangeSkillData
{
    public Damage explosive_type;
    public float explosive_factor, explosive_radius;

    public override SkillObject ToScript() => Script<SkillActive_AttackRangeExplosive>();
}

public sealed class SkillActive_AttackRangeExplosive : SkillActive_AttackRange
{
    private static readonly Collider?[] near = new Collider?[10];

    public new ActiveAttackRangeExplosiveSkillData Data => (ActiveAttackRangeExplosiveSkillData)base.Data;

    /// <summary>Friends aren't spared, only the shooter, and the one whom the shot itself has hurt.</summary>
    protected override void Land(ProjectileControl shot, Collider where)
    {
        Vector3 place = shot.transform.Position;
        if (Data.rendering.endParticle is { } burst && where.GetCharacter() is null)
            GameEvent.Broadcast(new IngameEffectGenerationRequest(burst.Name, place, isLocal: true));

        int damage = DamageOf(Data.explosive_factor);
        int count = Physics.OverlapSphere(place, Data.explosive_radius, near, Layer.Humanoid.ToLayerMask());
        for (int i = 0; i < count; i++)
            if (near[i] != where && near[i]!.GetCharacter() is { } victim && victim != Owner)
                CharacterInteract.SendDamage(Owner, victim.ViewID, Data.explosive_type, damage);
        Array.Clear(near);
    }
}
