namespace Skirmora.Content;

/// <summary>
/// Who speaks in stories, so that they read like a script: <c>Speakers.Chief.Says("Story.FirstNight.Hello")</c>. Everybody whom players
/// can play has a voice.
/// </summary>
public static class Speakers
{
    private static readonly Dictionary<CharacterData, DialogueActorAsset> all = Cast.Playable.ToDictionary(who => who, who =>
        Define<DialogueActorAsset>($"Character.{who.Name}.Name", it => it.portraitSprite = it.portraitTexture = $"{who.Name}.Bust"));

    public static DialogueActorAsset Chief => Of(Cast.Chief);
    public static DialogueActorAsset Wailer => Of(Cast.Wailer);

    public static DialogueActorAsset Of(CharacterData who) => all[who];

    public static DialogueTree Tell(string name, params DialogueStep[] steps) => Define<DialogueTree>(name, it => it.Steps = steps);

    public static Subtitle Says(this DialogueActorAsset who, string key) => new(who, new(key, StyleOf(who)));

    public static Choice Asks(this DialogueActorAsset who, params Option[] answers) => new(answers) { Actor = who };

    public static Choice Within(this Choice it, float seconds) => it with { AvailableTime = seconds };

    public static Option Answer(string key, params DialogueStep[] steps) => new(new(key), steps);

    /// <summary>Something that happens between two lines.</summary>
    public static Deed Then(Action act) => new(() =>
    {
        act();
        return true;
    });

    private static string StyleOf(DialogueActorAsset who) =>
        all.First(it => it.Value == who).Key.profile.race == Races.Human ? DialogueWindow.HumanLine : DialogueWindow.ZombieLine;
}
