namespace Skirmora.Game;

/// <summary>Waits for a group of active objects to shrink or grow. A group that nobody ever joined is no reason to wait.</summary>
public sealed class WaitForActiveSelfCacheCount : StoryTask
{
    public int group, count;
    public Comparison comparison;

    protected override bool Do() => !ActiveSelfCache.ContainsKey(group) || comparison.Holds(ActiveSelfCache.CountOf(group), count);
}

public sealed class CompareActiveSelfCount : ConditionTask
{
    public int group, count;
    public Comparison comparison;

    protected override bool Check() => comparison.Holds(ActiveSelfCache.CountOf(group), count);
}

public enum TerminationCondition { None, FirstSuccess, FirstFailure }

/// <summary>Runs its child once for each object of a group.</summary>
public sealed class ActiveSelfGroupIterator(BehaviourNode? child) : Decorator(child)
{
    public int targetGroup;

    /// <summary>-1 takes all.</summary>
    public int maxIteration = -1;
    public TerminationCondition terminationCondition;

    /// <summary>Off, it goes on where it was when the tree begins anew.</summary>
    public bool resetIndex = true;

    public Variable<GameObject> current = new();
    public Variable<int> storeIndex = new();

    private List<GameObject>? list;
    private int index;

    protected override BehaviourStatus OnTick(BehaviourNode child)
    {
        list ??= ActiveSelfCache.GetGroupGameObjects(targetGroup);
        if (list is not { Count: > 0 }) return BehaviourStatus.Failure;

        BehaviourStatus last = BehaviourStatus.Failure;
        for (int i = index; i < list.Count; i++)
        {
            if (list[i].Exists())
            {
                (current.Value, storeIndex.Value) = (list[i], i);
                last = child.Tick();
                if (last == BehaviourStatus.Running)
                {
                    index = i;
                    return last;
                }
                if (last == BehaviourStatus.Failure && terminationCondition == TerminationCondition.FirstFailure) return last;
                if (last == BehaviourStatus.Success && terminationCondition == TerminationCondition.FirstSuccess) return last;
            }
            if (i == maxIteration - 1) break;
            if (i < list.Count - 1) child.Reset();
        }
        if (resetIndex) index = 0;
        return last;
    }

    protected override void OnStop()
    {
        if (resetIndex) index = 0;
    }
}

public sealed class SetEventZoneEnabled : StoryTask
{
    public int targetGroup;
    public bool enabled;

    protected override bool Do()
    {
        foreach (EventZone it in EventZone.All.ToArray())
            if (it.group == targetGroup) it.Enabled = enabled;
        return true;
    }
}

public sealed class SetDialogueZoneEnabled : StoryTask
{
    public int targetGroup;
    public bool enabled;

    protected override bool Do()
    {
        foreach (DialogueZone it in DialogueZone.All.ToArray())
        {
            if (it.group != targetGroup) continue;
            it.Enabled = enabled;
            if (enabled) it.gameObject.SetActive(true); // one that has spoken has put its object away
        }
        return true;
    }
}
