namespace Skirmora.Tests.Game;

/// <summary>A player, and somebody who sells things.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class ShoppingTests
{
    private static readonly Vector3 aside = new(6, 0, 0);

    private readonly GameObject pads = new(
        new Canvas(), new UIGamePadWindow(), new UIGamePadKioskInput { selectKioskItemButtonNames = [TestKiosks.Key, "Kiosk Item 2"] });
    private readonly TestScene scene = new();
    private readonly CharacterControl me;
    private readonly List<string> heard = [];

    public ShoppingTests()
    {
        pads.Enter();
        me = scene.Spawn(TestCast.Slugger, at: aside);
        scene.Step();
        scene.Listen<IngameKioskOpen>(_ => heard.Add("open"));
        scene.Listen<IngameKioskClose>(_ => heard.Add("close"));
        scene.Listen<IngameKioskCharacterEnter>(_ => heard.Add("enter"));
        scene.Listen<IngameKioskCharacterExit>(_ => heard.Add("exit"));
    }

    private static UIGameKioskWindow? Window => UIGameKioskWindow.Instance;

    [Test]
    public void Whoever_walks_up_buys_with_one_key_and_the_kiosk_closes_for_a_while()
    {
        KioskControl kiosk = Open(TestKiosks.CounterModel);
        me.Inventory.SetItemAmount("Coin", 12);
        Go(default);
        Assert.That((Heard, Window?.itemSlots[0].KioskItem), Is.EqualTo(("open enter", TestItems.Strength)));
        Assert.That(Window!.itemSlots[1].gameObject.ActiveSelf, Is.False, "there is nothing in it");

        Press("Kiosk Item 2");
        Assert.That(me.Inventory.GetItemAmount("Coin"), Is.EqualTo(12), "an empty place sells nothing");
        Press(TestKiosks.Key);
        Assert.That((me.Inventory.GetItemAmount("Coin"), me.Stats.POW, kiosk.IsOpen, Window),
            Is.EqualTo((7, 150, false, (UIGameKioskWindow?)null)));
        Assert.That(DataHub.Account.ActiveCharacter.Race.Counter.KioskUsageCount.Total, Is.EqualTo(1));
        Press(TestKiosks.Key);
        Assert.That((Heard, me.Inventory.GetItemAmount("Coin"), Looks(kiosk)), Is.EqualTo(("close", 7, "Closed")));

        scene.Step(TestKiosks.Counter.cooltime);
        Assert.That((me.Inventory.SetItemAmount("Coin", -8), me.Inventory.GetItemAmount("Coin")), Is.EqualTo((false, 7)), "nobody has debts");
        Assert.That((Heard, Window, Looks(kiosk)), Is.EqualTo(("open", (UIGameKioskWindow?)null, "Open")), "he has to step back first");
        Go(aside);
        Go(default);
        Assert.That((Heard, Window is null), Is.EqualTo(("exit enter", false)));
    }

    [Test]
    public void Who_cannot_pay_is_told_and_may_pick_again_once_he_can()
    {
        string? told = null;
        scene.Listen<SystemMessageRequest>(it => told = it.key);
        KioskControl kiosk = Open(TestKiosks.CounterModel);
        me.Inventory.SetItemAmount("Coin", 4);
        Go(default);
        UIGameKioskWindowItem slot = Window!.itemSlots[0];
        Assert.That((Affordable(), slot.Shortage), Is.EqualTo((false, 1)));
        Assert.That((Window.IsWithinMeans, Window.LowestPrice), Is.EqualTo((false, 5)));

        Press(TestKiosks.Key);
        Assert.That((told, me.Stats.POW, kiosk.IsOpen), Is.EqualTo(("No Gold", 100, true)));
        me.Inventory.SetItemAmount("Coin", 1);
        Assert.That(Affordable() && Window.IsWithinMeans);
        me.Inventory.SetItemAmount("Coin", -1);
        Assert.That(Affordable(), Is.False);
        me.Inventory.SetItemAmount("Coin", 1);
        Window.SelectKioskItem(0);
        Assert.That((me.Stats.POW, kiosk.IsOpen, Affordable()), Is.EqualTo((150, false, true)), "it fades as it was");

        bool Affordable() => slot.buttonOnPurchasable.gameObject.ActiveSelf && !slot.buttonOnUnpurchasable.gameObject.ActiveSelf;
    }

    [TestCase("walks away")]
    [TestCase("dies")]
    [TestCase("goes to another kiosk")]
    public void The_window_goes_when_its_customer(string does)
    {
        Open(TestKiosks.CounterModel);
        Open(TestKiosks.CounterModel, at: -aside);
        Go(default);
        UIGameKioskWindow first = Window!;
        if (does == "dies") GameEvent.Broadcast(new IngameCharacterDieRequest(me.ViewID, me.ViewID, ""));
        else if (does == "walks away") Go(aside);
        else Go(-aside);
        scene.Step(.1f);
        Assert.That(
            (first.Exists(), Window is not null, UIGamePadKioskInput.HasKiosk), Is.EqualTo((false, does[0] == 'g', does[0] == 'g')));
    }

    [Test]
    public void A_kiosk_without_enough_for_the_players_race_is_open_and_empty()
    {
        TestItems.Strength.races = [TestRaces.Zombie];
        KioskControl kiosk = Create(TestKiosks.CounterModel, default);
        string complaints = string.Join(' ', scene.Errors);
        scene.Errors.Clear();
        TestItems.Strength.races = [];
        Assert.That(complaints, Does.Contain("Kiosk Items Not Enough => Human (KioskData:Counter)"));
        Assert.That((kiosk.IsOpen, Looks(kiosk), kiosk.KioskItems[0], Heard), Is.EqualTo((true, "Open", (KioskItemData?)null, "")));

        GameEvent.Broadcast(new IngameKioskDeactivationReceive(kiosk.ViewID));
        scene.Step(TestKiosks.Counter.cooltime);
        Assert.That((Heard, kiosk.KioskItems[0]), Is.EqualTo(("close open", TestItems.Strength)), "the next time it is better prepared");
    }

    [Test]
    public void Only_its_own_orders_concern_a_kiosk()
    {
        KioskControl kiosk = Open(TestKiosks.CounterModel), other = Open(TestKiosks.CounterModel, at: -aside);
        Assert.That(GameEvent.Broadcast(new IngameKioskDeactivationReceive("")), Is.Zero);
        for (int i = 0; i < 2; i++)
            Assert.That(GameEvent.Broadcast(new IngameKioskDeactivationReceive(kiosk.ViewID)), Is.EqualTo(1));
        Assert.That((kiosk.IsOpen, other.IsOpen, Heard), Is.EqualTo((false, true, "open open close")), "it closes once");

        GameEvent.Broadcast(new IngameKioskActivationReceive(kiosk.ViewID));
        Assert.That((kiosk.IsOpen, Heard), Is.EqualTo((true, "open")));
        Assert.That(GameEvent.Broadcast(new IngameCharacterKioskItemPurchaseAbort(me, kiosk, TestItems.Strength)), Is.EqualTo(2));
        Assert.That(
            GameEvent.Broadcast(new IngameCharacterKioskItemPurchaseRequest(me, kiosk, TestItems.Strength)), Is.Zero, "he has no money");
    }

    [Test]
    public void A_machine_serves_players_and_bots_but_no_pedestrians()
    {
        using var match = new TestMatch();
        match.Me.Components.NavMesh.Warp(aside);
        KioskControl machine =
            OnlineService.Create(TestKiosks.MachineModel, default, Quaternion.Identity, isOfRoom: true)!.Need<KioskControl>();
        Serve(match.Bring(TestCast.Pedestrian));
        Assert.That((machine.IsOpen, Manager_Game.I.Bundles.All.Count), Is.EqualTo((true, 1)));

        CharacterControl bot = match.Bring(TestCast.Slugger);
        bot.Health = 50;
        Serve(bot);
        Assert.That((machine.IsOpen, Manager_Game.I.Bundles.All.Count, bot.Health), Is.EqualTo((false, 0, 90)));

        match.Step(TestKiosks.Machine.cooltime);
        Assert.That((machine.IsOpen, Manager_Game.I.Bundles.All.Count, bot.Health), Is.EqualTo((false, 0, 130)), "he has waited for it");
        bot.Components.NavMesh.Warp(aside);
        match.Step(TestKiosks.Machine.cooltime);
        Assert.That((machine.IsOpen, Manager_Game.I.Bundles.All.Count), Is.EqualTo((true, 1)));

        void Serve(CharacterControl it)
        {
            it.Components.NavMesh.Warp(default);
            match.Step(.5f);
        }
    }

    private string Heard
    {
        get
        {
            string all = string.Join(' ', heard);
            heard.Clear();
            return all;
        }
    }

    private static string Looks(KioskControl it) =>
        string.Join(' ', it.gameObject.Children.Where(look => look.ActiveSelf).Select(look => look.Name));

    private KioskControl Create(Template model, Vector3 at) => scene.Create(model, at).Need<KioskControl>();

    private KioskControl Open(Template model, Vector3 at = default)
    {
        KioskControl it = Create(model, at);
        scene.Step(.1f);
        return it;
    }

    private void Go(Vector3 to)
    {
        me.Components.NavMesh.Warp(to);
        scene.Step(.1f);
    }

    private void Press(string key)
    {
        scene.Hold(key);
        scene.Step();
        scene.Release(key);
        scene.Step(.1f);
    }
}
