namespace Skirmora.Game;

/// <summary>The player's account, and the way from the first scene into the lobby.</summary>
public sealed class AccountData : AbstractDataHubAsset
{
    /// <summary>A cutscene for the first starts.</summary>
    public SceneReferenceRegistry? openingScene;
    public int openingScenePlayCountLimit = 999999;
    public SceneReferenceRegistry titleScene = null!, lobbyScene = null!;

    /// <summary>One of them hides the loading of the lobby.</summary>
    public List<Template> defaultSceneLoaders = [];

    /// <summary>Covers and a name that content may note. The game picks from the loaders above, and makes names up.</summary>
    public List<Template> pseudoSceneLoaders = [];
    public string? LocalizationKey_Nickname_Default;

    /// <inheritdoc cref="AccountInstance.CustomID"/>
    public string CustomID => DataHub.Account.CustomID;
}

/// <summary>There is one account, the first.</summary>
public sealed class AccountSettings : AbstractDataHubAssetSettings<AccountSettings, AccountData>
{
    /// <summary>Up to this level, characters of a training tier play on their own.</summary>
    public int trainingLevelMax;

    public Template lobbyWindowPrefab = null!, accountWindowPrefab = null!;
    public Template accountNicknameWindowPrefab = null!, rosterWindowPrefab = null!;

    /// <summary>How values of the account are named and written.</summary>
    public CurrencyData templateForAccountNickname = null!, templateForAccountLevel = null!;
    public CurrencyData templateForAccountPoint = null!, templateForAccountGrade = null!;
    public CurrencyData templateForAccountScore = null!, templateForAccountCounter = null!;
}
