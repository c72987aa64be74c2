using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>The animator states of something that comes, stays and goes.</summary>
public enum SequenceState { Idle, Enter, Entered, Exit, Exited }

/// <summary>What becomes of the object when its sequence is over.</summary>
public enum AnimationSequencePlayerDisposeMode { None, Disable, Destroy }

/// <summary>
/// Comes, stays until it is done, goes, and tidies up after itself. The animator beside it makes the moves: give it a
/// controller from <see cref="DefineController"/>.
/// </summary>
public abstract class AbstractAnimationSequencePlayer : AbstractGameEventBaseComponent, IDisposable
{
    private const string TickState = "Tick";
    private const int TickLayer = 1;

    private static readonly string[] names = Enum.GetNames<SequenceState>();

    private readonly bool[] seen = new bool[names.Length];

    /// <summary>Asked every frame while everything is shown.</summary>
    public abstract bool IsDone { get; }

    /// <summary>It comes by itself when it starts.</summary>
    protected virtual bool AutoStart => true;

    /// <summary>It stays when the scene changes.</summary>
    protected virtual bool IsPersistent => false;

    protected virtual AnimationSequencePlayerDisposeMode DisposeMode => AnimationSequencePlayerDisposeMode.Destroy;

    protected bool IsExiting { get; private set; }

    /// <summary>Everything has been shown since it came.</summary>
    protected bool IsEnteredState => seen[(int)SequenceState.Entered];

    private Animator Animator => field ??= gameObject.Need<Animator>();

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
        Animator.Play(nameof(SequenceState.Enter));
    }

    /// <summary>Before the first frame it means: don't even come.</summary>
    protected virtual void Exit()
    {
        if (IsExiting) return;
        IsExiting = true;
        if (IsStarted) Animator.Play(nameof(SequenceState.Exit));
    }

    protected void Tick()
    {
        if (IsEnteredState && !IsDone) Animator.Play(TickState, TickLayer);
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
        int index = Array.IndexOf(names, Animator.GetState().Name);
        if (index < 0) return;

        var state = (SequenceState)index;
        if (!seen[index])
        {
            seen[index] = true;
            OnStateEnter(state);
        }
        else if (state == SequenceState.Entered && IsDone) Exit();
        else
        {
            OnStateUpdate(state);
            if (state == SequenceState.Exited) Dispose();
        }
    }
}
