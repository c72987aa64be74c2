namespace Skirmora.Game;

/// <summary>While its object is active it stands in a group, which others count without searching the scene.</summary>
public sealed class ActiveSelfCache : Component
{
    private static readonly Dictionary<int, List<ActiveSelfCache>> buffer = [];

    public int group;

    /// <summary>Comes and goes with its object. Otherwise somebody else sees to it.</summary>
    public bool autoRegister = true, autoUnregister = true;

    /// <summary>All groups that there ever were.</summary>
    public static IReadOnlyDictionary<int, List<ActiveSelfCache>> Buffer => buffer;

    public static bool ContainsKey(int group) => buffer.ContainsKey(group);

    public static bool TryGetValue(int group, [MaybeNullWhen(false)] out List<ActiveSelfCache> list) => buffer.TryGetValue(group, out list);

    public static int CountOf(int group) => GetGroup(group)?.Count ?? 0;

    public static List<ActiveSelfCache>? GetGroup(int group) => buffer.GetValueOrDefault(group);

    /// <summary>A list of its own, so that who goes through it may switch them off.</summary>
    public static List<GameObject>? GetGroupGameObjects(int group) => GetGroup(group)?.ConvertAll(static it => it.gameObject);

    public void Register()
    {
        if (!buffer.TryGetValue(group, out List<ActiveSelfCache>? members)) buffer.Add(group, members = []);
        if (!members.Contains(this)) members.Add(this);
    }

    /// <summary>Who is out of the game may still be there to look at.</summary>
    public void Unregister() => GetGroup(group)?.Remove(this);

    protected override void OnEnable()
    {
        if (autoRegister) Register();
    }

    protected override void OnDisable()
    {
        if (autoUnregister) Unregister();
    }
}
