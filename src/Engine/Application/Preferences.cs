using System.Globalization;
using System.Text.Json;

namespace Skirmora.Engine;

/// <summary>
/// What the player keeps: whole numbers, fractions and texts by key. All of it sits in memory; a frame that changed
/// something has one file written, beside the old one, which then takes its place. The game doesn't wait for the disk.
/// </summary>
public static class Preferences
{
    private const string FileName = "preferences.json";
    private static Dictionary<string, object>? values;
    private static Task<Exception?>? writing;
    private static bool isDirty;
    private static double nextTry;
    private static bool hasFailed;

    /// <summary>From now on, what happens may be lost when the game ends. Writing it is tried again and again.</summary>
    public static event Action? Failed;

    /// <summary>Where the progress is kept that couldn't be read. The player has begun anew.</summary>
    public static string? Unreadable { get; private set; }

    private static Dictionary<string, object> Values => values ??= Read();

    private static string FilePath => Path.Combine(Profile.Folder, FileName);

    public static bool HasKey(string key) => Values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) =>
        Values.GetValueOrDefault(key) is int value ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        Values.GetValueOrDefault(key) is float value ? value : otherwise;

    public static string GetString(string key, string otherwise = "") =>
        Values.GetValueOrDefault(key) as string ?? otherwise;

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static void SetString(string key, string value) => Set(key, value);

    public static void Delete(string key) => isDirty |= Values.Remove(key);

    /// <param name="except">Tells the keys of what stays.</param>
    public static void DeleteAll(Predicate<string>? except = null)
    {
        Unreadable = null;
        foreach (string key in Values.Keys)
            if (except?.Invoke(key) is not true) Delete(key);
    }

    /// <summary>Forgets what is in memory, so that the next look reads the file again.</summary>
    public static void Reload()
    {
        Write();
        values = null;
    }

    /// <summary>At the end of every frame; does nothing unless something changed.</summary>
    internal static void WriteWhenDue()
    {
        if (writing is { IsCompleted: false }) return;
        Finish();
        if (isDirty && Time.SinceStart >= nextTry) Begin();
    }

    /// <summary>Returns when all is on the disk, or can't be brought there.</summary>
    public static void Write()
    {
        Finish();
        if (!isDirty) return;
        Begin();
        Finish();
    }

    private static void Begin()
    {
        using var json = new MemoryStream();
        using (var writer = new Utf8JsonWriter(json, new JsonWriterOptions { Indented = true })) WriteTo(writer);
        (string path, byte[] content) = (FilePath, json.ToArray());
        isDirty = false;
        writing = Task.Run(() => TryReplace(path, content));
    }

    private static Exception? TryReplace(string path, byte[] content)
    {
        try
        {
            string draft = path + ".new";
            using (FileStream file = Profile.Create(draft))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            Profile.Replace(path, with: draft);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return error; }
    }

    /// <summary>Hears what became of the last writing, and waits for it if need be.</summary>
    private static void Finish()
    {
        if (writing is null) return;
        Exception? error = writing.GetAwaiter().GetResult();
        writing = null;
        bool isFirst = !hasFailed;
        hasFailed = error is not null;
        if (error is null) return;

        isDirty = true;
        nextTry = Time.SinceStart + 5;
        if (!isFirst) return;
        Log.Error($"The progress could not be saved. That is tried again every 5 seconds: {error.Message}");
        Failed?.Invoke();
    }

    private static void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out object? old) && old.Equals(value)) return;
        Values[key] = value;
        isDirty = true;
    }

    /// <summary>A fraction keeps a mark, or 2.0 would come back as a whole number.</summary>
    private static void WriteTo(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        foreach ((string key, object value) in Values)
            switch (value)
            {
                case int number: json.WriteNumber(key, number); break;
                case float number:
                    json.WriteStartArray(key);
                    json.WriteStringValue(number.ToString("R", CultureInfo.InvariantCulture));
                    json.WriteEndArray();
                    break;
                case string text: json.WriteString(key, text); break;
            }
        json.WriteEndObject();
    }

    private static Dictionary<string, object> Read()
    {
        if (!File.Exists(FilePath)) return [];
        try
        {
            Dictionary<string, object> read = [];
            using JsonDocument json = JsonDocument.Parse(File.ReadAllBytes(FilePath));
            foreach (JsonProperty entry in json.RootElement.EnumerateObject())
                read[entry.Name] = entry.Value.ValueKind switch
                {
                    JsonValueKind.Number => entry.Value.GetInt32(),
                    JsonValueKind.Array => float.Parse(entry.Value[0].GetString()!, CultureInfo.InvariantCulture),
                    JsonValueKind.String => entry.Value.GetString()!,
                    _ => throw new FormatException($"{entry.Name} holds no value."),
                };
            return read;
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException
            or IndexOutOfRangeException or ArgumentNullException or OverflowException or IOException or UnauthorizedAccessException)
        {
            Log.Error("The saved progress can't be read, so the game starts afresh.");
            Unreadable = Profile.PutAside(FilePath);
            return [];
        }
    }
}
