namespace Skirmora.Game.Abilities;

/// <summary>A status effect on one character.</summary>
public abstract class CharmObject
{
    public CharmData Data { get; init; } = null!;
}
