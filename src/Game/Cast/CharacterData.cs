namespace Skirmora.Game;

/// <summary>One kind of character: somebody to play, a computer's player, or a pedestrian.</summary>
public sealed class CharacterData : AbstractDataHubAsset, IPlayFabCatalogItemType, IDialogueActorContainer
{
    public Character enumFlag;

    /// <summary>A pedestrian, who belongs to no player.</summary>
    public bool isCreep;

    public bool isUnlocked;
    public int initialLevel;
    public List<GameModeData> availableStoryModes = [];

    /// <summary>At level 0. Dexterity and speed are percentages of an ordinary one.</summary>
    public int POW, HP, RGN, DEX, SPD;

    /// <summary>A skill stands before the passive ones that build on it.</summary>
    public List<SkillData> skills = [];

    /// <summary>The mark under the local player's target.</summary>
    public Template? targeter;
    public float targetingRange;
    public float targetingAngle = 360;

    /// <summary>How often a bot looks around, in seconds, and how far it sees.</summary>
    public float searchInterval = 1;
    public float aggressiveRange;

    /// <summary>What a killer learns from this character at level 1.</summary>
    public int experience;

    public CharacterProfileData profile = new();
    public CharacterDecorationData decoration = new();
    public CharacterRenderingData rendering = new();
    public CharacterTargetingData targeting = new();
    public CharacterSoundData sound = new();

    /// <summary>Names of its own for how nimble and how fast it is.</summary>
    public List<CharacterSpeedTierData> dexTierOverride = [], spdTierOverride = [];

    public string? Preview => decoration.bustSpriteAvailable;

    public bool IsRaceDefault => profile.race is { } race && race.DefaultCharacter == this;

    /// <summary>Who a new player starts with.</summary>
    public bool IsGameDefault => IsRaceDefault && CharacterRaceSettings.I.DefaultCharacterRace == profile.race;

    public PlayFabCatalogItem GetPlayFabCatalogItem()
    {
        PlayFabCatalogItem item = DescribeForCatalog(decoration.nameKey, decoration.tooltipKey);
        (item.CanBecomeCharacter, item.Tags) = (true, [profile.race.Name, profile.gender.Name]);
        item.CustomData = PlayFabJsonUtility.SerializeObject(new CharacterCustomData(Level: 0, Point: 0, Score: 0));
        return item;
    }

    /// <summary>The stats after levels bought between matches, counted from 0.</summary>
    public Data_Stats ToOutgameSpec(int outGameLevel) =>
        ToCalculatedSpec(CharacterOutgamePromotionTable.I.levelingFactors, outGameLevel);

    /// <summary>The stats after levels gained in a match, counted from 1.</summary>
    public Data_Stats ToIngameSpec(int inGameLevel) =>
        ToCalculatedSpec(CharacterIngamePromotionTable.I.levelingFactors, inGameLevel - 1);

    public Data_Stats ToCalculatedSpec(LevelingFactors factors, int level)
    {
        return new(
            Grow(POW, factors.POWFactor), Grow(DEX, factors.DEXFactor), Grow(SPD, factors.SPDFactor),
            Grow(HP, factors.HPFactor), Grow(RGN, factors.RGNFactor));

        int Grow(int stat, float factor) => (int)MathF.Round(MathF.Pow(1 + factor, Math.Max(level, 0)) * stat);
    }

    public IDialogueActor? GetDialogueActor() => decoration.GetDialogueActor();

    public IDialogueActor? FindDialogueActor(Predicate<IDialogueActor> match) => decoration.FindDialogueActor(match);
}

public sealed class CharacterProfileData
{
    public CharacterRaceData race = null!;
    public CharacterGenderData gender = null!;
    public int age;
}

/// <summary>How far a player has come with a character, as a backend's catalogue notes it.</summary>
public sealed record CharacterCustomData(int Level, int Point, int Score);

public sealed class CharacterGenderData : Asset, IGuidIdentity
{
    public Guid ID { get; set; } = Guid.NewGuid();
    public string nameKey = "", tooltipKey = "";
}

/// <summary>How a character is called and pictured in the menus.</summary>
public sealed class CharacterDecorationData : IDialogueActorContainer
{
    public string notAvailableKey = "Message.Character.NotAvailable";
    public string maxLevelKey = "Message.Character.MaxLevel";
    public string nameKey = "", tooltipKey = "", attackInfoKey = "", unlockMessageKey = "";

    public Template? lobbyPreviewPrefab, modelPreviewPrefab, wallpaperOverlayPrefab;
    public Template? skillPreviewPrefab, talentPreviewPrefab, techtreePrefab, storyModePrefab;

    /// <summary>The icon inside of running texts.</summary>
    public string? inlineIconTexture;
    public string? iconSpriteAvailable, iconSpriteUnavailable;
    public string? headSprite, torsoSprite, fullshotSprite;
    public string? bustSpriteAvailable, bustSpriteUnavailable;

    public string expressionVictoryMessageKey = "", expressionDefeatMessageKey = "";
    public string? expressionVictorySprite, expressionDefeatSprite;

    /// <summary>Who speaks for the character. The first is the usual one.</summary>
    public DialogueActorAsset[] dialogueActors = [];

    public IDialogueActor? GetDialogueActor() => dialogueActors.FirstOrDefault();

    public IDialogueActor? FindDialogueActor(Predicate<IDialogueActor> match) => Array.Find(dialogueActors, match) ?? GetDialogueActor();
}

/// <summary>How a character looks in the arena.</summary>
public sealed class CharacterRenderingData
{
    public Template playModel = null!;

    /// <summary>Where the name and the health bar hang.</summary>
    public Vector3 hudOffset = new(0, 1.9f, 0);
    public Template? minimapBeaconPrefab;

    /// <summary>How fast the motions play on a character with 100 % dexterity and speed.</summary>
    public float walkSpeedFactor = 1, runSpeedFactor = 1, attackSpeedFactor = 1, skillSpeedFactor = 1;

    public Template? levelUp, exit;
}

/// <summary>Whom attacks hit and bots hunt.</summary>
public sealed class CharacterTargetingData
{
    public bool targetPlayers, targetCreeps;
    public List<CharacterRaceData> targetRaces = [];

    /// <summary>The layers that nobody sees or strikes through, one bit each.</summary>
    public int avoidLayers;
}

public sealed class CharacterSoundData
{
    public SoundManner? levelUpSoundManner, hitSoundManner, cheerSoundManner, dieSoundManner;
}
