namespace Skirmora.Game;

/// <summary>Something to be done a number of times.</summary>
public interface IObjectiveCounterData
{
    int RequiredObjectiveCount { get; }
}

/// <typeparam name="TEvent">What counts.</typeparam>
public interface IObjectiveCounterData<TEvent> : IObjectiveCounterData;

/// <summary>How much of it is done. The slots are ticked off by whoever shows them.</summary>
public sealed class ObjectiveCounterContext : Observable
{
    public ObjectiveCounterContext(IObjectiveCounterData data)
    {
        CountRequired = data.RequiredObjectiveCount;
        for (int i = 1; i <= CountRequired; i++)
            Slots.Add(new(this) { SlotIndex = i - 1, SlotIndexPlusOne = i, IsLast = i == CountRequired });
    }

    public ObservableList<ObjectiveCounterSlotContext> Slots { get; } = [];

    public int CountCurrent
    {
        get;
        set
        {
            Set(ref field, value);
            CountRemaining = CountRequired - CountCurrent;
        }
    }

    public int CountRequired
    {
        get;
        set
        {
            Set(ref field, value);
            CountRemaining = CountRequired - CountCurrent;
        }
    }

    public int CountRemaining { get; private set => Set(ref field, value); }
}

public sealed class ObjectiveCounterSlotContext(ObjectiveCounterContext context) : Observable
{
    public ObjectiveCounterContext Context => context;
    public int SlotIndex { get; set => Set(ref field, value); }
    public int SlotIndexPlusOne { get; set => Set(ref field, value); }
    public bool IsLast { get; set => Set(ref field, value); }
    public bool IsDone { get; set => Set(ref field, value); }
}
