using System.Runtime.CompilerServices;
using Quillmark.DebugUtility;

namespace Quillmark.GameEventSystem;

/// <summary>The log gate of the bus. Open it for Log to see every broadcast and who took it.</summary>
public sealed class GameEventSettings : AbstractDataAutoSingletonAsset<GameEventSettings>;

/// <summary>
/// How the parts of the game talk. A broadcast runs every handler of its event type before it returns, and tells how
/// many of them it concerned. With a group it reaches only the handlers of that group, without one only those without.
/// </summary>
public static class GameEvent
{
    private static GameEventSettings? settings;
    private static bool hasRefused;

    /// <summary>While false, broadcasts reach nobody.</summary>
    public static bool Active { get; set; } = true;

    private static GameEventSettings Gate => settings ??= GameEventSettings.I;

    private static bool IsTraced => (Gate.logTypeMask & LogTypeMask.Log) != 0;

    /// <summary>Takes effect at once, also during a broadcast of the same event.</summary>
    /// <param name="order">Lower runs earlier. Handlers that care about their turn need orders that differ.</param>
    public static GameEventSubscription<TEvent> Subscribe<TEvent>(
        IGameEventSubscriber subscriber, GameEventAction<TEvent> action, long? group = null, long order = 0) =>
        new(subscriber, action, group, order);

    public static GameEventSubscription<TEvent, TResponse> Subscribe<TEvent, TResponse>(
        IGameEventSubscriber subscriber, GameEventAction<TEvent, TResponse> action, long? group = null, long order = 0) =>
        new(subscriber, action, group, order);

    /// <summary>True when it was removed at once. During a broadcast of its event it goes afterwards.</summary>
    public static bool Unsubscribe<TEvent>(
        IGameEventSubscriber subscriber, GameEventAction<TEvent> action, long? group = null) =>
        GameEventChannels<TEvent, GameEventVoidResponse>.All.Remove(subscriber, action, group);

    public static bool Unsubscribe<TEvent, TResponse>(
        IGameEventSubscriber subscriber, GameEventAction<TEvent, TResponse> action, long? group = null) =>
        GameEventChannels<TEvent, TResponse>.All.Remove(subscriber, action, group);

    public static int Broadcast<TEvent>(TEvent signal = default!, long? group = null) => Broadcast(null, signal, group);

    /// <returns>How many handlers said that the event concerned them.</returns>
    public static int Broadcast<TEvent>(IGameEventBroadcaster? broadcaster, TEvent signal = default!, long? group = null)
    {
        GameEventChannel? channel = GameEventChannels<TEvent, GameEventVoidResponse>.All.Find(group);
        if (!CanBegin<TEvent>(channel)) return 0;

        int count = 0;
        bool isTraced = IsTraced;
        channel.Begin();
        try
        {
            LiteList<AbstractGameEventSubscription> entries = channel.Entries;
            while (channel.Turn < entries.Count)
            {
                var it = (GameEventSubscription<TEvent>)entries[channel.Turn++];
                if (isTraced) TraceTurn<TEvent>(channel, "message");
                if (!it.Action(signal)) continue;
                if (isTraced) TraceReceipt<TEvent>(channel, it);
                count++;
            }
        }
        finally { channel.End(); }
        return count;
    }

    public static int Broadcast<TEvent, TResponse>(
        out List<GameEventValidResponse<TResponse>>? responses, TEvent signal = default!, long? group = null) =>
        Broadcast(null, out responses, signal, group);

    /// <param name="responses">One of each handler that the event concerned; null when nobody ever listened.</param>
    public static int Broadcast<TEvent, TResponse>(
        IGameEventBroadcaster? broadcaster, out List<GameEventValidResponse<TResponse>>? responses,
        TEvent signal = default!, long? group = null)
    {
        responses = null;
        GameEventChannel? channel = GameEventChannels<TEvent, TResponse>.All.Find(group);
        if (!CanBegin<TEvent>(channel)) return 0;

        responses = [];
        bool isTraced = IsTraced;
        channel.Begin();
        try
        {
            LiteList<AbstractGameEventSubscription> entries = channel.Entries;
            while (channel.Turn < entries.Count)
            {
                var it = (GameEventSubscription<TEvent, TResponse>)entries[channel.Turn++];
                if (isTraced) TraceTurn<TEvent>(channel, "request");
                if (!it.Action(signal, out TResponse response)) continue;
                if (isTraced) Trace($"Request signal {typeof(TEvent)} received by {it.Subscriber}");
                responses.Add(new(it.Subscriber, response));
            }
        }
        finally { channel.End(); }
        return responses.Count;
    }

    /// <summary>Forgets every subscription.</summary>
    public static void Purge() => GameEventChannel.ClearAll();

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static bool CanBegin<TEvent>([NotNullWhen(true)] GameEventChannel? channel) =>
        Active && !IsTraced && channel is { IsRunning: false, IsKnown: true } || ExplainBegin<TEvent>(channel);

    private static bool ExplainBegin<TEvent>([NotNullWhen(true)] GameEventChannel? channel)
    {
        if (!Active) return false;
        if (channel is { IsRunning: true })
        {
            // One line has to do: whoever answers an event with the same event does so every time, and maybe to this line, too.
            if (hasRefused) return false;
            hasRefused = true;
            Gate.LogError($"Circular broadcast will result in an overflow. Aborting: {typeof(TEvent)}");
            return false;
        }

        if (IsTraced) Trace($"Broadcast signal {typeof(TEvent)}");
        if (channel is { IsKnown: true }) return true;
        if (Gate.Passes(LogType.Warning))
            Gate.LogWarning($"Game Event System::No subscriptions for {typeof(TEvent)}!");
        return false;
    }

    private static void TraceTurn<TEvent>(GameEventChannel channel, string form) =>
        Trace($"Broadcasting {form} signal {typeof(TEvent)}: {channel.Turn} of {channel.Entries.Count}");

    private static void TraceReceipt<TEvent>(GameEventChannel channel, AbstractGameEventSubscription it) =>
        Trace($"Message signal {typeof(TEvent)} {channel.Turn} of {channel.Entries.Count} received by {it.Subscriber}");

    private static void Trace(string line) => Gate.Log($"Game Event System::{line}");
}
