namespace Skirmora.Game;

/// <summary>
/// What the player keeps about one asset. All records go through each of these steps together, so a step may read what
/// the others did in the step before.
/// </summary>
public abstract class AbstractDataHubInstance<TData>(TData data)
    : AbstractDataHubContext, IDataHubInstance, IStringIdentity
    where TData : AbstractDataHubAsset
{
    public TData Data { get; } = data;

    public string ID => Data.ID;

    /// <summary>The key of one saved value. It stays as it is, whatever becomes of the property.</summary>
    protected string Key(string suffix) => Data.UserDataKey(suffix);

    /// <summary>Reads what was saved, or what a new player has, and writes it back.</summary>
    public virtual void InitializeReadWriteProperties() { }

    /// <summary>Finds the other records that were saved with this one.</summary>
    public virtual void InitializeReferenceProperties() { }

    /// <summary>Works out what follows from all that.</summary>
    public virtual void InitializeReactiveProperties() { }

    public virtual void SubscribeGameEvents() { }

    /// <summary>Forgets what no save brings back, so that another start finds nothing old.</summary>
    public virtual void Dispose() { }

    public override string ToString() => $"{ID} ({GetType().Name})";
}

/// <summary>What the hub does with records of every kind.</summary>
public interface IDataHubInstance
{
    void InitializeReadWriteProperties();
    void InitializeReferenceProperties();
    void InitializeReactiveProperties();
    void SubscribeGameEvents();
    void UnsubscribeGameEvents();
    void Dispose();
}
