namespace Skirmora.Game;

public sealed class CharacterRaceData : AbstractDataHubAsset
{
    public Race enumFlag;
    public Dictionary<BuildRevision, CharacterData> defaultCharacters = [];

    /// <summary>The whole key, in the player's saves here and on the server.</summary>
    public string UserDataKey_LastActiveCharacterID = "";

    public string nameKey = "", titleKey = "", tooltipKey = "";
    public string? killCountSlotIcon;

    /// <summary>What only the player sees around the own character.</summary>
    public Template? surroundings;

    /// <summary>Zombies hear whoever comes into the arena, and see where they have come themselves.</summary>
    public EchoData? arrival;

    public UICharacterHudNameplateSettings hudNameplate;
    public UICharacterHudHealthBarSettings hudHealthBar;
    public UICharacterHudLevelCounterSettings hudLevelCounter;
    public UICharacterHudScoreCounterSettings hudScoreCounter;

    public bool IsHumanRace => enumFlag == Race.Human;
    public bool IsZombieRace => enumFlag == Race.Zombie;

    public CharacterData? DefaultCharacter => defaultCharacters.GetValueOrDefault(AppSettings.I.BuildRevision);
}

/// <summary>The colours over the heads of a race.</summary>
public readonly record struct UICharacterHudNameplateSettings(Color textColor, Color outlineColor);
public readonly record struct UICharacterHudHealthBarSettings(
    Gradient fillColor, Color backgroundColor, Color frameColor, Color textColor, Color outlineColor);
public readonly record struct UICharacterHudLevelCounterSettings(Color textColor, Color frameColor);
public readonly record struct UICharacterHudScoreCounterSettings(
    Color textColor, Color outlineColor, Color upTextColor, Color upOutlineColor, Color downTextColor, Color downOutlineColor);

public sealed class CharacterRaceSettings : AbstractDataHubAssetSettings<CharacterRaceSettings, CharacterRaceData>
{
    public Dictionary<BuildRevision, CharacterRaceData> defaultCharacterRaces = [];
    public CurrencyData templateForRaceName = null!, templateForRaceTooltip = null!, templateForRaceCounter = null!;

    public CharacterRaceData? DefaultCharacterRace => defaultCharacterRaces.GetValueOrDefault(AppSettings.I.BuildRevision);
}
