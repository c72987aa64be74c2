namespace Skirmora.Content;

/// <summary>What players keep and pay with. The name of each is also its key in their saves.</summary>
public static class Money
{
    public static readonly CurrencyData
        Coins = Wallet("Coins", "two-coins", Palette.Gold, deposit: 490, test: 5000),
        Brains = Wallet("Brains", "brain", Palette.Brain, deposit: 10, test: 100),
        Vials = Wallet("Vials", "vial", Palette.EchoOfZombie, deposit: 2, test: 10),
        Diamonds = Wallet("Diamonds", "cut-diamond", Palette.EchoOfZombie, deposit: 40, test: 500),
        Tickets = Wallet("Tickets", "ticket", Palette.Green, deposit: 0, test: 5);

    public static readonly CurrencySettings All = Define<CurrencySettings>(it =>
    {
        it.Database = [Coins, Brains, Vials, Diamonds, Tickets];
        (it.templateForTalentPoint, it.templateForOutgameCurrency, it.templateForOutgameCash) = (Brains, Coins, Diamonds);
    });

    private static CurrencyData Wallet(string name, string icon, Color color, int deposit, int test) =>
        Define<CurrencyData>(name, it =>
        {
            it.amountLimit = 999_999;
            it.playFabCurrencyCode = name[..2].ToUpperInvariant();
            (it.initialDeposit, it.testAmount) = (deposit, test);
            it.decoration = new()
            {
                nameKey = $"Money.{name}.Name", nicknameKey = $"Money.{name}.Name", tooltipKey = $"Money.{name}.Tooltip",
                valueFormatKey = "Money.Value", priceFormatKey = "Money.Price", updateFormatKey = $"Money.{name}.Gain",
                messageKey_NotEnough = $"Money.{name}.NotEnough",
                inlineIconTexture = icon, iconSprite = icon, headerSprite = icon, colors = Numbers.Colors(color),
            };
        });
}
