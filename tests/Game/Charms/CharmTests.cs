using static Skirmora.Tests.Game.TestAbilities;

namespace Skirmora.Tests.Game;

public sealed class CharmTests : AbilityTest
{
    private CharacterControl biter = null!;

    [SetUp]
    public void Meet() => biter = Enemy(0, 2);

    [Test]
    public void A_charm_says_how_it_comes_stays_and_goes()
    {
        List<string> heard = [];
        void Note<TEvent>() => scene.Listen<TEvent>(_ => heard.Add(typeof(TEvent).Name["IngameCharm".Length..]));
        Note<IngameCharmInitializationBegin>();
        Note<IngameCharmInitializationComplete>();
        Note<IngameCharmRefreshComplete>();
        Note<IngameCharmDeinitializationBegin>();
        Note<IngameCharmDeinitializationComplete>();

        Charm(new StunCharmData { duration = 1 });
        scene.Step(0.8f);
        Charm(new StunCharmData { duration = 1 });
        scene.Step(0.8f);
        Assert.That((biter.Property.State.IsStun, string.Join(' ', heard)), Is.EqualTo(
            (true, "InitializationBegin InitializationComplete RefreshComplete")));

        heard.Clear();
        scene.Step(0.3f);
        Assert.That((biter.Property.State.IsStun, string.Join(' ', heard)), Is.EqualTo(
            (false, "DeinitializationBegin DeinitializationComplete")));
    }

    [TestCase(0, 0, false)]
    [TestCase(1, 0.9f, true)]
    [TestCase(1, 1.1f, false)]
    [TestCase(-1, 60, true)]
    public void It_lasts_as_long_as_it_says(float duration, float later, bool isThere)
    {
        Charm(new StunCharmData { duration = duration });
        if (later > 0) scene.Step(later);

        Assert.That((biter.Charms.All.Count > 0, biter.Property.State.IsStun), Is.EqualTo((isThere, isThere)));
    }

    [Test]
    public void A_stat_charm_takes_back_exactly_what_it_gave()
    {
        var charm = new StatCharmData { duration = 5, stack = 3, factor = -0.1f, maxStackExtraFactor = -0.2f };
        int[] power = [.. Enumerable.Range(0, 4).Select(_ =>
        {
            Charm(charm);
            return biter.Stats.POW;
        })];
        Assert.That(power, Is.EqualTo((int[])[72, 64, 40, 40]));

        scene.Step(5.1f);
        Assert.That(biter.Stats.POW, Is.EqualTo(80));
    }

    [Test]
    public void Poison_grows_with_each_layer_and_slows()
    {
        var charm = new SlowPoisonCharmData { duration = 10, stack = 3, stack_factor = 0.5f, speed_factor = -0.1f };
        for (int i = 0; i < 4; i++) Charm(charm, it => it.Damage = 100);
        Assert.That(biter.Stats.SPD, Is.EqualTo(0.7f));

        scene.Step(1.1f);
        Assert.That(biter.Health, Is.EqualTo(128)); // 100 × 1.5² / 10

        scene.Step(9.2f);
        Assert.That(biter.Stats.SPD, Is.EqualTo(1));
    }

    [Test]
    public void A_worse_burn_takes_the_place_of_the_first()
    {
        Charm(new BurnCharmData { duration = 4, damage = 80 });
        Charm(new BurnCharmData { duration = 4, damage = 40 });
        scene.Step(1.1f);

        Assert.That(biter.Health, Is.EqualTo(130));
    }

    [Test]
    public void A_burn_hurts_to_its_last_second()
    {
        Charm(new BurnCharmData { duration = 5, damage = 100 });
        scene.Step(5.1f);

        Assert.That(biter.Health, Is.EqualTo(50));
    }

    [Test]
    public void A_burn_may_be_the_end_of_its_victim()
    {
        Charm(new BurnCharmData { duration = 4, damage = 4000 });
        scene.Step(1.1f);

        Assert.That((biter.State, biter.Charms.All.Count), Is.EqualTo((State.Dead, 0)));
    }

    [Test]
    public void A_shield_breaks_and_lets_the_rest_through()
    {
        Charm(new ShieldCharmData { duration = 10, factor = 0.4f }); // 60 of 150
        Hit(40);
        Hit(40);
        Assert.That(biter.Health, Is.EqualTo(130));

        scene.Step();
        Hit(30);
        Assert.That((biter.Health, biter.Charms.All.Count), Is.EqualTo((100, 0)));
    }

    [Test]
    public void Who_is_invincible_saves_the_shield()
    {
        Charm(new ShieldCharmData { duration = 10, factor = 0.4f });
        Charm(new InvincibleCharmData { duration = 1 });
        Hit(1000);
        scene.Step(1.1f);
        Hit(60);

        Assert.That(biter.Health, Is.EqualTo(150));
    }

    [TestCase(Damage.SingleHit, 30, true)]
    [TestCase(Damage.ComboHit_First, 30, true)]
    [TestCase(Damage.ComboHit_Second, 20, false)]
    [TestCase(Damage.Dash, 20, false)]
    public void Only_a_blow_uses_the_extra_damage_up(Damage type, int damage, bool isUsedUp)
    {
        Charm(new ExtraDamageCharmData { duration = 10, factor = 0.5f }, on: slugger);
        CharacterInteract.SendDamage(slugger, biter.ViewID, type, 20);
        scene.Step(2 / 60f);

        Assert.That((biter.Health, slugger.Charms.All.Count == 0), Is.EqualTo((150 - damage, isUsedUp)));
    }

    [Test]
    public void Immunity_ends_what_is_bad_and_keeps_it_out()
    {
        CharmDataCategory bad = CharmSettings.I.categoryForNegativeCharm;
        Charm(new SilenceCharmData { duration = 10, category = bad });
        Charm(new ShieldCharmData { duration = 10, factor = 1 });
        Charm(new ImmuneCharmData { duration = 1 });
        Charm(new StunCharmData { duration = 10, category = bad });
        Type[] left = [typeof(ShieldCharm), typeof(ImmuneCharm)];
        Assert.That(biter.Charms.All.Select(it => it.GetType()), Is.EqualTo(left));

        scene.Step(1.1f);
        Charm(new StunCharmData { duration = 10, category = bad });
        Assert.That((biter.Property.State.IsStun, biter.Property.State.IsSilent), Is.EqualTo((true, false)));
    }

    [TestCase(1, 80)]
    [TestCase(2, 88)]
    [TestCase(3, 96)]
    [TestCase(5, 96)]
    public void Frenzy_grows_with_the_players_around(int players, int power)
    {
        for (int i = 1; i < players; i++) scene.SpawnBot(TestCast.Slugger, at: new(i, 0, 0));
        scene.SpawnBot(TestCast.Pedestrian, at: new(0, 0, 1));
        scene.Step(.1f);
        Charm(new FrenzyCharmData
        {
            duration = 10, range = 8, stack_pow_factor = [0, 0.1f, 0.2f],
            stack_dex_factor = [0, 0, 0], stack_rgn_factor = [0, 0, 0], stack_spd_factor = [0, 0, 0],
        });

        Assert.That(biter.Stats.POW, Is.EqualTo(power));
    }

    private void Hit(int amount) => CharacterInteract.SendDamage(slugger, biter.ViewID, Damage.Editor, amount);

    private void Charm(CharmData charm, Action<CharmInfo>? change = null, CharacterControl? on = null)
    {
        CharmInfo info = Known(charm).ToInfo();
        change?.Invoke(info);
        CharacterInteract.InitializeCharm(slugger, (on ?? biter).ViewID, info);
    }
}
