namespace Quillmark;

/// <summary>An authored table or list. Everybody reads it like any list, and only content fills it.</summary>
public abstract class AbstractReadOnlyListAsset<TAsset, TItem>
    : AbstractDebuggableNamespaceAsset<TAsset>, IReadOnlyListExtra<TItem>
    where TAsset : AbstractReadOnlyListAsset<TAsset, TItem>
{
    public List<TItem> Database { protected get; set; } = [];

    public int Count => Database.Count;

    public TItem this[int index] => Database[index];

    public List<TItem>.Enumerator GetEnumerator() => Database.GetEnumerator();

    IEnumerator<TItem> IEnumerable<TItem>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected void Clear() => Database.Clear();
}

/// <summary>The one list of its class, which is also its name: <c>CharacterRankTable.I[3]</c>.</summary>
public abstract class AbstractReadOnlyListAutoSingletonAsset<TAsset, TItem> : AbstractReadOnlyListAsset<TAsset, TItem>
    where TAsset : AbstractReadOnlyListAutoSingletonAsset<TAsset, TItem>
{
    private static TAsset? loaded;

    public static TAsset I => loaded ?? LoadSingleton(ref loaded);

    /// <summary>Loads it, as any other use would.</summary>
    public void Touch() { }
}

public abstract class AbstractReadOnlyEngineObjectListAsset<TAsset, TItem> : AbstractReadOnlyListAsset<TAsset, TItem>
    where TAsset : AbstractReadOnlyEngineObjectListAsset<TAsset, TItem>
    where TItem : Asset;

public abstract class AbstractReadOnlyEngineObjectListAutoSingletonAsset<TAsset, TItem>
    : AbstractReadOnlyListAutoSingletonAsset<TAsset, TItem>
    where TAsset : AbstractReadOnlyEngineObjectListAutoSingletonAsset<TAsset, TItem>
    where TItem : Asset;
