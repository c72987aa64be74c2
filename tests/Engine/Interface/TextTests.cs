namespace Skirmora.Tests.Engine;

public sealed class TextTests
{
    private static readonly Font Regular = Font.Load("Fonts/PretendardJP-Regular.otf");

    [Test]
    public void Widths_come_from_the_font_file()
    {
        Assert.That(Regular.Advance('가'), Is.EqualTo(.864).Within(.001));
        Assert.That(Regular.Advance('A', 'V'), Is.LessThan(Regular.Advance('A', 'H')), "V nestles up to A");
        Assert.That(Regular.Has('ア'), Is.True);
        Assert.That(Regular.Has('א'), Is.False);
    }

    [TestCase("Fight", 200, 1, 100)]
    [TestCase("Fight on", 53, 1, 85)] // shrinks a little
    [TestCase("Fight on", 40, 2, 85)] // no further: it wraps
    [TestCase("Fight\non", 200, 2, 100)]
    [TestCase("いっしょにたたかう", 80, 2, 100, TextFit.Wrap)] // breaks between kana
    [TestCase("Fight on", 40, 1, 100, TextFit.Cut)]
    public void A_long_text_shrinks_then_wraps(string text, float width, int lines, int percent, TextFit fit = TextFit.Shrink)
    {
        Label label = Show(new Label { Text = text, Fit = fit }, width);

        var baseLines = new HashSet<float>();
        foreach (Glyph glyph in label.Glyphs) baseLines.Add(glyph.Pen.Y);
        Assert.That(baseLines, Has.Count.EqualTo(lines));
        Assert.That(label.DrawnSize / label.FontSize * 100, Is.EqualTo(percent).Within(12));
        Assert.That(label.Glyphs[^1].Pen.X, Is.LessThan(width));
    }

    [Test]
    public void Tags_colour_letters_and_bring_icons()
    {
        Label label = Show(new Label { Text = "<color=#FF000080>5</color> <sprite name=coin> <3" }, 200);

        Assert.That(Runes(label), Is.EqualTo("5<3"));
        Assert.That(label.Glyphs[0].Color, Is.EqualTo(Color.Hex("FF000080")));
        Assert.That(label.Glyphs[1].Color, Is.Null);
        Assert.That(label.Icons[0].Sprite, Is.EqualTo("coin"));
    }

    [Test]
    public void A_written_number_takes_the_place_of_the_text()
    {
        Label label = Show(new Label { Text = "Soon" }, 200);
        label.Write("{0:0} s", 12.4f);
        Assert.That((Runes(label), label.Text), Is.EqualTo(("12s", "12 s")));

        label.Write("{0:0} s", 9.6f);
        label.Write("{0:0} s", 8.7f);
        Assert.That((Runes(label), label.Text), Is.EqualTo(("9s", "9 s")));

        label.Write("{0}!", new string('x', 100));
        Assert.That(label.Text, Has.Length.EqualTo(101));
        label.Text = "Now";
        Assert.That(Runes(label), Is.EqualTo("Now"));
    }

    [Test]
    public void A_players_name_can_not_colour_the_text() =>
        Assert.That(Runes(Show(new Label { Text = Markup.Escape("<color=red>x") }, 200)), Is.EqualTo("<color=red>x"));

    private static string Runes(Label label)
    {
        string text = "";
        foreach (Glyph glyph in label.Glyphs) text += char.ConvertFromUtf32(glyph.Rune);
        return text;
    }

    private static Label Show(Label label, float width)
    {
        label.Font = Regular;
        new GameObject(new Canvas(), new GameObject(new Area { Size = new(width, 40) }, label)).Enter();
        Loop.Step(.05f);
        return label;
    }
}
