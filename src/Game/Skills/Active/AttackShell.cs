namespace Skirmora.Game;

public sealed class ActiveAttackShellSkillData : AimedAttackSkillData
{
    public float distance, angle;

    public override SkillObject ToScript() => Script<SkillActive_AttackShell>();
}

/// <summary>A blast that throws the shooter back, and a magazine that is filled as a whole.</summary>
public sealed class SkillActive_AttackShell : AimedAttack<ActiveAttackShellSkillData>
{
    private float kickTime;

    public override void Reset()
    {
        base.Reset();
        kickTime = 0;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Range = Data.distance;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsBot) Animator.ReloadSwitch = !Property.Stack.IsMaximum;
        if (kickTime <= 0) return;
        float step = MathF.Min(Time.Delta, kickTime);
        kickTime -= step;
        Animator.Walk(Owner.transform.Forward * (-step * Recoil.knockback_distance / Recoil.knockback_speed));
    }

    protected override void Shoot()
    {
        ShowAtSource(Data.rendering.startParticle);
        ShowAtSource(Data.rendering.middleParticle);
        Owner.PlaySound(Data.sound.middleSoundManner);
        if (!Owner.IsMine) return;
        kickTime = Recoil.knockback_speed;
        Strike(new(Data.type, Data.factor, Range, Data.angle), Data.charm?.ToInfo());
    }

    protected override void Reload() => Property.Stack.Current = Property.Stack.Limit;
}
