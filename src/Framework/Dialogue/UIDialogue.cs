namespace Quillmark.UISystem;

/// <summary>A dialogue that waits for its turn in the window.</summary>
/// <param name="dialogueActor">Whoever the window speaks for: lines that name nobody are his.</param>
/// <param name="onDialogueCompleteAction">Hears whether it came to its end.</param>
public readonly record struct DialoguePlayData(
    DialogueTree? dialogueTree, IDialogueActor? dialogueActor = null, Action<bool>? onDialogueCompleteAction = null);

/// <summary>
/// Where somebody speaks: <c>UIDialogue.Initialize(new(greeting, Speakers.Chief), template)</c>.
/// Dialogues queue up, and each comes and goes with the window. What a line looks like is up to its layout.
/// </summary>
public sealed class UIDialogue : AbstractAnimationSequenceInitializer<UIDialogue, DialoguePlayData>, IDialogueActor
{
    public required DialogueTreeController controller;
    public required GameObject layoutPivot;

    /// <summary>The first is for every line that names no other.</summary>
    public required Template[] availableLayouts;

    private readonly Queue<DialoguePlayData> queue = new();
    private bool isDone;

    public DialogueTreeController Controller => controller;

    /// <summary>Of the line that is shown.</summary>
    public UIDialogueCanvasLayout? Layout { get; private set; }

    public DialoguePlayData Data { get; private set; }

    public override bool IsDone => isDone;

    protected override bool AutoStart => false;

    protected override AnimationSequencePlayerDisposeMode DisposeMode => AnimationSequencePlayerDisposeMode.Disable;

    string IDialogueActor.Name => Data.dialogueActor?.Name ?? "";
    string? IDialogueActor.Portrait => Data.dialogueActor?.Portrait;
    string? IDialogueActor.PortraitSprite => Data.dialogueActor?.PortraitSprite;
    Color IDialogueActor.DialogueColor => Data.dialogueActor?.DialogueColor ?? Color.White;
    Vector3 IDialogueActor.DialoguePosition => Data.dialogueActor?.DialoguePosition ?? default;
    Transform? IDialogueActor.Transform => Data.dialogueActor?.Transform;

    public static void ClearInstanceQueue() => Scenes.Find<UIDialogue>()?.ClearQueue();

    public static void DisposeInstance() => Scenes.Find<UIDialogue>()?.Dispose();

    /// <summary>Whoever waits for one of them hears that it didn't take place.</summary>
    public void ClearQueue()
    {
        while (queue.TryDequeue(out DialoguePlayData it)) it.onDialogueCompleteAction?.Invoke(false);
    }

    /// <summary>Begins the next dialogue that waits, or goes.</summary>
    public override void Dispose()
    {
        if (queue.Count > 0)
        {
            Enter();
            return;
        }
        controller.StopDialogue();
        base.Dispose();
    }

    /// <returns>False where it waits behind another one.</returns>
    protected override bool Play(DialoguePlayData data)
    {
        queue.Enqueue(data);
        if (controller.IsRunning) return false;
        Enter();
        return true;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ClearLayout();
    }

    protected override void OnDestroy()
    {
        ClearQueue();
        base.OnDestroy();
    }

    protected override void SubscribeGameEvents()
    {
        DialogueTree.OnDialogueStarted += OnDialogueStarted;
        DialogueTree.OnDialoguePaused += OnDialoguePaused;
        DialogueTree.OnDialogueFinished += OnDialogueFinished;
        DialogueTree.OnSubtitlesRequest += OnSubtitlesRequest;
        DialogueTree.OnMultipleChoiceRequest += OnMultipleChoiceRequest;
    }

    protected override void UnsubscribeGameEvents()
    {
        base.UnsubscribeGameEvents();
        DialogueTree.OnDialogueStarted -= OnDialogueStarted;
        DialogueTree.OnDialoguePaused -= OnDialoguePaused;
        DialogueTree.OnDialogueFinished -= OnDialogueFinished;
        DialogueTree.OnSubtitlesRequest -= OnSubtitlesRequest;
        DialogueTree.OnMultipleChoiceRequest -= OnMultipleChoiceRequest;
    }

    protected override void OnStateEnter(SequenceState state)
    {
        if (state == SequenceState.Enter) isDone = false;
        else if (state == SequenceState.Entered) Begin();
    }

    private void Begin()
    {
        if (!queue.TryDequeue(out DialoguePlayData next))
        {
            isDone = true; // somebody emptied the queue on the way
            return;
        }
        Data = next;
        controller.StopDialogue(); // its end, as any on the way here, isn't the end of the next one
        isDone = next.dialogueTree is null;
        controller.StartDialogue(next.dialogueTree, this, next.onDialogueCompleteAction);
    }

    private void OnDialogueStarted(DialogueTree tree) => Layout?.OnDialogueStarted(tree);

    private void OnDialoguePaused(DialogueTree tree) => Layout?.OnDialoguePaused(tree);

    private void OnDialogueFinished(DialogueTree tree)
    {
        Layout?.OnDialogueFinished(tree);
        isDone = true;
    }

    private void OnSubtitlesRequest(SubtitlesRequest request)
    {
        ClearLayout();
        Show(request.Statement).OnSubtitlesRequest(request);
    }

    /// <summary>An answer may be wanted before anybody has said anything.</summary>
    private void OnMultipleChoiceRequest(MultipleChoiceRequest request) =>
        (Layout ?? Show(new Statement(""))).OnMultipleChoiceRequest(request);

    private UIDialogueCanvasLayout Show(Statement statement)
    {
        Template template = Array.Find(availableLayouts, it => it.Name == statement.Meta) ?? availableLayouts[0];
        Layout = template.Instantiate(layoutPivot).Need<UIDialogueCanvasLayout>();
        Layout.Initialize(this);
        return Layout;
    }

    private void ClearLayout()
    {
        layoutPivot.DestroyChildren();
        Layout = null;
    }
}
