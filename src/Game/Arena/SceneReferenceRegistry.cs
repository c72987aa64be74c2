namespace Skirmora.Game;

/// <summary>A scene, and who fills it when it is an arena.</summary>
public sealed class SceneReferenceRegistry : AbstractSceneReferenceRegistry
{
    public SceneBalanceData balance = new();
}

/// <summary>All arenas.</summary>
public sealed class SceneSettings : AbstractDataHubAssetSettings<SceneSettings, SceneReferenceRegistry>;

/// <summary>Who fills an arena when players are few.</summary>
public sealed class SceneBalanceData
{
    /// <summary>Players to fill up to, the real ones included, and the part of them that is human.</summary>
    public int pseudoPlayerCount;
    public float keyPilotRaceRatio;
    public List<CharacterRatioFactor> humanCharacterRatioFactorTable = [], zombieCharacterRatioFactorTable = [];

    /// <summary>Pedestrians, and the part of them that is human.</summary>
    public int creepCount;
    public float creepRaceRatio;

    /// <summary>The part of the turned pedestrians that is of the first kind.</summary>
    public float creepTypeRatio;

    public List<CharacterRatioFactor> GetCharacterRatioFactorTable(Race race) =>
        race == Race.Human ? humanCharacterRatioFactorTable : zombieCharacterRatioFactorTable;
}

/// <summary>How likely a new player of the computer's is of this kind. A table's chances add up to 1.</summary>
public sealed record CharacterRatioFactor(Character character, float ratio);
