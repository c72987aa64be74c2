namespace Skirmora.Game;

public sealed class ActiveAttackMeleeSkillData : SkillActiveData<SkillActive_AttackMelee>
{
    public HitInfo hit_First, hit_Second, hit_Third;
}

/// <summary>One to three blows, as the character's clip has it. Whoever holds the button goes on striking.</summary>
public sealed class SkillActive_AttackMelee : SkillActive<ActiveAttackMeleeSkillData>
{
    /// <summary>Seconds for which a click counts that came a little too early.</summary>
    private const float Patience = 0.15f;

    private double wishedUntil;

    /// <summary>Where the held button last pointed. A click may be over before its blow begins.</summary>
    private Vector2 aim;

    /// <summary>Who was near the player's aim, the nearest to it first. A zombie may not see all of them yet.</summary>
    private CharacterControl[] aimedAt = [];

    public HitInfo Hit_First { get; private set; }
    public HitInfo Hit_Second { get; private set; }
    public HitInfo Hit_Third { get; private set; }

    /// <summary>The player has said where the blow goes.</summary>
    public bool IsAimed { get; private set; }

    public float MaxRange => MathF.Max(Hit_First.range, MathF.Max(Hit_Second.range, Hit_Third.range));

    public float MinRange => MathF.Min(Hit_First.range, MathF.Min(Hit_Second.range, Hit_Third.range));

    /// <summary>It is the damage of one of its blows.</summary>
    public bool IsCorrectType(Damage type) =>
        type == Hit_First.type || type == Hit_Second.type || type == Hit_Third.type;

    protected override int? Clip => 0;

    protected override Vector3 Source => Owner.transform.Position + Owner.transform.Forward;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        (Hit_First, Hit_Second, Hit_Third) = (Data.hit_First, Data.hit_Second, Data.hit_Third);
        Owner.Components.Scope.Radius = Range = MaxRange;
        Animator.AttackIndex = 0;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Time.Now < wishedUntil && IsAvailable) Begin();
    }

    protected override void OnButtonDown() => wishedUntil = Time.Now + Patience;

    protected override void OnButton()
    {
        aim = Aim;
        Begin();
    }

    protected override void OnButtonUp(bool isUsed) { }

    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (target is null || Animator.ActionSwitch) return;
        Owner.transform.LookAt(target.transform.Position);
        Activate();
    }

    protected override void Activate()
    {
        Animator.AttackSpeed = Owner.Stats.DEX;
        base.Activate();
    }

    protected override void Hit(int index)
    {
        HitInfo hit = index switch
        {
            0 => Hit_First,
            1 => Hit_Second,
            _ => Hit_Third,
        };
        Owner.ShowEffect(Data.rendering.startParticle, isLocal: true, hit.range);
        Strike(hit);
        if (hit.type is Damage.ComboHit_First or Damage.ComboHit_Second && Owner.IsMyPlayer) Follow();
    }

    private void Begin()
    {
        if (Animator.ActionSwitch) return;
        wishedUntil = 0;
        Point(aim);
        Activate();
    }

    private void Point(Vector2 aim)
    {
        IsAimed = aim.Length() >= AimThreshold;
        TurnToAim(aim);
        aimedAt =
        [
            .. CharacterScope.FindTargets(Owner, Owner.data.targetingRange, CharacterLocal.AimAngle, Owner.TargetingData.avoidLayers)
                .OfType<CharacterControl>().OrderBy(it => Owner.transform.RelevantForwardAngle(it.transform.Position)),
        ];
    }

    /// <summary>
    /// The next blow goes where its victim is by now, or to somebody else once he is gone. As long as the player sees nobody whom he
    /// may have aimed at, it goes where the last one went.
    /// </summary>
    private void Follow()
    {
        // Whoever was struck is seen by now, and nobody silent counts.
        CharacterControl? victim = Array.Find(aimedAt, static it => IsGone(it) || it.Components.Renderer.IsVisible);
        if (Aim.Length() >= AimThreshold) Point(Aim);
        else if (!IsAimed || victim is not null && IsGone(victim))
        {
            Owner.Local.UpdateTarget(); // he may be gone since this very blow
            TurnToTarget();
        }
        else if (victim is not null) Owner.transform.LookAt(victim.transform.Position);

        static bool IsGone(CharacterControl it) => !it.Exists() || !it.IsAlive;
    }
}
