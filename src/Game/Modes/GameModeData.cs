namespace Skirmora.Game;

/// <summary>One kind of match: its rules, its arenas and its prices.</summary>
public sealed class GameModeData : AbstractDataHubAsset, IGameMusicDataHolder
{
    public bool isUnlocked;

    /// <summary>Whose story it tells. Only that character plays it.</summary>
    public CharacterData? protagonist;

    /// <summary>The object in the arena where the local player begins. Without it, anywhere on the floor.</summary>
    public string? startPivotName;
    public PropertyOverride propertyOverride;

    /// <summary>Stats above 0 replace the character's own.</summary>
    public Data_Stats statOverride;

    public CurrencyData? clearRewardCurrency;
    public int clearRewardAmount;

    /// <summary>
    /// What a match may cost, and where to begin it anew. Content may note it; all matches are free, and begin in their arena.
    /// </summary>
    public CurrencyData? startChargeCurrency;
    public int startChargeAmount;
    public SceneReferenceRegistry? restartScene;

    /// <summary>How often a player may go on after death, in all and in each way. Below 0 means without end.</summary>
    public int globalContinueCountLimit = -1;
    public int prepaidContinueCountLimit, rewardedContinueCountLimit, purchasedContinueCountLimit;
    public CurrencyData? prepaidContinueChargeCurrency, purchasedContinueChargeCurrency;
    public int prepaidContinueChargeAmount, purchasedContinueChargeAmount;

    public List<SceneReferenceRegistry> availableScenes = [];
    public Dictionary<CharacterTierData, List<SceneReferenceRegistry>> tierBaseSceneOverrides = [];
    public Template sceneLoaderPrefab = null!, sessionPrefab = null!;

    /// <summary>Whose deaths teach the account, and in fights with whom characters win and lose score.</summary>
    public GameSessionActionTargetData? accountPointGainTarget, characterScoreTradeTarget;

    /// <summary>Which victims and which killers count.</summary>
    public GameSessionActionTargetData? killCountTarget, deathCountTarget;

    public GameModeMainQuestData? mainQuestPack;
    public GameModeRuleData? ruleset;
    public GameModeRewardData? rewards;
    public GameModeHotkeyData? hotkeys;

    public GameModeDecorationData decoration = new();
    public GameModeSlotData slot = new();

    /// <summary>Made in the arena once it is there: for everybody, and for players of one race.</summary>
    public List<Template> startingGameObjectsOnSessionStart = [];
    public Dictionary<CharacterRaceData, List<Template>> startingGameObjectsByCharacterRace = [];

    public Template? characterHudPrefab;
    public GameSessionActionTargetData? characterHudNicknameTarget, characterHudScoreTarget;
    public Vector3 floatingTextOffset = new(0, 1.9f, 0);

    /// <summary>Music of its own.</summary>
    public OutgameMusicData? OutgameMusic { get; set; }
    public IngameMusicData? IngameMusic { get; set; }
    public IGameMusicDataHolder GameMusicFallback => SoundSettings.I;

    public bool isStoryMode => protagonist is not null;
    public bool globalContinueEnabled => globalContinueCountLimit != 0;
    public bool prepaidContinueEnabled => globalContinueEnabled && prepaidContinueCountLimit != 0;
    public bool rewardedContinueEnabled => globalContinueEnabled && rewardedContinueCountLimit != 0;
    public bool purchasedContinueEnabled => globalContinueEnabled && purchasedContinueCountLimit != 0;

    private GameObject? StartPivot => startPivotName is { } name ? Scenes.Find(name) : null;

    /// <summary>Null where the arena has no such place.</summary>
    public Vector3? PlayerGenPosition() => StartPivot?.transform.Position;

    /// <summary>Only a pivot on the editor's layer turns the character.</summary>
    public Quaternion PlayerGenRotation() =>
        StartPivot is { Layer: (int)Layer.Editor } pivot ? pivot.transform.Rotation : Quaternion.Identity;
}

/// <summary>What a mode changes about the local player's character. A level below 2 is level 1.</summary>
public readonly record struct PropertyOverride(int level, CharacterTargetingData? targetingData, bool isCinematic);

public sealed class GameModeDecorationData
{
    public string notAvailableKey = "Message.GameMode.NotAvailable";
    public string nameKey = "", subtitleKey = "", tooltipKey = "";

    /// <summary>For stories.</summary>
    public string? episodeTitleKey, episodeSubtitleKey;
    public string messageKey_FreeContinueNotAllowed = "", messageKey_PaidContinueNotAllowed = "";

    /// <summary>How the lines of the result are written.</summary>
    public string rewardContentKey_ValueFormat = "", rewardNameKey_TotalAmount = "";

    public string? buttonIconSprite;
    public string? buttonFrameSpriteLargeOnEnabled, buttonFrameSpriteLargeOnDisabled;
    public string? buttonFrameSpriteSmallOnEnabled, buttonFrameSpriteSmallOnDisabled;
}

public sealed class GameModeSettings : AbstractDataHubAssetSettings<GameModeSettings, GameModeData>
{
    public Dictionary<BuildRevision, GameModeData> tutorialGameModes = [], defaultGameModes = [];

    /// <summary>Where a match leads: back to the lobby, or on to the next mode.</summary>
    public SceneReferenceRegistry lobbyScene = null!, nextGameModeScene = null!;
    public Template gameModeWindowPrefab = null!;

    public GameModeData? TutorialGameMode => tutorialGameModes.GetValueOrDefault(AppSettings.I.BuildRevision);
    public GameModeData? DefaultGameMode => defaultGameModes.GetValueOrDefault(AppSettings.I.BuildRevision);
}
