using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game.Match;

/// <summary>Two players, each on a client of their own.</summary>
public sealed class DuelTests
{
    private string folder = "";
    private Rooms server = null!;
    private Client ada = null!, ben = null!;

    [SetUp]
    public void Begin()
    {
        folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        server = TestScene.NewServer();
        ada = new(typeof(Fighter), Path.Combine(folder, "Ada"), server, "Ada", "Slugger");
        ben = new(typeof(Fighter), Path.Combine(folder, "Ben"), server, "Ben", "Biter");
        Step(0.5f);
    }

    [TearDown]
    public void End()
    {
        ada.Dispose();
        ben.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Both_see_the_same_death_once()
    {
        Assert.That((ada.Ask<string>("other"), ben.Ask<string>("other")),
            Is.EqualTo(("Alive 150/150, 0 kills", "Alive 200/200, 0 kills")));

        ada.Ask<object>("strike");
        Step(0.5f);
        const string death = "KillReceive KillReceiveComplete DieReceive DieReceiveComplete Exit DeinitializationComplete";
        Assert.That(ada.Ask<string>("heard"), Is.EqualTo($"DamageReceive DamageReceiveComplete {death}"));
        Assert.That(ben.Ask<string>("heard"), Is.EqualTo($"DamageReceive DamageReceiveComplete DieRequest {death}"));
        Assert.That((ada.Ask<string>("me"), ben.Ask<string>("other")), Is.EqualTo(("Alive 200/200, 1 kills", "Alive 200/200, 1 kills")));
        Assert.That((ada.Ask<string>("other"), ben.Ask<string>("me")), Is.EqualTo(("Dead 0/150, 0 kills", "Dead 0/150, 0 kills")));

        Step(5);
        Assert.That((ada.Ask<int>("count"), ben.Ask<int>("count")), Is.EqualTo((1, 1)));
    }

    [Test]
    public void Who_strike_each_other_at_once_both_die()
    {
        ada.Ask<object>("strike");
        ben.Ask<object>("strike");
        Step(0.5f);

        foreach (Client client in (Client[])[ada, ben])
            Assert.That((client.Ask<string>("me")[..4], client.Ask<string>("other")[..4]), Is.EqualTo(("Dead", "Dead")));
    }

    [Test]
    public void A_blow_is_played_on_both_sides_and_hurts_once()
    {
        Both("arm");
        ada.Ask<object>("hold attack");
        Step(0.1f);
        ada.Ask<object>("release attack");
        Step(1);

        const string hurt = "Alive 52/150, 0 kills"; // 2 have healed
        Assert.That((ada.Ask<string>("other"), ben.Ask<string>("me")), Is.EqualTo((hurt, hurt)));
    }

    [Test]
    public void Everybody_may_rid_themselves_of_what_others_have_put_on_them()
    {
        Both("know silence");
        ada.Ask<object>("silence");
        Step(0.5f);
        Assert.That((ada.Ask<string>("silenced"), ben.Ask<string>("silenced")), Is.EqualTo(("False True", "True False")));

        ben.Ask<object>("cleanse");
        Step(0.5f);
        Assert.That((ada.Ask<string>("silenced"), ben.Ask<string>("silenced")), Is.EqualTo(("False False", "False False")));
    }

    private void Both(string what)
    {
        ada.Ask<object>(what);
        ben.Ask<object>(what);
    }

    private void Step(float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 60f)
        {
            server.Advance(1 / 60f);
            ada.Step(1 / 60f);
            ben.Step(1 / 60f);
        }
    }
}
