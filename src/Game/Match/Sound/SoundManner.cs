namespace Skirmora.Game.Match;

/// <summary>A sound, and how it is played.</summary>
public sealed class SoundManner : Asset;
