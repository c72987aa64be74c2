using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>Asks for a notice. The game answers with the look that it gives them.</summary>
public readonly record struct SystemMessageRequest(string key, params object[] values);

/// <summary>A short notice for the player; also tells the older ones that there is a new one.</summary>
public readonly record struct SystemMessagePlayData(string messageKey, params object?[] messageParams)
{
    /// <summary>Another look than the usual one.</summary>
    public Template? layoutPrefab { get; init; }
}

/// <summary>
/// Where toasts appear, over every screen:
/// <c>UISystemMessage.Initialize(new("Shop.TooExpensive"), UISettings.I.systemMessageWindowPrefab)</c>
/// </summary>
public sealed class UISystemMessage : Component
{
    public required Template layoutFallbackPrefab;
    public required GameObject layoutContainer;

    public static void Initialize(SystemMessagePlayData data, Template template)
    {
        UISystemMessage window = template.GetInstance<UISystemMessage>();
        (data.layoutPrefab ?? window.layoutFallbackPrefab).Instantiate(
            it => it.Need<UISystemMessageLayout>().data = data, window.layoutContainer);
        GameEvent.Broadcast(data);
    }

    protected override void OnCreate() => gameObject.KeepAcrossScenes();
}

/// <summary>One toast. Each newer one moves it a place on, until there are too many.</summary>
public sealed class UISystemMessageLayout : AbstractAnimationSequencePlayer
{
    public required Label messageLabel;

    /// <summary>Seconds between coming and going.</summary>
    public float lifeTime = 2;

    /// <summary>So many stay at a time; 0 sets no limit.</summary>
    public int stackLimit = 3;

    /// <summary>Hears the toast's place: 0 is the newest.</summary>
    public Action<int>? onStackEvent;

    internal SystemMessagePlayData data;

    private int stackIndex = -1;
    private float shownFor;

    public override bool IsDone => shownFor >= lifeTime;

    protected override void SubscribeGameEvents() => SubscribeGameEvent<SystemMessagePlayData>(OnSystemMessagePlay);

    protected override void OnStateEnter(SequenceState state)
    {
        if (state != SequenceState.Enter) return;
        messageLabel.Text = Localization.Get(data.messageKey, data.messageParams ?? []);
    }

    protected override void OnStateUpdate(SequenceState state)
    {
        if (state == SequenceState.Entered) shownFor += Time.Delta;
    }

    private bool OnSystemMessagePlay(SystemMessagePlayData newest)
    {
        stackIndex++;
        onStackEvent?.Invoke(stackIndex);
        if (stackLimit > 0 && stackIndex >= stackLimit) Exit();
        return true;
    }
}
