namespace Skirmora.Game;

/// <summary>
/// Serves the one skill of the player's character that names it, from the moment the skill is there until it goes. Without one
/// it is away.
/// </summary>
public abstract class UIGamePadSkillInput<TSkill> : UIGamePadComponent, IGameEventSubscriber, IDependency where TSkill : SkillObject
{
    private readonly GameEventSubscriptions subscriptions;

    protected UIGamePadSkillInput() => subscriptions = new(this);

    /// <summary>The button's name in the skill's category.</summary>
    public required string buttonName;

    public override string RewiredActionID => buttonName;

    public TSkill? Skill { get; private set; }

    public override bool IsActive => IsInitialized && Skill is not null;

    protected abstract InputType Kind { get; }

    public virtual void UpdateState() { }

    public virtual void LateUpdateState() { }

    public void Dispose()
    {
        if (Skill is null) return;
        Release(Skill);
        Skill.RemoveDependency(this);
        Skill = null;
        gameObject.SetActive(false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        subscriptions.Add<IngameCharacterSkillInitializationComplete>(it => Concerns(it.skill), it => Bind((TSkill)it.skill));
        subscriptions.Add<IngameCharacterSkillDeinitializationBegin>(it => Concerns(it.skill), _ => Dispose());
        gameObject.SetActive(false);
    }

    protected override void OnDestroy()
    {
        Skill?.RemoveDependency(this);
        Skill = null;
        subscriptions.Drop();
    }

    /// <summary>The skill will do what the control asks for.</summary>
    protected abstract void Serve(TSkill skill, SkillInputData input);

    protected virtual void Release(TSkill skill) { }

    private bool Concerns(SkillObject skill) =>
        skill is TSkill && skill.Owner.IsMyPlayer && skill.Data.input?.inputType == Kind && skill.Data.category.buttonID == buttonName;

    private void Bind(TSkill skill)
    {
        Skill = skill;
        skill.AddDependency(this);
        Serve(skill, skill.Data.input!);
        gameObject.SetActive(true);
        Ping(skill.Data.category.pingTriggerOnInitialized);
    }
}

/// <summary>A button for a skill.</summary>
public sealed class UIGamePadCharacterActionInput : UIGamePadSkillInput<SkillActive>
{
    public required TouchButton touch;
    public required UIGamePadSkillContext context;

    public override TouchControl InputComponent => touch;

    protected override InputType Kind => InputType.Action;

    public override void UpdateState()
    {
        if (IsActive) context.Update();
    }

    protected override void Serve(SkillActive skill, SkillInputData input)
    {
        touch.Element = input.action_elementName;
        context.Initialize(skill);
    }

    protected override void Release(SkillActive skill) => context.Deinitialize();
}

/// <summary>A stick that aims: the skill's button is down for as long as a finger is on it.</summary>
public sealed class UIGamePadCharacterAxisActionInput : UIGamePadSkillInput<SkillActive>
{
    public required TouchStick touch;
    public required UIGamePadSkillContext context;

    public override TouchControl InputComponent => touch;

    protected override InputType Kind => InputType.AxisAction;

    public override void UpdateState()
    {
        if (!IsActive) return;
        context.Update();
        SkillProperty state = Skill!.Property;
        IsInteractable = Skill.IsInteractable && (state.Stack.IsConsumable ? state.Stack.IsAvailable : state.Cooltime.IsReady);
    }

    protected override void Serve(SkillActive skill, SkillInputData input)
    {
        (touch.HorizontalElement, touch.VerticalElement) = (input.xAxisElementName, input.yAxisElementName);
        touch.TouchDown += skill.TouchDownEvent;
        touch.TouchUp += skill.TouchUpEvent;
        context.Initialize(skill);
    }

    protected override void Release(SkillActive skill)
    {
        touch.TouchDown -= skill.TouchDownEvent;
        touch.TouchUp -= skill.TouchUpEvent;
        context.Deinitialize();
    }
}

/// <summary>A stick that walks.</summary>
public sealed class UIGamePadCharacterAxisInput : UIGamePadSkillInput<SkillJoystick>
{
    public required TouchStick touch;

    public override TouchControl InputComponent => touch;

    protected override InputType Kind => InputType.Axis;

    protected override void Serve(SkillJoystick skill, SkillInputData input) =>
        (touch.HorizontalElement, touch.VerticalElement) = (input.xAxisElementName, input.yAxisElementName);
}
