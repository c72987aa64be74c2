using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>Everything authored, by kind and name.</summary>
public static class Assets
{
    private static readonly Dictionary<(Type kind, string name), Asset> all = [];
    private static readonly HashSet<Asset> defaults = [];
    private static readonly Queue<Action> unfilled = new();

    public static IEnumerable<Asset> All => all.Values;

    /// <summary>
    /// Names a new asset at once and fills it before its first use, when all others exist: they may refer to each other
    /// in circles.
    /// </summary>
    public static T Define<T>(string name, Action<T> fill) where T : Asset, new()
    {
        T asset = all.GetValueOrDefault((typeof(T), name)) is T known && defaults.Remove(known) ? known : Create<T>(name);
        unfilled.Enqueue(() => fill(asset));
        return asset;
    }

    /// <summary>The only one of its kind, which is also its name.</summary>
    public static T Define<T>(Action<T> fill) where T : Asset, new() => Define(typeof(T).Name, fill);

    /// <summary>For whoever can do without content. A definition that still comes fills this same asset.</summary>
    public static T DefineDefault<T>(string name) where T : Asset, new()
    {
        T asset = Create<T>(name);
        defaults.Add(asset);
        return asset;
    }

    /// <summary>Defines whatever the classes hold in static fields, then fills all of it.</summary>
    public static void Open(params ReadOnlySpan<Type> holders)
    {
        foreach (Type holder in holders) RuntimeHelpers.RunClassConstructor(holder.TypeHandle);
        while (unfilled.TryDequeue(out Action? fill)) fill();
    }

    /// <summary>The asset of a kind (or a kind derived from it) and a name, or null.</summary>
    public static T? Load<T>(string name) where T : Asset
    {
        if (all.TryGetValue((typeof(T), name), out Asset? exact)) return (T)exact;
        foreach (Asset asset in all.Values)
            if (asset is T match && match.Name == name) return match;
        return null;
    }

    private static T Create<T>(string name) where T : Asset, new()
    {
        var asset = new T { Name = name };
        Register(asset);
        return asset;
    }

    internal static void Register(Asset asset)
    {
        if (!all.TryAdd((asset.GetType(), asset.Name), asset))
            throw new ArgumentException($"There are two assets {asset}.");
    }
}
