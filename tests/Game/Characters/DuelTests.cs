using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game;

/// <summary>
/// Two players, each on a client of their own. Some meet far from their server: packets come late, in another order, or not
/// at all.
/// </summary>
[Parallelizable(ParallelScope.All), FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class DuelTests
{
    private const string Request = "DamageRequest DamageRequestUpdate DamageRequestSend",
        Hit = "DamageReceive DamageReceiveUpdate DamageReceiveComplete",
        Death = "DieReceive DieReceiveComplete Exit DeinitializationComplete";

    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
    private readonly Rooms rooms = TestScene.NewServer();
    private Client ada = null!, ben = null!;
    private bool isFar;

    [TearDown]
    public void End()
    {
        ada.Dispose();
        ben.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Both_see_each_step_of_a_hit_once_and_in_order(bool isFar)
    {
        Meet(isFar, "Slugger"); // who doesn't heal
        Both("scale");
        Both("learn");
        ada.Ask<object>("strike");
        UntilBothSee("Alive 200/200, 0 kills, level 1", "Alive 110/200, 0 kills, level 1");
        ada.Ask<object>("kill");
        UntilBothSee("Alive 200/220, 1 kills, level 2", "gone");

        const string kill = "KillReceive LevelUp KillReceiveComplete";
        Assert.That(ada.Ask<string>("heard"), Is.EqualTo($"{Request} {Hit} {Request} {Hit} {kill} {Death}"));
        Assert.That(ben.Ask<string>("heard"), Is.EqualTo($"{Hit} {Hit} DieRequest {kill} {Death}"));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Who_kill_each_other_in_the_same_frame_both_die_once(bool isFar)
    {
        Meet(isFar);
        Both("kill");
        UntilBothSee("gone", "gone");

        foreach (Client client in (Client[])[ada, ben]) // each dies first, as far as it knows; the dead learn nothing
            Assert.That(client.Ask<string>("heard"), Is.EqualTo(
                $"{Request} {Hit} {Hit} DieRequest KillReceive KillReceiveComplete {Death} KillReceive {Death}"));
    }

    [Test]
    public void A_blow_is_played_on_both_sides_and_hurts_once()
    {
        Meet();
        Both("arm");
        ada.Ask<object>("hold attack");
        Step(0.1f);
        ada.Ask<object>("release attack");
        Step(1);

        const string hurt = "Alive 52/150, 0 kills, level 1"; // 2 have healed
        Assert.That((ada.Ask<string>("other"), ben.Ask<string>("me")), Is.EqualTo((hurt, hurt)));
    }

    [Test]
    public void Nobodys_fists_glow_on_after_the_blow_that_they_glowed_for()
    {
        Meet();
        Both("arm");
        Both("know strength");
        ada.Ask<object>("embolden yourself");
        Step(.3f);
        Assert.That((ada.Ask<int>("count charmed"), ben.Ask<int>("count charmed")), Is.EqualTo((1, 1)));
        ada.Ask<object>("hold attack");
        Step(.1f);
        ada.Ask<object>("release attack");
        Step(1);
        Assert.That((ada.Ask<int>("count charmed"), ben.Ask<int>("count charmed")), Is.EqualTo((0, 0)));
    }

    [Test]
    public void Everybody_sees_a_charge_from_its_first_step_to_its_last()
    {
        Meet();
        Both("learn to charge");
        ada.Ask<object>("step aside");
        ada.Ask<object>("use it");
        Step(0.3f);
        Assert.That((ada.Ask<int>("horns"), ben.Ask<int>("horns")), Is.EqualTo((1, 1)));
        Step(1);
        Assert.That((ada.Ask<int>("horns"), ben.Ask<int>("horns")), Is.EqualTo((0, 0)));
        Assert.That(
            (ada.Ask<int>("who has to rest"), ben.Ask<int>("who has to rest")), Is.EqualTo((1, 1)), "a bot could be Ben's by now");
    }

    [Test]
    public void Everybody_knows_who_has_just_helped_himself()
    {
        Meet();
        Both("learn to hurry");
        ada.Ask<object>("use it");
        Step(.3f);
        Assert.That((ada.Ask<int>("who has to rest"), ben.Ask<int>("who has to rest")), Is.EqualTo((1, 1)));
    }

    [TestCase("cleanse")]
    [TestCase("take it back")]
    public void Who_wears_a_charm_may_end_it_and_so_may_who_cast_it(string whoActs)
    {
        Meet();
        Both("know silence");
        ada.Ask<object>("silence");
        Step(0.5f);
        Assert.That((ada.Ask<string>("silenced"), ben.Ask<string>("silenced")), Is.EqualTo(("False True", "True False")));

        (whoActs == "cleanse" ? ben : ada).Ask<object>(whoActs);
        Step(0.5f);
        Assert.That((ada.Ask<string>("silenced"), ben.Ask<string>("silenced")), Is.EqualTo(("False False", "False False")));
    }

    [Test]
    public void What_somebody_says_in_the_moment_he_comes_alive_is_heard_by_all()
    {
        Meet();
        Both("know silence");
        ada.Ask<object>("silence whoever comes");
        ada.Ask<object>("come again");
        Step(0.5f);
        Assert.That((ada.Ask<int>("count silent"), ben.Ask<int>("count silent")), Is.EqualTo((1, 1)));
    }

    [Test]
    public void Loot_that_falls_at_a_players_feet_is_his()
    {
        Meet();
        ada.Ask<object>("step aside");
        ada.Ask<object>("drop a purse on the other");
        Step(0.5f);
        Assert.That((ben.Ask<int>("coins"), ben.Ask<bool>("purse"), ada.Ask<bool>("purse")), Is.EqualTo((5, false, false)));
    }

    [Test]
    public void Whoever_inherits_the_room_finishes_what_its_master_began(
        [Values("leave", "hand over")] string how, [Range(0, 4)] int frames)
    {
        Meet();
        ada.Ask<object>("bring a bot and a purse");
        Step(frames / 60f);
        ada.Ask<object>(how);
        Step(0.5f);
        Assert.That((ben.Ask<string>("bot"), ben.Ask<bool>("purse")), Is.EqualTo(("Alive 50/50, 0 kills, level 1", true)));
    }

    [Test]
    public void A_soak_test_keeps_no_room()
    {
        Meet();
        ben.Ask<object>("pass the room on"); // he hasn't got it
        Step(.5f);
        Assert.That((ada.Ask<bool>("is master"), ben.Ask<bool>("is master")), Is.EqualTo((true, false)));
        ben.Ask<object>("leave");
        ada.Ask<object>("pass the room on"); // there is nobody left
        Step(.5f);
        Assert.That(ada.Ask<bool>("is master"));
    }

    [Test]
    public void A_soak_test_hands_its_room_to_the_other()
    {
        Meet();
        ada.Ask<object>("pass the room on");
        Step(.5f);
        Assert.That((ada.Ask<bool>("is master"), ben.Ask<bool>("is master")), Is.EqualTo((false, true)));
    }

    [Test]
    public void Nobody_lies_dead_for_ever_because_a_master_left([Range(0, 8, 2)] int frames)
    {
        Meet();
        ada.Ask<object>("bring a bot and a purse");
        Step(0.5f);
        ada.Ask<object>("kill a bot");
        Step(frames / 60f);
        ada.Ask<object>("leave");
        Step(6);
        Assert.That(ben.Ask<string>("bot"), Is.EqualTo("gone"));
    }

    [Test]
    public void What_lies_about_gets_no_older_because_a_master_leaves()
    {
        Meet();
        ada.Ask<object>("bring a bot and a purse");
        Step(6);
        ada.Ask<object>("leave");
        Step(2);
        Assert.That(ben.Ask<bool>("purse"));
        Step(2.5f);
        Assert.That(ben.Ask<bool>("purse"), Is.False);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Two_who_buy_in_the_same_moment_both_get_what_they_pay_for_and_close_the_kiosk_once(bool isFar)
    {
        Meet(isFar, "Slugger");
        ada.Ask<object>("open a kiosk");
        Until(() => ben.Ask<string>("kiosk") == "open after opening");
        Both("buy");
        Assert.That((ada.Ask<string>("trade"), ben.Ask<string>("trade")), Is.EqualTo(("0 coins, power 150", "0 coins, power 150")));
        foreach (Client client in (Client[])[ada, ben]) Until(() => client.Ask<string>("kiosk") == "closed after opening closing");

        ada.Ask<object>("leave");
        Until(() => ben.Ask<string>("kiosk") == "open after opening closing opening");
    }

    [Test]
    public void Who_is_not_the_master_is_told_no_and_plays_on()
    {
        Meet();
        ada.Ask<object>("open a kiosk");
        Step(.5f);
        ben.Ask<object>("close the kiosk");
        for (int i = 0; i < 50; i++) Assert.That(ben.Ask<int>("open it again") + ben.Ask<int>("ask for a purse"), Is.Zero);
        Step(.5f);
        Assert.That((ben.Ask<bool>("is in the room"), ada.Ask<string>("kiosk")), Is.EqualTo((true, "closed after opening closing")));

        Assert.That((ada.Ask<int>("open it again"), ada.Ask<int>("ask for a purse")), Is.EqualTo((1, 1)));
        Step(.5f);
        Assert.That(ben.Ask<string>("kiosk"), Is.EqualTo("open after opening closing opening"));
    }

    private void Meet(bool isFar = false, string second = "Biter")
    {
        this.isFar = isFar;
        ada = Start("Ada", "Slugger");
        ben = Start("Ben", second);
        Until(() => ada.Ask<bool>("is ready") && ben.Ask<bool>("is ready"));
    }

    private Client Start(string name, string character) =>
        new(typeof(Fighter), Path.Combine(folder, name), (Func<Link>)Connect, (Action<double>)rooms.Advance, name, character);

    private Link Connect() => isFar
        ? new BadLine(rooms.Connect(), () => rooms.Time, loss: .1, delay: .05, TestLuck.Random)
        : rooms.Connect();

    private void Both(string what)
    {
        ada.Ask<object>(what);
        ben.Ask<object>(what);
    }

    private void UntilBothSee(string first, string second) => Until(() =>
        (ada.Ask<string>("me"), ada.Ask<string>("other")) == (first, second)
        && (ben.Ask<string>("other"), ben.Ask<string>("me")) == (first, second));

    private void Until(Func<bool> condition)
    {
        for (int frames = 0; !condition(); frames++)
        {
            if (frames == 3000)
                Assert.Fail(string.Join('\n',
                    from client in (Client[])[ada, ben] from it in (string[])["me", "other", "heard"] select client.Ask<string>(it)));
            Step(1 / 60f);
        }
    }

    private void Step(float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 60f)
        {
            rooms.Advance(1 / 60f);
            ada.Step(1 / 60f);
            ben.Step(1 / 60f);
        }
    }
}
