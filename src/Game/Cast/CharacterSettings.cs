namespace Skirmora.Game;

public sealed class CharacterSettings : AbstractDataHubAssetSettings<CharacterSettings, CharacterData>
{
    public string localPlayerGameObjectName = "Local Player";
    public CharacterNicknameSettings newPlayerNicknameSettings = new(), botPlayerNicknameSettings = new();
    public Template characterWindowPrefab = null!, techtreeWindowPrefab = null!;

    /// <summary>How values of a character are named and written. None of these is money.</summary>
    public CurrencyData templateForCharacterName = null!, templateForCharacterTooltip = null!;
    public CurrencyData templateForCharacterLevel = null!, templateForCharacterPoint = null!;
    public CurrencyData templateForCharacterGrade = null!, templateForCharacterScore = null!;
    public CurrencyData templateForCharacterPOW = null!, templateForCharacterHP = null!;
    public CurrencyData templateForCharacterSPD = null!, templateForCharacterDEX = null!;
    public CurrencyData templateForCharacterRGN = null!, templateForCharacterCounter = null!;
}
