namespace Skirmora.Game;

/// <summary>
/// Named triggers, apart from the event bus: whoever reports a name runs what others have registered under it. All of them
/// succeed, or all of them fail.
/// </summary>
public static class EventTrigger
{
    public const string LOG_FORMAT_INVALID_EVENT_NAME = "Invalid Event Name: {0}",
        LOG_FORMAT_INVALID_EVENT_ARRAY = "Invalid Event Array: {0}";

    public delegate bool BoolDelegate();

    public delegate void VoidDelegate();

    /// <summary>In the order in which they came.</summary>
    public static List<EventRegistry> EventRegistryList { get; } = [];

    public static EventBlackboard blackboard { get; } = new();

    /// <summary>Once, however often it is asked for.</summary>
    public static void Register(EventRegistry eventRegistry)
    {
        if (!EventRegistryList.Contains(eventRegistry)) EventRegistryList.Add(eventRegistry);
    }

    public static void Register(IEnumerable<EventRegistry>? eventRegistries)
    {
        foreach (EventRegistry it in eventRegistries ?? []) Register(it);
    }

    public static void Register(IEventAgent eventAgent) => Register(eventAgent.EventRegistryList);

    public static void Unregister(EventRegistry eventRegistry) => EventRegistryList.Remove(eventRegistry);

    public static void Unregister(IEnumerable<EventRegistry>? eventRegistries)
    {
        foreach (EventRegistry it in eventRegistries?.ToArray() ?? []) Unregister(it); // it may be our own list
    }

    public static void Unregister(IEventAgent eventAgent) => Unregister(eventAgent.EventRegistryList);

    /// <returns>Somebody was there for it, and nobody had anything against it.</returns>
    public static bool Report(string eventName)
    {
        EventRegistry[] concerned = [.. EventRegistryList.Where(it => it.eventName == eventName && it.IsValid)];
        bool isSuccess = concerned.Length > 0 && concerned.All(static it => it.IsExecutable);
        foreach (EventRegistry it in concerned)
            if (isSuccess) it.Success();
            else it.Failure();
        return isSuccess;
    }
}

/// <summary>What happens when a name is reported.</summary>
public sealed class EventRegistry(string eventName)
{
    public string eventName = eventName;

    /// <summary>Whether it takes part at all.</summary>
    public EventTrigger.BoolDelegate? validator;

    /// <summary>Whether it lets everybody succeed.</summary>
    public EventTrigger.BoolDelegate? condition;

    public EventTrigger.VoidDelegate? success, failure;

    public bool IsValid => validator?.Invoke() ?? true;
    public bool IsExecutable => condition?.Invoke() ?? true;

    public void Success() => success?.Invoke();
    public void Failure() => failure?.Invoke();
}

/// <summary>Brings triggers along.</summary>
public interface IEventAgent
{
    IReadOnlyList<EventRegistry> EventRegistryList { get; }
}

/// <summary>A place for the names that everybody knows.</summary>
public sealed class EventName;

/// <summary>A place for what triggers share.</summary>
public sealed class EventBlackboard;
