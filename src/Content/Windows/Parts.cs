using Skirmora.Content.Interface;
using Skirmora.Content.Models;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content.Windows;

/// <summary>What several windows show of the player's records.</summary>
public static class Parts
{
    public static GameObject Wallets(float height = 36) => Row(
        Wallet(Money.Coins, height), Wallet(Money.Brains, height), Wallet(Money.Diamonds, height)).Spaced(12);

    /// <summary>Somebody who stands there and breathes.</summary>
    /// <param name="height">How many metres are seen.</param>
    public static GameObject Figure(CharacterData who, float height, float yaw, Pose gesture = default) =>
        Kit.Figure(Figures.Of(who.Name), who.profile.race.IsHumanRace, yaw, height, gesture);

    /// <summary>The next level for its price, as long as there is one.</summary>
    public static GameObject LevelUp(Bound<CharacterInstance> it) => Button(
        ButtonStyle.Secondary, Actions.LevelUpCharacter,
        Icon("upgrade", 22).In(Theme.Gain), Text("Lobby.LevelUp").Grow(),
        While(it.To(who => !who.IsMaximumLevel), Price(
            it.To(who => who.LevelUpCurrencyAmount), it.To(who => who.LevelUpCurrencyInstance),
            it.To(who => who.LevelUpCurrencyInstance.CanPay(who.LevelUpCurrencyAmount)))))
        .OnlyIf(it.To(who => who.IsLevelUpPurchasable));

    /// <summary>In red while the player can't pay it.</summary>
    private static GameObject Price(Binding<int> amount, Binding<CurrencyInstance?> wallet, Binding<bool> canPay)
    {
        var color = new CombinedBinding<string>(() => ColorOf(wallet.Value!, canPay.Value).ToHtml(), wallet, canPay);
        return Row(
            Image(new CombinedBinding<string?>(() => wallet.Value?.Data.decoration.iconSprite, wallet), 18).In(Theme.Gold),
            Text("Money.Price", amount, color));
    }

    private static Color ColorOf(CurrencyInstance wallet, bool canPay)
    {
        TextColorContext colors = wallet.Data.decoration.ColorContext;
        return (canPay ? colors.enabled : colors.disabled).face;
    }

    private static GameObject Wallet(CurrencyData money, float height) => Kit.Wallet(
        money.decoration.iconSprite!, money.decoration.ColorContext.enabled.face,
        new Bound<CurrencyInstance>(DataHub.Currencies.Get(money)).To(it => it.Amount), height);
}
