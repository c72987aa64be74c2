namespace Quillmark.UISystem;

/// <summary>
/// A sequence of which each template has one live copy. <c>UIDialogue.Initialize(data, template)</c> finds or makes it, and
/// hands it what to show.
/// </summary>
public abstract class AbstractAnimationSequenceInitializer<TUI, TUIData> : AbstractAnimationSequencePlayer
    where TUI : AbstractAnimationSequenceInitializer<TUI, TUIData>
{
    /// <summary>Somebody was shown, and nobody of this kind has gone since.</summary>
    public static bool IsInitialized { get; private set; }

    public static bool Initialize(TUIData data, Template template)
    {
        TUI it = template.GetInstance<TUI>();
        IsInitialized = true;
        return it.Play(data);
    }

    protected abstract bool Play(TUIData data);

    protected override void OnDestroy() => IsInitialized = false;
}
