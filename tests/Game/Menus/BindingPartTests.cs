namespace Skirmora.Tests.Game;

public sealed class BindingPartTests : RecordTest
{
    [TestCase("", "")]
    [TestCase("one\\ntwo", "one\ntwo")]
    [TestCase("just {1}", "just {1}")]
    [TestCase("{0} and {1}", "7 and 8")]
    [TestCase("{0} and {2}", "{0} and {2}")] // there is no third value
    public void Texts_take_values_where_they_have_a_place_for_the_first(string key, string expected) =>
        Assert.That(Formatters.LocalizableStringFormatter(key, 7, 8).Value, Is.EqualTo(expected));

    [Test]
    public void Values_are_worked_out_from_others()
    {
        Assert.That(Formatters.TrueForAllFormatter().Value, Is.True);
        Assert.That(Formatters.TrueForAnyFormatter().Value, Is.False);
        Assert.That(Formatters.TrueForAllFormatter(true, false).Value, Is.False);
        Assert.That(Formatters.TrueForAnyFormatter(true, false).Value, Is.True);
        Assert.That(Vector3.Distance(Formatters.Vector3CircularDistributor(1, 4).Value, new(100, 0, 0)), Is.LessThan(.01f));
        Assert.That(Vector3.Distance(Formatters.Vector3CircularDistributor(2, 4, 5f).Value, new(0, -5, 0)), Is.LessThan(.01f));
    }

    [TestCase("en-US", 1234.5f, "$1,234.50")]
    [TestCase("de-DE", -1234.5f, "-1.234,50 €")]
    [TestCase("de_AT.UTF-8", 2, "€ 2,00")]
    [TestCase("de", 2, "2,00 €")]
    [TestCase("fr-CH", 1234.5f, "1 234.50 CHF")]
    [TestCase("ko-KR", 1234.6f, "₩1,235")]
    [TestCase("hi-IN", 1234567, "₹12,34,567.00")]
    [TestCase("", 2, "2,00 kr")]
    [TestCase("xx-YY", 2, "2,00 kr")]
    public void Each_country_writes_money_in_its_own_way(string country, float amount, string expected)
    {
        string before = Application.Locale;
        Application.Locale = "sv_SE.UTF-8";
        string written = Formatters.CurrencyStringFormatter(amount, country).Value;
        Application.Locale = before;
        Assert.That(written.Replace('\u00A0', ' '), Is.EqualTo(expected));
    }

    [Test]
    public void A_gauge_that_never_falls_goes_round()
    {
        var part = new Cell<float>(.8f);
        var image = new Image { FillAmount = .8f };
        new GameObject(new Area(), image, new ImageFillAmountSmoothSetter(part.To(it => it.Value)) { NeverReduceFillAmount = true })
            .Enter();

        part.Value = .2f;
        Loop.Step(.1f);
        Assert.That(image.FillAmount, Is.InRange(.85f, .95f));
        Loop.Step(.5f);
        Assert.That(image.FillAmount, Is.EqualTo(.2f).Within(.001f));

        part.Value = -.1f;
        Loop.Step(.5f);
        Assert.That(image.FillAmount, Is.EqualTo(.2f).Within(.001f));
    }

    [Test]
    public void Objects_come_and_go_with_a_number()
    {
        var number = new Cell<int>(1);
        GameObject[] groups = [new(), new()];
        var copies = new GameObject(new GameObjectRepeater(number.To(it => it.Value), new("Copy", () => new())));
        var image = new Image { Sprite = "old" };
        new GameObject(
            new GameObjectsActiveSetterByGroupIndex(number.To(it => it.Value), [groups[0]], [groups[1]]), groups[0], groups[1], copies,
            new GameObject(new Area(), image, new ImageSpriteSelecter(number.To(it => it.Value), "a", "b"))).Enter();

        Assert.That((groups[0].ActiveSelf, groups[1].ActiveSelf, image.Sprite), Is.EqualTo((false, true, "b")));
        number.Value = 3;
        Loop.Step(.1f);
        Assert.That((groups[0].ActiveSelf, groups[1].ActiveSelf, image.Sprite, copies.Children.Count), Is.EqualTo((false, false, "b", 3)));
    }

    [Test]
    public void The_first_of_a_circle_lies_on_top()
    {
        var first = new GameObject(new Area(), new RectTransformAnchoredPositionSetter(Formatters.Vector3CircularDistributor(0, 4))
        {
            passMainCamera = false,
        });
        new GameObject(new Canvas(), first).Enter();
        Loop.Step(.2f);
        Assert.That(first.Need<Area>().Position.Y, Is.EqualTo(-100).Within(.1f));
    }

    [Test]
    public void An_element_closes_most_of_the_gap_to_its_point_in_each_frame()
    {
        var eye = new Camera { nearPlane = 1 };
        new GameObject(eye).Enter();
        Vector3 ahead = eye.transform.Forward * 20;
        var follower = new GameObject(new Area { Position = new(100, 0) }, new RectTransformAnchoredPositionSetter(ahead));
        new GameObject(new Canvas(), follower).Enter();

        Loop.Frame(.001f);
        float left = follower.Need<Area>().Position.X;
        Assert.That(left, Is.EqualTo(10).Within(.1f));

        GameObject seen = new() { transform = { Position = ahead } },
            aside = new() { transform = { Position = ahead + Vector3.UnitX * 50 } };
        Assert.That(Formatters.TransformVisibilityProvider(seen.transform).Value, Is.False);
        Assert.That(Formatters.TransformVisibilityProvider(aside.transform).Value, Is.True);
    }
}
