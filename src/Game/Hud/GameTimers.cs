namespace Skirmora.Game;

/// <summary>
/// A match's clock: the time that is left of whatever a rule counts, and what it adds. Its animator knows whether it is live, and
/// holds the four numbers.
/// </summary>
public sealed class UIGameTimerWindow : AbstractGameEventBaseComponent, IDisposable
{
    public required GameTimerState[] states;
    public required Animator stateMecanim;
    public required GameTimerTick tick;

    private IGameTimerController? controller;

    public bool IsLive
    {
        get => stateMecanim.GetBool("IsLive");
        private set => stateMecanim.SetBool("IsLive", value);
    }

    public int ElapsedMinute { get => stateMecanim.GetInteger("Elapsed Minute"); set => SetMinute("Elapsed Minute", value); }
    public int ElapsedSecond { get => stateMecanim.GetInteger("Elapsed Second"); set => SetSecond("Elapsed Second", value); }
    public int RemainingMinute { get => stateMecanim.GetInteger("Remaining Minute"); set => SetMinute("Remaining Minute", value); }
    public int RemainingSecond { get => stateMecanim.GetInteger("Remaining Second"); set => SetSecond("Remaining Second", value); }

    public float TimerLength => controller?.TimerDuration ?? 0;
    public float ElapsedTime => controller?.ElapsedTime ?? 0;
    public float RemainingTime => TimerLength - ElapsedTime;

    public void Initialize(IGameTimerController controller)
    {
        this.controller = controller;
        IsLive = true;
        OnFrame();
    }

    /// <summary>The last time stays to be read.</summary>
    public void Deinitialize()
    {
        controller = null;
        IsLive = false;
    }

    public void Dispose() => gameObject.Destroy();

    public bool ValidateTimer() => GameSession.IsInitialized && IsLive && controller is { IsActiveTimer: true };

    protected override void SubscribeGameEvents() => SubscribeGameEvent<IngameTimeBonus>(
        _ => ValidateTimer(), it => tick.Value = it.amount);

    protected override void OnFrame()
    {
        if (ValidateTimer()) (RemainingMinute, RemainingSecond) = Math.DivRem((int)MathF.Round(RemainingTime), 60);
    }

    private void SetMinute(string name, int value)
    {
        stateMecanim.SetInteger(name, value);
        foreach (GameTimerState it in states) it.Minute = value;
    }

    private void SetSecond(string name, int value)
    {
        stateMecanim.SetInteger(name, value);
        foreach (GameTimerState it in states) it.Second = value;
    }
}

/// <summary>A pair of labels with the clock's minutes and seconds.</summary>
public sealed class GameTimerState : Component
{
    public required Label minuteLabel, secondLabel;
    public string minuteFormat = "{0:00}", secondFormat = "{0:00}";

    public int? Minute { get; set => Write(ref field, value, minuteLabel, minuteFormat); }
    public int? Second { get; set => Write(ref field, value, secondLabel, secondFormat); }

    /// <summary>The clock writes in every frame, and hardly ever anything new.</summary>
    private static void Write(ref int? field, int? value, Label label, string format)
    {
        if (value == field) return;
        field = value;
        label.Write(format, value);
    }
}

/// <summary>The seconds that somebody has just won or lost. It sets off "Tick" in its animator.</summary>
public sealed class GameTimerTick : Component
{
    public Animator? animator;
    public required Label valueLabel;
    public string valueFormat = "{0:+#;-#;#}";

    public float Value
    {
        set
        {
            valueLabel.Write(valueFormat, value);
            animator?.SetTrigger("Tick");
        }
    }
}

/// <summary>
/// A countdown, as a bar, a number or both. It runs by itself, or shows what its owner tells it with <see cref="Update"/>.
/// </summary>
public sealed class SimpleTimerInterface : Component
{
    public bool autoPlay;

    /// <summary>In seconds.</summary>
    public float duration;

    public Slider? targetSlider;

    /// <summary>Empties rather than fills.</summary>
    public bool inverseSlider;

    public Label? targetLabel;

    /// <summary>Shows the time that is left rather than the time that has passed.</summary>
    public bool inverseLabel;

    /// <summary>Written with <see cref="timeFormat"/>, as a <see cref="TimeSpan"/>. Otherwise it is a number of seconds.</summary>
    public bool labelIsClock;
    public string labelFormat = "{0:0}";

    /// <summary>A single letter needs the sign before it.</summary>
    public string timeFormat = "%s";

    private float elapsedTime;

    public event Action? onStart, onComplete;

    public bool IsPlaying { get; private set; }

    public void Initialize() => Initialize(duration);

    public void Initialize(IGameTimerController controller) => Initialize(controller.TimerDuration);

    public void Initialize(float duration)
    {
        if (duration <= 0) throw new ArgumentException("Duration Is Not Valid.");
        (this.duration, elapsedTime, IsPlaying) = (duration, 0, true);
        Update(0);
        onStart.RunEach();
    }

    /// <param name="elapsedTime">Seconds since the countdown began.</param>
    public void Update(float elapsedTime)
    {
        if (!IsPlaying) return;
        if (targetSlider is not null) targetSlider.Value = inverseSlider ? 1 - elapsedTime / duration : elapsedTime / duration;
        if (targetLabel is not null) Write(targetLabel, Math.Max(inverseLabel ? duration - elapsedTime : elapsedTime, 0));
        if (elapsedTime >= duration) Complete();
    }

    public void Complete()
    {
        IsPlaying = false;
        onComplete.RunEach();
    }

    protected override void OnEnable()
    {
        if (IsStarted && autoPlay) Initialize();
    }

    protected override void OnStart()
    {
        if (autoPlay) Initialize();
    }

    protected override void OnFrame()
    {
        if (autoPlay && IsPlaying) Update(elapsedTime += Time.Delta);
    }

    private void Write(Label label, float seconds)
    {
        if (labelIsClock) label.Text = TimeSpan.FromSeconds(seconds).ToString(timeFormat);
        else label.Write(labelFormat, seconds);
    }
}
