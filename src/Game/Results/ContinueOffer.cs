namespace Skirmora.Game;

/// <summary>A way back into the match, as the player's wallets allow it at this moment.</summary>
/// <param name="Wallet">What it is about; nobody takes a ticket for the free one.</param>
/// <param name="Counter">What stands beside the wallet's icon.</param>
public readonly record struct ContinueOffer(bool IsOffered, CurrencyInstance? Wallet, string Counter)
{
    private const string Nothing = "--";

    /// <summary>Whatever the wallet holds.</summary>
    private const string FreeCounter = "3";

    public static ContinueOffer Free(GameModeInstance mode) =>
        new(mode.RewardedContinueEnabled, mode.PrepaidContinueChargeCurrency, mode.RewardedContinueEnabled ? FreeCounter : Nothing);

    public static ContinueOffer Paid(GameModeInstance mode)
    {
        if (!mode.PurchasedContinueEnabled || mode.PurchasedContinueChargeCurrency is not { } wallet) return new(false, null, Nothing);
        int price = mode.PurchasedContinueChargeAmount;
        return new(wallet.CanPay(price), wallet, price.ToString());
    }
}
