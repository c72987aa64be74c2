namespace Skirmora.Tests.Game;

public sealed class CharacterTests
{
    private TestScene scene = null!;

    [SetUp]
    public void Begin() => scene = new();

    [Test]
    public void Nobody_keeps_more_health_than_fits()
    {
        var scene = new TestScene();
        CharacterControl it = scene.Spawn(TestCast.Slugger);
        scene.Step();
        int usual = it.MaxHealth;
        it.Stats.InstantAdjustment(StatType.HP, .5f);
        it.Health = it.MaxHealth;
        Assert.That(it.Health, Is.GreaterThan(usual));
        it.Stats.InstantAdjustment(StatType.HP, -.5f);
        Assert.That((it.Health, it.HealthNormal), Is.EqualTo((usual, 1f)));
    }

    [Test]
    public void Steps_carry_a_character_as_far_as_the_wall()
    {
        CharacterControl slugger = scene.Spawn(TestCast.Slugger);
        scene.Wall(new(0, 1, 5), new(10, 2, 1));
        scene.Step(0.1f);

        slugger.Components.Animator.Speed = 1;
        scene.Step();
        Assert.That(slugger.transform.Position.Z, Is.GreaterThan(0));

        scene.Step(4);
        Assert.That(slugger.transform.Position.Z, Is.InRange(3.9f, 4.2f));
    }

    [Test]
    public void Life_begins_and_ends_in_order()
    {
        List<string> heard = [];
        void Note<TEvent>() => scene.Listen<TEvent>(_ => heard.Add(typeof(TEvent).Name["Ingame".Length..]));
        Note<IngameCharacterEnableBegin>();
        Note<IngamePilotInitializationComplete>();
        Note<IngameCharacterEnableComplete>();
        Note<IngameCharacterInitializationBegin>();
        Note<IngamePilotActivationComplete>();
        Note<IngameCharacterSkillInitializationComplete>();
        Note<IngameCharacterInitializationComplete>();
        Note<IngameCharacterDeinitializationBegin>();
        Note<IngamePilotDeactivationComplete>();
        Note<IngameCharacterSkillDeinitializationComplete>();
        Note<IngameCharmDeinitializationComplete>();
        Note<IngameCharacterDeinitializationComplete>();
        Note<IngameCharacterDisableBegin>();
        Note<IngamePilotDeinitializationComplete>();
        Note<IngameCharacterDisableComplete>();

        CharacterControl bot = scene.SpawnBot(TestCast.Slugger);
        Assert.That((string.Join(' ', heard), bot.IsAlive), Is.EqualTo(
            ("CharacterEnableBegin PilotInitializationComplete CharacterEnableComplete", false)));

        heard.Clear();
        scene.Step();
        Assert.That(string.Join(' ', heard), Is.EqualTo(
            "CharacterInitializationBegin PilotActivationComplete CharacterSkillInitializationComplete CharacterInitializationComplete"));

        CharacterInteract.InitializeCharm(bot, bot.ViewID, TestCharms.StunShort.ToInfo());
        heard.Clear();
        GameEvent.Broadcast(new IngameCharacterExit(State.Cheering));
        GameEvent.Broadcast(new IngameCharacterExit(bot, State.Dead));
        Assert.That((string.Join(' ', heard), bot.State), Is.EqualTo(
            ("CharacterDeinitializationBegin PilotDeactivationComplete CharacterSkillDeinitializationComplete CharmDeinitializationComplete "
            + "CharacterDeinitializationComplete",
            State.Cheering)));

        heard.Clear();
        bot.Destroy();
        scene.Step();
        Assert.That(string.Join(' ', heard), Is.EqualTo(
            "CharacterDisableBegin PilotDeinitializationComplete CharacterDisableComplete"));
    }

    [Test]
    public void Who_was_switched_off_can_still_end()
    {
        CharacterControl bot = scene.SpawnBot(TestCast.Slugger);
        scene.Step();
        bot.gameObject.SetActive(false);
        bot.State = State.Dead;
        Assert.That((bot.IsInitialized, bot.Components.Animator.StateIndex), Is.EqualTo((false, (int)State.Dead)));
    }

    [Test]
    public void A_skill_has_an_owner_from_its_first_Complete_to_its_last_Begin()
    {
        List<bool> isOwned = [];
        scene.Listen<IngameCharacterSkillInitializationBegin>(it => isOwned.Add(it.skill.Owner is not null));
        scene.Listen<IngameCharacterSkillInitializationComplete>(it => isOwned.Add(it.skill.Owner is not null));
        scene.Listen<IngameCharacterSkillDeinitializationBegin>(it => isOwned.Add(it.skill.Owner is not null));
        scene.Listen<IngameCharacterSkillDeinitializationComplete>(it => isOwned.Add(it.skill.Owner is not null));
        CharacterControl bot = scene.SpawnBot(TestCast.Slugger);
        scene.Step();
        GameEvent.Broadcast(new IngameCharacterExit(bot, State.Dead));
        Assert.That(isOwned, Is.EqualTo((bool[])[false, true, true, false]));
    }

    [Test]
    public void The_next_life_goes_on_where_the_last_one_ended()
    {
        CharacterControl first = scene.Spawn(TestCast.Slugger), biter = scene.SpawnBot(TestCast.Biter);
        scene.Step(0.1f);
        (first.Level, first.Experience) = (2, 7);
        first.Inventory.SetItemAmount("Coin", 5);
        first.Stats.ConstantAdjustment(StatType.HP, 0.5f);
        CharacterInteract.SendDamage(biter, first.ViewID, Damage.Editor, 1000);
        scene.Step(5);
        Assert.That(first.Exists(), Is.False);

        CharacterControl second = scene.Spawn(TestCast.Slugger);
        scene.Step();
        Assert.That((second.Level, second.Experience, second.Inventory.GetItemAmount("Coin")), Is.EqualTo((2, 7, 5)));
        Assert.That((second.Health, second.MaxHealth), Is.EqualTo((330, 330))); // 200 × 1.5 × 1.1
        Assert.That(second.Property.Pilot, Is.SameAs(Manager_Game.I.Pilots.Find(it => it.Identity.IsMyCharacter)));
    }

    [Test]
    public void Charms_and_purchases_change_stats_at_once()
    {
        CharacterControl slugger = scene.Spawn(TestCast.Slugger);
        scene.Step();
        slugger.Stats.InstantAdjustment(StatType.SPD, 0.5f);
        Assert.That(slugger.Components.Animator.MoveSpeed, Is.EqualTo(1.5f));

        slugger.Stats.InstantAdjustment(StatType.SPD, -0.5f);
        slugger.Stats.InstantAdjustment(StatType.POW, -3);
        slugger.Stats.ConstantAdjustment(StatType.HP, 0.5f);
        Assert.That((slugger.Components.Animator.MoveSpeed, slugger.Stats.POW), Is.EqualTo((1f, 0)));
        Assert.That((slugger.Health, slugger.MaxHealth, slugger.HealthNormal), Is.EqualTo((200, 300, 200 / 300f)));
    }

    [Test]
    public void Health_comes_back_point_by_point_and_a_pause_saves_nothing_up()
    {
        CharacterControl biter = scene.SpawnBot(TestCast.Biter);
        scene.Step();
        biter.Stats.InstantAdjustment(StatType.RGN, 3.5f); // nine a second, which no number of frames divides
        biter.Health = 10;
        scene.Step(10.05f);
        Assert.That(biter.Health, Is.EqualTo(100));

        biter.Stats.InstantAdjustment(StatType.RGN, -4.5f);
        scene.Step(3);
        biter.Stats.InstantAdjustment(StatType.RGN, 4.5f);
        scene.Step();
        Assert.That(biter.Health, Is.EqualTo(100));
    }

    [TestCase(0, 3, 10, 90, true)]
    [TestCase(0, 10, 10, 90, true)]
    [TestCase(0, 10.1f, 10, 90, false)]
    [TestCase(3, 3, 10, 90, true)] // right on the edge of the cone
    [TestCase(3.1f, 3, 10, 90, false)]
    [TestCase(0, -3, 10, 359, false)]
    [TestCase(0, -3, 10, 360, true)]
    [TestCase(-8, 8, 99, 360, false)] // behind the wall
    [TestCase(0, 0, 10, 90, true)]
    public void A_target_is_near_ahead_and_in_sight(float x, float z, float range, float angle, bool isFound)
    {
        CharacterControl slugger = scene.Spawn(TestCast.Slugger), biter = scene.SpawnBot(TestCast.Biter, at: new(x, 0, z));
        scene.SpawnBot(TestCast.Slugger, at: new(0, 0, 1));
        scene.Wall(new(-5, 1, 5), new(3, 2, 3));
        slugger.transform.Place(default, Quaternion.Identity);
        scene.Step(.1f);
        biter.transform.Position = new(x, 0, z);

        CharacterControl[] expected = isFound ? [biter] : [];
        int layers = CharacterScope.DefaultAvoidLayerMask;
        Assert.That(CharacterScope.FindTargets(slugger, range, angle, layers).OfType<CharacterControl>(), Is.EqualTo(expected));
        Assert.That(CharacterScope.FindNearestTarget(slugger, range, angle, layers), Is.EqualTo(expected.FirstOrDefault()));
    }

    [Test]
    public void Ten_are_watched_and_the_next_one_as_soon_as_somebody_leaves()
    {
        CharacterControl slugger = scene.Spawn(TestCast.Slugger);
        CharacterControl[] crowd =
            [.. Enumerable.Range(0, 11).Select(i => scene.SpawnBot(TestCast.Biter, at: new(i % 4 - 1.5f, 0, 2 + i / 4)))];
        scene.Step(.1f);
        slugger.Components.Scope.Radius = 1;
        CharacterControl missed = crowd.Single(it => !Seen().Contains(it));

        crowd.First(it => it != missed).Components.NavMesh.Warp(new(0, 0, 18));
        scene.Step(.1f);
        Assert.That(Seen(), Has.Member(missed).And.None.Null);

        CharacterControl?[] Seen() => CharacterScope.FindTargets(slugger, 10, 360, CharacterScope.DefaultAvoidLayerMask);
    }

    [Test]
    public void Whoever_changes_sides_goes_for_those_who_stand_beside_him()
    {
        CharacterControl slugger = scene.Spawn(TestCast.Slugger);
        CharacterControl friend = scene.SpawnBot(TestCast.Slugger, at: new(0, 0, 1)), biter = scene.SpawnBot(TestCast.Biter, at: new(0, 0, 2));
        scene.Step(.1f);
        Assert.That(Nearest(), Is.SameAs(biter));

        slugger.TargetingData = new() { targetRaces = [TestRaces.Human] };
        Assert.That(Nearest(), Is.SameAs(friend));

        CharacterControl? Nearest() => CharacterScope.FindNearestTarget(slugger, 10, 360, CharacterScope.DefaultAvoidLayerMask);
    }

    [Test]
    public void The_eyes_stay_on_the_last_attacker_for_five_seconds()
    {
        CharacterControl slugger = scene.Spawn(TestCast.Slugger);
        CharacterControl first = scene.SpawnBot(TestCast.Biter), second = scene.SpawnBot(TestCast.Biter);
        scene.Step();
        Hit(first);
        scene.Step(4);
        Hit(second);
        Assert.That(slugger.Local.FocusedTarget, Is.SameAs(first));

        scene.Step(1.1f);
        Hit(second);
        Assert.That(slugger.Local.FocusedTarget, Is.SameAs(second));

        void Hit(CharacterControl by) => CharacterInteract.SendDamage(by, slugger.ViewID, Damage.Editor, 1);
    }

    [Test]
    public void Walking_about_leaves_no_garbage()
    {
        for (int i = 0; i < 12; i++) scene.SpawnBot(i % 2 == 0 ? TestCast.Slugger : TestCast.Biter, at: new(i, 0, 0));
        scene.Spawn(TestCast.Slugger);
        scene.Step(1);
        foreach (CharacterControl it in Manager_Game.I.Characters.All) it.Components.Animator.Speed = 1;
        scene.Step(3);

        long before = GC.GetAllocatedBytesForCurrentThread();
        scene.Step(10);
        Assert.That((GC.GetAllocatedBytesForCurrentThread() - before) / 600, Is.LessThan(50), "bytes a frame");
    }
}
