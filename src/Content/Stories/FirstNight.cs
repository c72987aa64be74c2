using static Skirmora.Content.Speakers;

namespace Skirmora.Content;

/// <summary>
/// A newcomer's first minutes. Somebody greets, brings the first enemies when there is a reason to strike, and says goodbye. What there
/// is to learn, and what counts as learnt, stands in <see cref="Rules.School"/>.
/// </summary>
public static class FirstNight
{
    private static readonly DialogueTree greeting = Tell("FirstNight.Greeting",
        Speakers.Chief.Says("Story.FirstNight.Hello"),
        Speakers.Chief.Says("Story.FirstNight.Offer"),
        Speakers.Chief.Asks(
            Answer("Story.FirstNight.IKnow", Speakers.Chief.Says("Story.FirstNight.GoAhead"), Then(GameSession.Context.RequestExit)),
            // Who says nothing wants to be shown.
            Answer(
                "Story.FirstNight.ShowMe", Then(Rules.School.Begin), Speakers.Chief.Says("Story.FirstNight.Walk"))).Within(8));

    private static readonly DialogueTree firstEnemy = Tell(
        "FirstNight.FirstEnemy", Then(Rules.School.Begin), Speakers.Chief.Says("Story.FirstNight.Enemy"));

    private static readonly DialogueTree otherSide = Tell(
        "FirstNight.OtherSide", Then(Rules.School.Begin), Speakers.Wailer.Says("Story.FirstNight.Dark"));

    /// <summary>When there is nothing left to learn but the hunt.</summary>
    private static readonly DialogueTree farewell = Tell("FirstNight.Farewell", Speakers.Wailer.Says("Story.FirstNight.Farewell"));

    private static readonly BehaviourGraph script = new("FirstNight", board =>
    {
        Variable<GameObject> me = board.Variable<GameObject>("Me");
        Variable<GameObject> enemies = board.Variable<GameObject>("Enemies", new GameObject("Enemies").Enter());
        return new Sequence(
            new FindCharacter { referenceMethod = CharacterReferenceMethod.LocalPlayer, saveAs = me },
            new Selector(
                new Sequence(
                    new IsOfRace { race = Race.Human },
                    new PlayDialogue { asset = greeting, waitForComplete = true },
                    new WaitForLesson { exercise = Exercise.Hit },
                    new PlayDialogue { asset = firstEnemy },
                    Bring(enemies, Cast.TurnedPedestrian, 3.5f)),
                new Sequence(
                    new PlayDialogue { asset = otherSide },
                    new Together(
                        Bring(enemies, Cast.Pedestrian, -3), // so near that whoever stands still hears them
                        new Sequence(new WaitForLesson { exercise = Exercise.Hit }, new PlayDialogue { asset = farewell })))));
    });

    /// <summary>Runs beside the match that it tells of.</summary>
    public static readonly Template Teller =
        new("FirstNightTeller", () => new(new BehaviourTree { graph = script, isPlayedOnce = true }));

    /// <summary>Three at a time, and always somebody to practise on.</summary>
    private static BehaviourNode Bring(Variable<GameObject> group, CharacterData who, float x) => new Repeat(new Sequence(
        One(group, who, x, 3), One(group, who, x, -4), One(group, who, x, 0),
        new WaitCharacterGroupDefeatAction { parent = group },
        new Wait { seconds = 2 }));

    private static CreateBot One(Variable<GameObject> group, CharacterData who, float x, float z) => new()
    {
        referenceMethod = PositionReferenceMethod.DirectedByGameMode, position = new(x, 0, z), rotation = Transform.Turned(-90),
        availableCharacterData = [who], parent = group,
    };
}
