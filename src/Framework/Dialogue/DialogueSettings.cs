using Quillmark.SoundSystem;

namespace Quillmark.UISystem;

/// <summary>How dialogues are shown, wherever nobody says otherwise.</summary>
public sealed class DialogueSettings : AbstractSingletonAsset<DialogueSettings>
{
    /// <summary>A window with a <see cref="UIDialogue"/>.</summary>
    public Template defaultPrefab = null!;

    public DialogueSubtitleSettings subtitle = new();
    public CutsceneSettings cutscene;

    public struct CutsceneSettings
    {
        /// <summary>How fast a cutscene runs while somebody holds the button for it.</summary>
        public float fastForwardSpeed;
    }
}

/// <summary>How a line is written out. Delays are in seconds.</summary>
public sealed class DialogueSubtitleSettings
{
    /// <summary>Of whoever has no colour of his own.</summary>
    public Color dialogueColor = Color.Black;

    public float characterDelay = .05f;

    /// <summary>After a full stop that ends the text or stands before a break.</summary>
    public float sentenceDelay = .5f;
    public float commaDelay = .1f;

    /// <summary>From the last letter to the next line; 0 waits for a key.</summary>
    public float finalDelay = .1f;

    /// <summary>Actions that show the whole line, and then go on.</summary>
    public string[]? skipButtonNames;

    /// <summary>One of them for each letter.</summary>
    public AbstractSoundManner[]? availableTypewriterSFXs;
    public float typewriterVolumeMin = .6f, typewriterVolumeMax = 1;

    public AbstractSoundManner? TypewriterSFX =>
        availableTypewriterSFXs is { Length: > 0 } all ? all.PickItem() : null;

    public float TypewriterVolume =>
        availableTypewriterSFXs is { Length: > 0 } ? RandomUtility.Range(typewriterVolumeMin, typewriterVolumeMax) : 1;
}
