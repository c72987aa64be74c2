namespace Skirmora.Game;

/// <summary>What all menus take their clicks and keys from.</summary>
public sealed class EventListener : AbstractEventListener<EventListener>;
