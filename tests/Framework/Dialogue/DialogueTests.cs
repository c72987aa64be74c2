/*
 * Plays whole dialogues through a window built from small templates in code, and checks the order
 * of what happens and how each one ends. Play makes the data for a dialogue whose end is noted in
 * heard as its name and True or False; deeds note themselves in the same list.
 * UIDialogue.Initialize hands the data to the window, and Loop.Step lets the time pass in which
 * lines are written and answers awaited.
 */
using Quillmark;
using Quillmark.UISystem;

namespace Skirmora.Tests.Framework;

public class DialogueTests
{
    private static readonly AnimatorController moves =
        AbstractAnimationSequencePlayer.DefineController("DialogueMoves", new AnimatorClip(.1f), new AnimatorClip(.1f));

    private static readonly Template answer = new("Answer", () =>
    {
        var (button, label) = (new GenericButton(), new Label());
        return new(new Area(), button, label, new UIDialogueCanvasOption { button = button, label = label });
    });

    private static readonly Template layout = new("Line", () =>
    {
        var (speech, name, portrait) = (new Label(), new Label(), new Image());
        GameObject lines = new("Lines", new Area(), speech), options = new("Options", new Area());
        GameObject speaker = new("Speaker", new Area(), name), face = new("Face", new Area(), portrait);
        // The groups are objects and the rest are components inside them, so the layout can reach
        // both. Its skip button, Go On, is the name that A_key_shows_the_whole_line holds down.
        return new(new Area(), lines, options, speaker, face, new UIDialogueCanvasLayout
        {
            subtitlesGroup = lines, optionsGroup = options, actorSpeech = speech, actorName = name, actorPortrait = portrait,
            availableOptionButtonPrefabs = [answer], enterStateName = "", overrideSubtitleSettings = true,
            subtitleSettings = new() { skipButtonNames = ["Go On"] },
        });
    });

    private static readonly Template window = new("Dialogue", () =>
    {
        var pivot = new GameObject("Layouts", new Area());
        var controller = new DialogueTreeController();
        return new(new Animator { Controller = moves }, controller, pivot,
            new UIDialogue { controller = controller, layoutPivot = pivot, availableLayouts = [layout] });
    });

    private readonly List<string> heard = [];

    [OneTimeSetUp]
    public void FillAssets() => Assets.Open(typeof(DialogueTests));

    [TearDown]
    public void Close()
    {
        // Destroying a dialogue that still runs makes it report False, so the list is emptied
        // last, after the step has carried the removal out.
        foreach (GameObject it in Scenes.Roots) it.Destroy();
        Loop.Step(.1f);
        heard.Clear();
    }

    /// <summary>
    /// At .05 seconds a character, ab takes .1 and a.b takes .15, as a full stop within a word
    /// brings no breath. The last case counts three pieces, two tags and a letter; spelled out, its
    /// 20 characters would take a whole second.
    /// </summary>
    [TestCase("", 0)]
    [TestCase("ab", .1f)]
    [TestCase("a.b", .15f)]
    [TestCase("a.\nb", .15f + .5f + .1f, Description = "a breath after the sentence, and one after the break")]
    [TestCase("<color=red>a</color>", .15f, Description = "a tag comes whole")]
    public void A_text_is_written_with_breaths(string text, float seconds)
    {
        string shown = "";
        var typewriter = new TypewriterEffect(text, .05f, .1f, .5f, it => shown = it);
        float time = 0;
        for (; !typewriter.IsCompleted; time += .01f) typewriter.Update(.01f);

        Assert.That(shown, Is.EqualTo(text));
        Assert.That(time, Is.EqualTo(seconds).Within(.12f));
    }

    [Test]
    public void Dialogues_queue_up_and_each_says_how_it_ended()
    {
        // All three are handed over at once, so the second and third must wait. The last has no
        // tree, yet it too is answered in its turn, with False.
        UIDialogue.Initialize(Play("one", new Subtitle(null, new("Hi.")), new Deed(() => Note("done"))), window);
        UIDialogue.Initialize(Play("two", new Subtitle(null, new("Ho."))), window);
        UIDialogue.Initialize(new(null, null, it => Note($"none {it}")), window);
        Loop.Step(8);

        Assert.That(heard, Is.EqualTo(new[] { "done", "one True", "two True", "none False" }));
        Assert.That(Scenes.Find<UIDialogue>(), Is.Null, "it has gone");
    }

    [Test]
    public void Whoever_is_cut_short_does_not_take_the_next_one_along()
    {
        // A thousand letters are still being written after a second, so the dialogue is cut off in
        // mid-line and the queued one takes its place.
        UIDialogue.Initialize(Play("long", new Subtitle(null, new(new string('a', 1000)))), window);
        Loop.Step(1);
        UIDialogue.Initialize(Play("next", new Subtitle(null, new("b"))), window);
        UIDialogue.DisposeInstance();
        Loop.Step(3);

        Assert.That(heard, Is.EqualTo(new[] { "long False", "next True" }));
    }

    [TestCase(false, ExpectedResult = true)]
    [TestCase(true, ExpectedResult = false, Description = "the key was meant for the settings")]
    public bool A_key_shows_the_whole_line(bool isInSettings)
    {
        UIDialogue.Initialize(Play("long", new Subtitle(null, new(new string('a', 1000)))), window);
        if (isInSettings) new GameObject(new Canvas { IsWindow = true }).Enter();
        Loop.Step(1);
        // Pressed for a tenth of a second and let go. If the press counts, the line is complete at
        // once and the dialogue ends within the next second; if not, the letters go on and nothing
        // has been noted yet.
        Input.Player.Hold("Go On");
        Loop.Step(.1f);
        Input.Player.Hold("Go On", 0);
        Loop.Step(1);
        return heard.Contains("long True");
    }

    [TestCase(0, ExpectedResult = "first")]
    [TestCase(1, ExpectedResult = "second")]
    [TestCase(-1, ExpectedResult = "second")]
    public string An_answer_decides_what_follows_and_silence_is_the_last_one(int clicked)
    {
        UIDialogue.Initialize(Play("choice", new Choice(
            new Option(new("A"), new Deed(() => Note("first"))), new Option(new("B"), new Deed(() => Note("second"))))
        { AvailableTime = 2 }), window);
        Loop.Step(1);
        // With -1 nobody clicks, the 2 seconds of AvailableTime run out during the next step, and
        // the last option is taken.
        if (clicked >= 0) Scenes.FindAll<Button>()[clicked].OnPointerClick(default!);
        Loop.Step(3);

        Assert.That(heard, Has.Count.EqualTo(2).And.Contains("choice True"));
        return heard[0];
    }

    [Test]
    public void An_answer_may_lead_to_the_next_question_at_once()
    {
        var second = new Choice(new Option(new("B"), new Deed(() => Note("B"))), new Option(new("C"), new Deed(() => Note("C"))));
        UIDialogue.Initialize(Play("questions", new Choice(new Option(new("A"), second), new Option(new("D"))) { AvailableTime = 1 }), window);
        Loop.Step(.5f);
        // The list is taken once, so the second click hits the old D button after A has already
        // led on. It must neither end the dialogue nor answer the new question.
        List<Button> first = Scenes.FindAll<Button>();
        foreach (Button it in first) it.OnPointerClick(default!); // two keys at once
        Loop.Step(2); // longer than the first question would have waited
        // Index 1 is C now, as the buttons of the first question are no longer found.
        Scenes.FindAll<Button>()[1].OnPointerClick(default!);
        Loop.Step(1);

        Assert.That(heard, Is.EqualTo(new[] { "C", "questions True" }));
    }

    [TestCase(.3f, Description = "in the middle of the line")]
    [TestCase(2, Description = "while an answer is awaited")]
    public void What_is_said_follows_the_language(float time)
    {
        LocalizationVocabularyAsset Read(SystemLanguage language, string hello, string yes) =>
            LocalizationVocabularyAsset.Read(language, [$"Hello = {hello}", $"Yes = {yes}"]);
        OwnProfile.Texts.Database = new()
        {
            [SystemLanguage.English] = Read(SystemLanguage.English, "Good evening", "Yes"),
            [SystemLanguage.Korean] = Read(SystemLanguage.Korean, "안녕", "네"),
        };
        Localization.Main.Dispose(); // other tests have emptied the bus
        Localization.Main.Initialize();
        Localization.Language = SystemLanguage.English;
        UIDialogue.Initialize(Play("talk", new Subtitle(null, new("Hello")), new Choice(new Option(new("Yes")))), window);
        Loop.Step(time);
        // The switch comes while the line is being written or the answer awaited. Labels already
        // shown must take the new text, and an answer that appears later must come in it too.
        Localization.Language = SystemLanguage.Korean;
        Loop.Step(1);
        Assert.That(Scenes.FindAll<Label>().Select(it => it.Text), Is.SupersetOf(new[] { "안녕", "네" }));
    }

    [Test]
    public void Who_waits_for_the_end_hears_of_it_also_when_the_scene_goes()
    {
        UIDialogue.Initialize(Play("long", new Subtitle(null, new(new string('a', 1000)))), window);
        UIDialogue.Initialize(Play("next", new Subtitle(null, new("b"))), window);
        Loop.Step(1);
        // The waiting dialogue never got its turn, but its callback still has to be called.
        Scenes.Find<UIDialogue>()!.gameObject.Destroy();
        Loop.Step(.1f);

        Assert.That(heard, Is.EquivalentTo(new[] { "long False", "next False" }));
    }

    private sealed class Narrator : AbstractDialogueInitializer
    {
        public required DialoguePlayData play;

        /// <summary>
        /// Start makes the narrator begin by itself once the loop runs, without a call from the
        /// test.
        /// </summary>
        public override MonoLifecycle MonoEventName => MonoLifecycle.Start;
        public override DialogueTree? DialogueTree => play.dialogueTree;
        public override IDialogueActor? DialogueActor => play.dialogueActor;
        public override Template? DialoguePrefab => window;
        public override Action<bool>? OnDialogueCompleteAction => play.onDialogueCompleteAction;
    }

    [Test]
    public void A_story_may_begin_without_a_visitor()
    {
        var narrator = new Narrator
        {
            play = Play("story", new Subtitle(null, new("Once."))) with { dialogueActor = new DialogueActorAsset() },
        };
        new GameObject(narrator).Enter();
        Loop.Step(4);
        Assert.That((string.Join(' ', heard), narrator.gameObject.ActiveSelf), Is.EqualTo(("story True", false)));
    }

    private DialoguePlayData Play(string name, params DialogueStep[] steps) =>
        new(new DialogueTree { Name = name, Steps = steps }, null, it => Note($"{name} {it}"));

    private bool Note(string what)
    {
        heard.Add(what);
        return true;
    }
}
