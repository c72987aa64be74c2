using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>Begins a dialogue when one of its moments comes. Once, unless it says otherwise.</summary>
public abstract class AbstractDialogueInitializer : AbstractMonoLifecycleInvoker, IGameEventBroadcaster
{
    public bool isOneshot = true;

    /// <summary>Plays only with a speaker, and with somebody who waits for its end.</summary>
    public abstract DialogueTree? DialogueTree { get; }

    public abstract IDialogueActor? DialogueActor { get; }

    public virtual GameObject DialogueInvoker => gameObject;

    /// <summary>The settings' window when missing.</summary>
    public abstract Template? DialoguePrefab { get; }

    /// <summary>Hears whether the dialogue came to its end.</summary>
    public abstract Action<bool>? OnDialogueCompleteAction { get; }

    public override void Invoke(GameObject invoker, GameObject entryPoint)
    {
        bool isWhole = DialogueActor is not null && OnDialogueCompleteAction is not null;
        PlayDialogue(new(isWhole ? DialogueTree : null, DialogueActor, OnDialogueCompleteAction));
        if (isOneshot) gameObject.SetActive(false);
    }

    protected virtual void PlayDialogue(DialoguePlayData data)
    {
        if ((DialoguePrefab ?? DialogueSettings.Instance?.defaultPrefab) is { } window) UIDialogue.Initialize(data, window);
        else data.onDialogueCompleteAction?.Invoke(false);
    }
}

/// <summary>Speaks to visitors. Does nothing for whoever has no speaker.</summary>
public abstract class AbstractVisitorDialogueInitializer : AbstractDialogueInitializer
{
    public DialogueTree? dialogueTree;

    /// <summary>Speaks for whoever sets it off; else that one's own speaker does.</summary>
    public DialogueActorAsset? dialogueActor;

    public Template? dialoguePrefab;
    public Action<bool>? onDialogueCompleteEvent;

    private IDialogueActor? foundDialogueActor;

    public override DialogueTree? DialogueTree => dialogueTree;
    public override IDialogueActor? DialogueActor => foundDialogueActor;
    public override Template? DialoguePrefab => dialoguePrefab;
    public override Action<bool> OnDialogueCompleteAction => isComplete => onDialogueCompleteEvent?.Invoke(isComplete);

    public override void Invoke(GameObject invoker, GameObject entryPoint)
    {
        if (entryPoint.Get<DialogueActor>() is not { } visitor) return;
        foundDialogueActor = dialogueActor ?? visitor.GetDialogueActor();
        if (foundDialogueActor is null) return;

        Log.Info($"[Dialogue System] Actor enters zone => actor:{foundDialogueActor.Name}, zone:{gameObject.Name}");
        base.Invoke(invoker, entryPoint);
    }
}

/// <summary>Begins its dialogue when somebody with a speaker walks in.</summary>
public sealed class DialogueZone : AbstractVisitorDialogueInitializer
{
    /// <summary>From their creation to their destruction, because a story also switches on those that are off.</summary>
    private static readonly List<DialogueZone> buffer = [];

    public int group;

    /// <summary>Also those that are switched off.</summary>
    public static IReadOnlyList<DialogueZone> All => buffer;

    public override MonoLifecycle MonoEventName => MonoLifecycle.OnTriggerEnter3D | MonoLifecycle.OnTriggerEnter2D;

    private static IEnumerable<DialogueZone> Open => buffer.Where(static it => it.IsActiveAndEnabled);

    // These know only zones that are on.
    public static int Count(Func<DialogueZone, bool> condition) => Open.Count(condition);
    public static bool Exists(Func<DialogueZone, bool> condition) => Open.Any(condition);
    public static DialogueZone? Find(Func<DialogueZone, bool> condition) => Open.FirstOrDefault(condition);
    public static List<DialogueZone> FindAll(Func<DialogueZone, bool> condition) => [.. Open.Where(condition)];

    protected override void OnCreate()
    {
        buffer.Add(this);
        base.OnCreate();
    }

    /// <summary>Whoever was switched on last stands last.</summary>
    protected override void OnEnable()
    {
        buffer.Remove(this);
        buffer.Add(this);
        base.OnEnable();
    }

    protected override void OnDestroy()
    {
        buffer.Remove(this);
        base.OnDestroy();
    }
}

/// <summary>Begins its dialogue at a moment of one's choice. Its own object then needs a speaker.</summary>
public sealed class GameObjectDialogueInitializer : AbstractVisitorDialogueInitializer
{
    public MonoLifecycle monoEventName = MonoLifecycle.Start;

    public override MonoLifecycle MonoEventName => monoEventName;
}
