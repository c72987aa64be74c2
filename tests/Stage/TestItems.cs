namespace Skirmora.Tests.Stage;

using static Assets;

/// <summary>What lies about, and what can be bought with it.</summary>
public static class TestItems
{
    public static readonly CoinItemData Change = Define<CoinItemData>("Coin", it => it.property = TestMoney.Gold);
    public static readonly HealItemData Heal = Define<HealItemData>("Heal", it => it.value = 10);

    public static readonly ItemBundleData Purse =
        Define<ItemBundleData>("Purse", it => (it.item, it.value, it.lifetime, it.playModel) = (Change, 5, 9, PurseModel!));
    public static readonly ItemBundleData HealthPack =
        Define<ItemBundleData>("HealthPack", it => (it.item, it.value, it.lifetime, it.playModel) = (Heal, 4, 9, HealthPackModel!));

    public static readonly ItemBundleSettings Bundles =
        Define<ItemBundleSettings>("ItemBundleSettings", it => it.Database = [Purse, HealthPack]);

    public static readonly KioskItemData Strength = Define<KioskItemData>("Strength", it =>
    {
        (it.itemData, it.price, it.isConsumeExclusive) = (Change, 5, true);
        it.action = new KioskItemActionStatData { type = StatType.POW, value = 0.5f };
    });

    public static readonly Template PurseModel = Model("PurseModel", Purse), HealthPackModel = Model("HealthPackModel", HealthPack);

    private static readonly AnimatorController moves = Define<AnimatorController>("ItemMoves", it =>
    {
        it.State("Idle");
        it.Any.To(it.State("Destroy", new AnimatorClip(.1f).AtEnd<ItemBundleAnimatorHelper>(look => look.Destroy())),
            !it.Bool("Active Switch", true));
    });

    private static Template Model(string name, ItemBundleData data) => new(name, () => new GameObject(
        new ItemBundleControl { data = data }, new ItemBundlePhotonView(), new SphereCollider { isTrigger = true },
        new GameObject("Look", new ItemBundleAnimatorHelper(), new Animator { Controller = moves }))
    {
        Layer = (int)Layer.Switch, Tag = nameof(Tag.Item),
    });
}
