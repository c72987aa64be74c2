using System.Globalization;

namespace Skirmora.Game;

/// <summary>
/// Shows one renderer for each event that it accepts, the latest last, and uses those again that are over.
/// </summary>
public abstract class AbstractGameEventRendererPool<TPool, TItem, TEvent> : AbstractGameEventBaseComponent
    where TPool : AbstractGameEventRendererPool<TPool, TItem, TEvent>
    where TItem : AbstractGameObjectRendererLayout<TPool, TItem, TEvent>
{
    /// <summary>When more are to be seen, the oldest goes at once. 0 sets no limit.</summary>
    public int bufferLimit;

    public required Area container;

    /// <summary>Has a <typeparamref name="TItem"/>.</summary>
    public required Template itemPrefab;

    private readonly Queue<TItem> pool = [];
    private readonly List<TItem> buffer = [];

    /// <summary>Puts away what is over; what isn't ends first, and then comes back here.</summary>
    public void Recycle(TItem item)
    {
        if (item.IsActive)
        {
            item.Dispose();
            return;
        }
        item.gameObject.SetActive(false);
        buffer.Remove(item);
        if (!item.gameObject.IsLeaving) pool.Enqueue(item);
        container.Rebuild();
    }

    /// <summary>Nothing is left in the container, neither what was authored there nor what was shown before.</summary>
    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<TEvent>(ValidateGameEvent, it => Spawn(it));
        pool.Clear();
        buffer.Clear();
        container.gameObject.DestroyChildren();
    }

    protected abstract bool ValidateGameEvent(TEvent data);

    protected virtual TItem Spawn(TEvent data)
    {
        if (!pool.TryDequeue(out TItem? item)) item = itemPrefab.Instantiate(container.gameObject).GetBelow<TItem>(includeInactive: true)!;
        item.gameObject.SetActive(true);
        item.Name = Time.SinceStart.ToString("000000000.000", CultureInfo.InvariantCulture);
        item.gameObject.SiblingIndex = int.MaxValue;
        buffer.Add(item);
        item.Initialize((TPool)this, data);
        if (bufferLimit <= 0 || buffer.Count <= bufferLimit) container.Rebuild();
        else
            while (buffer.Count > bufferLimit) Recycle(buffer[0]);
        return item;
    }
}

/// <summary>What such a pool shows for one event, until it is disposed of.</summary>
public abstract class AbstractGameObjectRendererLayout<TPool, TItem, TEvent> : Component, IDisposable
    where TPool : AbstractGameEventRendererPool<TPool, TItem, TEvent>
    where TItem : AbstractGameObjectRendererLayout<TPool, TItem, TEvent>
{
    private TPool? pool;

    public bool IsActive { get; private set; }

    public void Initialize(TPool pool, TEvent data)
    {
        this.pool = pool;
        IsActive = true; // whoever can't be filled goes like all others
        OnInitialize(data);
        gameObject.SetActive(true);
    }

    public void Dispose()
    {
        if (!IsActive) return;
        IsActive = false;
        OnDispose();
        pool!.Recycle((TItem)this);
    }

    protected abstract void OnInitialize(TEvent data);

    protected abstract void OnDispose();
}
