using Quillmark.GameEventSystem;
using Quillmark.UISystem;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Framework;

public class LocalizationTests
{
    private static readonly LocalizationVocabularyAsset english = LocalizationVocabularyAsset.Read(SystemLanguage.English,
    [
        "# for translators", "", "Coin = coin", "Found = You found a {{Coin}}!", "Price = {0} coins, {1} left",
        "Circle = round {{Circle.Back}}", "Circle.Back = and {{Circle}}", "Broken = {0} of {7}", "Two = a = b\\nc",
        "Winner = {1} wins", "Flag = English.Flag", "Font = English.otf",
    ]);

    private static readonly LocalizationVocabularyAsset korean = LocalizationVocabularyAsset.Read(SystemLanguage.Korean,
        ["Coin = 동전", "Price = 동전 {0}개, {1}개 남음", "Flag = nothing"]);

    private static readonly LocalizationSettings settings = OwnProfile.Texts;

    [SetUp]
    public void Speak()
    {
        settings.Database = new() { [SystemLanguage.English] = english, [SystemLanguage.Korean] = korean };
        Localization.Main.Dispose(); // other tests have emptied the bus
        Localization.Main.Initialize();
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
        Assert.That(Localization.Get("Price", SystemLanguage.Korean, 5, 2), Is.EqualTo("동전 5개, 2개 남음"));
        Assert.That(Localization.Get("Broken", 5), Is.EqualTo("{0} of {7}"));
        Assert.That(Localization.Get("Winner", "Ada", "Bo"), Is.EqualTo("{1} wins"));
    }

    [Test]
    public void Labels_follow_the_language_and_their_values()
    {
        Cell<int> price = new(5), left = new(3);
        var label = new Label();
        var text = new LocalizableRichText("Price", price.To(it => it.Value), left.To(it => it.Value));
        GameObject it = new GameObject(new Area(), label, text).Enter();
        GameObject lost = new GameObject(new LocalizableRichText("Coin")).Enter(); // has no label, and disturbs nobody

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
    public void A_label_has_words_around_its_text_and_a_picture_stays_when_a_language_has_none()
    {
        _ = new Photo("English.Flag", Vector2.One, () => new());
        Label label = new();
        Image flag = new() { Sprite = "White" };
        GameObject it = new GameObject(
            new GameObject(new Area(), label, new LocalizableRichText("7") { prefix = "Coin", suffix = "Coin" }),
            new GameObject(new Area(), flag, new LocalizablePlainImage { key = "Flag" })).Enter();
        Assert.That((label.Text, flag.Sprite), Is.EqualTo(("coin7coin", "English.Flag")));

        Localization.Language = SystemLanguage.Korean;
        Assert.That((label.Text, flag.Sprite), Is.EqualTo(("동전7동전", "English.Flag")));
        it.Destroy();
        Loop.Frame(0);
    }

    [Test]
    public void A_label_without_a_key_from_elsewhere_uses_its_own_and_values_that_do_not_fit_are_reported()
    {
        Cell<string> from = new("");
        Label rich = new(), plain = new();
        List<string> errors = [];
        Action<string, string, LogType> hear = (line, _, type) => { if (type == LogType.Error) errors.Add(line); };
        Log.Written += hear;
        GameObject it = new GameObject("Row",
            new GameObject("Rich", new Area(), rich, new LocalizableRichText(from.To(it => it.Value), 5) { key = "Coin", group = 3 }),
            new GameObject(new Area(), plain, new LocalizablePlainText { key = "Found" })).Enter();
        Assert.That((rich.Text, plain.Text, plain.HasTags), Is.EqualTo(("coin", "You found a coin!", false)));

        GameEvent.Broadcast(new LocalizationLanguageChanged(SystemLanguage.Korean), 3);
        Assert.That((rich.Text, plain.Text), Is.EqualTo(("동전", "You found a coin!")));
        Assert.That(errors, Is.Empty);

        from.Value = "Broken";
        Log.Written -= hear;
        Assert.That(rich.Text, Is.EqualTo("{0} of {7}"));
        Assert.That(errors.Single(), Does.EndWith(
            "\n- Key: Broken\n- LocalizedText: {0} of {7}\n- FormattedText: {0} of {7}\n- Hierarchy: Row/Rich\n"));
        it.Destroy();
        Loop.Frame(0);
    }

    [Test]
    public void Buttons_and_requests_change_the_language()
    {
        var button = new GameObject();
        List<SystemLanguage> spoken = [];
        void Note() => spoken.Add(Localization.Language);

        new SetCurrentLocalizationLanguageAction { desiredLanguage = SystemLanguage.Korean }.Invoke(button);
        Note();
        new SetNextLocalizationLanguageAction().Invoke(button);
        Note();
        new SetPreviousLocalizationLanguageAction().Invoke(button);
        Note();
        new ResetCurrentLocalizationLanguageAction().Invoke(button);
        Note();
        Assert.That(GameEvent.Broadcast(new SetCurrentLocalizationLanguage(SystemLanguage.German)), Is.EqualTo(1), "refused, but answered");
        Note();

        Assert.That(spoken, Is.EqualTo(
            [SystemLanguage.Korean, SystemLanguage.English, SystemLanguage.Korean, SystemLanguage.English, SystemLanguage.English]));
        Assert.That(settings.Language, Is.EqualTo(SystemLanguage.English));
    }

    [Test]
    public void Who_hears_of_a_change_cannot_change_it_again()
    {
        var events = new GameEventSubscriptions();
        List<SystemLanguage> heard = [];
        events.Add<LocalizationLanguageChanged>(it =>
        {
            heard.Add(it.language);
            Localization.Language = SystemLanguage.English;
        });
        Localization.Language = SystemLanguage.Korean;
        events.Drop();

        Assert.That(heard, Is.EqualTo([SystemLanguage.Korean]));
        Assert.That((Localization.Language, settings.Language), Is.EqualTo((SystemLanguage.Korean, SystemLanguage.Korean)));
    }

    [Test]
    public void Faulty_replacements_are_left_out()
    {
        settings.smartyPants =
        [
            new("(", "", regex: true), new("o", "\\u12", regex: true), new("", "x", regex: true), new(" ", "_"),
            new("(c)oin", "$1ash", regex: true), new("!", "?"),
        ];
        try { Assert.That(Localization.Get("Found"), Is.EqualTo("You found a cash?")); }
        finally { settings.smartyPants = []; }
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
            settings.Database = new() { [SystemLanguage.Korean] = new(), [SystemLanguage.English] = new() };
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
