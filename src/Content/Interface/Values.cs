namespace Skirmora.Content.Interface;

/// <summary>Loses its fill at once, and what was lost a moment later.</summary>
public sealed class FallingBar(Binding<float> value) : Setter<float>(value)
{
    private const float Wait = .25f, Fall = .3f;

    private Bar bar = null!;
    private Routine? falling;

    protected override void OnCreate() => bar = gameObject.Need<Bar>();

    protected override void Apply(float value)
    {
        bool isLoss = value < bar.Value;
        if (isLoss && falling is not { IsDone: false }) bar.Ghost = bar.Value;
        bar.Value = value;
        if (!isLoss) return;
        StopRoutine(falling);
        falling = StartRoutine(LetFall());
    }

    private IEnumerator LetFall()
    {
        yield return Tween.Pause(Wait);
        float from = bar.Ghost;
        yield return Tween.Over(Fall, Ease.Out, t => bar.Ghost = float.Lerp(from, bar.Value, t));
    }
}

/// <summary>
/// Counts to a new value in a few steps. It starts over from 0 at once, and nobody sees it count who hasn't seen the old value.
/// </summary>
public sealed class Counter(Binding<int> value) : Setter<int>(value)
{
    private const float StepTime = .1f;
    private const int MostSteps = 8;

    private Routine? counting;
    private int? shown;

    protected override void Apply(int value)
    {
        StopRoutine(counting);
        if (shown is null || value == 0) Show(value);
        else counting = StartRoutine(CountTo(value));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        shown = null;
    }

    private IEnumerator CountTo(int value)
    {
        int from = shown!.Value, steps = Math.Min(MostSteps, Math.Abs(value - from));
        for (int i = 1; i <= steps; i++)
        {
            Show(from + (int)((long)(value - from) * i / steps));
            yield return Tween.Pause(StepTime);
        }
    }

    private void Show(int number)
    {
        shown = number;
        gameObject.Need<Label>().Text = number.ToString("N0");
    }
}
