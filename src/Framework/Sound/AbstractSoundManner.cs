namespace Quillmark.SoundSystem;

/// <summary>Sounds that belong together.</summary>
public sealed class SoundCategory : Asset;

/// <summary>Sounds by themselves have nothing to set; a game has settings of its own.</summary>
public class SoundSettings;

/// <summary>One sound as the game wants it played. Whoever has a sound player says how.</summary>
public abstract class AbstractSoundManner : Asset
{
    public string audioClipName = "";
    public SoundCategory? category;
    public float volume = 1;
    public float pitch = 1;
    public bool isLoop;

    /// <param name="position">Where in the scene it sounds; without one it is heard alike everywhere.</param>
    public void Play(float? volumeOverride = null, float? pitchOverride = null, Vector3? position = null)
    {
        if (!AbstractSoundListener.IsInitialized) InitializeSoundSystem();
        if (ValidateSoundAsset()) PlayRoutine(volumeOverride ?? volume, pitchOverride ?? pitch, position);
    }

    /// <summary>For a sound that comes before everything else.</summary>
    protected abstract void InitializeSoundSystem();

    protected abstract bool ValidateSoundAsset();

    protected abstract void PlayRoutine(float volume, float pitch, Vector3? position);
}
