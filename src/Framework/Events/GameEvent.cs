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
    private static bool hasRefused;

    /// <summary>While false, broadcasts reach nobody.</summary>
    public static bool Active { get; set; } = true;

    private static bool IsTraced => GameEventSettings.I.Passes(LogType.Log);

    /// <summary>Takes effect at once, also during a broadcast of the same event.</summary>
    /// <param name="order">Lower runs earlier. Handlers that care about their turn need orders that differ.</param>
    public static GameEventSubscription Subscribe<TEvent>(
        object subscriber, GameEventAction<TEvent> action, long? group = null, long order = 0) =>
        new(GameEventChannels<GameEventAction<TEvent>>.All, subscriber, action, group, order);

    public static GameEventSubscription Subscribe<TEvent, TResponse>(
        object subscriber, GameEventAction<TEvent, TResponse> action, long? group = null, long order = 0) =>
        new(GameEventChannels<GameEventAction<TEvent, TResponse>>.All, subscriber, action, group, order);

    /// <summary>True when it was removed at once. During a broadcast of its event it goes afterwards.</summary>
    public static bool Unsubscribe<TEvent>(object subscriber, GameEventAction<TEvent> action, long? group = null) =>
        Unsubscribe(GameEventChannels<GameEventAction<TEvent>>.All, subscriber, action, group);

    public static bool Unsubscribe<TEvent, TResponse>(
        object subscriber, GameEventAction<TEvent, TResponse> action, long? group = null) =>
        Unsubscribe(GameEventChannels<GameEventAction<TEvent, TResponse>>.All, subscriber, action, group);

    /// <returns>How many handlers said that the event concerned them.</returns>
    public static int Broadcast<TEvent>(TEvent signal = default!, long? group = null)
    {
        if (Begin<TEvent>(GameEventChannels<GameEventAction<TEvent>>.All, group) is not { } channel) return 0;

        int count = 0;
        bool isTraced = IsTraced;
        try
        {
            while (channel.Next() is { } it)
            {
                if (isTraced) TraceTurn<TEvent>(channel, "message");
                if (!((GameEventAction<TEvent>)it.Action)(signal)) continue;
                if (isTraced) TraceReceipt<TEvent>(channel, it);
                count++;
            }
        }
        finally { channel.End(); }
        return count;
    }

    /// <param name="responses">One of each handler that the event concerned; null when nobody ever listened.</param>
    public static int Broadcast<TEvent, TResponse>(
        out List<GameEventValidResponse<TResponse>>? responses, TEvent signal = default!, long? group = null)
    {
        responses = null;
        GameEventChannels channels = GameEventChannels<GameEventAction<TEvent, TResponse>>.All;
        if (Begin<TEvent>(channels, group) is not { } channel) return 0;

        responses = [];
        bool isTraced = IsTraced;
        try
        {
            while (channel.Next() is { } it)
            {
                if (isTraced) TraceTurn<TEvent>(channel, "request");
                if (!((GameEventAction<TEvent, TResponse>)it.Action)(signal, out TResponse response)) continue;
                if (isTraced) Trace($"Request signal {typeof(TEvent)} received by {it.Subscriber}");
                responses.Add(new(it.Subscriber, response));
            }
        }
        finally { channel.End(); }
        return responses.Count;
    }

    /// <summary>Forgets every subscription.</summary>
    public static void Purge() => GameEventChannel.ClearAll();

    private static bool Unsubscribe(GameEventChannels channels, object subscriber, Delegate action, long? group) =>
        channels.Find(group)?.Find(subscriber, action) is { } found && found.Remove();

    private static GameEventChannel? Begin<TEvent>(GameEventChannels channels, long? group)
    {
        if (!Active) return null;

        GameEventChannel? channel = channels.Find(group);
        if (channel is { IsRunning: true })
        {
            // Whoever answers an event with the same event does so every time, so one line has to do.
            if (!hasRefused)
                GameEventSettings.I.LogError(
                    $"Circular broadcast will result in an overflow. Aborting: {typeof(TEvent)}");
            hasRefused = true;
            return null;
        }

        if (IsTraced) Trace($"Broadcast signal {typeof(TEvent)}");
        if (channel is { IsKnown: true })
        {
            channel.Begin();
            return channel;
        }

        if (GameEventSettings.I.Passes(LogType.Warning))
            GameEventSettings.I.LogWarning($"Game Event System::No subscriptions for {typeof(TEvent)}!");
        return null;
    }

    private static void TraceTurn<TEvent>(GameEventChannel channel, string form) =>
        Trace($"Broadcasting {form} signal {typeof(TEvent)}: {channel.Turn} of {channel.Count}");

    private static void TraceReceipt<TEvent>(GameEventChannel channel, GameEventSubscription it) =>
        Trace($"Message signal {typeof(TEvent)} {channel.Turn} of {channel.Count} received by {it.Subscriber}");

    private static void Trace(string line) => GameEventSettings.I.Log($"Game Event System::{line}");
}
