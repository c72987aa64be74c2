namespace Skirmora.Engine;

/// <summary>
/// Leads through one dialogue at a time. Whoever waits for its end always hears of it, also when the tree is missing, is
/// stopped, or goes with its scene.
/// </summary>
public sealed class DialogueTreeController : Component
{
    /// <summary>What is still to come, the next on top.</summary>
    private readonly Stack<DialogueStep> ahead = new();

    private DialogueTree? tree;
    private IDialogueActor? instigator;
    private Action<bool>? onFinish;
    private bool isPaused;

    /// <summary>Grows with each step, so that an answer to an earlier one counts for nothing.</summary>
    private int turn;

    public bool IsRunning => tree is not null;

    /// <param name="instigator">Speaks all lines that name nobody.</param>
    /// <param name="onFinish">Hears whether it came to its end.</param>
    public void StartDialogue(DialogueTree? tree, IDialogueActor? instigator = null, Action<bool>? onFinish = null)
    {
        StopDialogue();
        if (tree is null)
        {
            onFinish?.Invoke(false);
            return;
        }
        (this.tree, this.instigator, this.onFinish, isPaused) = (tree, instigator, onFinish, false);
        Plan(tree.Steps);
        DialogueTree.TellStarted(tree);
        Next(turn);
    }

    /// <summary>Holds it. <see cref="ResumeDialogue"/> begins the present line anew.</summary>
    public void PauseDialogue()
    {
        if (tree is null || isPaused) return;
        isPaused = true;
        turn++;
        DialogueTree.TellPaused(tree);
    }

    public void ResumeDialogue()
    {
        if (!isPaused) return;
        isPaused = false;
        Next(turn);
    }

    public void StopDialogue() => Finish(false);

    protected internal override void OnDisable() => StopDialogue();

    private void Plan(IReadOnlyList<DialogueStep> steps)
    {
        for (int i = steps.Count - 1; i >= 0; i--) ahead.Push(steps[i]);
    }

    /// <summary>Comes from whoever showed the step of that turn.</summary>
    private void Next(int after, bool isDone = false)
    {
        if (after != turn || tree is null || isPaused) return;
        if (isDone) ahead.Pop();
        turn++;
        if (ahead.TryPeek(out DialogueStep? step)) Do(step);
        else Finish(true);
    }

    private void Do(DialogueStep step)
    {
        int now = turn;
        switch (step)
        {
            case Subtitle it:
                DialogueTree.Tell(new SubtitlesRequest(it.Actor ?? instigator, it.Statement, () => Next(now, isDone: true)));
                break;
            case Choice { Options.Length: > 0 } it:
                DialogueTree.Tell(new MultipleChoiceRequest(
                    it.Actor ?? instigator, [.. it.Options.Select((option, index) => (option.Statement, index))],
                    it.AvailableTime, it.ShowLastStatement, index => Take(now, it.Options[index])));
                break;
            case Deed it:
                ahead.Pop(); // it may pause or end the dialogue itself
                bool isGood = it.Act();
                if (isGood) Next(now);
                else if (now == turn) Finish(false);
                break;
            default:
                Next(now, isDone: true);
                break;
        }
    }

    private void Take(int asked, Option it)
    {
        if (asked != turn || tree is null || isPaused) return;
        ahead.Pop();
        Plan(it.Steps);
        Next(asked);
    }

    private void Finish(bool isComplete)
    {
        if (tree is not { } ended) return;
        Action<bool>? tell = onFinish;
        (tree, instigator, onFinish, isPaused) = (null, null, null, false);
        ahead.Clear();
        turn++;
        DialogueTree.TellFinished(ended);
        tell?.Invoke(isComplete);
    }
}
