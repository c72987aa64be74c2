using System.Text.RegularExpressions;

namespace Skirmora.Tests.Content;

public partial class LanguageTests
{
    private static readonly LocalizationSettings all = LocalizationSettings.Instance!;

    private const int ShortestPart = 4;

    private static IEnumerable<SystemLanguage> Translations => all.Keys.Where(it => it != SystemLanguage.English);

    [Test]
    public void Files_are_read_without_complaint()
    {
        List<string> complaints = [];
        void Keep(string message, string trace, LogType type) => complaints.Add(message);
        Log.Written += Keep;
        try { Assert.That(LocalizationVocabularyAsset.ReadAll("Languages"), Has.Count.AtLeast(2)); }
        finally { Log.Written -= Keep; }
        Assert.That(complaints, Is.Empty);
    }

    [TestCaseSource(nameof(Translations))]
    public void A_translation_has_every_text_with_the_same_places_for_values(SystemLanguage language)
    {
        LocalizationVocabularyAsset translation = all[language], english = all[SystemLanguage.English];
        Assert.That(translation.Keys, Is.EquivalentTo(english.Keys));
        foreach ((string key, string text) in translation)
            Assert.That(PlacesIn(text), Is.EquivalentTo(PlacesIn(english[key])), key);
    }

    [Test]
    public void Texts_inside_texts_exist()
    {
        foreach (LocalizationVocabularyAsset vocabulary in all.Values)
            foreach ((string key, string text) in vocabulary)
                foreach (Match inner in Token().Matches(text))
                    Assert.That(vocabulary.Keys, Does.Contain(inner.Groups[1].Value), key);
    }

    /// <summary>Windows name theirs in passing, so this looks through whatever the program holds in quotes.</summary>
    [Test]
    public void Texts_that_windows_name_exist()
    {
        IEnumerable<string> keys = all[SystemLanguage.English].Keys;
        string[] families = [.. keys.Select(it => it[..(it.IndexOf('.') + 1)]).Distinct().Where(it => it != "")];
        Assert.That(ReadMembers.OfContent.Texts.Where(it => Key().IsMatch(it) && families.Any(it.StartsWith)).Except(keys), Is.Empty);
    }

    /// <summary>What assets name is read where one of their fields is. Any other key stands in the program or in a text, whole or in parts.</summary>
    [Test]
    public void Somebody_reads_each_text()
    {
        LocalizationVocabularyAsset english = all[SystemLanguage.English];
        HashSet<string> inner = [.. english.Values.SelectMany(it => Token().Matches(it)).Select(it => it.Groups[1].Value)];
        ILookup<string?, bool> named = AuthoredValue.All().Concat(AuthoredValue.Derived())
            .ToLookup(it => it.Value as string, it => it.IsRead);
        string[] unread = [.. english.Keys.Where(it =>
            !inner.Contains(it) && !(named.Contains(it) ? named[it].Contains(true) : CanBePutTogether(it)))];
        Assert.That(unread, Is.Empty, () => string.Join('\n', unread));
    }

    private static bool CanBePutTogether(string key) => ReadMembers.OfGame.Texts.Contains(key) || Enumerable.Range(0, key.Length)
        .Any(i => i >= ShortestPart && ReadMembers.OfGame.Texts.Contains(key[..i]) && CanBePutTogether(key[i..]));

    private static IEnumerable<string> PlacesIn(string text) => Place().Matches(text).Select(it => it.Value).Distinct();

    [GeneratedRegex(@"(?<!\{)\{\d+|\{\{[^}]+\}\}|<[^>]+>")]
    private static partial Regex Place();

    [GeneratedRegex(@"^\w+(\.\w+)+$")]
    private static partial Regex Key();

    [GeneratedRegex(@"\{\{([^}]+)\}\}")]
    private static partial Regex Token();
}
