namespace Skirmora.Tests.Game;

public sealed class CharmDataTests
{
    [Test]
    public void A_charm_travels_as_text()
    {
        Assert.That(TestCharms.StunShort.ToInfo().ToDictionary(), Is.EquivalentTo(new Dictionary<string, string>
        {
            ["id"] = "StunShort", ["category"] = "Negative", ["drt"] = "1.5",
        }));
        Assert.That(TestCharms.SlowPoison.ToInfo().ToDictionary(), Is.EquivalentTo(new Dictionary<string, string>
        {
            ["id"] = "SlowPoison", ["category"] = "Negative", ["drt"] = "4",
            ["stk"] = "3", ["dmg.f"] = "0.25", ["stk.f"] = "1E-05", ["spd.f"] = "-2",
        }));
    }

    [Test]
    public void It_arrives_as_skills_and_talents_have_changed_it()
    {
        CharmInfo sent = TestCharms.SlowPoison.ToInfo();
        sent.Damage = 12.5f;
        sent.Duration += 0.5f;

        CharmInfo? received = CharmInfo.Read(sent.ToDictionary());

        Assert.That(received?.Data, Is.SameAs(TestCharms.SlowPoison));
        Assert.That(received?.ToDictionary(), Is.EqualTo(sent.ToDictionary()));
        Assert.That(TestCharms.SlowPoison.ToInfo().Duration, Is.EqualTo(4));
    }

    [Test]
    public void Nobody_stuns_for_a_billion_seconds()
    {
        Dictionary<string, string> text = TestCharms.StunShort.ToInfo().ToDictionary();
        text["drt"] = "1000000000";
        Assert.That(CharmInfo.Read(text)!.Duration, Is.EqualTo(15));
        text["drt"] = "-1";
        Assert.That(CharmInfo.Read(text), Is.Null);
    }

    [TestCase("id", "Nonsense")]
    [TestCase("id", null)]
    [TestCase("dmg", null)]
    [TestCase("dmg", "lots")]
    [TestCase("dmg", "NaN")]
    [TestCase("dmg", "-5")]
    [TestCase("drt", "0")]
    [TestCase("drt", "2,5")]
    [TestCase("dmg", "1,000")]
    [TestCase("stk", "2.5")]
    [TestCase("spd.f", null)]
    public void What_makes_no_sense_is_dropped(string key, string? value)
    {
        CharmInfo info = TestCharms.SlowPoison.ToInfo();
        info.Damage = 5;
        Dictionary<string, string> text = info.ToDictionary();
        if (value is null) text.Remove(key);
        else text[key] = value;

        Assert.That(CharmInfo.Read(text), Is.Null);
    }
}
