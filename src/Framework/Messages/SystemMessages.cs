namespace Quillmark.UISystem;

/// <summary>Asks for a notice. The game answers with the look that it gives them.</summary>
public readonly record struct SystemMessageRequest(string key, params object[] values);

/// <summary>A short notice for the player; also tells the older ones that there is a new one.</summary>
public readonly record struct SystemMessagePlayData(string messageKey, params object?[] messageParams)
{
    /// <summary>Another look than the usual one.</summary>
    public Template? layoutPrefab { get; init; }
}

/// <summary>Where toasts appear, over every screen.</summary>
public abstract class AbstractUISystemMessage<TMessage, TLayout> : AbstractAnimationSequenceInitializer<TMessage, SystemMessagePlayData>
    where TMessage : AbstractUISystemMessage<TMessage, TLayout>
    where TLayout : AbstractUISystemMessageLayout
{
    public required Template layoutFallbackPrefab;
    public required GameObject layoutContainer;

    public override bool IsDone => false;

    protected override bool AutoStart => false;

    protected override bool IsPersistent => true;

    protected override AnimationSequencePlayerDisposeMode DisposeMode => AnimationSequencePlayerDisposeMode.Disable;

    protected override bool Play(SystemMessagePlayData data)
    {
        layoutContainer.InstantiateChild(data.layoutPrefab ?? layoutFallbackPrefab).Need<TLayout>().Initialize(data);
        return true;
    }
}

/// <summary><c>UISystemMessage.Initialize(new("Shop.TooExpensive"), UISettings.I.systemMessageWindowPrefab)</c></summary>
public sealed class UISystemMessage : AbstractUISystemMessage<UISystemMessage, UISystemMessageLayout>;

/// <summary>One toast. Each newer one moves it a place on, until there are too many.</summary>
public abstract class AbstractUISystemMessageLayout : AbstractAnimationSequencePlayer
{
    private const float LettersPerSecond = 12;

    public required Label messageLabel;

    /// <summary>Seconds between coming and going. Who has more to read has longer.</summary>
    public float lifeTime = 2;

    /// <summary>Never are more to be seen at a time; 0 sets no limit.</summary>
    public int stackLimit = 3;

    /// <summary>Hears the toast's place: 0 is the newest.</summary>
    public Action<int>? onStackEvent;

    private SystemMessagePlayData data;
    private int stackIndex = -1;
    private float shownFor;

    public override bool IsDone => shownFor >= MathF.Max(lifeTime, 1 + messageLabel.Text.Length / LettersPerSecond);

    /// <summary>Takes its message, and tells the older ones.</summary>
    public void Initialize(SystemMessagePlayData data)
    {
        this.data = data;
        SubscribeGameEvent<SystemMessagePlayData>(OnSystemMessagePlay);
        SubscribeGameEvent<LocalizationLanguageChanged>(_ => Tell());
        BroadcastGameEvent(data);
    }

    /// <summary>Says it once more, with a beat. False when it has something else to say, or is about to go.</summary>
    public bool TryRepeat(SystemMessagePlayData wanted)
    {
        bool isSame = wanted.messageKey == data.messageKey && (wanted.messageParams ?? []).SequenceEqual(data.messageParams ?? []);
        if (!isSame || IsExiting) return false;
        shownFor = 0;
        Tick();
        return true;
    }

    protected override void OnStateEnter(SequenceState state)
    {
        if (state != SequenceState.Enter) return;
        Tell();
        shownFor = 0;
    }

    protected override void OnStateUpdate(SequenceState state)
    {
        if (state == SequenceState.Entered) shownFor += Time.Delta;
    }

    private void Tell()
    {
        string text = Localization.Get(data.messageKey);
        messageLabel.Text = data.messageParams is { Length: > 0 } values
            ? Localization.Main.Format(data.messageKey, text, values, gameObject)
            : text;
    }

    private void OnSystemMessagePlay(SystemMessagePlayData newest)
    {
        stackIndex++;
        onStackEvent?.Invoke(stackIndex);
        if (stackLimit > 0 && stackIndex >= stackLimit) Dispose();
    }
}

public sealed class UISystemMessageLayout : AbstractUISystemMessageLayout;
