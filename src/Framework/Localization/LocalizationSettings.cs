using System.Text.RegularExpressions;

namespace Quillmark.UISystem;

/// <summary>Gives the key to look up in the place of the one that was asked for.</summary>
public abstract class LocalizationKeyFilter : Asset
{
    public abstract string Filter(string key);
}

/// <summary>The languages of the game with their vocabularies, in the order in which players see them.</summary>
public sealed class LocalizationSettings
    : AbstractSingletonAsset<LocalizationSettings>, IReadOnlyDictionary<SystemLanguage, LocalizationVocabularyAsset>
{
    public const string AssetBaseFolderName = "", AssetBaseFileName = "Localization Settings";
    public const string PreferencesKey_Language = "LocalizationSystem.Language";
    public const string Pattern_TokenCheck = "{{", Pattern_TokenReplace = @"\{\{([^\}]+)\}\}";

    public SystemLanguage DefaultLanguage = SystemLanguage.English;

    /// <summary>One after the other, for every key.</summary>
    public List<LocalizationKeyFilter> keyFilters = [];

    /// <summary>Improve every text that was looked up, one after the other.</summary>
    public List<SmartyPantsData> smartyPants = [];

    /// <summary>By default one vocabulary for each file in the folder Languages.</summary>
    public OrderedDictionary<SystemLanguage, LocalizationVocabularyAsset> Database
    {
        private get => field ??= LocalizationVocabularyAsset.ReadAll("Languages");
        set;
    }

    /// <summary>The player's saved choice, or the default.</summary>
    public SystemLanguage Language => Preferences.Load(PreferencesKey_Language, DefaultLanguage);

    public int Count => Database.Count;
    public IEnumerable<SystemLanguage> Keys => Database.Keys;
    public IEnumerable<LocalizationVocabularyAsset> Values => Database.Values;

    public LocalizationVocabularyAsset this[SystemLanguage language] => Database[language];

    public bool ContainsKey(SystemLanguage language) => Database.ContainsKey(language);

    public bool TryGetValue(SystemLanguage language, [MaybeNullWhen(false)] out LocalizationVocabularyAsset vocabulary) =>
        Database.TryGetValue(language, out vocabulary);

    public SystemLanguage[] GetAvailableLanguages() => [.. Keys];

    public void CopyAvailableLanguages(SystemLanguage[] availableLanguages, int index = 0) =>
        Database.Keys.CopyTo(availableLanguages, index);

    public bool KeyExists(string key) => KeyExists(key, Language);

    public bool KeyExists(string key, SystemLanguage language) =>
        TryGetValue(language, out LocalizationVocabularyAsset? vocabulary) && vocabulary.ContainsKey(key);

    public void CopyAvailableLocalizationKeys(string[] availableKeys, int index = 0) =>
        this[Language].CopyAvailableKeys(availableKeys, index);

    /// <summary>Does nothing when there is no such language.</summary>
    public void CopyAvailableLocalizationKeys(string[] availableKeys, SystemLanguage language, int index = 0)
    {
        if (TryGetValue(language, out LocalizationVocabularyAsset? vocabulary)) vocabulary.CopyAvailableKeys(availableKeys, index);
    }

    public void NextLanguage() => Localization.SetNextLocalizationLanguage();

    public void ResetLanguage() => Localization.ResetLocalizationLanguage();

    public IEnumerator<KeyValuePair<SystemLanguage, LocalizationVocabularyAsset>> GetEnumerator() => Database.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>A typographic replacement, such as “…” for "...".</summary>
    /// <param name="regex">The pattern is a regular expression, and the replacement may use its groups.</param>
    public sealed class SmartyPantsData(string pattern, string replace, bool regex = false)
    {
        private readonly (Regex pattern, string replace)? expression = regex ? Read(pattern, replace) : null;

        public string Apply(string text) =>
            expression is { } it ? it.pattern.Replace(text, it.replace)
            : regex || string.IsNullOrWhiteSpace(pattern) ? text
            : text.Replace(pattern, replace);

        private static (Regex, string)? Read(string pattern, string replace)
        {
            if (string.IsNullOrWhiteSpace(pattern)) return null;
            try { return (new(pattern), Regex.Unescape(replace)); }
            catch (ArgumentException error)
            {
                Log.Error($"A typographic replacement is left out: {error.Message}");
                return null;
            }
        }
    }
}
