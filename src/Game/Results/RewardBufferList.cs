namespace Skirmora.Game;

/// <summary>The lines of a payout, one after the other. First come the decorators, which may reveal lines of their own.</summary>
public sealed class RewardBufferList(IReadOnlyList<RewardContext> lines, Func<Bound<RewardContext>, GameObject> build)
    : GameObjectItemsSetter2<RewardContext>(new CombinedBinding<IReadOnlyList<RewardContext>>(() => lines), build)
{
    /// <summary>In their order. When missing, all that there are in the scene.</summary>
    public AbstractRewardItemDecorator[]? decorators;

    public bool autoPlayDecorators = true;

    /// <summary>Seconds before each decorator and each line.</summary>
    public float yieldDuration = .1f;

    private Routine? revealing;

    public bool IsPlaying => revealing is { IsDone: false };

    public void Initialize()
    {
        decorators ??= [.. Scenes.FindAll<AbstractRewardItemDecorator>()];
        for (int i = 0; i < lines.Count; i++)
        {
            lines[i].Order += decorators.Length + i;
            lines[i].SetDecoratable();
        }
        for (int i = 0; i < decorators.Length; i++)
        {
            decorators[i].Initialize();
            if (decorators[i].Context is { } line) line.Order = i;
        }

        GameObject[] rows = [.. gameObject.Children.OrderBy(static it => LineOf(it)?.Order)];
        for (int i = 0; i < rows.Length; i++) rows[i].SiblingIndex = i;
        if (autoPlayDecorators) Play();
    }

    public void Play()
    {
        StopAllRoutines();
        revealing = StartRoutine(Reveal());
    }

    /// <summary>Shows the end at once.</summary>
    public void Skip()
    {
        StopAllRoutines();
        foreach (AbstractRewardItemDecorator it in decorators ?? []) it.Complete();
        foreach (RewardContext it in lines) it.IsHidden = false;
    }

    protected override void UpdateTargetValue(IReadOnlyList<RewardContext> items)
    {
        base.UpdateTargetValue(items);
        Initialize();
    }

    private static RewardContext? LineOf(GameObject row) => row.Get<Bound<RewardContext>>()?.Record;

    private IEnumerator Reveal()
    {
        var pause = new Seconds(yieldDuration);
        foreach (AbstractRewardItemDecorator it in decorators!)
        {
            yield return pause;
            yield return it.UpdateDecorator();
        }
        for (int i = 0; i < gameObject.Children.Count; i++) // counted anew each time: a late reward may still join
        {
            if (LineOf(gameObject.Children[i]) is not { IsHidden: true } line) continue;
            yield return pause;
            line.Tick();
            yield return null;
            line.OnEndOfFrame();
        }
    }
}
