namespace Skirmora.Engine;

/// <summary>Somebody who speaks in a dialogue.</summary>
public interface IDialogueActor
{
    /// <summary>The key of the name that the player reads.</summary>
    string Name { get; }

    Color DialogueColor { get; }

    string? Portrait { get; }

    string? PortraitSprite { get; }

    Vector3 DialoguePosition { get; }

    Transform? Transform { get; }
}
