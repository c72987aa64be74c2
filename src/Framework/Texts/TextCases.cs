namespace Quillmark;

/// <summary>What a text has to be good for.</summary>
public enum StringStripContext { None, FileName, DirectoryName }

/// <summary>Names written another way: "Game Event" or "GameEvent" as file names, keys and short forms.</summary>
public static class TextCases
{
    /// <summary>"gameevent"</summary>
    public static string ToCamelCase(this string text, StringStripContext strip = default) =>
        string.Concat(text.Words(strip)).ToLowerInvariant();

    /// <summary>"gameEvent"</summary>
    public static string ToPascalCase(this string text, StringStripContext strip = default) =>
        string.Concat(text.Words(strip).Select((word, i) => i == 0 ? word.ToLowerInvariant() : word.ToCapicalized()));

    /// <summary>"game_event"</summary>
    public static string ToSnakeCase(this string text, StringStripContext strip = default) =>
        string.Join('_', text.Words(strip)).ToLowerInvariant();

    /// <summary>"game-event"</summary>
    public static string ToKebabCase(this string text, StringStripContext strip = default) =>
        string.Join('-', text.Words(strip)).ToLowerInvariant();

    /// <summary>"G.E."</summary>
    public static string ToAcronym(this string text, string delimiter, int count, StringStripContext strip = default) =>
        string.Concat(text.Words(strip).Take(count).Select(word => char.ToUpperInvariant(word[0]) + delimiter));

    public static string ToCapicalized(this string text) =>
        text == "" ? "" : string.Format(StringDefinitions.CapitalizeFormat, char.ToUpperInvariant(text[0]), text[1..]);

    /// <summary>Only at both ends. That doesn't make a safe path out of a text from outside.</summary>
    public static string StripInvalidCharacters(this string text, StringStripContext context) => context switch
    {
        StringStripContext.FileName => text.Trim(StringDefinitions.InvalidFileNameCharacters),
        StringStripContext.DirectoryName => text.Trim(StringDefinitions.InvalidDirectoryNameCharacters),
        _ => text,
    };

    private static IEnumerable<string> Words(this string text, StringStripContext strip) =>
        text.ToWordArray().Select(word => word.StripInvalidCharacters(strip)).Where(word => word != "");
}
