namespace Quillmark;

/// <summary>
/// Lends out scene objects that come and go often, each under an id that the caller chooses, and keeps them for the
/// next one.
/// </summary>
public abstract class AbstractGameObjectPool<TItem, TData> : Component where TItem : Component
{
    private readonly Queue<TItem> idle = new();
    private readonly Dictionary<string, TItem> live = [];
    private readonly Dictionary<TItem, string> ids = [];
    private readonly Queue<TItem> condemned = new();

    /// <summary>Idle or condemned.</summary>
    private readonly HashSet<TItem> returned = [];

    private bool isQuitting;

    /// <summary>How many stand ready from the start. There is no upper limit.</summary>
    public abstract int Count { get; }

    public abstract GameObject Container { get; }

    public bool Exists(string id) => live.ContainsKey(id);

    public TItem? Find(string id) => live.GetValueOrDefault(id);

    public TItem Get(string id, TData data)
    {
        if (Exists(id)) throw new ArgumentException($"{Name} has lent out \"{id}\" already.");

        TItem item = idle.TryDequeue(out TItem? kept) ? kept : Instantiate(GetPrefab(id, data));
        returned.Remove(item);
        live.Add(id, item);
        ids.Add(item, id);
        item.gameObject.SetActive(true);
        OnGet(item, id, data);
        return item;
    }

    public void Recycle(string id) => Recycle(live[id]);

    /// <summary>Takes in what was never lent out, too, but nothing twice.</summary>
    public void Recycle(TItem item)
    {
        if (Forget(item) || !returned.Contains(item) && !item.gameObject.IsLeaving) Keep(item);
    }

    /// <summary>Takes the item out of use for good; it stays to be seen until the flush.</summary>
    public void EnqueueLazyDisposeItem(TItem item)
    {
        returned.Add(item);
        if (Forget(item) && !isQuitting) OnRecycle(item);
        condemned.Enqueue(item);
    }

    public void FlushLazyDisposeItems()
    {
        while (condemned.TryDequeue(out TItem? item))
        {
            item.gameObject.Destroy();
            returned.Remove(item);
        }
    }

    protected override void OnStart()
    {
        while (!isQuitting && idle.Count + live.Count < Count) Keep(Allocate());
    }

    /// <summary>While everything comes to an end, nobody touches what is left.</summary>
    protected override void OnQuit() => isQuitting = true;

    protected TItem Instantiate(Template template) => template.Instantiate(Container).Need<TItem>();

    /// <summary>Makes one of those that stand ready.</summary>
    protected abstract TItem Allocate();

    protected abstract Template GetPrefab(string id, TData data);

    protected abstract void OnGet(TItem item, string id, TData data);

    protected abstract void OnRecycle(TItem item);

    private void Keep(TItem item)
    {
        if (isQuitting) return;
        returned.Add(item);
        item.gameObject.SetActive(false);
        OnRecycle(item);
        idle.Enqueue(item);
    }

    private bool Forget(TItem item) => ids.Remove(item, out string? id) && live.Remove(id);
}
