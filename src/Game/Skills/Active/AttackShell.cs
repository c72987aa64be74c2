namespace Skirmora.Game;

public sealed class ActiveAttackShellSkillData : AimedAttackSkillData
{
    public float distance, angle;

    public override SkillObject ToScript() => Script<SkillActive_AttackShell>();
}

/// <summary>A blast that throws the shooter back, and a magazine that is filled as a whole.</summary>
public sealed class SkillActive_AttackShell : AimedAttack<ActiveAttackShellSkillData>
{
    protected override float Width => Data.angle;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Owner.Components.Scope.Radius = Range = Data.distance;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsBot) Animator.ReloadSwitch = !Property.Stack.IsMaximum;
    }

    protected override void Shoot()
    {
        ShowAtSource(Data.rendering.startParticle);
        ShowAtSource(Data.rendering.middleParticle);
        Owner.PlaySound(Data.sound.middleSoundManner);
        if (!Owner.IsMine) return;
        Kick(Owner.transform.Forward * -Recoil.knockback_distance, Recoil.knockback_speed);
        Strike(new(Data.type, Data.factor, Range, Data.angle));
    }

    protected override void Reload() => Property.Stack.Current = Property.Stack.Limit;

    /// <summary>The way is set when the shot goes off, wherever the shooter turns.</summary>
    private void Kick(Vector3 way, float seconds)
    {
        float time = 0;
        Carry(() =>
        {
            float before = time;
            time = MathF.Min(time + Time.Delta / seconds, 1);
            bool isBlocked = IsWallNear(-Owner.transform.Forward);
            if (!isBlocked) Animator.Walk(way * (time - before));
            if (isBlocked || time == 1) Stop();
        });
    }
}
