using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>The animator states of something that comes, stays and goes.</summary>
public enum SequenceState { Idle, Enter, Entered, Exit, Exited }

/// <summary>What becomes of the object when its sequence is over.</summary>
public enum AnimationSequencePlayerDisposeMode { None, Disable, Destroy }

/// <summary>
/// Comes, stays until it is done, goes, and tidies up after itself. The animator beside it makes the moves: give it a
/// controller from <see cref="DefineController"/>, or say what its states are called.
/// </summary>
public abstract class AbstractAnimationSequencePlayer : AbstractGameEventBaseComponent, IDisposable
{
    private const string TickState = "Tick";

    /// <summary>The one beside it when missing.</summary>
    public Animator? animator;

    /// <summary>What the animator calls its states.</summary>
    public string idleStateName = nameof(SequenceState.Idle), enterStateName = nameof(SequenceState.Enter),
        enteredStateName = nameof(SequenceState.Entered), exitStateName = nameof(SequenceState.Exit),
        exitedStateName = nameof(SequenceState.Exited);

    /// <summary>The beat has a layer of its own, beside all that.</summary>
    public string tickStateName = TickState;
    public int tickStateLayer = 1;

    private readonly bool[] seen = new bool[Enum.GetValues<SequenceState>().Length];

    /// <summary>Asked every frame while everything is shown.</summary>
    public abstract bool IsDone { get; }

    /// <summary>It comes by itself when it starts.</summary>
    protected virtual bool AutoStart => true;

    /// <summary>It stays when the scene changes.</summary>
    protected virtual bool IsPersistent => false;

    protected virtual AnimationSequencePlayerDisposeMode DisposeMode => AnimationSequencePlayerDisposeMode.Destroy;

    /// <summary>It was told to go since it last came.</summary>
    protected bool IsExiting { get; private set; }

    /// <summary>It has come into that state since it last came.</summary>
    protected bool IsIdleState => seen[(int)SequenceState.Idle];
    protected bool IsEnterState => seen[(int)SequenceState.Enter];
    protected bool IsEnteredState => seen[(int)SequenceState.Entered];
    protected bool IsExitState => seen[(int)SequenceState.Exit];
    protected bool IsExitedState => seen[(int)SequenceState.Exited];

    private Animator? Animator => animator ??= gameObject.Get<Animator>();

    /// <param name="enter">How it comes.</param>
    /// <param name="exit">How it goes.</param>
    /// <param name="tick">A beat while it stays.</param>
    public static AnimatorController DefineController(
        string name, AnimatorClip enter, AnimatorClip exit, AnimatorClip? tick = null) =>
        Assets.Define<AnimatorController>(name, it =>
        {
            it.State(nameof(SequenceState.Idle));
            it.State(nameof(SequenceState.Enter), enter).Then(it.State(nameof(SequenceState.Entered)));
            it.State(nameof(SequenceState.Exit), exit).Then(it.State(nameof(SequenceState.Exited)));

            AnimatorLayer beats = it.Layer();
            AnimatorState rest = beats.State(nameof(SequenceState.Idle));
            beats.State(TickState, tick).Then(rest);
        });

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        if (DisposeMode == AnimationSequencePlayerDisposeMode.Destroy) gameObject.Destroy();
        else if (DisposeMode == AnimationSequencePlayerDisposeMode.Disable) gameObject.SetActive(false);
    }

    /// <summary>Begins anew, whatever is going on.</summary>
    protected virtual void Enter()
    {
        Array.Clear(seen);
        IsExiting = false;
        Play(enterStateName);
    }

    /// <summary>For one that comes by itself, before its first frame it means: don't even come.</summary>
    protected virtual void Exit()
    {
        if (IsExiting) return;
        IsExiting = true;
        if (IsStarted || !AutoStart) Play(exitStateName);
    }

    protected void Tick()
    {
        if (IsEnteredState && !IsDone) Play(tickStateName, tickStateLayer);
    }

    /// <summary>In the first frame of a state.</summary>
    protected virtual void OnStateEnter(SequenceState state) { }

    /// <summary>In every later one.</summary>
    protected virtual void OnStateUpdate(SequenceState state) { }

    protected override void OnCreate()
    {
        if (IsPersistent) gameObject.KeepAcrossScenes();
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (!AutoStart) return;
        if (IsExiting) Dispose();
        else Enter();
    }

    protected override void OnFrame()
    {
        if (Animator?.GetState().Name is not { } name || Find(name) is not { } state) return;

        if (!seen[(int)state])
        {
            seen[(int)state] = true;
            OnStateEnter(state);
        }
        else if (state == SequenceState.Entered && IsDone) Exit();
        else
        {
            OnStateUpdate(state);
            if (state == SequenceState.Exited) Dispose();
        }
    }

    private SequenceState? Find(string name) =>
        name == idleStateName ? SequenceState.Idle
        : name == enterStateName ? SequenceState.Enter
        : name == enteredStateName ? SequenceState.Entered
        : name == exitStateName ? SequenceState.Exit
        : name == exitedStateName ? SequenceState.Exited
        : null;

    private void Play(string state, int layer = 0)
    {
        if (Animator is null)
        {
            Log.Error($"There is no animator to play {state}.", this);
            return;
        }
        Animator.Play(state, layer);
        Log.Info($"[{Name}] Playing animation state => {state}");
    }
}

/// <summary>For what leads a value from one end to the other while it is shown.</summary>
public abstract class AbstractValueAnimator<TValue> : AbstractAnimationSequencePlayer
{
    protected sealed override bool AutoStart => false;

    public virtual void Initialize(TValue fromValue, TValue toValue) { }
}
