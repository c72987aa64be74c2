namespace Skirmora.Tests.Game;

public sealed class BotTests
{
    private static int graphs;

    private readonly Variable<CharacterControl> found = new();
    private TestScene scene = null!;

    [SetUp]
    public void Begin()
    {
        scene = new();
        TestCast.Slugger.targeting.targetPlayers = true;
        found.Value = null;
    }

    [Test]
    public void A_bot_sticks_to_its_enemy_until_it_looks_around_again()
    {
        CharacterControl far = scene.SpawnBot(TestCast.Biter, at: new(0, 0, 8));
        BehaviourTree eyes = Think(new CheckNearbyTarget { saveAs = found, interval = 1 });
        scene.Step(.1f);
        Assert.That((Tick(eyes), found.Value), Is.EqualTo((BehaviourStatus.Success, far)));

        CharacterControl near = scene.SpawnBot(TestCast.Biter, at: new(0, 0, 4));
        Tick(eyes, times: 50);
        Assert.That(found.Value, Is.EqualTo(far));
        Tick(eyes, times: 15);
        Assert.That(found.Value, Is.EqualTo(near));

        near.transform.Position = new(0, 0, 15);
        Assert.That((Tick(eyes), found.Value), Is.EqualTo((BehaviourStatus.Failure, (CharacterControl?)null)));
    }

    [Test]
    public void One_at_a_time_goes_for_a_player_who_has_just_come_unless_he_asks_for_it()
    {
        CharacterControl player = scene.Spawn(TestCast.Biter, at: new(1, 0, 0));
        BehaviourTree[] eyes =
        [
            .. Enumerable.Range(0, 3).Select(_ => Think(new CheckNearbyTarget { saveAs = new(), interval = .1f })),
        ];
        Assert.That(Hunters(), Is.EqualTo(1));

        foreach (BehaviourTree it in eyes) it.gameObject.Need<CharacterControl>().Local.FocusedTarget = player;
        Assert.That(Hunters(), Is.EqualTo(3), "he has hit them");
        scene.Step(6);
        Assert.That(Hunters(), Is.EqualTo(1), "until they have cooled down");
        scene.Step(30);
        Assert.That(Hunters(), Is.EqualTo(3), "he knows his way by now");

        int Hunters()
        {
            for (int i = 0; i < 20; i++)
                foreach (BehaviourTree it in eyes) Tick(it);
            return eyes.Count(it => it.Status == BehaviourStatus.Success);
        }
    }

    [TestCase(Layer.Obstacle, false, false)]
    [TestCase(Layer.Bush, false, true)]
    [TestCase(Layer.Kiosk, true, true)]
    public void Zombies_look_through_bushes_and_nobody_through_walls(Layer layer, bool isSeenByHuman, bool isSeenByZombie)
    {
        GameObject screen = scene.Wall(new(0, 1, 2), new(4, 2, 1));
        screen.Layer = (int)layer;
        foreach ((CharacterData who, bool sees) in new[] { (TestCast.Slugger, isSeenByHuman), (TestCast.Biter, isSeenByZombie) })
        {
            var all = new Variable<List<CharacterControl>>([scene.SpawnBot(TestCast.Pedestrian, at: new(0, 0, 5))]);
            scene.Step();
            Assert.That(Tick(Think(new FilterCharactersInLineOfSight { candidateList = all, saveAs = all }, who)),
                Is.EqualTo(sees ? BehaviourStatus.Success : BehaviourStatus.Failure));
        }
    }

    [Test]
    public void Whoever_hunts_goes_around_a_wall_and_stops_within_reach()
    {
        scene.Wall(new(0, 1, 4), new(8, 2, 1));
        found.Value = scene.SpawnBot(TestCast.Biter, at: new(0, 0, 8));
        BehaviourTree legs = Think(new SeekCharacterControl { target = found, skillCategory = TestSkills.Own });
        int frames = 0;
        while (Tick(legs) == BehaviourStatus.Running) Assert.That(++frames, Is.LessThan(600));

        var hunter = legs.gameObject.Need<CharacterControl>();
        Assert.That(Vector3.Distance(hunter.transform.Position, found.Value.transform.Position), Is.InRange(1.7f, 2.1f));
    }

    [TestCase(.2f, 0, ExpectedResult = false)]
    [TestCase(.2f, 1, ExpectedResult = true)]
    [TestCase(.4f, 1, ExpectedResult = false)]
    public bool Only_the_hurt_and_cautious_run(float health, float caution)
    {
        BehaviourTree nerves = Think(new IsGoodHealth { healthMin = .3f, fleePercentage = caution });
        var it = nerves.gameObject.Need<CharacterControl>();
        it.Health = (int)(it.MaxHealth * health);
        return Tick(nerves) == BehaviourStatus.Success;
    }

    [Test]
    public void A_dead_enemy_is_no_reason_to_run_or_to_strike()
    {
        found.Value = scene.SpawnBot(TestCast.Biter, at: new(0, 0, 5));
        BehaviourTree legs = Think(new SeekCharacterControl { target = found, skillCategory = TestSkills.Own });
        Assert.That(Tick(legs), Is.EqualTo(BehaviourStatus.Running));
        GameEvent.Broadcast(new IngameCharacterExit(found.Value, State.Dead));
        Assert.That(Tick(legs), Is.EqualTo(BehaviourStatus.Failure));

        scene.Step(5);
        Assert.That(found.Value.Exists(), Is.False);
        foreach (BehaviourNode task in new BehaviourNode[]
        {
            new LookAt_modif { target = found }, new CheckDistanceToTarget { target = found, skillCategory = TestSkills.Own },
            new IsInSight { target = found }, new SelectDistance { target = found, distance = 5, step = 1, saveAs = new() },
        }) Assert.That(Tick(Think(task)), Is.EqualTo(BehaviourStatus.Failure));
    }

    [Test]
    public void Whoever_is_hungry_runs_to_the_nearest_soup()
    {
        scene.Create(TestItems.HealthPackModel, at: new(9, 0, 0));
        var near = scene.Create(TestItems.HealthPackModel, at: new(5, 0, 0)).Need<ItemBundleControl>();
        scene.Create(TestItems.HealthPackModel, at: new(-7, 0, 0));
        CharacterControl bot = scene.SpawnBot(TestCast.Biter);
        scene.Step();

        Assert.That(CharacterScope.FindNearestHeal(bot), Is.EqualTo(near));
    }

    [Test]
    public void Soup_is_loot_for_the_hurt_and_money_for_everybody()
    {
        var soup = scene.Create(TestItems.HealthPackModel, at: new(5, 0, 0)).Need<ItemBundleControl>();
        var purse = scene.Create(TestItems.PurseModel, at: new(-7, 0, 0)).Need<ItemBundleControl>();
        var loot = new Variable<ItemBundleControl>();
        BehaviourTree eyes = Think(new SelectLoot { distance = 8, saveAs = loot });
        Assert.That((Tick(eyes), loot.Value), Is.EqualTo((BehaviourStatus.Success, purse)));

        eyes.gameObject.Need<CharacterControl>().Health /= 2;
        Assert.That((Tick(eyes), loot.Value), Is.EqualTo((BehaviourStatus.Success, soup)));
    }

    [Test]
    public void No_two_bots_share_a_name()
    {
        for (int i = 0; i < 8; i++) scene.SpawnBot(TestCast.Biter, at: new(i, 0, 0));
        scene.Step();

        Assert.That(Manager_Game.I.Pilots.Select(it => it.Identity.Nickname), Is.Unique);
    }

    /// <summary>A bot in the middle of the arena that does nothing but this.</summary>
    private BehaviourTree Think(BehaviourNode task, CharacterData? who = null)
    {
        CharacterControl bot = scene.SpawnBot(who ?? TestCast.Slugger);
        scene.Step();
        return bot.gameObject.Add(new BehaviourTree { graph = new($"Test Mind {graphs++}", _ => task), isTickedByHand = true });
    }

    private BehaviourStatus Tick(BehaviourTree tree, int times = 1)
    {
        for (; times > 0; times--)
        {
            tree.Tick();
            scene.Step();
        }
        return tree.Status;
    }
}
