namespace Skirmora.Game;

public class ActiveAttackRangeSkillData : AimedAttackSkillData
{
    public float speed, lifetime;

    public float distance => speed * lifetime;

    public override SkillObject ToScript() => Script<SkillActive_AttackRange>();
}

public class SkillActive_AttackRange : AimedAttack<ActiveAttackRangeSkillData>
{
    private const float Radius = 0.3f;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Range = Data.distance;
    }

    protected override void Shoot()
    {
        ProjectileControl shot = new()
        {
            skill = this, type = Data.type, damage = DamageOf(Data.factor), charm = Data.charm?.ToInfo(),
            lifetime = Data.lifetime,
        };
        shot.touched = other =>
        {
            Land(shot, other);
            shot.End();
        };
        ShowAtSource(Data.rendering.startParticle);
        // From the middle of the body: from the muzzle, it would miss who stands close, and go through walls.
        shot.Throw(Owner.transform.Position with { Y = Source.Y }, Radius, Data.speed);
    }

    protected override float FlightTime(float distance) => distance / Data.speed;

    protected virtual void Land(ProjectileControl shot, Collider where) { }
}
