namespace Skirmora.Tests.Game;

public sealed class TalentDataTests
{
    [TestCase(-1, 1.5f, 1)]
    [TestCase(0, 1.5f, 1)]
    [TestCase(1, 2.5f, 1.5f)]
    [TestCase(2, 4, 0)]
    [TestCase(9, 4, 0)]
    public void A_talent_has_a_value_at_each_level(int level, float value, float promotion)
    {
        Assert.That(TestTalents.DashHeal.GetStatValue(level), Is.EqualTo(value));
        Assert.That(TestTalents.DashHeal.GetStatPromotableAmount(level), Is.EqualTo(promotion));
    }

    [Test]
    public void Players_read_how_much_a_reduction_saves()
    {
        var talent = new AbstractDecreaseCooltimeTalentData { values = [-0.1f, -0.2f] };

        Assert.That(talent.GetStatValue(1), Is.EqualTo(0.2f));
        Assert.That(talent.GetStatPromotableAmount(0), Is.EqualTo(0.1f));
        Assert.That(talent.GetValue(1), Is.EqualTo(-0.2f));
    }

    [Test]
    public void Each_kind_makes_its_own_behaviour()
    {
        Assert.That(TestTalents.DashHeal.ToScript(), Is.TypeOf<DashGetHealTalent>());
        Assert.That(TestTalents.DashHeal.ToScript().Data, Is.SameAs(TestTalents.DashHeal));
        Assert.That(TestSkills.Dash.ToScript().Data, Is.SameAs(TestSkills.Dash));
    }

    [Test]
    public void Data_may_refer_to_each_other_in_circles() =>
        Assert.That(TestSkills.Dash.talents.Single().skillRequirement, Is.SameAs(TestSkills.Dash));
}
