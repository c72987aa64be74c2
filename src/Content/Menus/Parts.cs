using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What several windows show of the player's records.</summary>
public static class Parts
{
    /// <summary>Over a full-screen window, with the way back.</summary>
    public static GameObject Bar(string title, MenuAction back) => TopBar(title, back, Wallets()).OnBack(back);

    public static GameObject Wallets(float height = 36) => Row(
        Wallet(Money.Coins, height), Wallet(Money.Brains, height), Wallet(Money.Diamonds, height)).Spaced(12);

    /// <summary>Somebody who stands there and breathes.</summary>
    /// <param name="height">How many metres are seen.</param>
    /// <param name="own">A picture that the character brings in place of this one.</param>
    public static GameObject Figure(CharacterData who, Vector2 box, float height, float yaw, Motion? greeting = null, Template? own = null) =>
        own?.Build().Sized(box.X, box.Y) ?? Kit.Figure(Figures.Of(who.Name), who.profile.race.IsHumanRace, box, yaw, height, greeting);

    public static GameObject RaceName(Bound<CharacterInstance> it) => When(it.To(who => who.Data.profile.race), race =>
        Text(race!.nameKey).In(Theme.Capitals with { Color = Theme.Race(race.IsHumanRace) }));

    /// <summary>What becomes of somebody of this race at night, and more for whoever points at it.</summary>
    public static GameObject CharacterRaceTitleLabel(Bound<CharacterInstance> it)
    {
        GameObject title = Localized(it.To(who => who.Data.profile.race.titleKey)).In(Theme.Note);
        title.Need<Label>().IsPointerTarget = true;
        title.Add(new Hint(() => Tooltip(Text(it.Record!.Data.profile.race.tooltipKey).In(Theme.Regular(14))).Padded(12)));
        return title;
    }

    /// <summary>The badge of somebody's rank, and what the nights are like up there.</summary>
    public static GameObject Tier(Bound<CharacterInstance> it, float size) => Layers(
        Image(it.To(who => who.Tier!.iconSprite), size).In(Theme.Gold).Fill()).Sized(size, size).Explained(() => RecordPictures.Explanation(
            (it.Record!.Tier!.NameKey, it.Record.Tier.TooltipKey)));

    /// <summary>How many characters the player has.</summary>
    public static GameObject OwnedCharacters()
    {
        CharacterInstance[] all = [.. Cast.Playable.Select(DataHub.Characters.Get)];
        return Text("Lobby.Characters.Note", new CombinedBinding<int>(
            () => all.Count(it => it.IsUnlocked), [.. all.Select(it => it.To(who => who.IsUnlocked))]), all.Length);
    }

    /// <summary>Marks somebody new, and whose next level the player can pay.</summary>
    public static Binding<string?> NewsOf(CharacterInstance it) =>
        it.To(who => who.HasUpdates || who.IsLevelUpPurchasable ? "!" : null);

    /// <summary>Those that are worth a word: everybody can walk.</summary>
    public static IEnumerable<SkillInstance> SkillsOf(CharacterData who) =>
        who.skills.Where(it => it.category != SkillPlaces.Move).Select(DataHub.Skills.Get);

    /// <summary>The next level for its price, as long as there is one.</summary>
    /// <param name="icon">Where there is room for it.</param>
    public static GameObject LevelUp(
        Bound<CharacterInstance> it, ButtonStyle? style = null, params ReadOnlySpan<GameObject> icon) => Button(
        style ?? ButtonStyle.Secondary, Actions.LevelUpCharacter,
        [
            .. icon, Text("Lobby.LevelUp").In(Theme.Bold(17)),
            RecordPictures.CharacterPromotableOverlay(it, Price(
                it.To(who => who.LevelUpCurrencyAmount), it.Record!.LevelUpCurrencyInstance!,
                it.To(who => who.LevelUpCurrencyInstance!.CanPay(who.LevelUpCurrencyAmount)),
                style == ButtonStyle.Pay ? Theme.Ink : Theme.Gold).Padded(new(8, 0, 0, 0))),
        ])
        .OnlyIf(it.To(who => who.IsLevelUpPurchasable));

    public static GameObject Price(ShopItemInstance it, Color color) =>
        Price(it.PriceValue, it.PriceCurrency!, it.To(offer => offer.IsPurchasable), color);

    /// <summary>In red while the player can't pay it.</summary>
    public static GameObject Price(Binding<int> amount, CurrencyInstance wallet, Binding<bool> canPay, Color color)
    {
        CurrencyDecorationData look = wallet.Data.decoration;
        var format = new CombinedBinding<string?>(() => canPay.Value ? "Number.Value" : look.priceFormatKey, canPay);
        return Row(
            Icon(look.iconSprite!, 18).In(color),
            Localized(format, amount, look.ColorContext.disabled.face.html).In(Theme.Bold(17, color)));
    }

    /// <summary>Testers click on it and are rich.</summary>
    public static GameObject Wallet(CurrencyData money, float height)
    {
        var it = new Bound<CurrencyInstance>(DataHub.Currencies.Get(money));
        CurrencyDecorationData look = money.decoration;
        GameObject wallet = Kit.Wallet(look.iconSprite!, look.ColorContext.enabled.face.rgba, it.To(own => own.Amount), height);
        wallet.Need<Plate>().IsPointerTarget = true;
        wallet.Add(it);
        wallet.Add(new Hint(() => RecordPictures.CurrencyTooltip(money)));
        return AppSettings.I.BuildMode == BuildMode.Release ? wallet : wallet.Does(Actions.TestCurrency);
    }
}
