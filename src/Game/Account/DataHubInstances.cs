using System.Collections.ObjectModel;

namespace Skirmora.Game;

/// <summary>One record for each asset of a list, in its order.</summary>
public sealed class DataHubInstances<TInstance, TData>(IEnumerable<TData> data, Func<TData, TInstance> create)
    : ReadOnlyCollection<TInstance>([.. data.Select(create)])
    where TInstance : AbstractDataHubInstance<TData>
    where TData : AbstractDataHubAsset
{
    public TInstance Get(TData data) =>
        Find(data) ?? throw new KeyNotFoundException($"{data} is in no list of the content.");

    public TInstance? Find(TData? data)
    {
        foreach (TInstance it in this)
            if (it.Data == data) return it;
        return null;
    }

    public TInstance? Find(string id)
    {
        foreach (TInstance it in this)
            if (it.ID == id) return it;
        return null;
    }
}
