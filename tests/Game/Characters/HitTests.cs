namespace Skirmora.Tests.Game;

public sealed class HitTests
{
    private TestScene scene = null!;
    private CharacterControl slugger = null!, biter = null!;

    [SetUp]
    public void Begin()
    {
        scene = new();
        slugger = scene.Spawn(TestCast.Slugger);
        biter = scene.SpawnBot(TestCast.Biter, at: new(0, 0, 2));
        scene.Step(1);
    }

    [Test]
    public void A_hit_takes_its_road_once_and_in_order()
    {
        slugger.Experience = 50;
        List<string> heard = [];
        void Note<TEvent>() => scene.Listen<TEvent>(_ => heard.Add(typeof(TEvent).Name["IngameCharacter".Length..]), order: int.MinValue);
        Note<IngameCharacterIdentify>();
        Note<IngameCharacterDamageRequest>();
        Note<IngameCharacterDamageRequestUpdate>();
        Note<IngameCharacterDamageRequestSend>();
        Note<IngameCharacterDamageReceive>();
        Note<IngameCharacterDamageReceiveUpdate>();
        Note<IngameCharacterDamageReceiveComplete>();
        Note<IngameCharacterDieRequest>();
        Note<IngameCharacterKillReceive>();
        Note<IngameCharacterLevelUp>();
        Note<IngameCharacterLevelUpdate>();
        Note<IngameCharacterKillReceiveComplete>();
        Note<IngameCharacterDieReceive>();
        Note<IngameCharacterDieReceiveComplete>();
        Note<IngameCharacterExit>();
        Note<IngameCharacterDeinitializationComplete>();
        scene.Listen<IngameCharacterDamageRequestUpdate>(_ => slugger.requestedDamageAmount *= 2);
        scene.Listen<IngameCharacterDamageReceiveUpdate>(_ => biter.receivedDamageAmount -= 10);

        Hit(50);
        Assert.That(biter.Health, Is.EqualTo(60));
        string[] hit =
        [
            "Identify", "DamageRequest", "DamageRequestUpdate", "DamageRequestSend",
            "DamageReceive", "DamageReceiveUpdate", "DamageReceiveComplete",
        ];
        Assert.That(heard, Is.EqualTo(hit));

        heard.Clear();
        Hit(50);
        Assert.That(heard, Is.EqualTo((string[])
        [
            .. hit, "DieRequest", "KillReceive", "LevelUp", "LevelUpdate", "KillReceiveComplete",
            "DieReceive", "DieReceiveComplete", "Exit", "DeinitializationComplete",
        ]));
        Assert.That((biter.Health, biter.State), Is.EqualTo((0, State.Dead)));
        Assert.That((slugger.KillCount, slugger.Level, slugger.Experience, slugger.MaxHealth), Is.EqualTo((1, 2, 10, 220)));
    }

    [Test]
    public void Nobody_falls_at_once_to_what_another_client_claims()
    {
        slugger.MaxHealth = 5000;
        slugger.Health = 5000;
        int[] health = [.. new[] { 5000, int.MaxValue, 1 }.Select(claimed =>
        {
            GameEvent.Broadcast(new IngameCharacterDamageReceive("7001", slugger.ViewID, "", claimed));
            return slugger.Health;
        })];
        Assert.That(health, Is.All.EqualTo(5000 - 8 * slugger.Stats.POW));
        scene.Step(1);
        GameEvent.Broadcast(new IngameCharacterDamageReceive("7001", slugger.ViewID, "", 20));
        Assert.That(slugger.Health, Is.EqualTo(health[0] - 20).Within(slugger.Stats.RGN + 1), "and goes on taking what is common");
    }

    [Test]
    public void Nobody_dies_twice()
    {
        Hit(1000);
        Hit(1000);
        GameEvent.Broadcast(new IngameCharacterDieRequest(slugger.ViewID, biter.ViewID, ""));

        Assert.That((slugger.KillCount, slugger.Experience), Is.EqualTo((1, 60)));
        Assert.That(GameEvent.Broadcast(new IngameCharacterKillReceive(slugger.ViewID, "gone", "")), Is.Zero, "nobody was there");
    }

    [Test]
    public void A_kill_lifts_by_one_level_at_most_and_nothing_learned_is_lost()
    {
        slugger.Experience = 290;
        Hit(1000);
        Assert.That((slugger.Level, slugger.Experience), Is.EqualTo((2, 250)));

        biter = scene.SpawnBot(TestCast.Biter);
        scene.Step();
        Hit(1000);
        Assert.That((slugger.Level, slugger.Experience), Is.EqualTo((3, 160)));
    }

    [Test]
    public void Whoever_was_touched_is_seen_for_three_seconds_from_the_last_time()
    {
        Hit(1);
        scene.Step(2);
        Hit(1);
        scene.Step(2.9f);
        Assert.That(biter.Components.Renderer.IsViewOverride);
        scene.Step(.2f);
        Assert.That(biter.Components.Renderer.IsViewOverride, Is.False);
    }

    [Test]
    public void Two_who_kill_each_other_at_once_both_die_and_only_the_first_learns()
    {
        Hit(1000);
        // This blow was on its way before its striker died.
        MatchCalls.Language.Receive("CharacterDamage", [biter.ViewID, slugger.ViewID, "", 1000]);

        Assert.That((slugger.State, biter.State), Is.EqualTo((State.Dead, State.Dead)));
        Assert.That((slugger.KillCount, biter.KillCount), Is.EqualTo((1, 0)));
    }

    [TestCase(0, 150, false)]
    [TestCase(149, 1, false)]
    [TestCase(150, 0, true)]
    [TestCase(999, 0, true)]
    public void A_character_without_health_is_dead(int damage, int health, bool isDead)
    {
        Hit(damage);

        Assert.That((biter.Health, biter.IsAlive), Is.EqualTo((health, !isDead)));
    }

    [TestCase(80)]
    [TestCase(int.MaxValue)]
    public void A_heal_fills_up_and_tells_the_whole_amount(int amount)
    {
        int told = 0;
        scene.Listen<IngameCharacterHealReceiveComplete>(it => told = it.amount);
        slugger.Health = 150;
        CharacterInteract.SendHeal(slugger, slugger.ViewID, Heal.Item, amount);

        Assert.That((slugger.Health, told), Is.EqualTo((200, amount)));
    }

    [Test]
    public void The_dead_leave_when_their_last_clip_is_over()
    {
        Hit(1000);
        Assert.That(biter.Components.Renderer.StateIndex, Is.EqualTo((int)State.Dead));
        scene.Step(0.5f);
        Assert.That(biter.Exists(), Is.True);

        scene.Step(5);
        Assert.That((biter.Exists(), Manager_Game.I.Characters.All.Count), Is.EqualTo((false, 1)));
    }

    private void Hit(int amount) => CharacterInteract.SendDamage(slugger, biter.ViewID, Damage.Editor, amount);
}
