using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>Chests on the left, and on the right everybody who doesn't come by himself.</summary>
public static class ShopWindow
{
    /// <summary>In narrower windows the chests lie in rows, so that everybody still has room beside them.</summary>
    private const float RoomForCards = 1228;

    public static readonly Template Window = new("Shop", () => Screen(
        new UIShopWindow(),
        Backdrop(Backdrops.Street, .42f),
        Parts.Bar("Shop.Title", Actions.OpenLobby),
        Row(
            When(Binding.Watch(static () => Engine.Screen.Canvas.X >= RoomForCards), hasRoom => hasRoom
                ? Row(Chests(Card)).Spaced(16) : Column(Chests(Line)).Spaced(16).Sized(436, 0)),
            Guests().Passes(Passage.Window, delay: .09f)).Spaced(24).At(Anchors.Middle, 0, 34).Sized(0, 536)));

    private static GameObject[] Chests(Func<Bound<ShopItemInstance>, GameObject> build) =>
        [.. Shop.Surprises.Select(it => build(new(DataHub.ShopItems.Get(it))).Passes(Passage.Window, stagger: .03f))];

    private static GameObject Card(Bound<ShopItemInstance> it)
    {
        ChestContext chest = it.Record!.Chest;
        return Column(
            it, new Plate { Color = Theme.Panel, Cut = 14, Border = Theme.Edge },
            SoundRings(.5f, .28f, 122, Theme.Amber.WithAlpha(.3f)),
            Image(chest.PreviewSprite, 204).In(Color.White).Sized(204, 249),
            Text(chest.NameKey).In(Theme.CardTitle).Aligned(.5f),
            Text(chest.TooltipKey).In(Theme.Regular(14, Theme.Muted) with { Fit = TextFit.Wrap }).Aligned(.5f, 0).Sized(196, 0),
            Layers().Grow(), Kinds(chest.Data, 28).Aligned(.5f), BuyChest(it.Record))
            .Padded(new(10, 10, 10, 12)).Spaced(8).Sized(224, 0);
    }

    private static GameObject Line(Bound<ShopItemInstance> it)
    {
        ChestContext chest = it.Record!.Chest;
        return Row(
            it, new Plate { Color = Theme.Panel, Cut = 14, Border = Theme.Edge },
            SoundRings(.17f, .5f, 76, Theme.Amber.WithAlpha(.3f)),
            Image(chest.PreviewSprite, 118).In(Color.White).Sized(118, 144),
            Column(
                Text(chest.NameKey).In(Theme.CardTitle),
                Text(chest.TooltipKey).In(Theme.Regular(14, Theme.Muted) with { Fit = TextFit.Wrap }),
                Layers().Grow(),
                Row(Kinds(chest.Data, 22).Grow(), BuyChest(it.Record).Sized(110, 48))).Spaced(4).Grow())
            .Padded(new(10, 10, 14, 12)).Spaced(14).Grow();
    }

    private static GameObject BuyChest(ShopItemInstance it)
    {
        GameObject buy = Buy(it, ButtonStyle.Pay, Theme.Ink).Sized(0, 52);
        if (it.Data == Shop.Surprises[0]) return buy.First();
        return it.Data != Shop.Coffin ? buy : When(IsFull(), isFull => isFull
            ? Text("Shop.Guests.None").In(Theme.Note with { Fit = TextFit.Wrap }).Aligned(.5f, .5f).Grow() : buy.Grow()).Sized(0, 52);
    }

    /// <summary>Nobody is left who could come.</summary>
    private static CombinedBinding<bool> IsFull()
    {
        CharacterInstance[] all = [.. Shop.Invitations.Keys.Select(DataHub.Characters.Get)];
        return new(() => all.All(it => it.IsUnlocked), [.. all.Select(it => it.To(who => who.IsUnlocked))]);
    }

    private static GameObject Kinds(ChestData chest, float size) =>
        Row([.. KindsIn(chest).Select(kind => IconDisc(kind.icon, size, kind.color, Theme.Dark(kind.color, .72f)))]).Spaced(5);

    /// <summary>What may be in it, each kind once.</summary>
    private static IEnumerable<(string icon, Color color)> KindsIn(ChestData chest) => chest.contentTable
        .SelectMany(row => row.contentGroups).SelectMany(group => group.Contents).Select(it => it.content switch
        {
            ChestContentData_CurrencyAdd { currency.decoration: var look } => (look.iconSprite!, look.ColorContext.enabled.face.rgba),
            ChestContentData_CharacterPointAdd => ("upgrade", Theme.Gain),
            _ => ("hooded-figure", Theme.Amber),
        }).Distinct();

    private static GameObject Guests()
    {
        GameObject list = Column().Spaced(3); // all eight are in view
        foreach (var (who, offer) in Shop.Invitations)
        {
            var it = new Bound<CharacterInstance>(DataHub.Characters.Get(who));
            GameObject guest = Guest(it, DataHub.ShopItems.Get(offer));
            list.Add(new GameObjectsActiveSetter2(it.To(now => now.IsUnlocked)) { GameObjectsOnFalse = [guest] });
            guest.SetParent(list, keepPlace: false);
        }
        return Panel(Title("Shop.Guests"), While(IsFull(), Text("Shop.Guests.None").In(Theme.Running)), Scroll(list))
            .Spaced(8).Sized(452, 0);
    }

    private static GameObject Guest(Bound<CharacterInstance> it, ShopItemInstance offer)
    {
        CharacterDecorationData look = it.Record!.Data.decoration;
        return Row(
            new Bound<ShopItemInstance>(offer), it,
            RecordPictures.CharacterImage(it, CharacterImageCategory.Head, 48).In(Color.White),
            Column(
                Text(look.nameKey).In(Theme.Bold(16, Theme.Race(it.Record.Data.profile.race.IsHumanRace))),
                Text(look.tooltipKey).In(Theme.Note with { Fit = TextFit.Wrap, LineHeight = 1.15f })).Spaced(0).Grow(),
            Buy(offer, ButtonStyle.Secondary, Theme.Gold).Sized(104, 46)).Spaced(12).Sized(0, 53);
    }

    private static GameObject Buy(ShopItemInstance offer, ButtonStyle style, Color ink) =>
        Button(style, Actions.Buy, Parts.Price(offer, ink)).OnlyIf(offer.To(it => it.IsPurchasable));
}
