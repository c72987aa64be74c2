namespace Skirmora.Game;

/// <summary>Rushes ahead and strikes everybody on the way.</summary>
public sealed class SkillActive_Dash : SkillActive<ActiveDashSkillData>
{
    private ProjectileControl? rush;

    public float Factor { get; set; }

    /// <summary>Metres per second.</summary>
    public float Speed { get; set; }

    public override void Reset()
    {
        base.Reset();
        Stop();
    }

    protected override int? Clip => 1;

    protected override Vector3 Source => Owner.transform.Position + Owner.transform.Forward / 2;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        (Factor, Speed, Range) = (Data.factor, Data.speed, 2);
    }

    protected override void OnDeinitialize() => Stop();

    protected override void Enter()
    {
        base.Enter();
        Stop();
        rush = new() { skill = this, type = Data.type, damage = DamageOf(Factor) };
        rush.Carry(new CapsuleCollider { center = new(0, 1, 0), radius = 0.75f, height = 2 });
        Animator.OnAnimatorMoveDelegate = () => Animator.Walk(Owner.transform.Forward * (Speed * Time.Delta));
    }

    protected override void Exit()
    {
        base.Exit();
        Stop();
    }

    private void Stop()
    {
        if (rush is null) return;
        rush.End();
        rush = null;
        Animator.OnAnimatorMoveDelegate = null;
    }
}

/// <summary>Runs until it meets something or is out of breath.</summary>
public sealed class SkillActive_Charge : SkillActive<ActiveChargeSkillData>
{
    private ProjectileControl? horns;

    public CharmInfo? CharmInfo { get; private set; }

    public float Factor { get; set; }

    /// <summary>Seconds that are left of the run.</summary>
    public float Duration { get; private set; }

    public bool IsActivated => Duration > 0;

    public override void Reset()
    {
        base.Reset();
        Stop();
    }

    protected override int? Clip => 2;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        (CharmInfo, Factor, Range) = (Data.charm?.ToInfo(), Data.factor, 5);
    }

    protected override void OnDeinitialize() => Stop();

    protected override void Activate()
    {
        base.Activate();
        Owner.PlaySound(Data.sound.voiceSoundManner);
        Duration = Data.duration;
        horns = new()
        {
            // All whom it meets at once feel it; the next frame ends the run.
            skill = this, type = Data.type, damage = DamageOf(Factor), charm = CharmInfo, touched = _ => Duration = 0,
        };
        horns.Carry(new SphereCollider { center = new(0, 1, 0), radius = 1 });
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (horns is null) return;
        if (IsActivated) Duration -= Time.Delta;
        else Exit();
    }

    protected override void Exit()
    {
        base.Exit();
        Stop();
    }

    protected override void Step(Foot foot)
    {
        Owner.PlaySound(Data.sound.middleSoundManner);
        LeaveFootprint(foot);
    }

    private void Stop()
    {
        horns?.End();
        horns = null;
        Duration = 0;
    }
}

/// <summary>Gets out of the way. Its clip carries the character; only talents make it more than that.</summary>
public sealed class SkillActive_Roll : SkillActive<ActiveRollSkillData>
{
    private static readonly float[] waysOut = [180, -135, -90, 135, 90, 0];

    protected override int? Clip => 1;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Range = 4;
    }

    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (target is not null) Owner.transform.Turn(WayOut());
        Activate();
    }

    /// <summary>Backwards, if there is room, or else to where there is the most.</summary>
    private float WayOut()
    {
        float best = 0, most = 0;
        foreach (float turn in waysOut)
        {
            Vector3 way = Space.Heading(Owner.transform.Yaw + turn);
            float room = Physics.Raycast(
                Owner.transform.Position + Vector3.UnitY, way, Range, Layer.Obstacle.ToLayerMask(), out RaycastHit wall)
                ? wall.Distance : Range;
            if (room > most) (best, most) = (turn, room);
        }
        return best;
    }
}
