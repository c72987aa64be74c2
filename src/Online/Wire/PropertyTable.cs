namespace Skirmora.Online;

/// <summary>What a player or a room wants others to know: any value that may travel, by name.</summary>
public sealed class PropertyTable : Dictionary<string, object?>
{
    internal void Merge(IReadOnlyDictionary<string, object?> changes)
    {
        foreach ((string key, object? value) in changes) this[key] = value;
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
        for (int left = from.Count(Limits.Entries); left > 0 && !from.IsBroken; left--)
            read[from.Text()] = Value.Read(ref from);
        return read;
    }
}
