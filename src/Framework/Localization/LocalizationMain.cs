using System.Text.RegularExpressions;
using Quillmark.DebugUtility;
using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>Requests for another language. <see cref="LocalizationMain"/> says yes also to one that it refuses.</summary>
public readonly record struct SetCurrentLocalizationLanguage(SystemLanguage desiredLanguage);
public readonly record struct SetNextLocalizationLanguage;
public readonly record struct SetPreviousLocalizationLanguage;
public readonly record struct ResetCurrentLocalizationLanguage;

/// <summary>The player reads another language from now on.</summary>
public readonly record struct LocalizationLanguageChanged(SystemLanguage language);

/// <summary>A service that listens from its creation on.</summary>
public abstract class AbstractLocalizationComponent<TComponent> : AbstractGameEventSequencer<TComponent>
    where TComponent : AbstractLocalizationComponent<TComponent>
{
    protected AbstractLocalizationComponent() => Initialize();
}

/// <summary>
/// Knows the player's language, and finds texts in it. The language changes only by requests on the bus, so a change that
/// is asked for in the middle of another one is refused, and the whole screen speaks the same.
/// </summary>
public sealed partial class LocalizationMain : AbstractLocalizationComponent<LocalizationMain>
{
    private readonly LocalizationSettings settings = LocalizationSettings.Instance ?? new();
    private SystemLanguage? current;

    /// <summary>The player's choice, kept for the next start. Setting it asks for another one.</summary>
    public SystemLanguage Language
    {
        get
        {
            if (current is null) SetCurrentLocalizationLanguage(Choose());
            return current ?? DefaultLanguage;
        }
        set => SetCurrentLocalizationLanguage(value);
    }

    public SystemLanguage DefaultLanguage => settings.DefaultLanguage;

    /// <summary>How many texts the current language has.</summary>
    public int Count => settings[Language].Count;

    public bool LanguageExists(SystemLanguage language) => settings.ContainsKey(language);

    public void CopyAvailableLanguages(SystemLanguage[] availableLanguages, int index = 0) =>
        settings.CopyAvailableLanguages(availableLanguages, index);

    /// <summary>So many steps on from the current language. After the last comes the first.</summary>
    public SystemLanguage GetMovedLocalizationLanguage(int step)
    {
        SystemLanguage[] all = settings.GetAvailableLanguages();
        int index = Array.IndexOf(all, Language);
        return all[index < 0 ? 0 : all.Length.ToRotaryValue(index + step)];
    }

    public SystemLanguage GetNextLocalizationLanguage() => GetMovedLocalizationLanguage(1);

    public SystemLanguage GetPreviousLocalizationLanguage() => GetMovedLocalizationLanguage(-1);

    public void SetCurrentLocalizationLanguage(SystemLanguage language) =>
        BroadcastGameEvent(new SetCurrentLocalizationLanguage(language));

    public void SetNextLocalizationLanguage() => BroadcastGameEvent(new SetNextLocalizationLanguage());

    public void SetPreviousLocalizationLanguage() => BroadcastGameEvent(new SetPreviousLocalizationLanguage());

    public void ResetLocalizationLanguage() => BroadcastGameEvent(new ResetCurrentLocalizationLanguage());

    /// <summary>In the saved language, which may not be the current one yet.</summary>
    public bool LocalizationKeyExists(string key) => settings.KeyExists(key);

    public bool LocalizationKeyExists(string key, SystemLanguage language) => settings.KeyExists(key, language);

    public void CopyAvailableLocalizationKeys(string[] availableKeys, int index = 0) =>
        settings.CopyAvailableLocalizationKeys(availableKeys, index);

    public void CopyAvailableLocalizationKeys(string[] availableKeys, SystemLanguage language, int index = 0) =>
        settings.CopyAvailableLocalizationKeys(availableKeys, language, index);

    public string GetLocalizedText(string key, SystemLanguage language) => Find(key, language, []);

    /// <inheritdoc cref="Localization.Get(string, Func{string, string})"/>
    public string GetLocalizedText(string key, SystemLanguage language, Func<string, string> fill) => Find(key, language, [], fill);

    /// <summary>The text with the values in the places of {0}, {1} and so on.</summary>
    public string GetLocalizedText(string key, SystemLanguage language, params object?[] formatValues)
    {
        string text = GetLocalizedText(key, language);
        return text.Contains("{0") ? Format(key, text, formatValues) : text;
    }

    /// <summary>Values that don't fit the text are a translator's slip; the player still reads the rest.</summary>
    /// <param name="reader">What shows the text.</param>
    public string Format(string key, string text, object?[] formatValues, GameObject? reader = null)
    {
        try { return string.Format(text, formatValues); }
        catch (FormatException error)
        {
            string place = reader is null ? "" : $"- Hierarchy: {reader.GetHierarchyPath()}\n";
            settings.LogError($"{error.Message}\n- Key: {key}\n- LocalizedText: {text}\n- FormattedText: {text}\n{place}");
            return text;
        }
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<SetCurrentLocalizationLanguage>(OnSetCurrentLocalizationLanguage);
        SubscribeGameEvent<SetNextLocalizationLanguage>(_ => SetCurrentLocalizationLanguage(GetNextLocalizationLanguage()));
        SubscribeGameEvent<SetPreviousLocalizationLanguage>(_ => SetCurrentLocalizationLanguage(GetPreviousLocalizationLanguage()));
        SubscribeGameEvent<ResetCurrentLocalizationLanguage>(_ =>
        {
            Preferences.Delete(LocalizationSettings.PreferencesKey_Language);
            SetCurrentLocalizationLanguage(DefaultLanguage);
        });
    }

    private void OnSetCurrentLocalizationLanguage(SetCurrentLocalizationLanguage data)
    {
        if (!LanguageExists(data.desiredLanguage))
        {
            settings.LogWarning("CurrentLanguage not updated, given language not found.");
            return;
        }
        current = data.desiredLanguage;
        Preferences.Save(LocalizationSettings.PreferencesKey_Language, data.desiredLanguage);
        settings.LogFormat("CurrentLanguage updated => {0}", data.desiredLanguage);
        BroadcastGameEvent(new LocalizationLanguageChanged(data.desiredLanguage));
    }

    /// <summary>What was saved, or else what the system speaks; then the default, or whatever there is.</summary>
    private SystemLanguage Choose()
    {
        bool isSaved = Preferences.KeyExists(LocalizationSettings.PreferencesKey_Language);
        SystemLanguage[] wishes = [isSaved ? settings.Language : Application.Language, DefaultLanguage, .. settings.Keys];
        return wishes.Find(LanguageExists, DefaultLanguage);
    }

    /// <param name="above">The keys whose texts are being put together.</param>
    private string Find(string key, SystemLanguage language, string[] above, Func<string, string>? fill = null)
    {
        foreach (LocalizationKeyFilter filter in settings.keyFilters) key = filter.Filter(key);
        if (settings.Passes(LogType.Log)) settings.Log($"Localizing => {key}");
        if (!settings.TryGetValue(language, out LocalizationVocabularyAsset? vocabulary))
        {
            settings.LogWarning($"Localization Vocabulary Not Found. => {language}");
            return key;
        }
        if (above.Contains(key))
        {
            settings.LogError($"{language} {key} holds itself.");
            return key;
        }
        string? text = key;
        bool isKey = key != "" && !key.Contains('{'); // or else it is a text itself, with places for values
        if (isKey && !vocabulary.TryGetValue(key, out text))
        {
            settings.LogWarning($"Localization Value Not Found. => [{language}]{key}");
            text = key;
        }
        if (fill is not null) text = fill(text);

        if (text.Contains(LocalizationSettings.Pattern_TokenCheck))
        {
            settings.LogFormat("Token Found => {0}", text);
            text = Token().Replace(text, inner => Find(inner.Groups[1].Value, language, [.. above, key], fill));
        }
        foreach (LocalizationSettings.SmartyPantsData replacement in settings.smartyPants) text = replacement.Apply(text);
        return text;
    }

    [GeneratedRegex(LocalizationSettings.Pattern_TokenReplace)]
    private static partial Regex Token();
}
