namespace Skirmora.Game;

/// <summary>Something that flies as long and as fast as this.</summary>
public sealed class ActiveFullSwingSkillData : SkillActiveData<SkillActive_FullSwing>
{
    public Damage type;
    public float factor, speed, lifetime;
    public CharmData? charm;

    public float distance => speed * lifetime;

    /// <summary>Metres from the character, for a flight of so many seconds.</summary>
    public float ReachIn(float seconds) => Start + speed * seconds + Radius;

    /// <summary>Where it sets out, and how far around itself it strikes.</summary>
    internal const float Start = .5f, Radius = 1;
}

/// <summary>A blow so wide that it flies on and strikes everybody on its way.</summary>
public sealed class SkillActive_FullSwing : SkillActive<ActiveFullSwingSkillData>
{
    /// <summary>Seconds for which an aim outlives its stick: two thumbs hardly ever let go in the same moment.</summary>
    private const float Patience = .1f;

    private Vector2 aim;
    private double aimedUntil;

    public CharmInfo? CharmInfo { get; set; }

    /// <summary>Seconds for which it flies.</summary>
    public float Lifetime { get; set; }

    protected override int? Clip => 1;

    protected override Vector3 Source => Owner.Components.Renderer.WeaponTip;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        (CharmInfo, Lifetime) = (Data.charm?.ToInfo(), Data.lifetime);
        Owner.Components.Scope.Radius = Range = Data.distance;
        InitializeArea();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsAreaVisible) return;
        if (aim.Length() > AimThreshold) SetAreaToDirection(new(aim.X, -aim.Y)); // up on the screen is -z
        else SetAreaToTarget();
    }

    protected override void OnButton()
    {
        Vector2 now = RewiredInputController.Aim;
        bool isAimed = now.Length() > AimThreshold;
        if (isAimed) aimedUntil = Time.Now + Patience;
        if (isAimed || Time.Now > aimedUntil) aim = now;
        SetAreaReach(Data.ReachIn(Lifetime) / Data.ReachIn(Data.lifetime));
        SetAreaActive(true);
    }

    /// <summary>It goes where the area has shown, also when the stick is let go together with the button.</summary>
    protected override void OnButtonUp(bool isUsed)
    {
        if (isUsed) TurnToAim(aim);
        aim = default;
        base.OnButtonUp(isUsed);
    }

    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (!IsInReach(target)) return;
        Owner.transform.LookAt(target.transform.Position);
        Activate();
    }

    protected override void Hit(int index)
    {
        ShowAtSource(Data.rendering.startParticle);
        new ProjectileControl
        {
            skill = this, type = Data.type, damage = DamageOf(Data.factor), charm = CharmInfo, lifetime = Lifetime,
        }.Throw(
            Owner.transform.Position + Vector3.UnitY + Owner.transform.Forward * ActiveFullSwingSkillData.Start,
            ActiveFullSwingSkillData.Radius, Data.speed);
    }
}

public sealed class FullSwingGiveCharmTalent()
    : TalentObject<SkillActive_FullSwing>(it => it.GiveOnHit(it.Skill.Data.type, it.LastingCharm));
public sealed class FullSwingGiveCharmTalentData : CharmTalentData<FullSwingGiveCharmTalent>;

public sealed class FullSwingIncreaseDistanceTalent()
    : TalentObject<SkillActive_FullSwing>(it => it.Skill.Lifetime *= 1 + it.Value);
public sealed class FullSwingIncreaseDistanceTalentData : TalentData<FullSwingIncreaseDistanceTalent>;

public sealed class FullSwingIncreaseStunDurationTalent()
    : TalentObject<SkillActive_FullSwing>(it => it.Skill.CharmInfo!.Duration += it.Value);
public sealed class FullSwingIncreaseStunDurationTalentData : TalentData<FullSwingIncreaseStunDurationTalent>;
