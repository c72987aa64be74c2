namespace Skirmora.Engine;

/// <param name="Meta">Names the look that it wants; empty is the usual one.</param>
public sealed record Statement(string Text, string Meta = "");

/// <summary>Somebody says something. The tree goes on with <paramref name="Continue"/>.</summary>
public sealed record SubtitlesRequest(IDialogueActor? Actor, Statement Statement, Action Continue);

/// <summary>Somebody wants an answer. The tree goes on with <paramref name="SelectOption"/> and the index of one.</summary>
/// <param name="Options">In the order in which they are shown.</param>
/// <param name="AvailableTime">In seconds; 0 waits for ever.</param>
public sealed record MultipleChoiceRequest(
    IDialogueActor? Actor, IReadOnlyList<(Statement statement, int index)> Options, float AvailableTime, bool ShowLastStatement,
    Action<int> SelectOption);

/// <summary>One thing in a dialogue: a <see cref="Subtitle"/>, a <see cref="Choice"/> or a <see cref="Deed"/>.</summary>
public abstract record DialogueStep;

/// <param name="Actor">Null is whoever the dialogue was begun for.</param>
public sealed record Subtitle(IDialogueActor? Actor, Statement Statement) : DialogueStep;

public sealed record Choice(params Option[] Options) : DialogueStep
{
    public IDialogueActor? Actor { get; init; }
    public float AvailableTime { get; init; }
    public bool ShowLastStatement { get; init; } = true;
}

/// <param name="Steps">What follows when it is taken; then the dialogue goes on behind the choice.</param>
public sealed record Option(Statement Statement, params DialogueStep[] Steps);

/// <summary>Something happens. False breaks the dialogue off.</summary>
public sealed record Deed(Func<bool> Act) : DialogueStep;

/// <summary>A dialogue as it is written: one step after the other.</summary>
public sealed class DialogueTree : Asset
{
    public IReadOnlyList<DialogueStep> Steps = [];

    // They tell of every dialogue in the program.
    public static event Action<DialogueTree>? OnDialogueStarted, OnDialoguePaused, OnDialogueFinished;
    public static event Action<SubtitlesRequest>? OnSubtitlesRequest;
    public static event Action<MultipleChoiceRequest>? OnMultipleChoiceRequest;

    internal static void TellStarted(DialogueTree it) => OnDialogueStarted.RunEach(it);
    internal static void TellPaused(DialogueTree it) => OnDialoguePaused.RunEach(it);
    internal static void TellFinished(DialogueTree it) => OnDialogueFinished.RunEach(it);
    internal static void Tell(SubtitlesRequest it) => OnSubtitlesRequest.RunEach(it);
    internal static void Tell(MultipleChoiceRequest it) => OnMultipleChoiceRequest.RunEach(it);
}
