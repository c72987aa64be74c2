using Skirmora.Content;

namespace Skirmora.Tests.Content;

/// <summary>Who speaks in a match, and until when.</summary>
public class DialogueEndTests : OwnProfile
{
    [Test]
    public void A_story_that_begins_anew_waits_for_its_new_dialogue()
    {
        var scene = new TestScene();
        int finished = 0;
        DialogueTree.OnDialogueFinished += Count;
        var speak = new PlayDialogue { asset = new() { Name = "again", Steps = [new Subtitle(null, new("a"))] }, waitForComplete = true };
        speak.Tick();
        scene.Step(1);
        speak.Reset();
        speak.Tick();
        for (int i = 0; i < 100 && finished == 0; i++) scene.Step(.1f);
        Assert.That((finished, speak.Tick()), Is.EqualTo((1, BehaviourStatus.Running)));
        for (int i = 0; i < 100 && finished == 1; i++) scene.Step(.1f);
        Assert.That((finished, speak.Tick()), Is.EqualTo((2, BehaviourStatus.Success)));
        DialogueTree.OnDialogueFinished -= Count;

        void Count(DialogueTree it) => finished++;
    }

    [Test]
    public void The_end_of_a_segment_silences_the_speaker_and_everybody_who_waits()
    {
        var scene = new TestScene();
        List<string> heard = [];
        GameEvent.Broadcast<IngameSegmentStart>();
        Speak("one");
        Speak("two");
        scene.Step(1);
        GameEvent.Broadcast<IngameSegmentFinish>();
        scene.Step(2);
        Assert.That((Scenes.Find<UIDialogue>(), string.Join(' ', heard.Order())), Is.EqualTo(((UIDialogue?)null, "one False two False")));

        Speak("after");
        scene.Step(1);
        GameEvent.Broadcast<IngameSegmentFinish>();
        scene.Step(1);
        Assert.That(Scenes.Find<UIDialogue>(), Is.Not.Null, "whoever speaks between two segments isn't meant");

        void Speak(string name) => UIDialogue.Initialize(
            new(new DialogueTree { Name = name, Steps = [new Subtitle(null, new(new string('a', 1000)))] }, null,
                it => heard.Add($"{name} {it}")),
            DialogueSettings.Instance!.defaultPrefab!);
    }

    [Test]
    public void Each_click_counts_for_whoever_clicks_through_what_is_said()
    {
        var scene = new TestScene();
        using var screen = new TestScreen();
        bool isOver = false;
        var line = new Subtitle(null, new(new string('a', 1000)));
        UIDialogue.Initialize(
            new(new DialogueTree { Name = "long", Steps = [line, line, line] }, null, it => isOver = it),
            DialogueSettings.Instance!.defaultPrefab!);
        scene.Step(1);
        for (int i = 0; i < 6; i++) // the first click on a line shows all of it
        {
            TestScreen.Click(Scenes.Find<UIDialogueCanvasLayout>()!.skipInputButton!.Need<Button>());
            TestScreen.Frame(8);
        }
        Assert.That(isOver);
    }

    [Test]
    public void Whoever_skips_a_line_with_a_double_click_answers_nothing_by_it()
    {
        var scene = new TestScene();
        using var screen = new TestScreen();
        bool hasAnswered = false;
        Option answer = Speakers.Answer("yes", Speakers.Then(() => hasAnswered = true));
        UIDialogue.Initialize(
            new(new DialogueTree { Name = "question", Steps = [new Subtitle(null, new("?")), Speakers.Chief.Asks(answer)] }),
            DialogueSettings.Instance!.defaultPrefab!);
        scene.Step(1);
        TestScreen.PointAt(Scenes.Find<UIDialogueCanvasLayout>()!.skipInputButton!.Need<Button>());
        for (int i = 0; i < 2; i++)
        {
            Input.MousePointer.Press();
            TestScreen.Frame(4);
            Input.MousePointer.Press(false);
            TestScreen.Frame(4);
        }
        Assert.That((Scenes.Find<UIDialogueCanvasOption>() is not null, hasAnswered), Is.EqualTo((true, false)));
    }

    [TestCase("Kiosk Item 1", "one")]
    [TestCase("Pad Kiosk Item 2", "two")]
    public void Answers_have_the_keys_of_a_kiosk(string key, string answer)
    {
        var scene = new TestScene();
        List<string> heard = [];
        UIDialogue.Initialize(
            new(new DialogueTree { Name = "question", Steps = [Speakers.Chief.Asks(Answer("one"), Answer("two"))] }),
            DialogueSettings.Instance!.defaultPrefab!);
        scene.Step(1);
        scene.Hold(key);
        scene.Step(.1f);
        scene.Release(key);
        scene.Step(1);
        Assert.That(heard, Is.EqualTo([answer]));

        Option Answer(string name) => Speakers.Answer(name, Speakers.Then(() => heard.Add(name)));
    }
}
