namespace Quillmark.UISystem;

/// <summary>
/// All texts of one language. In its file each line is "Key = Text", where "\n" breaks a line on the screen. Lines that
/// begin with # are for translators.
/// </summary>
public sealed class LocalizationVocabularyAsset : Dictionary<string, string>
{
    /// <summary>For which it was written. The settings decide for which it serves.</summary>
    public SystemLanguage Language { get; private set; }

    /// <summary>Takes over these texts in the place of its own.</summary>
    public void Initialize(SystemLanguage language, IReadOnlyDictionary<string, string> database)
    {
        KeyValuePair<string, string>[] texts = [.. database]; // which may be its own
        Language = language;
        Clear();
        foreach ((string key, string text) in texts) Add(key, text);
    }

    public void CopyAvailableKeys(string[] availableKeys, int index = 0) => Keys.CopyTo(availableKeys, index);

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
        var texts = new LocalizationVocabularyAsset { Language = language };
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
        return texts;
    }
}
