namespace Skirmora.Tests.Engine.Animation;

public class CurveTests
{
    private static readonly Curve smooth = new(new(1, 0), new(3, 1));
    private static readonly Curve root = new(new(0, 0), new(1, 1, In: 1.5f));

    [TestCase(0, 0)] // level before its first key
    [TestCase(1.5f, 0.15625f)] // 3t² - 2t³
    [TestCase(2, 0.5f)]
    [TestCase(9, 1)]
    public void Flat_keys_give_a_smooth_step(float time, float value) =>
        Assert.That(smooth.Evaluate(time), Is.EqualTo(value).Within(1e-6f));

    [Test]
    public void Slopes_bend_the_way_between_keys() =>
        Assert.That(root.Evaluate(0.5f), Is.EqualTo(0.5f - 1.5f / 8).Within(1e-6f));

    /// <summary>Level tables cut off what lies behind the point, so 0.6 must not come back as a little less.</summary>
    [Test]
    public void A_straight_line_is_exact([Range(0, 1, 0.05f)] float time) =>
        Assert.That(Curve.Linear(0, 0, 1, 1).Evaluate(time), Is.EqualTo(time));

    [Test]
    public void Easings_begin_at_0_and_end_at_1_and_back_shoots_past_it()
    {
        foreach (Func<float, float> ease in new Func<float, float>[] { Ease.Linear, Ease.Out, Ease.In, Ease.Back })
            Assert.That((ease(0), ease(1)), Is.EqualTo((0f, 1f)).Within(1e-6f));
        Assert.That(Ease.Back(0.7f), Is.GreaterThan(1.05f));
    }
}
