namespace Skirmora.Tests.Game;

/// <summary>Characters and the things of the arena.</summary>
public sealed class WorldTests
{
    private TestScene scene = null!;
    private CharacterControl slugger = null!;

    [SetUp]
    public void Begin()
    {
        scene = new();
        slugger = scene.Spawn(TestCast.Slugger);
        scene.Step();
    }

    [Test]
    public void Walking_over_a_health_pack_heals_and_uses_it_up()
    {
        GameObject pack = scene.Create(TestItems.HealthPackModel, at: new(0, 0, 3));
        slugger.Health = 50;
        slugger.Components.Animator.Speed = 1;
        scene.Step(2);

        Assert.That((slugger.Health, pack.Exists()), Is.EqualTo((90, false)));
    }

    [TestCase(1 / 60f)]
    [TestCase(0.06f)]
    public void Ten_bundles_come_in_a_second_whatever_the_frame_takes(float frame)
    {
        Manager_Game.I.IsInitialized = true;
        for (int i = 0; i < 20; i++) GameEvent.Broadcast(new IngameItemCreateReceive(TestItems.Purse.ID, new(9, 0, 9)));
        for (float time = 0; time < 0.95f; time += frame) Loop.Frame(frame);
        Assert.That(Manager_Game.I.Bundles.All, Has.Count.EqualTo(10));
    }

    [Test]
    public void A_purse_pays_once_and_nothing_to_pedestrians()
    {
        scene.Create(TestItems.PurseModel, at: new(9, 0, 9));
        scene.SpawnBot(TestCast.Pedestrian, at: new(9, 0, 9));
        var purse = scene.Create(TestItems.PurseModel).Need<ItemBundleControl>();
        bool? isStillThere = null;
        scene.Listen<IngameItemDestroyReceive>(_ => isStillThere = purse.IsActive, order: int.MaxValue);
        scene.Step(0.5f);

        Assert.That((slugger.Inventory.GetItemAmount("Coin"), isStillThere), Is.EqualTo((5, false)));
        Assert.That(Manager_Game.I.Bundles.All, Has.Count.EqualTo(1));
    }

    [TestCase(4, 4, 100, "No Gold")]
    [TestCase(5, 0, 150, null)]
    public void Who_has_the_price_buys(int coins, int left, int power, string? message)
    {
        string? told = null;
        scene.Listen<SystemMessageRequest>(it => told = it.key);
        slugger.Inventory.SetItemAmount("Coin", coins);
        GameEvent.Broadcast(new IngameCharacterKioskItemPurchaseRequest(slugger, null, TestItems.Strength));

        Assert.That((slugger.Inventory.GetItemAmount("Coin"), slugger.Stats.POW, told), Is.EqualTo((left, power, message)));
        Assert.That(slugger.Inventory.IsKioskItemApplied(TestItems.Strength), Is.EqualTo(message is null));
    }

    [Test]
    public void A_charm_is_refreshed_by_its_caster_and_doubled_by_another()
    {
        CharacterControl first = scene.SpawnBot(TestCast.Biter), second = scene.SpawnBot(TestCast.Biter);
        scene.Step();
        foreach (CharacterControl caster in (CharacterControl[])[first, first, second])
            CharacterInteract.InitializeCharm(caster, slugger.ViewID, TestCharms.StunShort.ToInfo());
        Assert.That(slugger.Charms.All.Select(it => it.CasterViewID), Is.EqualTo((string[])[first.ViewID, second.ViewID]));

        CharacterInteract.DeinitializeCharm(first, slugger.ViewID, "StunShort");
        Assert.That(slugger.Charms.All, Has.Count.EqualTo(1));

        slugger.Property.State.IsImmune = true;
        CharacterInteract.InitializeCharm(first, slugger.ViewID, TestCharms.StunShort.ToInfo());
        Assert.That(slugger.Charms.All, Has.Count.EqualTo(1));
    }

    [Test]
    public void Humans_see_whoever_is_not_in_a_bush()
    {
        CharacterControl biter = scene.SpawnBot(TestCast.Biter, at: new(0, 0, 5));
        scene.Step(0.1f);
        Assert.That(biter.Property.IsVisible, Is.True);

        GameEvent.Broadcast(new IngameCharacterBushSet(biter, 1));
        scene.Step(0.1f);
        Assert.That(biter.Property.IsVisible, Is.False);

        GameEvent.Broadcast(new IngameCharacterBushSet(biter, 2));
        scene.Step(0.1f);
        Assert.That(biter.Property.IsVisible, Is.True);
    }

    [Test]
    public void Zombies_see_whom_they_touch_for_three_seconds()
    {
        scene = new(TestCast.Biter);
        CharacterControl biter = scene.Spawn(TestCast.Biter), victim = scene.SpawnBot(TestCast.Slugger);
        scene.Step(0.1f);
        Assert.That((biter.Property.IsVisible, victim.Property.IsVisible), Is.EqualTo((true, false)));

        GameEvent.Broadcast(new IngameCharacterBushSet(victim, 1));
        CharacterInteract.SendDamage(biter, victim.ViewID, Damage.Editor, 1);
        scene.Step(0.1f);
        Assert.That(victim.Components.Renderer.GetEnabled(), Is.True, "no bush hides who is revealed");
        scene.Step(2.8f);
        Assert.That(victim.Property.IsVisible, Is.True);

        scene.Step(0.2f);
        Assert.That(victim.Property.IsVisible, Is.False);
    }

    [Test]
    public void Only_the_player_starts_a_talk_by_walking_up_to_somebody()
    {
        int talks = 0;
        CharacterControl me = scene.Spawn(TestCast.Slugger), bot = scene.SpawnBot(TestCast.Slugger);
        scene.Step(.1f);
        GameObject zone = new GameObject(
            new DialogueZone { dialogueActor = new(), onDialogueCompleteEvent = _ => talks++ },
            new SphereCollider { radius = 1, isTrigger = true }).Enter();
        zone.transform.Position = new(9, 0, 0);

        bot.Components.NavMesh.Warp(zone.transform.Position);
        scene.Step(.1f);
        Assert.That(talks, Is.Zero);
        me.Components.NavMesh.Warp(zone.transform.Position);
        scene.Step(.1f);
        Assert.That(talks, Is.EqualTo(1));
    }
}
