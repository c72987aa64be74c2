namespace Skirmora.Online;

/// <summary>What a player or a room wants others to know: any value that may travel, by name.</summary>
public sealed class PropertyTable : Dictionary<string, object?>
{
    /// <summary>Bytes that the entries take on their way, once that was asked. Only <see cref="TryMerge"/> changes such a table.</summary>
    private int size;

    internal void Merge(IReadOnlyDictionary<string, object?> changes)
    {
        foreach ((string key, object? value) in changes) this[key] = value;
    }

    /// <summary>False, and nothing has changed, when others could no longer be told of all that is in here.</summary>
    internal bool TryMerge(PropertyTable changes)
    {
        var writer = new WireWriter();
        if (size == 0)
            foreach ((string key, object? value) in this) size += SizeOf(key, value);
        int count = Count, merged = size;
        foreach ((string key, object? value) in changes)
        {
            merged += SizeOf(key, value);
            if (TryGetValue(key, out object? before)) merged -= SizeOf(key, before);
            else count++;
        }
        if (count > Limits.Entries || merged > Limits.Properties) return false;
        size = merged;
        Merge(changes);
        return true;

        int SizeOf(string key, object? value)
        {
            writer.Clear();
            Write(writer, key, value);
            return writer.Length;
        }
    }

    internal static void Write(WireWriter to, IReadOnlyDictionary<string, object?> properties)
    {
        to.Count(properties.Count);
        foreach ((string key, object? value) in properties) Write(to, key, value);
    }

    private static void Write(WireWriter to, string key, object? value)
    {
        to.Text(key);
        Value.Write(to, value);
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
