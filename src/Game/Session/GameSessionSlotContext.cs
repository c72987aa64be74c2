namespace Skirmora.Game.Session;

/// <summary>One place of a match.</summary>
public sealed class GameSessionSlotContext
{
    public int SlotIndex { get; init; }

    /// <summary>Of whoever has this place.</summary>
    public Color SlotColorAvailable { get; init; }
}
