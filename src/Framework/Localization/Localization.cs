namespace Quillmark.UISystem;

/// <summary>
/// Texts by key, in the player's language. A text may hold others by their key: "You got {{Item.Coin}}!". What a
/// vocabulary lacks shows as its key.
/// </summary>
public static class Localization
{
    public static LocalizationMain Main { get; } = new();

    /// <summary>The player's choice, kept for the next start. Setting it changes every text on the screen.</summary>
    public static SystemLanguage Language { get => Main.Language; set => Main.Language = value; }

    public static SystemLanguage DefaultLanguage => Main.DefaultLanguage;

    /// <summary>How many texts the current language has.</summary>
    public static int Count => Main.Count;

    public static string Get(string key) => Main.GetLocalizedText(key, Language);

    /// <summary>The text with the values in the places of {0}, {1} and so on.</summary>
    public static string Get(string key, params object?[] formatValues) =>
        Main.GetLocalizedText(key, Language, formatValues);

    /// <param name="fill">Completes each text before the keys in it are looked up.</param>
    public static string Get(string key, Func<string, string> fill) => Main.GetLocalizedText(key, Language, fill);

    public static string Get(string key, SystemLanguage language) => Main.GetLocalizedText(key, language);

    public static string Get(string key, SystemLanguage language, params object?[] formatValues) =>
        Main.GetLocalizedText(key, language, formatValues);

    public static string GetLocalizedText(string key, SystemLanguage language) => Get(key, language);

    public static string GetLocalizedText(string key, SystemLanguage language, params object?[] formatValues) =>
        Get(key, language, formatValues);

    public static SystemLanguage GetCurrentLocalizationLanguage() => Language;

    public static SystemLanguage GetDefaultLocalizationLanguage() => DefaultLanguage;

    public static SystemLanguage GetMovedLocalizationLanguage(int step) => Main.GetMovedLocalizationLanguage(step);

    public static SystemLanguage GetNextLocalizationLanguage() => Main.GetNextLocalizationLanguage();

    public static SystemLanguage GetPreviousLocalizationLanguage() => Main.GetPreviousLocalizationLanguage();

    public static void SetCurrentLocalizationLanguage(SystemLanguage language) => Language = language;

    public static void SetNextLocalizationLanguage() => Main.SetNextLocalizationLanguage();

    public static void SetPreviousLocalizationLanguage() => Main.SetPreviousLocalizationLanguage();

    public static void ResetLocalizationLanguage() => Main.ResetLocalizationLanguage();

    public static bool LocalizationLanguageExists(SystemLanguage language) => Main.LanguageExists(language);

    public static void CopyAvailableLocalizationLanguages(SystemLanguage[] availableLanguages, int index = 0) =>
        Main.CopyAvailableLanguages(availableLanguages, index);

    /// <inheritdoc cref="LocalizationMain.LocalizationKeyExists(string)"/>
    public static bool LocalizationKeyExists(string key) => Main.LocalizationKeyExists(key);

    public static bool LocalizationKeyExists(string key, SystemLanguage language) =>
        Main.LocalizationKeyExists(key, language);

    public static void CopyAvailableLocalizationKeys(string[] availableKeys, int index = 0) =>
        Main.CopyAvailableLocalizationKeys(availableKeys, index);

    public static void CopyAvailableLocalizationKeys(string[] availableKeys, SystemLanguage language, int index = 0) =>
        Main.CopyAvailableLocalizationKeys(availableKeys, language, index);
}
