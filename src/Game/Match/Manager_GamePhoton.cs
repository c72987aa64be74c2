namespace Skirmora.Game.Match;

/// <summary>The room itself, as an object that all clients know.</summary>
public sealed class Manager_GamePhoton : ObjectPhotonView;
