namespace Skirmora.Game;

/// <summary>
/// Something to count. Those in <see cref="CurrencySettings"/> are money, and their bare name is the key in the player's
/// saves; the others only say how a number is named and written.
/// </summary>
public sealed class CurrencyData : AbstractDataHubAsset, IPlayFabCurrencyType
{
    public int amountLimit = int.MaxValue;
    public int initialDeposit;

    /// <summary>How a backend knows it, and how much it gives out by itself, up to which amount.</summary>
    public string playFabCurrencyCode = "";
    public int rechargeRate, rechargeMax;

    /// <summary>What testers get at a time.</summary>
    public int testAmount;

    public CurrencyDecorationData decoration = new();

    public string? Preview => decoration.iconSprite;

    public PlayFabCurrency ToPlayFabCurrency() => new()
    {
        CurrencyCode = playFabCurrencyCode,
        DisplayName = Localization.Get(decoration.nameKey, SystemLanguage.Korean),
        InitialDeposit = initialDeposit,
        RechargeRate = rechargeRate,
        RechargeMax = rechargeMax,
    };
}

public sealed class CurrencyDecorationData
{
    public string nameKey = "", nicknameKey = "", tooltipKey = "";

    /// <summary>How an amount, a price and a gain are written.</summary>
    public string valueFormatKey = "", priceFormatKey = "", updateFormatKey = "";

    /// <summary>Says that the player can't pay.</summary>
    public string messageKey_NotEnough = "";

    /// <summary>The inline icon stands inside of running texts.</summary>
    public string? inlineIconTexture, iconSprite, headerSprite;
    public TextColorContextSource colors = new(white, white, white);

    private static readonly TextColorSetSource white = new(Color.White, Color.Clear, Color.Clear);
    private TextColorContext? colorContext;

    public TextColorContext ColorContext => colorContext ??= colors.Parse();
}

public sealed class CurrencySettings : AbstractDataHubAssetSettings<CurrencySettings, CurrencyData>, IPlayFabCurrencyTypeContainer
{
    /// <summary>What testers can give themselves.</summary>
    public CurrencyData templateForTalentPoint = null!, templateForOutgameCurrency = null!, templateForOutgameCash = null!;

    /// <summary>For money that lasts as long as a match.</summary>
    public CurrencyData? templateForIngameCurrency;

    public List<IPlayFabCurrencyType> ToPlayFabCurrencyTypeCollection() => [.. Database];
}
