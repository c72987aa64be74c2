namespace Skirmora.Game;

/// <summary>
/// One skill of one character. It is made anew for each life. Every client runs a copy of it, to which the character's
/// clips tell their moments; only the copy on the owner's client moves and harms anybody.
/// </summary>
public abstract class SkillObject : Ability, IDependency, IDependencyOwner
{
    private readonly Dependencies dependencies = new();

    public SkillData Data { get; init; } = null!;

    public SkillProperty Property => field ??= new(this);

    /// <summary>A story may keep a player from using it for a while, and stops him in the middle of it.</summary>
    public bool IsInteractable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!value) Reset();
        }
    } = true;

    // Passives and talents join these. They come after the skill's own part of the moment.

    /// <summary>Each frame of the owner's life.</summary>
    public ActionChain<Action> OnSkillUpdate { get; } = new();

    /// <summary>When all others have had their frame, too.</summary>
    public ActionChain<Action> OnSkillLateUpdate { get; } = new();

    /// <summary>Once for each use.</summary>
    public ActionChain<Action> OnSkillConsume { get; } = new();

    // The moments of its clip.
    public ActionChain<Action> OnEnterAction { get; } = new();
    public ActionChain<Action> OnSoundAction { get; } = new();
    public ActionChain<Action<int>> OnHitAction { get; } = new();
    public ActionChain<Action> OnExitAction { get; } = new();
    public ActionChain<Action> OnReloadAction { get; } = new();
    public ActionChain<Action<Foot>> OnFootAction { get; } = new();

    public void Initialize(CharacterControl owner)
    {
        if (IsActive) return;
        IsActive = true;
        GameEvent.Broadcast(new IngameCharacterSkillInitializationBegin(this));
        Begin(owner);
        Property.Update();
        OnInitialize();
        owner.Behaviours.Add(this);
        owner.AddDependency(this);
        GameEvent.Broadcast(new IngameCharacterSkillInitializationComplete(this));
    }

    public void Deinitialize()
    {
        if (!IsActive) return;
        if (IsInAction) Reset(); // it won't hear the end of its clip
        End();
        GameEvent.Broadcast(new IngameCharacterSkillDeinitializationBegin(this));
        OnSkillUpdate.Clear();
        OnSkillLateUpdate.Clear();
        OnSkillConsume.Clear();
        dependencies.Clear();
        Owner.RemoveDependency(this);
        Owner.Behaviours.Remove(this);
        OnDeinitialize();

        // For everybody else it is nobody's now. It knows its owner still: it may have ended in the middle of its own blow.
        CharacterControl owner = Owner;
        Owner = null!;
        GameEvent.Broadcast(new IngameCharacterSkillDeinitializationComplete(this));
        Owner = owner;
    }

    /// <summary>From now on it lives no longer than this skill, and is ticked with it.</summary>
    public void AddDependency(IDependency it) => dependencies.Add(it);

    public void RemoveDependency(IDependency it) => dependencies.Remove(it);

    /// <summary>Breaks off whatever it is in the middle of.</summary>
    public void Reset() => OnReset();

    /// <summary>One use is over.</summary>
    public void Cleanup() => OnCleanup();

    // What happens in the character's clips.
    public void OnEnter()
    {
        Enter();
        OnEnterAction.Actions.RunEach();
    }

    public void OnSound()
    {
        Sound();
        OnSoundAction.Actions.RunEach();
    }

    /// <param name="index">0 to 2, for the first to the third blow of a clip.</param>
    public void OnHit(int index)
    {
        Hit(index);
        OnHitAction.Actions.RunEach(index);
    }

    public void OnExit()
    {
        Exit();
        OnExitAction.Actions.RunEach();
    }

    public void OnReload()
    {
        Reload();
        OnReloadAction.Actions.RunEach();
    }

    public void OnFoot(Foot foot)
    {
        Step(foot);
        OnFootAction.Actions.RunEach(foot);
    }

    void IDependency.UpdateState()
    {
        if (!IsActive) return;
        Property.Update();
        if (EndIfUsedUp()) return;
        OnUpdate();
        OnSkillUpdate.Actions.RunEach();
        dependencies.Update();
    }

    void IDependency.LateUpdateState()
    {
        OnSkillLateUpdate.Actions.RunEach();
        dependencies.LateUpdate();
    }

    void IDisposable.Dispose() { }

    /// <summary>A clip still has something to tell it, so a skill that is used up stays for so long.</summary>
    protected virtual bool IsInAction => false;

    /// <summary>Pays for one use, when all of its work is done.</summary>
    protected void Consume()
    {
        Property.Consume();
        OnSkillConsume.Actions.RunEach();
        Cleanup();
        EndIfUsedUp();
    }

    protected virtual void OnInitialize() { }
    protected virtual void OnDeinitialize() { }
    protected virtual void OnReset() { }
    protected virtual void OnCleanup() { }

    /// <summary>Each frame of the owner's life.</summary>
    protected virtual void OnUpdate() { }

    protected virtual void Enter() { }
    protected virtual void Sound() { }
    protected virtual void Hit(int index) { }
    protected virtual void Exit() { }
    protected virtual void Reload() { }
    protected virtual void Step(Foot foot) { }

    /// <summary>Also a bought one that has come back with nothing left.</summary>
    private bool EndIfUsedUp()
    {
        if (!Property.Stack.IsUsedUp || IsInAction) return false;
        Deinitialize();
        return true;
    }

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
