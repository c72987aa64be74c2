namespace Skirmora.Game;

/// <summary>Also hurts whoever stands near the one it hits.</summary>
public sealed class ActiveAttackRangeExplosiveSkillData : ActiveAttackRangeSkillData
{
    public Damage explosive_type;
    public float explosive_factor, explosive_radius;

    /// <summary>How far it bursts. Made for a radius of one metre.</summary>
    public Template? explosive_particle;

    public override SkillObject ToScript() => Script<SkillActive_AttackRangeExplosive>();
}

/// <summary>Shoots what bursts where it lands.</summary>
public sealed class SkillActive_AttackRangeExplosive : SkillActive_AttackRange
{
    private static readonly Collider?[] near = new Collider?[10];

    public new ActiveAttackRangeExplosiveSkillData Data => (ActiveAttackRangeExplosiveSkillData)base.Data;

    protected override void Load(ProjectileControl shot)
    {
        int damage = DamageOf(Data.explosive_factor);
        shot.touched = other =>
        {
            Burst(shot.transform.Position, other, damage);
            shot.Deinitialize();
        };
    }

    /// <summary>Friends aren't spared, only the shooter, and the one whom the shot itself has met.</summary>
    private void Burst(Vector3 place, Collider met, int damage)
    {
        bool isTarget = met.GetCharacter() is { } it && Owner.CanTarget(it);
        if (!isTarget && Data.rendering.endParticle is { } burst)
            GameEvent.Broadcast(new IngameEffectGenerationRequest(burst.Name, place, isLocal: true));
        if (Data.explosive_particle is { } reach)
            GameEvent.Broadcast(new IngameEffectGenerationRequest(
                reach.Name, place, Quaternion.Identity, new(Data.explosive_radius), isLocal: true));

        int count = Physics.OverlapSphere(place, Data.explosive_radius, near, Layer.Humanoid.ToLayerMask());
        for (int i = 0; i < count; i++)
            if (near[i] != met && near[i]!.GetCharacter() is { } victim && victim != Owner)
                CharacterInteract.SendDamage(Owner, victim.ViewID, Data.explosive_type, damage);
        Array.Clear(near);
    }
}
