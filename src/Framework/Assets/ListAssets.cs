namespace Quillmark;

/// <summary>An authored table or list. Everybody reads it like any list, and nobody changes it.</summary>
public abstract class AbstractReadOnlyListAsset<TAsset, TItem>
    : AbstractDebuggableNamespaceAsset<TAsset>, IReadOnlyList<TItem>
    where TAsset : AbstractReadOnlyListAsset<TAsset, TItem>
{
    public List<TItem> Database { get; set; } = [];

    public int Count => Database.Count;

    public TItem this[int index] => Database[index];

    public IEnumerator<TItem> GetEnumerator() => Database.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>The one list of its class, which is also its name: <c>CharacterRankTable.I[3]</c>.</summary>
public abstract class AbstractReadOnlyListAutoSingletonAsset<TAsset, TItem> : AbstractReadOnlyListAsset<TAsset, TItem>
    where TAsset : AbstractReadOnlyListAutoSingletonAsset<TAsset, TItem>
{
    private static TAsset? loaded;

    public static TAsset I => loaded ??= LoadSingleton();
}

public abstract class AbstractReadOnlyEngineObjectListAsset<TAsset, TItem> : AbstractReadOnlyListAsset<TAsset, TItem>
    where TAsset : AbstractReadOnlyEngineObjectListAsset<TAsset, TItem>
    where TItem : Asset;

public abstract class AbstractReadOnlyEngineObjectListAutoSingletonAsset<TAsset, TItem>
    : AbstractReadOnlyListAutoSingletonAsset<TAsset, TItem>
    where TAsset : AbstractReadOnlyEngineObjectListAutoSingletonAsset<TAsset, TItem>
    where TItem : Asset;
