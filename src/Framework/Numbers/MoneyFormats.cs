using System.Globalization;

namespace Quillmark;

/// <summary>How countries write an amount of money. The game brings no other tables of cultures, and asks nobody to install them.</summary>
public static class MoneyFormats
{
    private const char Space = '\u00A0'; // a line never ends within an amount

    /// <summary>1234567.5 in the money of the countries behind it. Whoever only names a language gets its first country.</summary>
    private static readonly (string example, string cultures)[] examples =
    [
        ("$1,234,567.50", "en-US en-CA en-AU en-NZ en-SG es-MX zh-TW"),
        ("£1,234,567.50", "en-GB"),
        ("€1,234,567.50", "en-IE"),
        ("HK$1,234,567.50", "en-HK zh-HK"),
        ("₹12,34,567.50", "hi-IN en-IN"),
        ("R1 234 567,50", "af-ZA en-ZA"),
        ("₩1,234,568", "ko-KR"),
        ("￥1,234,568", "ja-JP"),
        ("¥1,234,567.50", "zh-CN"),
        ("1.234.567,50 €", "de-DE es-ES it-IT el-GR hr-HR sl-SI ca-ES eu-ES"),
        ("€ 1.234.567,50", "nl-NL nl-BE de-AT"),
        ("1 234 567,50 €", "fr-FR fr-BE pt-PT fi-FI sk-SK et-EE lv-LV lt-LT"),
        ("CHF 1’234’567.50", "de-CH it-CH"),
        ("1 234 567.50 CHF", "fr-CH"),
        ("1 234 567,50 $", "fr-CA"),
        ("$ 1.234.567,50", "es-AR es-CO"),
        ("$1.234.568", "es-CL"),
        ("S/ 1,234,567.50", "es-PE"),
        ("R$ 1.234.567,50", "pt-BR"),
        ("1 234 567,50 kr", "sv-SE"),
        ("kr 1 234 567,50", "nb-NO nn-NO no-NO"),
        ("1.234.567,50 kr.", "da-DK"),
        ("1.234.568 kr.", "is-IS"),
        ("1 234 567,50 zł", "pl-PL"),
        ("1 234 567,50 Kč", "cs-CZ"),
        ("1 234 567,50 Ft", "hu-HU"),
        ("1.234.567,50 RON", "ro-RO"),
        ("1 234 567,50 ₽", "ru-RU"),
        ("1 234 567,50 ₴", "uk-UA"),
        ("1.234.568 RSD", "sr-RS"),
        ("₺1.234.567,50", "tr-TR"),
        ("1,234,567.50 ₪", "he-IL"),
        ("฿1,234,567.50", "th-TH"),
        ("1.234.568 ₫", "vi-VN"),
        ("Rp1.234.567,50", "id-ID"),
        ("RM1,234,567.50", "ms-MY"),
        ("₱1,234,567.50", "fil-PH en-PH"),
    ];

    private static readonly Dictionary<string, NumberFormatInfo> known = ReadAll();

    /// <param name="culture">As .NET or the system names it: "de-AT", "de_AT.UTF-8" or just "de".</param>
    /// <returns>Null for a country that isn't known here.</returns>
    public static NumberFormatInfo? Find(string culture)
    {
        string name = culture.Split('.', '@')[0].Replace('_', '-');
        return known.GetValueOrDefault(name) ?? known.GetValueOrDefault(name.Split('-')[0]);
    }

    private static Dictionary<string, NumberFormatInfo> ReadAll()
    {
        Dictionary<string, NumberFormatInfo> all = new(StringComparer.OrdinalIgnoreCase);
        foreach ((string example, string cultures) in examples)
        {
            NumberFormatInfo format = Read(example.Replace(' ', Space));
            foreach (string name in cultures.Split(' '))
            {
                all.Add(name, format);
                all.TryAdd(name.Split('-')[0], format);
            }
        }
        return all;
    }

    private static NumberFormatInfo Read(string example)
    {
        int from = example.IndexOf('1'), to = example.LastIndexOfAny(['0', '8']) + 1;
        string before = example[..from], number = example[from..to], after = example[to..];
        string[] marks = [.. number.Where(it => !char.IsAsciiDigit(it)).Select(it => $"{it}")];
        bool isWhole = number.EndsWith('8'), isBefore = before != "", isApart = (before + after).Contains(Space);
        return new()
        {
            CurrencySymbol = (before + after).Trim(Space),
            CurrencyGroupSeparator = marks[0],
            CurrencyGroupSizes = number.StartsWith("12") ? [3, 2] : [3],
            CurrencyDecimalSeparator = isWhole ? "." : marks[^1],
            CurrencyDecimalDigits = isWhole ? 0 : 2,
            // .NET numbers these: $n and -$n, n$ and -n$, $ n and -$ n, n $ and -n $.
            CurrencyPositivePattern = (isBefore, isApart) switch { (true, false) => 0, (false, false) => 1, (true, true) => 2, _ => 3 },
            CurrencyNegativePattern = (isBefore, isApart) switch { (true, false) => 1, (false, false) => 5, (true, true) => 9, _ => 8 },
        };
    }
}
