namespace Skirmora.Game;

/// <summary>How the game is set until the player changes it.</summary>
public sealed class PreferenceData : AbstractDataHubAsset
{
    public bool playMusic = true, playSound = true;
    public float musicVolume = 1, soundVolume = 1;

    public bool usePowerSaver;

    /// <summary>Frames a second.</summary>
    public int targetFfsOnDefault = 40, targetFfsOnPowerSaver = 18;

    public bool useScreenSaver;
    public Template? screenSaverPrefab;
}

/// <summary>There is one set of preferences, the first.</summary>
public sealed class PreferenceSettings : AbstractDataHubAssetSettings<PreferenceSettings, PreferenceData>
{
    public Template settingsWindowPrefab = null!;

    /// <summary>Where players tell what they think.</summary>
    public string feedbackUrl = "";
}
