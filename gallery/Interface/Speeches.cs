/*
 * Runs short dialogues over the match from MatchSample. Speech wraps its steps in a tree and gives
 * it to a Speaker, which sets up match and dialogue at the start and then presses skip for the
 * reader, frame by frame, until each step has had its press.
 */
using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>Somebody speaks, and somebody wants an answer, over a match.</summary>
public static class Speeches
{
    public static readonly Template[] Templates =
    [
        Speech("ui-dialogue", Speakers.Chief.Says("Story.FirstNight.Hello")),
        Speech("ui-dialogue-zombie", Speakers.Wailer.Says("Story.FirstNight.Dark")),
        Speech("ui-dialogue-choice", Speakers.Chief.Says("Story.FirstNight.Offer"), Speakers.Chief.Asks(
            Speakers.Answer("Story.FirstNight.ShowMe"), Speakers.Answer("Story.FirstNight.IKnow"))),
    ];

    private static Template Speech(string name, params DialogueStep[] steps) => new(name, () =>
        new GameObject(new Speaker { tree = new DialogueTree { Name = name, Steps = steps } }));

    /// <summary>Types fast, because pictures are taken after a second.</summary>
    private sealed class Speaker : Component
    {
        public required DialogueTree tree;

        private int presses;
        private float pause;

        protected override void OnStart()
        {
            MatchSample.Template.Instantiate();
            UIDialogue.Initialize(new(tree), DialogueWindow.Window);
        }

        protected override void OnFrame()
        {
            // The pause is counted down first, in every frame. It begins at zero, so the first
            // press comes as soon as a line is there; without a line nothing is counted and the
            // next frame tries again. "ui-dialogue-choice" has two steps and so gets two presses,
            // at least .15 seconds apart.
            if ((pause -= Time.Delta) > 0 || presses == tree.Steps.Count || Scenes.Find<UIDialogueCanvasLayout>() is not { } line) return;
            line.forceOverrideFinalDelay = 1000; // stays as long as somebody looks
            line.OnClickSkipButton();
            presses++;
            pause = .15f;
        }
    }
}
