namespace Skirmora.Game;

/// <summary>All item bundles in the arena, and those to come: the master brings them in one after the other.</summary>
public sealed class Manager_Game_Bundles
{
    private readonly List<ItemBundleControl> all = [];

    /// <summary>Each keeps its place until its turn comes. A new one takes the first free place, and may so come before older ones.</summary>
    private readonly List<(string bundleID, Vector3 position)?> requests = [];
    private float pause;

    public IReadOnlyList<ItemBundleControl> All => all;

    public int Count => all.Count;

    public ItemBundleControl this[int index] => all[index];

    /// <summary>Going through them leaves no garbage, unlike going through <see cref="All"/>.</summary>
    public List<ItemBundleControl>.Enumerator GetEnumerator() => all.GetEnumerator();

    public ItemBundleControl? this[string viewID] => all.Find(it => it.Is(viewID));

    public ItemBundleControl? Find(Predicate<ItemBundleControl> match) => all.Find(match);

    public List<ItemBundleControl> FindAll(Predicate<ItemBundleControl> match) => all.FindAll(match);

    public bool Exists(Predicate<ItemBundleControl> match) => all.Exists(match);

    public bool Contains(ItemBundleControl it) => all.Contains(it);

    /// <summary>One of these lies there, or still waits for its turn, which only the master knows.</summary>
    public bool Has(ItemBundleData data, Vector3 place)
    {
        foreach (ItemBundleControl it in all)
            if (it.IsActive && it.data == data && Vector3.DistanceSquared(it.transform.Position, place) < 1) return true;
        foreach ((string bundleID, Vector3 position)? it in requests)
            if (it is var (bundleID, position) && bundleID == data.ID && position == place) return true;
        return false;
    }

    public void Add(ItemBundleControl it) => all.Add(it);

    public void Remove(ItemBundleControl it) => all.Remove(it);

    /// <returns>False on all clients but the master's.</returns>
    internal bool Request(string bundleID, Vector3 position)
    {
        if (!OnlineService.Realtime.LocalPlayer.IsMaster) return false;
        int free = requests.IndexOf(null);
        if (free < 0) requests.Add((bundleID, position));
        else requests[free] = (bundleID, position);
        return true;
    }

    internal void Update()
    {
        pause -= Time.Delta;
        int place = requests.FindIndex(static it => it is not null);
        if (place < 0) pause = MathF.Max(pause, 0); // a rest saves nothing up
        if (pause > 0 || place < 0) return;
        pause += ItemBundleSettings.I.instantiateInterval;
        (string bundleID, Vector3 position) = requests[place]!.Value;
        requests[place] = null;
        Create(bundleID, position);
    }

    /// <summary>Who isn't the master any more owes nothing, also when he is it again.</summary>
    internal void Forget() => requests.Clear();

    /// <summary>Apart, because the search would leave garbage in each frame.</summary>
    private static void Create(string bundleID, Vector3 position)
    {
        if (ItemBundleSettings.I.Find(it => it.ID == bundleID) is { } data)
            ProjectUtilities.SceneObject.InstantiateItem(data, position, Quaternion.Identity);
    }
}
