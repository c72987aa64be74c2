namespace Skirmora.Game;

/// <summary>From where the player hears.</summary>
public sealed class SoundListener : AbstractSoundListener<SoundListener>;
