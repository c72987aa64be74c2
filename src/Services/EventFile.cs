using System.Globalization;

namespace Skirmora.Services;

/// <summary>
/// A file in the player's folder, with one event on each line as JSON. It begins anew when it has grown long.
/// </summary>
public static class EventFile
{
    private const long LongestFile = 4_000_000;

    public static string Path => System.IO.Path.Combine(Application.DataPath, "events.jsonl");

    /// <summary>Null when all is well, or else what keeps us from writing.</summary>
    internal static string? Check()
    {
        try
        {
            if (new FileInfo(Path) is { Exists: true, Length: > LongestFile } old) old.Delete();
            File.AppendAllText(Path, "");
            Profile.Protect(Path);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return error.Message; }
    }

    internal static void Write(string eventName, ReadOnlySpan<(string name, object value)> parameters)
    {
        Dictionary<string, object> line = new() { ["time"] = new DateTime(DateTimeUtility.Ticks, DateTimeKind.Utc), ["event"] = eventName };
        foreach ((string name, object value) in parameters) line[name] = Writable(value);
        try { File.AppendAllText(Path, $"{BackendJson.Write(line)}\n"); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // the check has told of it
    }

    /// <summary>JSON has no numbers that aren't finite.</summary>
    private static object Writable(object value) => value switch
    {
        double it when !double.IsFinite(it) => it.ToString(CultureInfo.InvariantCulture),
        float it when !float.IsFinite(it) => it.ToString(CultureInfo.InvariantCulture),
        _ => value,
    };
}
