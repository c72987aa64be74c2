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

/// <summary>Moves an area by so many places, such as an old toast that makes room for new ones.</summary>
public sealed class UIAnchoredPositionStepper : AbstractMonoStepper
{
    public required Area pivot;

    /// <summary>From one place to the next.</summary>
    public Vector2 offset;

    /// <summary>Seconds that it takes.</summary>
    public float duration;

    private Vector2 initialPosition;
    private Routine? motion;

    protected override void OnInitialize() => initialPosition = pivot.Position;

    protected override void OnUpdateStep(int step)
    {
        Vector2 from = pivot.Position, to = initialPosition + offset * Math.Max(step, 0);
        StopRoutine(motion);
        motion = StartRoutine(Tween.Over(duration, Ease.Out, t => pivot.Position = Vector2.Lerp(from, to, t)));
    }
}
