using System.Text.RegularExpressions;

namespace Skirmora.Tests.Content;

public partial class LanguageTests
{
    private static readonly IReadOnlyList<Vocabulary> all = LocalizationSettings.I.Vocabularies;

    private static IEnumerable<Vocabulary> Translations => all.Where(it => it.Language != SystemLanguage.English);

    private static Vocabulary English => all.Single(it => it.Language == SystemLanguage.English);

    [Test]
    public void Files_are_read_without_complaint()
    {
        List<string> complaints = [];
        void Keep(string message, string trace, LogType type) => complaints.Add(message);
        Log.Written += Keep;
        try { Assert.That(Vocabulary.ReadAll("Languages"), Has.Length.AtLeast(2)); }
        finally { Log.Written -= Keep; }
        Assert.That(complaints, Is.Empty);
    }

    [TestCaseSource(nameof(Translations))]
    public void A_translation_has_every_text_with_the_same_places_for_values(Vocabulary translation)
    {
        Assert.That(translation.Keys, Is.EquivalentTo(English.Keys));
        foreach ((string key, string text) in translation)
            Assert.That(PlacesIn(text), Is.EquivalentTo(PlacesIn(English[key])), key);
    }

    [Test]
    public void Texts_inside_texts_exist()
    {
        foreach (Vocabulary vocabulary in all)
            foreach ((string key, string text) in vocabulary)
                foreach (Match inner in Token().Matches(text))
                    Assert.That(vocabulary.Keys, Does.Contain(inner.Groups[1].Value), key);
    }

    private static IEnumerable<string> PlacesIn(string text) => Place().Matches(text).Select(it => it.Value).Distinct();

    [GeneratedRegex(@"(?<!\{)\{\d+|\{\{[^}]+\}\}|<[^>]+>")]
    private static partial Regex Place();

    [GeneratedRegex(@"\{\{([^}]+)\}\}")]
    private static partial Regex Token();
}
