namespace Skirmora.Content;

/// <summary>What lies about in the arena.</summary>
public static class Items
{
    /// <summary>How change is named and pictured.</summary>
    private static readonly CurrencyData words = Define<CurrencyData>("Change", it => it.decoration = new()
    {
        nameKey = "Item.Coin.Name", tooltipKey = "Item.Coin.Tooltip",
        valueFormatKey = "Money.Value", priceFormatKey = "Money.Price", updateFormatKey = "Item.Coin.Gain",
        messageKey_NotEnough = "Item.Coin.NotEnough",
        inlineIconTexture = "change", iconSprite = "change", headerSprite = "change",
        colors = Numbers.Colors(Palette.Ink), // prices stand on gold
    });

    /// <summary>Money for the kiosks, gone with the round. By its name a player takes it along into the next life.</summary>
    public static readonly CoinItemData Change = Define<CoinItemData>("Coin", it =>
    {
        it.property = words;
        it.decoration.iconSprite = "change";
    });

    public static readonly HealItemData Soup = Define<HealItemData>("Soup", it =>
    {
        it.value = 1;
        it.decoration.iconSprite = "health-potion";
    });

    public static readonly ItemBundleData
        Penny = Bundle("Penny", Change, value: 1, seconds: 25, () => ItemModels.Coin, Sounds.Coin),
        SmallChange = Bundle("SmallChange", Change, value: 5, seconds: 25, () => ItemModels.Coin, Sounds.Coin),
        Purse = Bundle("Purse", Change, value: 25, seconds: 25, () => ItemModels.Bundle, Sounds.Pickup),
        SoupBowl = Bundle("SoupBowl", Soup, value: 250, seconds: 40, () => ItemModels.HealthPack, Sounds.Heal),
        Thermos = Bundle("Thermos", Soup, value: 500, seconds: -1, () => ItemModels.HealthPack, Sounds.Heal);

    public static readonly ItemBundleSettings All =
        Define<ItemBundleSettings>(it => it.Database = [Penny, SmallChange, Purse, SoupBowl, Thermos]);

    /// <summary>Pops up, and shrinks to nothing.</summary>
    private static readonly AnimatorController moves = Define<AnimatorController>("ItemMoves", it =>
    {
        const float Come = .25f, Go = .3f;
        AnimatedValue<ItemBundleAnimatorHelper, float> size = new(static (look, value) => look.Size = value);
        AnimatorState create = it.State("Create", new AnimatorClip(Come).Animate(size, Ease.Back, (0, .01f), (Come, 1)));
        AnimatorState idle = it.State("Idle", new AnimatorClip(0).Animate(size, (0, 1)));
        AnimatorState destroy = it.State("Destroy", new AnimatorClip(Go).Animate(size, Ease.In, (0, 1), (Go, .01f))
            .AtEnd<ItemBundleAnimatorHelper>(static look => look.Destroy()));
        BoolParameter isActive = it.Bool("Active Switch", true);
        create.Then(idle);
        it.Any.To(destroy, !isActive);
    });

    /// <param name="look">Built when the first one lies there.</param>
    private static ItemBundleData Bundle(string name, ItemData item, int value, float seconds, Func<Mesh> look, SoundManner sound) =>
        Define<ItemBundleData>(name, it =>
        {
            (it.item, it.value, it.lifetime, it.rotationSpeed) = (item, value, seconds, 90);
            (it.decoration, it.getSoundManner) = (item.decoration, sound);
            it.playModel = new($"{name}Model", () => new GameObject(
                new ItemBundleControl { data = it }, new ItemBundlePhotonView(),
                new SphereCollider { center = new(0, .5f, 0), isTrigger = true },
                new GameObject("Look", new ItemBundleAnimatorHelper(), new Animator { Controller = moves },
                    new MeshRenderer { mesh = look(), outline = item == Change ? ItemModels.OutlineOfMoney : ItemModels.OutlineOfFood }))
            { Layer = (int)Layer.Switch, Tag = nameof(Tag.Item) });
        });
}
