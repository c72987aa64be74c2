namespace Skirmora.Game;

/// <summary>What keeps a skill from being used at this moment.</summary>
public enum SkillObstacle { None, Cinematic, Stunned, Silenced, CoolingDown, Empty, Busy }

/// <summary>
/// A skill with a button. Most play a clip: pressing the button starts it, and the moments of the clip do the rest.
/// Those without one do everything at once.
/// </summary>
public abstract class SkillActive : SkillObject
{
    /// <summary>A stick that is tilted less doesn't aim.</summary>
    private const float AimThreshold = 0.4f;

    /// <summary>Whoever aims past somebody by less than these degrees meant to hit.</summary>
    private const float AimHelp = 8;

    /// <summary>Seconds for which a press counts that came a little too early.</summary>
    private const float Patience = 0.15f;

    private double? wishedUntil;
    private bool isInAction, isHeld;

    public new SkillActiveData Data => (SkillActiveData)base.Data;

    /// <summary>How near a bot has to be.</summary>
    public float Range { get; protected set; } = float.MaxValue;

    public bool IsAvailable => Obstacle == SkillObstacle.None;

    public SkillObstacle Obstacle
    {
        get
        {
            CharacterCondition state = Owner.Property.State;
            if (state.IsCinematic) return SkillObstacle.Cinematic;
            if (state.IsUnusableCondition(Data)) return state.IsStun ? SkillObstacle.Stunned : SkillObstacle.Silenced;
            if (!Property.Cooltime.IsReady) return SkillObstacle.CoolingDown;
            if (!Property.Stack.IsAvailable) return SkillObstacle.Empty;
            bool isBusy = Clip is not null && Animator is { ActionSwitch: true, ActionIndex: not 0 };
            return isBusy ? SkillObstacle.Busy : SkillObstacle.None;
        }
    }

    /// <summary>A bot uses the skill, if it can.</summary>
    public void ActivateOverride(CharacterControl? target)
    {
        if (IsAvailable) OnActivateOverride(target);
    }

    public override void Reset()
    {
        isInAction = false;
        Animator.ActionSwitch = false;
    }

    protected CharacterAnimatorHelper Animator => Owner.Components.Animator;

    /// <summary>The number of its clip among the character's own. All others break off 0, the attack.</summary>
    protected virtual int? Clip => null;

    protected override bool IsInAction => isInAction;

    protected override void OnInitialize()
    {
        if (Data.checkInterval <= 0) return;
        CharacterNodeCanvasHelper mind = Owner.Components.NodeCanvas;
        (mind.SkillActivateInterval, mind.SkillActivateProbability) = (Data.checkInterval, Data.activationProbability);
    }

    protected override void OnUpdate()
    {
        if (!Owner.IsMyPlayer || Data.input is not { } input) return;
        string button = input.action_actionName;
        if (RewiredInputController.GetButtonDown(button)) wishedUntil = Time.Now + Patience;
        bool isOver = Time.Now >= wishedUntil;
        if (isOver) wishedUntil = null;
        if (!IsAvailable)
        {
            if (isOver) GameEvent.Broadcast(new IngameCharacterSkillRefuse(this, Obstacle));
            return;
        }
        if (wishedUntil is not null && IsFree)
        {
            wishedUntil = null;
            OnButtonDown();
        }
        bool wasHeld = isHeld;
        isHeld = RewiredInputController.GetButton(button);
        if (isHeld) OnButton();
        else if (wasHeld) OnButtonUp();
    }

    /// <summary>Nothing of its own is still under way.</summary>
    protected virtual bool IsFree => true;

    protected virtual void OnButtonDown()
    {
        if (Clip is not null) TurnToAim();
        Activate();
    }

    /// <summary>Also when it went up unheard, as under a window or in a stun: then as soon as the skill listens again.</summary>
    protected virtual void OnButtonUp() { }

    /// <summary>Each frame while it is held.</summary>
    protected virtual void OnButton() { }

    protected virtual void OnActivateOverride(CharacterControl? target)
    {
        if (target is not null) Owner.transform.LookAt(target.transform.Position);
        Activate();
    }

    /// <summary>One use. A clip starts in place of an attack that is under way.</summary>
    protected virtual void Activate()
    {
        if (Clip is { } clip)
        {
            if (Animator.IsInState("Attack")) BreakOffAttack();
            Animator.ActionIndex = clip;
            Animator.ActionSwitch = isInAction = true;
        }
        else
        {
            Owner.PlaySound(Data.sound.voiceSoundManner);
            Owner.PlaySound(Data.sound.startSoundManner);
            Owner.ShowEffect(Data.rendering.startParticle, isLocal: false);
            ActAtOnce();
            Owner.ShowEffect(Data.rendering.endParticle, isLocal: false);
            Owner.PlaySound(Data.sound.endSoundManner);
        }
        Property.Consume();
    }

    /// <summary>What a skill without a clip does.</summary>
    protected virtual void ActAtOnce() { }

    protected override void Enter() => Owner.PlaySound(Data.sound.voiceSoundManner);

    protected override void Sound()
    {
        Owner.PlaySound(Data.sound.startSoundManner);
        SpreadEcho(Source);
    }

    protected override void Exit()
    {
        isInAction = false;
        Animator.ActionSwitch = false;
    }

    /// <summary>Where its noise comes from.</summary>
    protected virtual Vector3 Source => Owner.transform.Position;

    protected bool IsInReach([NotNullWhen(true)] CharacterControl? target) => target is not null
        && Vector3.DistanceSquared(target.transform.Position, Owner.transform.Position) <= Range * Range;

    /// <summary>On this client only; the others see it by themselves.</summary>
    protected void ShowAtSource(Template? effect)
    {
        if (effect is not null)
            GameEvent.Broadcast(
                new IngameEffectGenerationRequest(effect.Name, Source, Owner.transform.Rotation, isLocal: true));
    }

    /// <summary>Turns the character to where its player aims, else to its target, else to where it walks.</summary>
    protected void TurnToAim()
    {
        Transform it = Owner.transform;
        Vector2 aim = RewiredInputController.Aim, way = RewiredInputController.Move;
        CharacterControl? target = Owner.Local.Target;
        if (Data.input is { IsAxisAction: true } && aim.Length() >= AimThreshold)
        {
            it.Yaw = RewiredInputController.HeadingOf(aim);
            Owner.Local.SetTargetingOverride();
            target = Owner.Local.Target;
            if (target is not null && it.RelevantForwardAngle(target.transform.Position) < AimHelp)
                it.LookAt(target.transform.Position);
        }
        else if (Data.isAutoTargeting && target is { Components.Renderer.IsVisible: true })
            it.LookAt(target.transform.Position);
        else if (way != Vector2.Zero) it.Yaw = RewiredInputController.HeadingOf(way);
    }

    /// <summary>Hurts whoever is before the character. Anything may happen in between, even its own end.</summary>
    protected void Strike(HitInfo hit, CharmInfo? charm = null)
    {
        if (!Owner.IsMine) return;
        foreach (CharacterControl it in CharacterScope.FindTargets(
            Owner, hit.range, hit.angle, CharacterScope.DefaultAvoidLayerMask))
            Hurt(it, hit.type, DamageOf(hit.factor), charm);
    }

    internal void Hurt(CharacterControl target, Damage type, int damage, CharmInfo? charm)
    {
        CharacterInteract.SendDamage(Owner, target.ViewID, Data.ID, type, damage);
        CharacterInteract.InitializeCharm(Owner, target.ViewID, charm);
    }

    /// <param name="factor">For each point of the character's power.</param>
    protected int DamageOf(float factor) => (int)MathF.Round(factor * Owner.Stats.POW);

    private void BreakOffAttack()
    {
        Owner.Behaviours.Reset();
        Animator.Animator.CrossFade("Idle", 0.05f);
    }
}

public abstract class SkillActive<TData> : SkillActive where TData : SkillActiveData
{
    public new TData Data => (TData)base.Data;
}
