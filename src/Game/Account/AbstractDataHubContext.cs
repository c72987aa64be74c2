namespace Skirmora.Game;

/// <summary>Part of what the player keeps: menus show it, the bus tells it what happens, and it saves itself.</summary>
public abstract class AbstractDataHubContext : Observable, IGameEventSubscriber, IGameEventBroadcaster
{
    private readonly GameEventSubscriptions subscriptions;

    protected AbstractDataHubContext() => subscriptions = new(this);

    public void UnsubscribeGameEvents() => subscriptions.Drop();

    protected void SubscribeGameEvent<TEvent>(GameEventAction<TEvent> action, long? group = null, long order = 0) =>
        subscriptions.Add(action, group, order);

    protected void SubscribeGameEvent<TEvent, TResponse>(
        GameEventAction<TEvent, TResponse> action, long? group = null, long order = 0) => subscriptions.Add(action, group, order);

    protected void SubscribeGameEvent<TEvent>(Action<TEvent> act, long? group = null, long order = 0) =>
        subscriptions.Add(act, group, order);

    protected void SubscribeGameEvent<TEvent>(
        Predicate<TEvent> concernsMe, Action<TEvent> act, long? group = null, long order = 0) =>
        subscriptions.Add(concernsMe, act, group, order);

    protected void BroadcastGameEvent<TEvent>(TEvent data) => GoOnAfter(() => GameEvent.Broadcast(this, data));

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

    /// <summary>For handlers: what this record shows depends on what has just happened.</summary>
    protected bool Refresh()
    {
        AnnounceAll();
        return true;
    }

    protected static bool GetUserData(string key, bool otherwise) => Preferences.Load(key, otherwise);
    protected static int GetUserData(string key, int otherwise) => Preferences.GetInt(key, otherwise);
    protected static float GetUserData(string key, float otherwise) => Preferences.GetFloat(key, otherwise);
    protected static string GetUserData(string key, string otherwise) => Preferences.GetString(key, otherwise);

    protected void SetUserData(ref bool field, string key, bool value)
    {
        field = value;
        Preferences.Save(key, value);
        AnnounceAll();
    }

    protected void SetUserData(ref int field, string key, int value)
    {
        field = value;
        Preferences.SetInt(key, value);
        AnnounceAll();
    }

    protected void SetUserData(ref float field, string key, float value)
    {
        field = value;
        Preferences.SetFloat(key, value);
        AnnounceAll();
    }

    protected void SetUserData(ref string field, string key, string value)
    {
        field = value;
        Preferences.SetString(key, value);
        AnnounceAll();
    }

    /// <summary>Another record, saved by its ID.</summary>
    protected void SetUserData<TRecord>(ref TRecord field, string key, TRecord value) where TRecord : IStringIdentity?
    {
        field = value;
        Preferences.SetString(key, value?.ID ?? "");
        AnnounceAll();
    }
}
