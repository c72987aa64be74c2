namespace Skirmora.Tests.Stage;

using static Assets;

/// <summary>A counter that sells strength, and a machine that gives away medicine. Both have their customers at the origin.</summary>
public static class TestKiosks
{
    public const string Key = "Kiosk Item 1";

    public static readonly Template Window = new("KioskWindow", () =>
    {
        UIGameKioskWindowItem[] slots = [Slot(), Slot()];
        return new([new Canvas(), new UIGameKioskWindow { itemSlots = slots }, .. slots.Select(it => new GameObject(
            new Area(), it, Look(it.buttonOnPurchasable), Look(it.buttonOnUnpurchasable)))]);
    });

    public static readonly Template CounterModel = Model("CounterModel", () => Counter!),
        MachineModel = Model("MachineModel", () => Machine!);

    public static readonly SelectableKioskData Counter = Define<SelectableKioskData>("Counter", it =>
    {
        (it.capacity, it.cooltime, it.playModel, it.windowPrefab) = (1, 3, CounterModel, Window);
        it.availableItemList = [TestItems.Strength];
    });

    public static readonly AutomaticKioskData Machine = Define<AutomaticKioskData>("Machine", it =>
        (it.capacity, it.cooltime, it.playModel, it.bundle) = (1, 3, MachineModel, TestItems.HealthPack));

    private static Template Model(string name, Func<KioskData> data) => new(name, () => new(
        new KioskControl { data = data() }, new KioskPhotonView(), new SphereCollider { radius = 1, isTrigger = true },
        new GameObject("Open", new KioskRendererHelper { state = 1 }), new GameObject("Closed", new KioskRendererHelper { state = 0 }))
    {
        Layer = (int)Layer.Switch,
    });

    private static UIGameKioskWindowItem Slot() =>
        new() { buttonOnPurchasable = Look(isDisabled: false), buttonOnUnpurchasable = Look(isDisabled: true) };

    private static UIGameKioskWindowItemComposition Look(bool isDisabled) =>
        new() { selectButton = new(), iconImage = new(), nameText = new(), priceText = new(), isDisabledContext = isDisabled };

    private static GameObject Look(UIGameKioskWindowItemComposition it) => new(new Area(), it, it.selectButton);
}
