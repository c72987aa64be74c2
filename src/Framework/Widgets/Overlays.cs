using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>Shows one set of objects while something is true, and another one while it isn't.</summary>
public abstract class AbstractBinaryOverlay : AbstractGameEventBaseComponent
{
    public CanvasGroup? canvasGroup;
    public GameObject[] companyTargets = [], inverseTargets = [];

    protected abstract bool Flag { get; }

    public override void ForceRefresh()
    {
        bool flag = Flag;
        if (canvasGroup is not null) (canvasGroup.Alpha, canvasGroup.Interactable) = (flag ? 1 : 0, flag);
        foreach (GameObject it in companyTargets) it.SetActive(flag);
        foreach (GameObject it in inverseTargets) it.SetActive(!flag);
    }
}

/// <summary>Seen in development builds only.</summary>
public sealed class DebugOverlay : AbstractBinaryOverlay
{
    protected override bool Flag => Application.IsDebugBuild;
}

/// <summary>Leads the slider beside it along a curve, each time it is enabled.</summary>
public sealed class AnimateSliderValue : Component
{
    /// <summary>By default from 0 to 1 in a second, with a gentle start.</summary>
    public Curve valueCurve = new(new CurveKey(0, 0), new CurveKey(1, 1, In: 1.4142135f));

    private float delta;

    protected override void OnEnable() => delta = 0;

    protected override void OnFrame()
    {
        gameObject.Need<Slider>().Value = valueCurve.Evaluate(delta);
        delta += Time.Delta;
    }
}

/// <summary>Moves an area by so many places, such as an old toast that makes room for new ones.</summary>
public sealed class UIAnchoredPositionStepper : AbstractMonoStepper
{
    public required Area pivot;

    /// <summary>From one place to the next, and the room between them.</summary>
    public Vector2 offset, spacing;

    /// <summary>Seconds that it takes.</summary>
    public float duration;

    private Vector2 initialPosition, target;
    private Routine? motion;

    /// <summary>Nobody would finish the way later.</summary>
    protected override void OnDisable()
    {
        if (motion is { IsDone: false }) pivot.Position = target;
    }

    protected override void OnInitialize() => initialPosition = pivot.Position;

    protected override void OnUpdateStep(int step)
    {
        Vector2 from = pivot.Position, to = target = initialPosition + (offset + spacing) * Math.Max(step, 0);
        StopRoutine(motion);
        if (duration <= 0 || !IsActiveAndEnabled) pivot.Position = to;
        else motion = StartRoutine(Tween.Over(duration, Ease.Out, t => pivot.Position = Vector2.Lerp(from, to, t)));
    }
}
