using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmark;

public static partial class StringExtensions
{
    /// <summary>"UISettings" gives "UI Settings". A text that holds the delimiter stays as it is.</summary>
    public static string ToWords(
        this string text, string wordsDelimiter = StringDefinitions.WordsSplitDelimiter, bool preserveAcronyms = true) =>
        text.Contains(wordsDelimiter) ? text
        : string.IsNullOrWhiteSpace(text) ? ""
        : (preserveAcronyms ? WordStart() : FirstCapital()).Replace(text, " ");

    public static string[] ToWordArray(this string text) =>
        text.ToWords().Split(StringDefinitions.WordsSplitPattern, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Each tag is an item of its own, and so is each character between them.</summary>
    public static string[] ToRichTextArray(this string text) =>
        [.. Tag().Split(text).SelectMany(static run => run.StartsWith('<') ? [run] : run.ToPlainTextArray())];

    public static string WithoutTags(this string text) => Tag().Replace(text, "");

    public static string[] ToPlainTextArray(this string text) =>
        [.. text.EnumerateRunes().Select(static it => it.ToString())];

    /// <summary>A short rest for somebody who speaks the text. A space is none.</summary>
    public static bool IsSpacing(this string? text) =>
        text == StringDefinitions.NewLine || text == StringDefinitions.Tab || text is [var only] && only.IsSpacing();

    public static bool IsSpacing(this char character) => StringDefinitions.Commas.Contains(character);

    public static bool IsPeriod(this string? text) => text is [var only] && only.IsPeriod();

    public static bool IsPeriod(this char character) => StringDefinitions.Periods.Contains(character);

    /// <summary>Texts in one, for example for a save: "1|2|3".</summary>
    public static string ToStringData<T>(this IEnumerable<T> values) =>
        string.Join('|', values.Select(static it => Convert.ToString(it, CultureInfo.InvariantCulture)));

    public static List<string> ToStringList(this string? data) => string.IsNullOrEmpty(data) ? [] : [.. data.Split('|')];

    /// <summary>A missing number is 0, and what is no number is skipped.</summary>
    public static List<T> ToNumberList<T>(this string data) where T : struct, INumber<T>
    {
        List<T> numbers = [];
        foreach (string piece in data.ToStringList())
            if (piece == "") numbers.Add(T.Zero);
            else if (T.TryParse(piece, CultureInfo.InvariantCulture, out T number)) numbers.Add(number);
        return numbers;
    }

    /// <summary>Before a capital behind anything else, and before the last of several when a word follows.</summary>
    [GeneratedRegex(@"(?<=[^\p{Lu} ])(?=\p{Lu})|(?<=\p{Lu})(?=\p{Lu}[^\p{Lu}])")]
    private static partial Regex WordStart();

    [GeneratedRegex(@"(?<=[^\p{Lu} ])(?=\p{Lu})")]
    private static partial Regex FirstCapital();

    [GeneratedRegex("(<[^>]+>)")]
    private static partial Regex Tag();
}
