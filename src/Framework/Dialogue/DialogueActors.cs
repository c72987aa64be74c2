namespace Quillmark.UISystem;

/// <summary>A speaker: a name, a face and a colour. Its own name is the key of the name that players read.</summary>
public sealed class DialogueActorAsset : Asset, IDialogueActor
{
    public string? portraitSprite, portraitTexture;
    public bool overrideDialogueColor;
    public Color dialogueColor = Color.Black.WithAlpha(0);

    public string? Portrait => portraitTexture;
    public string? PortraitSprite => portraitSprite;

    public Color DialogueColor =>
        overrideDialogueColor ? dialogueColor : DialogueSettings.Instance?.subtitle.dialogueColor ?? Color.Black;

    public Vector3 DialoguePosition => default;
    public Transform? Transform => null;
}

/// <summary>Knows who speaks for it.</summary>
public interface IDialogueActorContainer
{
    IDialogueActor? GetDialogueActor();

    IDialogueActor? FindDialogueActor(Predicate<IDialogueActor> match);
}

/// <summary>Says who speaks for an object in the scene: one speaker for good, or whoever its container names.</summary>
public sealed class DialogueActor : Component, IDialogueActorContainer
{
    public DialogueActorAsset? dialogueActor;
    public IDialogueActorContainer? dialogueActorContainer;

    public IDialogueActor? GetDialogueActor() => dialogueActor ?? dialogueActorContainer?.GetDialogueActor();

    public IDialogueActor? FindDialogueActor(Predicate<IDialogueActor> match) =>
        dialogueActor ?? dialogueActorContainer?.FindDialogueActor(match);
}
