namespace Skirmora.Game;

/// <summary>
/// A row of slots, one for each thing to do. They are ticked off one after the other, however many are done at once. Its animator
/// says when it is ready for the next one.
/// </summary>
public abstract class UIObjectiveCounterWindow : AbstractGameEventBaseComponent
{
    public string animatorParamName_IsBusy = "IsBusy", animatorStateName_Wait = "Wait";

    /// <summary>Seconds between two slots.</summary>
    public float animatorYieldDuration = 1;

    private float pause;

    /// <summary>Missing until somebody says what there is to do.</summary>
    public ObjectiveCounterContext? Context { get; private set; }

    /// <summary>The slots that are ticked off.</summary>
    public int CountCurrentCache { get; private set; }

    private Animator Animator => field ??= gameObject.Need<Animator>();

    private bool IsBusy
    {
        get => Animator.GetBool(animatorParamName_IsBusy);
        set => Animator.SetBool(animatorParamName_IsBusy, value);
    }

    protected void Initialize(IObjectiveCounterData data)
    {
        if (!GameSession.IsInitialized) return;
        IsBusy = false;
        Context = new(data);
    }

    protected void UpdateCount(int value)
    {
        if (Context is null) return;
        Context.CountCurrent = value;
        IsBusy = value != CountCurrentCache;
    }

    protected override void OnFrame()
    {
        if (Context is null || !IsBusy || Animator.GetState().Name != animatorStateName_Wait) return;
        if (pause > 0) pause -= Time.Delta;
        else if (CountCurrentCache < Math.Min(Context.CountCurrent, Context.Slots.Count))
        {
            Context.Slots[CountCurrentCache++].IsDone = true;
            pause = animatorYieldDuration;
        }
        else IsBusy = false;
    }
}

/// <typeparam name="TEvent">Tells how much is done. Once the window was switched off, it doesn't listen any more.</typeparam>
public abstract class UIObjectiveCounterWindow<TEvent> : UIObjectiveCounterWindow
{
    public IObjectiveCounterData<TEvent>? Data { get; private set; }

    public void Initialize(IObjectiveCounterData<TEvent> data)
    {
        if (!GameSession.IsInitialized) return;
        base.Initialize(data);
        Data = data;
        SubscribeGameEvent<TEvent>(it =>
        {
            if (!GameSession.IsInitialized || !ValidateGameEvent(it)) return false;
            UpdateCount(GetCountAmount(it));
            return true;
        });
    }

    protected virtual bool ValidateGameEvent(TEvent data) => true;

    protected abstract int GetCountAmount(TEvent data);
}

/// <summary>How many are left to knock out.</summary>
public sealed class UISessionKillCounterWindow : UIObjectiveCounterWindow<GameSessionKillCountUpdate>
{
    protected override int GetCountAmount(GameSessionKillCountUpdate data) => data.toCount;
}
