namespace Skirmora.Game.Match;

/// <summary>A participant of the match: a player, a pseudo player or a creep. It outlives its characters.</summary>
public sealed class Pilot;
