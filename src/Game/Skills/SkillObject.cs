namespace Skirmora.Game;

/// <summary>
/// One skill of one character. It is made anew for each life. Every client runs a copy of it, to which the character's
/// clips tell their moments; only the copy on the owner's client moves and harms anybody.
/// </summary>
public abstract class SkillObject : Ability, IDependency
{
    private readonly Dependencies dependencies = new();

    /// <summary>For passives and talents, which come after the skill's own part of the moment.</summary>
    public event Action? OnEnterAction, OnExitAction;

    /// <inheritdoc cref="OnEnterAction"/>
    public event Action<int>? OnHitAction;

    public SkillData Data { get; init; } = null!;

    public SkillProperty Property => field ??= new(this);

    public void Initialize(CharacterControl owner)
    {
        if (IsActive) return;
        Begin(owner);
        GameEvent.Broadcast(new IngameCharacterSkillInitializationBegin(this));
        Property.Update();
        OnInitialize();
        owner.Behaviours.Add(this);
        owner.AddDependency(this);
        GameEvent.Broadcast(new IngameCharacterSkillInitializationComplete(this));
    }

    public void Deinitialize()
    {
        if (!IsActive) return;
        End();
        GameEvent.Broadcast(new IngameCharacterSkillDeinitializationBegin(this));
        dependencies.Clear();
        Owner.RemoveDependency(this);
        Owner.Behaviours.Remove(this);
        OnDeinitialize();
        GameEvent.Broadcast(new IngameCharacterSkillDeinitializationComplete(this));
    }

    /// <summary>From now on it lives no longer than this skill, and is ticked with it.</summary>
    public void AddDependency(IDependency it) => dependencies.Add(it);

    public void RemoveDependency(IDependency it) => dependencies.Remove(it);

    /// <summary>Breaks off whatever it is in the middle of.</summary>
    public virtual void Reset() { }

    // What happens in the character's clips.
    public void OnEnter()
    {
        Enter();
        OnEnterAction.RunEach();
    }

    public void OnSound() => Sound();

    /// <param name="index">0 to 2, for the first to the third blow of a clip.</param>
    public void OnHit(int index)
    {
        Hit(index);
        OnHitAction.RunEach(index);
    }

    public void OnExit()
    {
        Exit();
        OnExitAction.RunEach();
    }

    public void OnReload() => Reload();

    public void OnFoot(Foot foot) => Step(foot);

    void IDependency.UpdateState()
    {
        if (!IsActive) return;
        Property.Update();
        if (Property.Stack.IsUsedUp && !IsInAction) Deinitialize();
        else
        {
            OnUpdate();
            dependencies.Update();
        }
    }

    void IDependency.LateUpdateState() => dependencies.LateUpdate();

    void IDisposable.Dispose() { }

    /// <summary>A clip still has something to tell it, so a skill that is used up stays for so long.</summary>
    protected virtual bool IsInAction => false;

    protected virtual void OnInitialize() { }
    protected virtual void OnDeinitialize() { }

    /// <summary>Each frame of the owner's life.</summary>
    protected virtual void OnUpdate() { }

    protected virtual void Enter() { }
    protected virtual void Sound() { }
    protected virtual void Hit(int index) { }
    protected virtual void Exit() { }
    protected virtual void Reload() { }
    protected virtual void Step(Foot foot) { }

    /// <summary>Zombies on this client see the skill's noise.</summary>
    protected void SpreadEcho(Vector3 position)
    {
        if (Data.echo is { } echo) GameEvent.Broadcast(new IngameEchoGenerationReceive(Owner.ViewID, echo, position));
    }

    /// <summary>A step that leaves a mark. Nobody needs to see the own steps' noise.</summary>
    protected void LeaveFootprint(Foot foot)
    {
        Vector3 position = Owner.Components.Renderer.PositionOf(foot);
        GameEvent.Broadcast(new IngameFootstepGenerationReceive(foot, position, Owner.transform.Yaw));
        if (!Owner.IsMyPlayer) SpreadEcho(position);
    }
}
