namespace Skirmora.Game;

/// <summary>Holding the button raises the weapon and aims, letting go shoots.</summary>
public abstract class AimedAttack<TData> : SkillActive<TData> where TData : AimedAttackSkillData
{
    /// <summary>How much of the way that its target will have gone a bot takes into account, at least.</summary>
    private const float WorstGuess = 0.3f;

    private GameObject? area;
    private float pause, reloadTimer;
    private int shots;

    public override void Reset()
    {
        base.Reset();
        if (IsAiming) Animator.Animator.CrossFade("Idle", 0.05f); // or it would shoot
    }

    /// <summary>The weapon is at the shoulder.</summary>
    public bool IsAiming => Animator.Animator.GetState().Name == "Attack_Prepare";

    protected override int? Clip => 0;

    protected override Vector3 Source => Owner.Components.Renderer.WeaponTip;

    /// <summary>What a shot costs this character.</summary>
    protected RecoilData Recoil => IsBot ? Data.aiRecoil : Data.playerRecoil;

    protected bool IsBot => Owner.Property.Identity.IsBot;

    private bool IsReloading => IsBot && shots >= Data.aiRecoil.reload_stack;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Animator.AttackIndex = 1;
        if (Owner.Property.Identity.IsMyPlayer && Data.rendering.area is { } picture) ShowArea(picture);
    }

    protected override void OnDeinitialize() => area?.Destroy();

    protected override void OnButtonDown() { }

    /// <summary>The last aim before the button goes up counts.</summary>
    protected override void OnButton()
    {
        RaiseWeapon();
        if (Animator is { ActionSwitch: true, ActionIndex: 0 }) TurnToAim();
    }

    protected override void OnButtonUp()
    {
        if (Animator is { ActionSwitch: true, ActionIndex: 0 }) Animator.ActionSwitch = false;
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
        pause -= Time.Delta;
        if (IsReloading) Load();
    }

    protected sealed override void Hit(int index)
    {
        Shoot();
        shots++;
        pause = Recoil.recoil_cooltime;
        Property.Consume();
    }

    protected abstract void Shoot();

    /// <summary>Seconds until a shot has gone so far.</summary>
    protected virtual float FlightTime(float distance) => 0;

    /// <summary>The next shot may already be on its way.</summary>
    protected override void Exit() { }

    private void ShowArea(Brush picture)
    {
        var sprite = new SpriteRenderer { picture = picture, color = Color.White.WithAlpha(0), blend = Blend.Add };
        area = new GameObject("Area Sprite", sprite, new AimArea { picture = sprite, isAiming = () => IsAiming })
        {
            Layer = (int)Layer.TransparentFX,
        };
        area.Enter(Owner.gameObject);
    }

    private void RaiseWeapon()
    {
        if (pause > 0 || IsReloading || Animator.ActionSwitch) return;
        Animator.AttackSpeed = Owner.Stats.DEX;
        Animator.ActionIndex = 0;
        Animator.ActionSwitch = true;
    }

    private void Load()
    {
        reloadTimer += Time.Delta;
        if (reloadTimer < Data.aiRecoil.reload_cooltime) return;
        shots = 0;
        reloadTimer = 0;
    }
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
