namespace Skirmora.Online;

/// <summary>What a player or a room wants others to know: any value that may travel, by name.</summary>
public sealed class PropertyTable : Dictionary<string, object?>
{
    internal void Merge(IReadOnlyDictionary<string, object?> changes)
    {
        foreach ((string key, object? value) in changes) this[key] = value;
    }

    /// <summary>False, and nothing has changed, when others could no longer be told of all that is in here.</summary>
    internal bool TryMerge(PropertyTable changes)
    {
        PropertyTable merged = [];
        merged.Merge(this);
        merged.Merge(changes);
        var size = new WireWriter();
        Write(size, merged);
        if (merged.Count > Limits.Entries || size.Length > Limits.Properties) return false;
        Merge(changes);
        return true;
    }

    internal static void Write(WireWriter to, IReadOnlyDictionary<string, object?> properties)
    {
        to.Count(properties.Count);
        foreach ((string key, object? value) in properties)
        {
            to.Text(key);
            Value.Write(to, value);
        }
    }

    internal static PropertyTable Read(ref WireReader from)
    {
        PropertyTable read = [];
        int available = from.Rest.Length;
        for (int left = from.Count(Limits.Entries); left > 0 && !from.IsBroken; left--)
            read[from.Text()] = Value.Read(ref from);
        if (available - from.Rest.Length > Limits.Properties) from.Break();
        return read;
    }
}
