using System.Text.RegularExpressions;
using Quillmark.DebugUtility;
using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>The player reads another language from now on.</summary>
public readonly record struct LocalizationLanguageChanged(SystemLanguage language);

/// <summary>
/// Texts by key, in the player's language. A text may hold others by their key: "You got {{Item.Coin}}!". What a
/// vocabulary lacks shows as its key.
/// </summary>
public static partial class Localization
{
    private const string PreferenceKey = "LocalizationSystem.Language";

    private static SystemLanguage? current;

    /// <summary>The player's choice, kept for the next start. Setting it changes every text on the screen.</summary>
    public static SystemLanguage Language
    {
        get
        {
            if (current is null) Language = Choose();
            return current ?? DefaultLanguage;
        }
        set
        {
            if (!LocalizationLanguageExists(value))
            {
                Settings.LogWarning($"CurrentLanguage not updated, given language not found. => {value}");
                return;
            }
            current = value;
            Preferences.Save(PreferenceKey, value);
            GameEvent.Broadcast(new LocalizationLanguageChanged(value));
        }
    }

    public static SystemLanguage DefaultLanguage => Settings.DefaultLanguage;

    private static LocalizationSettings Settings => LocalizationSettings.I;

    public static string Get(string key) => Get(key, Language);

    public static string Get(string key, SystemLanguage language) => Find(key, language, []);

    /// <summary>The text with the values in the places of {0}, {1} and so on.</summary>
    public static string Get(string key, params object?[] values)
    {
        string text = Get(key);
        return text.Contains("{0") ? Format(key, text, values) : text;
    }

    public static bool LocalizationLanguageExists(SystemLanguage language) => Settings.Find(language) is not null;

    public static bool LocalizationKeyExists(string key) => LocalizationKeyExists(key, Language);

    public static bool LocalizationKeyExists(string key, SystemLanguage language) =>
        Settings.Find(language) is { } vocabulary && vocabulary.ContainsKey(key);

    /// <summary>The language after the current one, and the first after the last.</summary>
    public static SystemLanguage GetNextLocalizationLanguage() => GetMovedLocalizationLanguage(1);

    public static SystemLanguage GetMovedLocalizationLanguage(int step)
    {
        IReadOnlyList<Vocabulary> all = Settings.Vocabularies;
        int index = all.FindIndex(it => it.Language == Language);
        return index < 0 ? Language : all[all.Count.ToRotaryValue(index + step)].Language;
    }

    public static void SetNextLocalizationLanguage() => Language = GetMovedLocalizationLanguage(1);

    public static void SetPreviousLocalizationLanguage() => Language = GetMovedLocalizationLanguage(-1);

    public static void ResetLocalizationLanguage() => Language = DefaultLanguage;

    /// <summary>Values that don't fit the text are a translator's slip; the player still reads the rest.</summary>
    internal static string Format(string key, string text, object?[] values)
    {
        try { return string.Format(text, values); }
        catch (FormatException error)
        {
            Settings.LogError($"{Language} {key} = {text}: {error.Message}");
            return text;
        }
    }

    /// <summary>What was saved, or else what the system speaks, the default, or whatever there is.</summary>
    private static SystemLanguage Choose()
    {
        SystemLanguage saved = Preferences.Load(PreferenceKey, Application.Language);
        SystemLanguage any = Settings.Vocabularies.FirstOrDefault()?.Language ?? DefaultLanguage;
        SystemLanguage[] wishes = [saved, Application.Language, DefaultLanguage];
        return wishes.Find(LocalizationLanguageExists, any);
    }

    /// <param name="above">The keys whose texts are being put together.</param>
    private static string Find(string key, SystemLanguage language, string[] above)
    {
        foreach (Func<string, string> filter in Settings.keyFilters) key = filter(key);
        if (Settings.Find(language) is not { } vocabulary)
        {
            Settings.LogWarning($"Localization Vocabulary Not Found. => {language}");
            return key;
        }
        if (above.Contains(key))
        {
            Settings.LogError($"{language} {key} holds itself.");
            return key;
        }
        if (!vocabulary.TryGetValue(key, out string? text))
        {
            Settings.LogWarning($"Localization Value Not Found. => [{language}]{key}");
            text = key;
        }

        if (text.Contains("{{"))
            text = Token().Replace(text, inner => Find(inner.Groups[1].Value, language, [.. above, key]));
        foreach (SmartyPantsData replacement in Settings.smartyPants) text = replacement.Apply(text);
        return text;
    }

    [GeneratedRegex(@"\{\{([^\}]+)\}\}")]
    private static partial Regex Token();
}
