using System.Text.RegularExpressions;

namespace Quillmark.UISystem;

public sealed class LocalizationSettings : AbstractDataAutoSingletonAsset<LocalizationSettings>
{
    public SystemLanguage DefaultLanguage = SystemLanguage.English;

    /// <summary>Put another key in the place of the one that was asked for, one after the other.</summary>
    public List<Func<string, string>> keyFilters = [];

    /// <summary>Improve every text that was looked up, one after the other.</summary>
    public List<SmartyPantsData> smartyPants = [];

    /// <summary>In the order in which players see them. By default one for each file in the folder Languages.</summary>
    public IReadOnlyList<Vocabulary> Vocabularies { get => field ??= Vocabulary.ReadAll("Languages"); set; }

    public Vocabulary? Find(SystemLanguage language) => Vocabularies.Find(it => it.Language == language);
}

/// <summary>A typographic replacement, such as “…” for "...".</summary>
/// <param name="regex">The pattern is a regular expression, and the replacement may use its groups.</param>
public sealed class SmartyPantsData(string pattern, string replace, bool regex = false)
{
    private readonly Regex? expression = regex ? Read(pattern) : null;

    public string Apply(string text) =>
        expression?.Replace(text, Regex.Unescape(replace))
        ?? (regex || pattern == "" ? text : text.Replace(pattern, replace));

    private static Regex? Read(string pattern)
    {
        try { return new Regex(pattern); }
        catch (ArgumentException error)
        {
            Log.Error($"A typographic replacement is left out: {error.Message}");
            return null;
        }
    }
}
