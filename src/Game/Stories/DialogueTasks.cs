namespace Skirmora.Game;

/// <summary>Somebody speaks. When it waits, it ends as the dialogue does.</summary>
public sealed class PlayDialogue : ActionTask
{
    public DialogueActorAsset? actor;
    public required DialogueTree asset;

    /// <summary>The settings' window when missing.</summary>
    public Template? prefab;
    public bool waitForComplete;

    private BehaviourStatus status;

    /// <summary>Grows with each start, so that the end of an earlier dialogue counts for nothing.</summary>
    private int turn;

    protected override void OnStart()
    {
        status = waitForComplete ? BehaviourStatus.Running : BehaviourStatus.Success;
        if ((prefab ?? DialogueSettings.Instance?.defaultPrefab) is not { } window)
        {
            status = BehaviourStatus.Failure;
            return;
        }
        int now = ++turn;
        UIDialogue.Initialize(new(asset, actor, isComplete =>
        {
            if (waitForComplete && now == turn) status = isComplete ? BehaviourStatus.Success : BehaviourStatus.Failure;
        }), window);
    }

    protected override BehaviourStatus OnUpdate() =>
        status == BehaviourStatus.Running && !UIDialogue.IsInitialized ? BehaviourStatus.Success : status;
}

public enum DialogueActorReferenceMethod { None, Asset, AssetContainer, Component }

/// <summary>News that may name a speaker, as "{{Actor.Name}}".</summary>
public sealed class BroadcastAnnouncement : StoryTask
{
    public AnnouncementCategory category;
    public required string message;
    public DialogueActorReferenceMethod actorReferenceMethod;
    public DialogueActorAsset? dialogueActorAsset;
    public DialogueActor? dialogueActorContainer;
    public IDialogueActor? dialogueActorComponent;

    protected override bool Do()
    {
        IDialogueActor? actor = actorReferenceMethod switch
        {
            DialogueActorReferenceMethod.Asset => dialogueActorAsset,
            DialogueActorReferenceMethod.AssetContainer => dialogueActorContainer?.GetDialogueActor(),
            DialogueActorReferenceMethod.Component => dialogueActorComponent,
            _ => null,
        };
        GameEvent.Broadcast(new AnnouncementData(category, message) { Speaker = actor });
        return true;
    }
}

/// <summary>Waits for a cutscene, and takes it away.</summary>
public sealed class WaitTimeline : StoryTask
{
    public required Variable<GameObject> target;
    public bool waitAnimator = true, waitTimeline, destroyTarget = true;

    protected override bool Do()
    {
        if (!target.Value.Exists()) return true;
        bool isOver = waitTimeline
            ? target.Value.GetBelow<CutsceneDirector>(includeInactive: true) is not { IsOver: false }
            : waitAnimator && (target.Value.GetBelow<Animator>()?.GetState().NormalizedTime ?? 1) >= 1;
        if (!isOver) return false;
        if (destroyTarget) target.Value.Destroy();
        return true;
    }
}
