namespace Skirmora.Game;

/// <summary>What keeps a skill from being used at this moment.</summary>
public enum SkillObstacle { None, Cinematic, Stunned, Silenced, CoolingDown, Empty, Busy }

/// <summary>
/// A skill with a button. Most play a clip: letting go of the button starts it, and the moments of the clip do the rest.
/// Those without one do everything at once.
/// </summary>
public abstract partial class SkillActive : SkillObject
{
    /// <summary>A stick that is tilted less doesn't aim.</summary>
    protected const float AimThreshold = 0.4f;

    /// <summary>To the back, if there is as much room as elsewhere, and only in need to the front.</summary>
    private static readonly float[] waysOut = [180, -135, -90, 135, 90, 0];

    private bool isHeld, isTouch, isInAction;

    public new SkillActiveData Data => (SkillActiveData)base.Data;

    /// <summary>How near a bot has to be.</summary>
    public float Range { get; set; } = float.MaxValue;

    public bool IsAvailable => Obstacle == SkillObstacle.None;

    public SkillObstacle Obstacle
    {
        get
        {
            CharacterCondition state = Owner.Property.State;
            if (state.IsCinematic || !IsInteractable) return SkillObstacle.Cinematic;
            if (state.IsUnusableCondition(Data)) return state.IsStun ? SkillObstacle.Stunned : SkillObstacle.Silenced;
            if (!Property.Cooltime.IsReady) return SkillObstacle.CoolingDown;
            if (!Property.Stack.IsAvailable) return SkillObstacle.Empty;
            bool isBusy = Clip is not null && Animator is { ActionSwitch: true, ActionIndex: not 0 };
            return isBusy ? SkillObstacle.Busy : SkillObstacle.None;
        }
    }

    /// <summary>A finger is on the skill's control on the screen.</summary>
    public void TouchDownEvent()
    {
        isTouch = true;
        if (IsAvailable) OnButtonDown();
    }

    public void TouchUpEvent() => EndTouch(isUsed: IsAvailable && !Input.IsTakenAway);

    /// <summary>A bot uses the skill, if it can.</summary>
    public void ActivateOverride(CharacterControl? target)
    {
        if (IsAvailable) OnActivateOverride(target);
    }

    /// <summary>Over the ground, to where there is the most room.</summary>
    public Vector2 RetreatDirection()
    {
        Vector3 best = default;
        float most = 0;
        foreach (float turn in waysOut)
        {
            Vector3 way = Space.Heading(Owner.transform.Yaw + turn);
            float room = Physics.Raycast(
                Owner.transform.Position + Vector3.UnitY, way, Range, Layer.Obstacle.ToLayerMask(), out RaycastHit wall)
                ? wall.Distance : Range;
            if (room > most) (best, most) = (way, room);
        }
        return new(best.X, best.Z);
    }

    /// <summary>Over the ground.</summary>
    public Vector2 TargetDirection(CharacterControl target)
    {
        Vector3 way = target.transform.Position - Owner.transform.Position;
        return way is { X: 0, Z: 0 } ? default : Vector2.Normalize(new(way.X, way.Z));
    }

    protected CharacterAnimatorHelper Animator => Owner.Components.Animator;

    /// <summary>Where its player points at this moment, if the skill can be aimed.</summary>
    protected Vector2 Aim => Data.input is { IsAxisAction: true } ? RewiredInputController.Aim : default;

    /// <summary>The number of its clip among the character's own. All others break off 0, the attack.</summary>
    protected virtual int? Clip => null;

    protected override bool IsInAction => isInAction;

    protected bool IsPlaying(string state) => Animator.Animator.GetState().Name == state;

    protected override void OnInitialize()
    {
        // Who holds on from one life to the next goes on striking.
        isHeld = Owner.IsMyPlayer && Data.input is { } input && RewiredInputController.GetButton(input.action_actionName);
        if (Data.checkInterval <= 0) return;
        CharacterNodeCanvasHelper mind = Owner.Components.NodeCanvas;
        (mind.SkillActivateInterval, mind.SkillActivateProbability) = (Data.checkInterval, Data.activationProbability);
    }

    protected override void OnReset()
    {
        OnButtonUp(isUsed: false);
        if (isInAction) Animator.ActionSwitch = isInAction = false;
        Stop();
    }

    protected override void OnDeinitialize()
    {
        DeinitializeArea();
        Stop();
    }

    protected override void OnUpdate()
    {
        if (!Owner.IsMyPlayer || Data.input is not { } input) return;
        string button = input.action_actionName;
        if (RewiredInputController.GetButtonDown(button))
        {
            isHeld = true;
            if (IsAvailable) OnButtonDown();
        }
        if (isHeld && !RewiredInputController.GetButton(button))
        {
            isHeld = false;
            // A window may have taken the keys, and then nobody hears of it when this one goes up.
            OnButtonUp(isUsed: RewiredInputController.GetButtonUp(button) && IsAvailable);
        }
        if (!RewiredInputController.IsHeard) EndTouch(isUsed: false);
        if ((isHeld || isTouch) && IsAvailable) OnButton();
    }

    protected virtual void OnButtonDown() { }

    /// <summary>However a press ends, it ends here, and leaves nothing behind.</summary>
    /// <param name="isUsed">The player has let go and gets what he held it for. Otherwise it leads to nothing, also not later.</param>
    protected virtual void OnButtonUp(bool isUsed)
    {
        SetAreaActive(false);
        if (isUsed) Activate();
    }

    /// <summary>Each frame while it is held.</summary>
    protected virtual void OnButton() { }

    protected virtual void OnActivateOverride(CharacterControl? target) =>
        throw new NotSupportedException($"Bots have no use for {Data.Name}.");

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
            if (Data.echo is { } echo) // no clip tells others of it
                GameEvent.Broadcast(new IngameEchoGenerationRequest(Owner.ViewID, echo, Source));
            Owner.ShowEffect(Data.rendering.startParticle, isLocal: false);
            ActAtOnce();
            Owner.ShowEffect(Data.rendering.endParticle, isLocal: false);
            Owner.PlaySound(Data.sound.endSoundManner);
        }
        Consume();
    }

    /// <summary>What a skill without a clip does.</summary>
    protected virtual void ActAtOnce() { }

    protected override void Enter()
    {
        Owner.PlaySound(Data.sound.voiceSoundManner);
        // Somebody else has used it, whose character may be this client's next, or has been until now.
        if (!isInAction || !Owner.IsMine) Property.Cooltime.Consume();
    }

    protected override void Sound()
    {
        Owner.PlaySound(Data.sound.startSoundManner);
        SpreadEcho(Source);
    }

    protected override void Exit()
    {
        isInAction = false;
        Animator.ActionSwitch = false;
        Stop();
    }

    /// <summary>Where its noise comes from.</summary>
    protected virtual Vector3 Source => Owner.transform.Position;

    protected bool IsInReach([NotNullWhen(true)] CharacterControl? target) => target is not null
        && Vector3.DistanceSquared(target.transform.Position, Owner.transform.Position) <= Range * Range;

    /// <summary>On this client only; the others see it by themselves.</summary>
    protected void ShowAtSource(Template? effect)
    {
        if (effect is not null)
            GameEvent.Broadcast(new IngameEffectGenerationRequest(
                EffectSettings.I.Find(effect, isForeign: !Owner.IsMyPlayer).Name, Source, Owner.transform.Rotation, isLocal: true));
    }

    /// <summary>To where its player walks.</summary>
    protected void TurnToWay()
    {
        Vector2 way = RewiredInputController.Move;
        if (way != Vector2.Zero) Owner.transform.Yaw = RewiredInputController.HeadingOf(way);
    }

    /// <summary>To its target, if the skill finds it by itself, or else to where its player walks.</summary>
    protected void TurnToTarget()
    {
        if (Data.isAutoTargeting && Owner.Local.Target is { Components.Renderer.IsVisible: true } target)
            Owner.transform.LookAt(target.transform.Position);
        else TurnToWay();
    }

    /// <summary>To where its player aims, which also says who is the target, or else as without an aim.</summary>
    protected void TurnToAim(Vector2 aim)
    {
        if (aim.Length() < AimThreshold) TurnToTarget();
        else
        {
            Owner.transform.Yaw = RewiredInputController.HeadingOf(aim);
            TakeTarget();
        }
    }

    /// <summary>The one ahead. Whoever aims past it by very little meant to hit.</summary>
    protected void TakeTarget()
    {
        const float AimHelp = 8;
        Owner.Local.SetTargetingOverride();
        if (Owner.Local is { IsAimed: true, Target: { } target }
            && Owner.transform.RelevantForwardAngle(target.transform.Position) < AimHelp)
            Owner.transform.LookAt(target.transform.Position);
    }

    /// <summary>Hurts whoever is before the character. Anything may happen in between, even its own end.</summary>
    protected void Strike(HitInfo hit, CharmInfo? charm = null)
    {
        if (!Owner.IsMine) return;
        // A copy: who gains by a hit may look around for more.
        foreach (CharacterControl? it in CharacterScope.FindTargets(
            Owner, hit.range, hit.angle, CharacterScope.DefaultAvoidLayerMask).ToArray())
            if (it.Exists()) Hurt(it, hit.type, DamageOf(hit.factor), charm);
    }

    internal void Hurt(CharacterControl target, Damage type, int damage, CharmInfo? charm)
    {
        if (!Owner.IsAlive) return; // a shot outlives its shooter, but neither hurts nor charms any more
        CharacterInteract.SendDamage(Owner, target.ViewID, Data.ID, type, damage);
        CharacterInteract.InitializeCharm(Owner, target.ViewID, charm);
    }

    /// <param name="factor">For each point of the character's power.</param>
    protected int DamageOf(float factor) => (int)MathF.Round(factor * Owner.Stats.POW);

    /// <param name="direction">Over the ground: x and z.</param>
    protected static float YawOf(Vector2 direction) => MathF.Atan2(direction.X, direction.Y) / Space.Radians;

    /// <summary>A window may have ended it before the finger did.</summary>
    private void EndTouch(bool isUsed)
    {
        if (!isTouch) return;
        isTouch = false;
        OnButtonUp(isUsed);
    }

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
