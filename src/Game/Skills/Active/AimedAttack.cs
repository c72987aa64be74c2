namespace Skirmora.Game;

/// <summary>An attack that is aimed before it is let go.</summary>
public abstract class AimedAttackSkillData : SkillActiveData
{
    public Damage type;
    public float factor;

    /// <summary>For whom a projectile hits. A blast gives none.</summary>
    public CharmData? charm;

    public RecoilData playerRecoil, aiRecoil;
}

/// <summary>
/// What a shot costs a shooter of ordinary dexterity: a pause, and some ground when it kicks. Bots also reload after so many shots.
/// </summary>
public readonly record struct RecoilData(
    float recoil_cooltime, float knockback_distance = 0, float knockback_speed = 0,
    float reload_cooltime = 0, int reload_stack = 0);

/// <summary>Holding the button raises the weapon and aims, letting go shoots.</summary>
public abstract class AimedAttack<TData> : SkillActive<TData> where TData : AimedAttackSkillData
{
    /// <summary>How much of the way that its target will have gone a bot takes into account, at least.</summary>
    private const float WorstGuess = 0.3f;

    /// <summary>Seconds for which a click counts that came a little too early.</summary>
    private const float Patience = 0.3f;

    /// <summary>Seconds that such a click lasts at least: others see the shooter turn before the shot leaves.</summary>
    private const float ShortestAim = 0.05f;

    private Vector2 aim;
    private double wishedUntil;

    /// <summary>Whom an early click is meant for, and how many degrees beside him it goes. He runs on until the shot leaves.</summary>
    private (CharacterControl? target, float beside) wish;

    /// <summary>Seconds until the next aim.</summary>
    private float pause;

    private float reloadTimer;
    private int shots;

    /// <summary>The weapon is at the shoulder.</summary>
    public bool IsAiming => IsPlaying("Attack_Prepare");

    protected override int? Clip => 0;

    protected override Vector3 Source => Owner.Components.Renderer.WeaponTip;

    /// <summary>What a shot costs this character.</summary>
    protected RecoilData Recoil => IsBot ? Data.aiRecoil : Data.playerRecoil;

    protected bool IsBot => Owner.Property.Identity.IsBot;

    /// <summary>Degrees around the aim within which somebody is meant. Shooters aim ahead of whoever runs.</summary>
    protected virtual float Width => 24;

    private bool IsReloading => IsBot && shots >= Data.aiRecoil.reload_stack;

    /// <summary>Raised, and not yet let go.</summary>
    private bool IsRaised => Animator is { ActionSwitch: true, ActionIndex: 0 };

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Animator.AttackIndex = 1;
        InitializeArea();
    }

    protected override void OnButton()
    {
        aim = Aim;
        RaiseWeapon();
        wishedUntil = IsRaised ? 0 : Time.Now + Patience;
        bool isAimed = aim.Length() >= AimThreshold;
        if (!IsRaised)
        {
            wish = isAimed ? FindWish() : default;
            return;
        }
        SetAreaActive(isAimed);
        if (isAimed) Owner.transform.Yaw = RewiredInputController.HeadingOf(aim);
        else TurnToTarget();
    }

    /// <summary>Whether it shoots or not, the weapon comes down.</summary>
    protected override void OnButtonUp(bool isUsed)
    {
        SetAreaActive(false);
        if (!isUsed) wishedUntil = 0;
        if (!isUsed && IsAiming) Animator.Animator.CrossFade("Idle", 0.05f); // or it would shoot
        if (!IsRaised) return;
        Animator.ActionSwitch = false;
        // The last aim before it counts: a stick may be let go together with the button.
        if (isUsed && aim.Length() > AimThreshold) TakeTarget();
        aim = default;
    }

    /// <summary>A bot asks twice: once to aim, once to shoot.</summary>
    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (target is null) return;
        if (!IsAiming) RaiseWeapon();
        else if (Animator.ActionSwitch)
        {
            Vector3 place = target.transform.Position, way = target.Components.NavMesh.Velocity
                * FlightTime(Vector3.Distance(place, Owner.transform.Position));
            Owner.transform.LookAt(place + way * RandomUtility.Range(WorstGuess, 1));
            Animator.ActionSwitch = false;
        }
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (wishedUntil > 0) ClickAsWished();
        pause -= Time.Delta;
        if (IsReloading) Load();
    }

    /// <summary>The weapon has just come down, whoever or whatever made it. From here on it is a shot, and the pause begins.</summary>
    protected override void Enter()
    {
        base.Enter();
        pause = Recoil.recoil_cooltime / Animator.AttackSpeed; // who is nimble shoots faster, as others strike faster
        shots++;
    }

    protected sealed override void Hit(int index)
    {
        Shoot();
        Consume();
    }

    protected abstract void Shoot();

    /// <summary>Seconds until a shot has gone so far.</summary>
    protected virtual float FlightTime(float distance) => 0;

    /// <summary>The next shot may already be on its way.</summary>
    protected override void Exit() { }

    private void RaiseWeapon()
    {
        if (pause > 0 || IsReloading || Animator.ActionSwitch) return;
        Animator.AttackSpeed = Owner.Stats.DEX;
        Animator.ActionIndex = 0;
        Animator.ActionSwitch = true;
    }

    /// <summary>As if the click came only now: up goes the weapon, and down.</summary>
    private void ClickAsWished()
    {
        if (!IsAvailable || !RewiredInputController.IsHeard) OnButtonUp(isUsed: false); // something has come in between
        else if (Time.Now >= wishedUntil)
        {
            wishedUntil = 0;
            OnButtonUp(isUsed: true);
        }
        else if (pause <= 0)
        {
            if (!IsRaised) wishedUntil = Time.Now + ShortestAim;
            RaiseWeapon();
            FollowWish();
            TurnToAim(aim);
        }
    }

    /// <summary>Looks along the aim only to search: until the shot, the shooter faces the way that he walks.</summary>
    private (CharacterControl?, float) FindWish()
    {
        Quaternion way = Owner.transform.Rotation;
        float yaw = Owner.transform.Yaw = RewiredInputController.HeadingOf(aim);
        CharacterControl? target = CharacterScope.FindForwardTarget(Owner, Range, Width, Owner.TargetingData.avoidLayers);
        Owner.transform.Rotation = way;
        return (target, target is null ? 0 : yaw - YawOf(TargetDirection(target)));
    }

    /// <summary>The aim goes along with him, as long as a shot could reach him and its player sees him.</summary>
    private void FollowWish()
    {
        if (!CharacterScope.IsTargetValid(Owner, wish.target, Range, 360, Owner.TargetingData.avoidLayers)
            || !wish.target.Components.Renderer.IsVisible) return;
        Vector3 way = Space.Heading(YawOf(TargetDirection(wish.target)) + wish.beside);
        aim = new(way.X, -way.Z);
    }

    private void Load()
    {
        reloadTimer += Time.Delta;
        if (reloadTimer < Data.aiRecoil.reload_cooltime) return;
        shots = 0;
        reloadTimer = 0;
    }
}
