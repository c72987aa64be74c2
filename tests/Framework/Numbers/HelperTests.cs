using Quillmark;
using Quillmark.LevelTableUtility;

namespace Skirmora.Tests.Framework;

public class HelperTests
{
    private static readonly int[] exp = [100, 325, 550, 1000, 0];

    [TestCase(99, 0)]
    [TestCase(100, 1)] // a row is the total at which its level ends
    [TestCase(999, 3)]
    [TestCase(5000, 4)]
    public void Experience_gives_the_level(int experience, int level) =>
        Assert.That(ExpTableUtility.GetLevel(exp, experience), Is.EqualTo(level));

    [TestCase(-1, 0)]
    [TestCase(0, 100)]
    [TestCase(3, 1000)]
    [TestCase(9, 1000)] // the closing row is never a value
    public void A_level_ends_at_a_total(int level, int total) =>
        Assert.That(ExpTableUtility.GetExpToLevelUp(exp, level), Is.EqualTo(total));

    [TestCase(50, 0.5f)]
    [TestCase(100, 0)]
    [TestCase(999, 449f / 450)]
    [TestCase(1000, 1)]
    public void Progress_runs_within_the_level(int experience, float progress) =>
        Assert.That(ExpTableUtility.GetExpNormal(exp, experience), Is.EqualTo(progress).Within(1e-6));

    [TestCase(-1, 1.5f, 1)]
    [TestCase(1, 2.5f, 1.5f)]
    [TestCase(2, 4, 0)]
    [TestCase(9, 4, 0)]
    public void Stats_stay_at_the_ends_of_their_table(int level, float stat, float promotion)
    {
        float[] stats = [1.5f, 2.5f, 4];
        Assert.That(StatTableUtility.GetStat(stats, level), Is.EqualTo(stat));
        Assert.That(StatTableUtility.GetStatPromotionAmount(stats, level), Is.EqualTo(promotion));
    }

    [Test]
    public void Curves_become_tables()
    {
        Assert.That(ExpTableUtility.CreateExpTable(100, 1000, 5, static it => it), Is.EqualTo(exp));
        Assert.That(
            StatTableUtility.CreateStatTable(100, 1000, 5, static it => it), Is.EqualTo([100, 280, 460, 640, 1000]));
        Assert.That(ExpTableUtility.CreateExpTable(7, 9, 2, static it => it), Is.EqualTo([7, 0]));
    }

    [Test]
    public void Tables_can_be_tried_out_before_they_are_content()
    {
        var line = Curve.Linear(0, 0, 1, 1);
        var exp = new TestExpTable { expMin = 100, expMax = 1000, currentExp = 125 };
        exp.RebuildExpTable(); // has neither length nor curve
        Assert.That((exp.expTable, exp.level, exp.expPercent), Is.EqualTo(((int[]?)null, 1, 0f)));
        (exp.expTableLength, exp.expTableCurve) = (5, line);
        exp.RebuildExpTable();
        Assert.That((exp.level, MathF.Round(exp.expPercent)), Is.EqualTo((2, 11f)));

        var stat = new TestStatTable { statMin = 100, statMax = 1000, statTableLength = 5, statTableCurve = line, level = 5 };
        stat.RebuildStatTable();
        Assert.That(stat.power, Is.EqualTo(1000));
    }

    [TestCase(29, 1, 30)]
    [TestCase(30, 2, 60)]
    public void Accumulated_tables_add_up(int total, int level, int value)
    {
        var table = new LevelTable<int>([10, 20, 30], IsAccumulatedTable: true);
        Assert.That((table.GetLevel(total), table.GetValue(level)), Is.EqualTo((level, value)));
    }

    [Test]
    public void A_missing_table_has_only_zeros()
    {
        Assert.That(ExpTableUtility.GetLevel(null, 5), Is.Zero);
        Assert.That(ExpTableUtility.GetExpLimit(null), Is.Zero);
        Assert.That(ExpTableUtility.GetExpNormal([], 5), Is.Zero);
    }

    [Test]
    public void Lots_fall_by_weight_and_never_on_nothing()
    {
        var counts = new int[4];
        for (int i = 0; i < 4000; i++) counts[RandomUtility.PickIndexByRandomWeight(0, 1, 0, 3)]++;
        for (int i = 0; i < 4000; i++) counts[RandomUtility.PickIndexByRandomChance(0, .1f, 0, .3f)]++;

        Assert.That((counts[0], counts[2]), Is.EqualTo((0, 0)));
        Assert.That(counts[3] / (double)counts[1], Is.EqualTo(3).Within(0.5));
        Assert.Throws<InvalidOperationException>(() => RandomUtility.PickIndexByRandomWeight(0, 0));
        Assert.Throws<InvalidOperationException>(() => RandomUtility.PickIndexByRandomChance());
    }

    [Test]
    public void Chances_that_round_badly_still_give_a_pick()
    {
        float[] chances = [.. Enumerable.Repeat(.1f, 999), 0];
        for (int i = 0; i < 20000; i++) Assert.That(RandomUtility.PickIndexByRandomChance(chances), Is.LessThan(999));
    }

    [TestCase(1, "st")]
    [TestCase(2, "nd")]
    [TestCase(11, "th")]
    [TestCase(23, "rd")]
    [TestCase(111, "th")]
    [TestCase(101, "st")]
    public void Numbers_have_an_English_ending(int number, string ending) =>
        Assert.That(NumericExtensions.OrdinalString(number), Is.EqualTo(ending));

    [TestCase(.33f, 100, 100, 100)] // to the last digit, or a number that stands still would flicker
    [TestCase(2, 5, 10, 10)]
    public void A_part_of_the_way_gives_a_value(float percent, float min, float max, float value) =>
        Assert.That(NumericExtensions.FindValueOfPercent(percent, min, max), Is.EqualTo(value));

    [Test]
    public void Lists_come_back_from_one_text_as_they_were()
    {
        string[] texts = ["", "", "a", ""];
        Assert.That(texts.ToStringData().ToStringList(), Is.EqualTo(texts));
        Assert.That("1||x|4".ToNumberList<int>(), Is.EqualTo([1, 0, 4]));
        Assert.That("".ToNumberList<float>(), Is.Empty);
        Assert.That(((string?)null).ToStringList(), Is.Empty);
        Assert.That(new[] { .5f, 2 }.ToStringData(), Is.EqualTo("0.5|2"));
    }

    [TestCase("LocalizationSettings", "Localization Settings")]
    [TestCase("UISettings", "UI Settings")]
    [TestCase("Level2Table", "Level2 Table")]
    [TestCase("AbcDEF", "Abc DEF")]
    [TestCase("Two UISettings", "Two UISettings")]
    public void Names_fall_into_words(string name, string words) => Assert.That(name.ToWords(), Is.EqualTo(words));

    [Test]
    public void Names_are_written_in_other_ways()
    {
        const string name = "UICanvasRoot";
        Assert.That(name.ToCamelCase(), Is.EqualTo("uicanvasroot"));
        Assert.That(name.ToPascalCase(), Is.EqualTo("uiCanvasRoot"));
        Assert.That(name.ToSnakeCase(), Is.EqualTo("ui_canvas_root"));
        Assert.That(name.ToKebabCase(), Is.EqualTo("ui-canvas-root"));
        Assert.That(name.ToAcronym(".", 2), Is.EqualTo("U.C."));
        Assert.That("/a/b/".StripInvalidCharacters(StringStripContext.FileName), Is.EqualTo("a/b"));
    }

    [TestCase("Hi <b>you</b>.", "H|i| |<b>|y|o|u|</b>|.")]
    [TestCase("x<b><c", "x|<b>|<c")]
    [TestCase("I <3 🧟", "I| |<|3| |🧟")]
    public void Rich_text_falls_into_tags_and_characters(string text, string items) =>
        Assert.That(string.Join('|', text.ToRichTextArray()), Is.EqualTo(items));

    [Test]
    public void Colours_are_written_for_tags()
    {
        TextColorSetSource red = new(new(2, .5f, -1, 0), Color.White, Color.Clear);
        TextColorContext colors = new TextColorContextSource(red, red with { face = Color.White }, red).Parse();
        Assert.That(colors.normal.face, Is.EqualTo(new ColorSwatch(red.face)));
        Assert.That((colors.disabled.face.html, colors.enabled.face.html), Is.EqualTo(("FF800000", "FFFFFFFF")));
        Assert.That((colors.normal.face with { rgba = Color.White }).html, Is.EqualTo("FFFFFFFF"));
    }

    [TestCase("UISettings", "S", true, "UISettings")]
    [TestCase("UISettings", " ", false, "UISettings")]
    [TestCase("aB", " ", false, "a B")]
    [TestCase("\t", " ", true, "")]
    public void Words_may_be_told_apart_otherwise(string name, string delimiter, bool preserveAcronyms, string words) =>
        Assert.That(name.ToWords(delimiter, preserveAcronyms), Is.EqualTo(words));

    private enum Mood { Calm, Angry }

    [Test]
    public void Preferences_keep_yes_or_no_and_names()
    {
        Preferences.DeleteAll();
        Assert.That(Preferences.Load("sound", true), Is.True);
        Assert.That(Preferences.Load("mood", Mood.Angry), Is.EqualTo(Mood.Angry));

        Preferences.Save("sound", false);
        Preferences.Save("mood", Mood.Calm);
        Assert.That(Preferences.Load("sound", true), Is.False);
        Assert.That(Preferences.Load("mood", Mood.Angry), Is.EqualTo(Mood.Calm));

        foreach (string unknown in new[] { "Sleepy", "0", "calm" })
        {
            Preferences.SetString("mood", unknown);
            Assert.That(Preferences.Load("mood", Mood.Angry), Is.EqualTo(Mood.Angry));
        }
    }
}
