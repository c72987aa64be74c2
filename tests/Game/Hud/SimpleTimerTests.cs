namespace Skirmora.Tests.Game;

public sealed class SimpleTimerTests
{
    private readonly Label label = new();
    private readonly Slider slider = new();
    private SimpleTimerInterface timer = null!;
    private string heard = "";

    [SetUp]
    public void Begin()
    {
        heard = "";
        timer = new() { duration = 4, targetLabel = label, targetSlider = slider };
        timer.onStart += () => heard += "start ";
        timer.onComplete += () => heard += "end ";
    }

    [TestCase(false, false, "1", .25f)]
    [TestCase(true, false, "3", .75f)]
    [TestCase(true, true, "00:03", .75f)]
    public void It_shows_what_its_owner_says(bool isInverse, bool isClock, string text, float part)
    {
        (timer.inverseLabel, timer.inverseSlider, timer.labelIsClock, timer.timeFormat) = (isInverse, isInverse, isClock, @"mm\:ss");
        timer.Initialize();
        timer.Update(1);
        Assert.That((label.Text, slider.Value), Is.EqualTo((text, part)));

        timer.Update(5);
        timer.Update(2);
        Assert.That((heard, slider.Value), Is.EqualTo(("start end ", isInverse ? 0f : 1f)), "it is over until it begins again");
        if (isInverse) Assert.That(label.Text, Is.EqualTo(isClock ? "00:00" : "0"), "nothing is left, and no less");
    }

    [Test]
    public void Without_a_duration_it_goes_on_as_before()
    {
        timer.Initialize();
        Assert.That(() => timer.Initialize(0), Throws.ArgumentException.With.Message.EqualTo("Duration Is Not Valid."));
        Assert.That((timer.duration, timer.IsPlaying), Is.EqualTo((4f, true)));
    }

    [Test]
    public void By_itself_it_begins_anew_when_it_is_switched_on_again()
    {
        timer.autoPlay = true;
        GameObject it = new GameObject(timer).Enter();
        Loop.Step(3);
        it.SetActive(false);
        it.SetActive(true);
        Loop.Step(3);
        Assert.That(heard, Is.EqualTo("start start "));
        Loop.Step(1.1f);
        Assert.That(heard, Is.EqualTo("start start end "));
        it.Destroy();
    }
}
