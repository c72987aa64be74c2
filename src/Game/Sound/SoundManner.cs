namespace Skirmora.Game;

/// <summary>A sound, and how it is played.</summary>
public sealed class SoundManner : AbstractSoundManner
{
    protected override void InitializeSoundSystem() => _ = SoundSettings.I;

    protected override bool ValidateSoundAsset()
    {
        if (audioClipName == "") Log.Warning($"Audio Clip Not Assigned => [{nameof(AbstractSoundManner)}]{Name}");
        return audioClipName != "";
    }

    /// <summary>Each sound keeps the volume and pitch it was given beside all others.</summary>
    protected override void PlayRoutine(float volume, float pitch, Vector3? position)
    {
        if (!SOUND.Exists) throw new InvalidOperationException($"{nameof(SOUND)} Not Found. Cannot Play [{nameof(SoundManner)}]{Name}");
        SOUND.I.PlaySFX(this);
    }
}
