namespace Skirmora.Game;

/// <summary>What views are bound to while it stands for something, and which then stands for something else.</summary>
public abstract class AbstractPoolableProperty : Observable, IDisposable
{
    public bool IsValid { get; set => Set(ref field, value); }

    /// <summary>Seconds since the start, when it was last released.</summary>
    public float DeinitializeTimestamp { get; set; }

    public virtual void Dispose() => GC.SuppressFinalize(this);
}

/// <summary>A bundle, for views that show one after the other.</summary>
public sealed class ItemBundleProperty : AbstractPoolableProperty
{
    /// <summary>Null lets go of it.</summary>
    public ItemBundleControl? Bundle
    {
        get;
        set
        {
            Set(ref field, value);
            IsValid = value is not null;
            if (!IsValid) DeinitializeTimestamp = (float)Time.SinceStart;
        }
    }
}

public sealed partial class Manager_Game_Pool
{
    /// <summary>Of those that stand for nothing, the one that was released first is next, so that views have time to let go.</summary>
    public sealed class PropertyPool<T> where T : AbstractPoolableProperty, new()
    {
        private readonly List<T> properties = [];

        public PropertyPool(int count)
        {
            for (int i = 0; i < count; i++) PoolProperty();
        }

        public string Name => typeof(T).FullName!;

        public T this[int i] => properties[i];

        public T? Find(Predicate<T> match) => properties.Find(match);

        public T GetPooledProperty()
        {
            properties.Sort(static (a, b) => a.DeinitializeTimestamp.CompareTo(b.DeinitializeTimestamp));
            return properties.Find(static it => !it.IsValid) ?? PoolProperty();
        }

        public T PoolProperty()
        {
            properties.Add(new());
            return properties[^1];
        }
    }
}
