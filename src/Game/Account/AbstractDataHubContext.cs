namespace Skirmora.Game;

/// <summary>Part of what the player keeps: menus show it, the bus tells it what happens, and it saves itself.</summary>
public abstract class AbstractDataHubContext : Observable, IGameEventSubscriber, IGameEventBroadcaster
{
    private readonly GameEventSubscriptions subscriptions;
    private readonly List<Observable> followed = [];

    protected AbstractDataHubContext() => subscriptions = new(this);

    public virtual void UnsubscribeGameEvents()
    {
        subscriptions.Drop();
        foreach (Observable other in followed) other.Changed -= OnOtherChanged;
        followed.Clear();
    }

    protected void SubscribeGameEvent<TEvent>(GameEventAction<TEvent> action, long? group = null, long order = 0) =>
        subscriptions.Add(action, group, order);

    protected void SubscribeGameEvent<TEvent, TResponse>(
        GameEventAction<TEvent, TResponse> action, long? group = null, long order = 0) => subscriptions.Add(action, group, order);

    protected void SubscribeGameEvent<TEvent>(Action<TEvent> act, long? group = null, long order = 0) =>
        subscriptions.Add(act, group, order);

    protected void SubscribeGameEvent<TEvent>(
        Predicate<TEvent> concernsMe, Action<TEvent> act, long? group = null, long order = 0) =>
        subscriptions.Add(concernsMe, act, group, order);

    /// <returns>How many handlers said that the event concerned them.</returns>
    protected int BroadcastGameEvent<TEvent>(TEvent data, long? group = null)
    {
        int count = 0;
        GoOnAfter(() => count = GameEvent.Broadcast(this, data, group));
        return count;
    }

    protected int BroadcastGameEvent<TEvent, TResponse>(
        out List<GameEventValidResponse<TResponse>>? responses, TEvent data, long? group = null) =>
        GameEvent.Broadcast(this, out responses, data, group);

    /// <summary>
    /// A record speaks in the middle of its work, such as between a purchase and its payment. So when somebody fails to
    /// listen, that is logged, and the work goes on.
    /// </summary>
    protected void GoOnAfter(Action speaking)
    {
        try { speaking(); }
        catch (Exception error) { Log.Exception(error, this); }
    }

    protected void ShowMessage(string key, params object[] values) =>
        BroadcastGameEvent(new SystemMessageRequest(key, values));

    protected void ShowUnderConstruction() => ShowMessage(UISettings.I.UnderConstructionKey);

    /// <summary>What this record shows is also worked out from another one, and may change with it.</summary>
    protected void Follow(Observable other)
    {
        other.Changed += OnOtherChanged;
        followed.Add(other);
    }

    private void OnOtherChanged(string property) => AnnounceAll();

    protected static bool GetUserData(string key, bool otherwise) => Preferences.Load(key, otherwise);
    protected static int GetUserData(string key, int otherwise) => Preferences.GetInt(key, otherwise);
    protected static float GetUserData(string key, float otherwise) => Preferences.GetFloat(key, otherwise);
    protected static string GetUserData(string key, string otherwise) => Preferences.GetString(key, otherwise);

    protected void SetUserData(ref bool field, string key, bool value) => Keep(ref field, value, key, Preferences.Save);
    protected void SetUserData(ref int field, string key, int value) => Keep(ref field, value, key, Preferences.SetInt);
    protected void SetUserData(ref float field, string key, float value) => Keep(ref field, value, key, Preferences.SetFloat);
    protected void SetUserData(ref string field, string key, string value) => Keep(ref field, value, key, Preferences.SetString);

    /// <summary>Another record, saved by its ID.</summary>
    protected void SetUserData<TRecord>(ref TRecord field, string key, TRecord value) where TRecord : IStringIdentity? =>
        Keep(ref field, value, key, static (key, it) => Preferences.SetString(key, it?.ID ?? ""));

    private void Keep<T>(ref T field, T value, string key, Action<string, T> save)
    {
        field = value;
        save(key, value);
        AnnounceAll();
    }
}
