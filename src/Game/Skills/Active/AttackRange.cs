namespace Skirmora.Game;

public class ActiveAttackRangeSkillData : AimedAttackSkillData
{
    public float speed, lifetime;

    public float distance => speed * lifetime;

    public override SkillObject ToScript() => Script<SkillActive_AttackRange>();
}

/// <summary>Shoots straight ahead.</summary>
public class SkillActive_AttackRange : AimedAttack<ActiveAttackRangeSkillData>
{
    private const float Radius = 0.3f;

    public CharmInfo? CharmInfo { get; private set; }

    /// <summary>Nothing would stop a shot on its way there, not even a stall that everybody looks over.</summary>
    public bool IsWayFree(CharacterControl target)
    {
        Vector3 from = Owner.transform.Position, way = target.transform.Position - from;
        Collider? obstacle = null;
        return Physics.OverlapBox(
            from + (way + Vector3.UnitY) / 2, new(2 * Radius, 2 * Radius, MathF.Max(way.Length(), Radius)),
            Transform.Turned(YawOf(TargetDirection(target))), new(ref obstacle), CharacterScope.DefaultAvoidLayerMask) == 0;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        CharmInfo = Data.charm?.ToInfo();
        Owner.Components.Scope.Radius = Range = Data.distance;
    }

    protected override void Shoot()
    {
        ProjectileControl shot = new()
        {
            skill = this, type = Data.type, damage = DamageOf(Data.factor), charm = CharmInfo, lifetime = Data.lifetime,
        };
        Load(shot);
        ShowAtSource(Data.rendering.startParticle);
        // From the middle of the body: from the muzzle, it would miss who stands close, and go through walls.
        shot.Throw(Owner.transform.Position with { Y = Source.Y }, Radius, Data.speed);
    }

    protected override float FlightTime(float distance) => distance / Data.speed;

    /// <summary>Says what becomes of the shot where it lands.</summary>
    protected virtual void Load(ProjectileControl shot) => shot.touched = _ => shot.Deinitialize();
}
