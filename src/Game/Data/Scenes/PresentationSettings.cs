namespace Skirmora.Game.Data;

/// <summary>Effects that other players can ask for by name.</summary>
public sealed class EffectSettings : AbstractDataHubAssetSettings<EffectSettings, Template>;

public enum MinimapBeaconState { Default, Hidden, Visible, Ping }

/// <summary>A kind of mark on the map.</summary>
public sealed class MinimapBeaconCategory : Asset, IStringIdentity
{
    public MinimapBeaconState initialState = MinimapBeaconState.Hidden;

    /// <summary>Higher lies on top: marks are raised by so many steps.</summary>
    public int sortOrder;
    public Vector3 sortDirection = Vector3.UnitY;
    public float scaleFactor = 1;

    /// <summary>Keeps this rotation whatever its object does.</summary>
    public bool updateWorldRotation;
    public Quaternion worldRotation = Quaternion.Identity;

    public string ID => Name;
}

public sealed class FloatingTextSettings : AbstractDataAutoSingletonAsset<FloatingTextSettings>
{
    /// <summary>Nothing floats over a character in its first moments.</summary>
    public float RequiredElapsedTime = 0.5f;

    public Template playerIngameExpUpText = null!, playerIngameLevelUpText = null!;
    public Template playerIngameStatUpText = null!, playerIngameCurrencyUpText = null!;
    public Template characterDamageText = null!, characterHealText = null!, timeBonusText = null!;
    public Template leaderboardScoreUpText = null!, leaderboardScoreDownText = null!;
}

public sealed class AnnouncementSettings : AbstractDataAutoSingletonAsset<AnnouncementSettings>
{
    /// <summary>Writes every announcement to the log.</summary>
    public bool debugMode;
}
