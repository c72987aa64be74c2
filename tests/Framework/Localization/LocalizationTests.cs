using Quillmark.UISystem;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Framework;

public class LocalizationTests
{
    private static readonly Vocabulary English = Vocabulary.Read(SystemLanguage.English,
    [
        "# for translators", "", "Coin = coin", "Found = You found a {{Coin}}!", "Price = {0} coins, {1} left",
        "Circle = round {{Circle.Back}}", "Circle.Back = and {{Circle}}", "Broken = {0} of {7}", "Two = a = b\\nc",
    ]);

    private static readonly Vocabulary Korean = Vocabulary.Read(SystemLanguage.Korean,
        ["Coin = 동전", "Price = 동전 {0}개, {1}개 남음"]);

    [SetUp]
    public void Speak()
    {
        LocalizationSettings.I.Vocabularies = [English, Korean];
        Localization.Language = SystemLanguage.English;
    }

    [TestCase("Found", "You found a coin!")]
    [TestCase("Two", "a = b\nc")]
    [TestCase("Nothing.Here", "Nothing.Here")]
    [TestCase("Circle", "round and Circle")]
    public void A_key_gives_its_text(string key, string text) => Assert.That(Localization.Get(key), Is.EqualTo(text));

    [Test]
    public void Values_that_do_not_fit_leave_the_text_as_it_is()
    {
        Assert.That(Localization.Get("Price", 5, 2), Is.EqualTo("5 coins, 2 left"));
        Assert.That(Localization.Get("Broken", 5), Is.EqualTo("{0} of {7}"));
    }

    [Test]
    public void Labels_follow_the_language_and_their_values()
    {
        Cell<int> price = new(5), left = new(3);
        var label = new Label();
        var text = new LocalizableText("Price", price.To(it => it.Value), left.To(it => it.Value));
        GameObject it = new GameObject(new Area(), label, text).Enter();
        GameObject lost = new GameObject(new LocalizableText("Coin")).Enter(); // has no label, and disturbs nobody

        Assert.That(label.Text, Is.EqualTo("5 coins, 3 left"));
        Localization.SetNextLocalizationLanguage();
        Assert.That(label.Text, Is.EqualTo("동전 5개, 3개 남음"));
        left.Value = 2;
        Assert.That(label.Text, Is.EqualTo("동전 5개, 2개 남음"));

        it.SetActive(false);
        Localization.SetNextLocalizationLanguage();
        it.SetActive(true);
        Assert.That(label.Text, Is.EqualTo("5 coins, 2 left"));

        it.Destroy();
        lost.Destroy();
        Loop.Frame(0);
    }

    [Test]
    public void A_language_without_texts_changes_nothing()
    {
        Localization.Language = SystemLanguage.Korean;
        Localization.Language = SystemLanguage.German;
        Assert.That(Localization.Language, Is.EqualTo(SystemLanguage.Korean));
    }

    [Test]
    public void Faulty_replacements_are_left_out()
    {
        LocalizationSettings.I.smartyPants =
            [new("(", "", regex: true), new("(c)oin", "$1ash", regex: true), new("!", "?")];
        try { Assert.That(Localization.Get("Found"), Is.EqualTo("You found a cash?")); }
        finally { LocalizationSettings.I.smartyPants = []; }
    }

    /// <summary>The game starts anew with what was saved.</summary>
    private sealed class Start : IClientScript
    {
        public void Step(float seconds) => Loop.Step(seconds);

        public object? Ask(string what)
        {
            string[] parts = what.Split(' ');
            Profile.Use(parts[0]);
            Application.Language = Enum.Parse<SystemLanguage>(parts[1]);
            LocalizationSettings.I.Vocabularies = [new(SystemLanguage.Korean), new(SystemLanguage.English)];
            string language = Localization.Language.ToString();
            if (parts.Length > 2) Localization.Language = Enum.Parse<SystemLanguage>(parts[2]);
            Application.Close();
            return language;
        }
    }

    [TestCase("Korean", "Korean")]
    [TestCase("German", "English")] // the default, for want of German texts
    public void The_choice_of_a_language_is_remembered(string system, string first)
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using (var client = new Client(typeof(Start)))
            Assert.That(client.Ask<string>($"{folder} {system} Korean"), Is.EqualTo(first));
        using (var client = new Client(typeof(Start)))
            Assert.That(client.Ask<string>($"{folder} English"), Is.EqualTo("Korean"));
        Directory.Delete(folder, recursive: true);
    }
}
