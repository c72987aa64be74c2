namespace Skirmora.Game;

/// <summary>A way back into the match, as the player's wallets allow it at this moment.</summary>
/// <param name="Wallet">What it is about; nobody takes a ticket for the free one.</param>
/// <param name="Counter">What stands beside the wallet's icon, in its colour.</param>
public readonly record struct ContinueOffer(bool IsOffered, CurrencyInstance? Wallet, string Counter)
{
    private const string ContinueSingleValueFormat = "<color=#{1}>{0}</color>", ContinueEnoughValueReplace = "--";

    /// <summary>Whatever the wallet holds.</summary>
    private const int FreeContinueCount = 3;

    /// <summary>It takes a ticket to be shown, and leaves it to its owner.</summary>
    public static ContinueOffer Free(GameModeInstance mode) => Create(
        mode.RewardedContinueEnabled && (mode.PrepaidContinueChargeAmount < 1 || mode.PrepaidContinueChargeCurrency?.Amount > 0),
        mode.PrepaidContinueChargeCurrency,
        mode.RewardedContinueEnabled ? $"{FreeContinueCount}" : ContinueEnoughValueReplace);

    /// <summary>Without a price, it shows what the player has, as long as that is short.</summary>
    public static ContinueOffer Paid(GameModeInstance mode)
    {
        CurrencyInstance? wallet = mode.PurchasedContinueChargeCurrency;
        int price = mode.PurchasedContinueChargeAmount, held = wallet?.Amount ?? 0;
        return Create(
            mode.PurchasedContinueEnabled && held >= price, wallet,
            price > 0 ? $"{price}" : $"{price}".Length < $"{held}".Length ? ContinueEnoughValueReplace : $"{held}");
    }

    private static ContinueOffer Create(bool isOffered, CurrencyInstance? wallet, string value)
    {
        if (wallet?.Data.decoration.ColorContext is not { } colors) return new(isOffered, wallet, value);
        string color = (isOffered ? colors.enabled : colors.disabled).face.html;
        return new(isOffered, wallet, string.Format(ContinueSingleValueFormat, value, color));
    }
}
