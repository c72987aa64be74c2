namespace Quillmark.UISystem;

/// <summary>
/// All texts of one language. In its file each line is "Key = Text", where "\n" breaks a line on the screen. Lines that
/// begin with # are for translators.
/// </summary>
public sealed class LocalizationVocabularyAsset : Asset, IReadOnlyDictionary<string, string>
{
    private Dictionary<string, string> database = [];

    /// <summary>For which it was written. The settings decide for which it serves.</summary>
    public SystemLanguage Language { get; private set; }

    public int Count => database.Count;
    public IEnumerable<string> Keys => database.Keys;
    public IEnumerable<string> Values => database.Values;

    public string this[string key] => database[key];

    /// <summary>Takes over these texts in the place of its own.</summary>
    public void Initialize(SystemLanguage language, IReadOnlyDictionary<string, string> database) =>
        (Language, this.database) = (language, new(database));

    public bool ContainsKey(string key) => database.ContainsKey(key);

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out string text) => database.TryGetValue(key, out text);

    public void CopyAvailableKeys(string[] availableKeys, int index = 0) => database.Keys.CopyTo(availableKeys, index);

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => database.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>One for each file that is named after a language, beside the program.</summary>
    public static OrderedDictionary<SystemLanguage, LocalizationVocabularyAsset> ReadAll(string folder)
    {
        string path = Path.Combine(AppContext.BaseDirectory, folder);
        if (!Directory.Exists(path)) return [];

        OrderedDictionary<SystemLanguage, LocalizationVocabularyAsset> all = [];
        foreach (string file in Directory.GetFiles(path, "*.txt").Order(StringComparer.Ordinal))
            if (Enum.TryParse(Path.GetFileNameWithoutExtension(file), out SystemLanguage language))
                all.Add(language, Read(language, File.ReadLines(file)));
            else Log.Error($"{file} is not named after a language.");
        return all;
    }

    public static LocalizationVocabularyAsset Read(SystemLanguage language, IEnumerable<string> lines)
    {
        Dictionary<string, string> texts = [];
        int number = 0;
        foreach (string line in lines)
        {
            number++;
            if (line.Trim() is "" or ['#', ..]) continue;

            string[] parts = line.Split('=', 2, StringSplitOptions.TrimEntries);
            if (parts.Length < 2) Log.Error($"{language}, line {number}: \"{line}\" has no \"=\".");
            else if (!texts.TryAdd(parts[0], parts[1].Replace("\\n", "\n")))
                Log.Error($"{language}, line {number}: there is a {parts[0]} already.");
        }
        var vocabulary = new LocalizationVocabularyAsset { Name = $"{language}" };
        vocabulary.Initialize(language, texts);
        return vocabulary;
    }
}
