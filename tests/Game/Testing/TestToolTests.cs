/*
 * Checks tools for testers and the session clock: the test keys of the game pad window, the
 * countdown of a segment, and the painter that colours boxes. Each test builds its own scene or
 * match and moves time on by steps or frames until the state it needs is reached. The build mode
 * outlives them, so AsPlayer puts it back to Release.
 */
namespace Skirmora.Tests.Game;

public sealed class TestToolTests
{
    [TearDown]
    public void AsPlayer() => AppSettings.I.BuildMode = BuildMode.Release;

    [TestCase(BuildMode.Alpha, "F1", "warp")]
    [TestCase(BuildMode.Alpha, "F7 F5", "Purse")] // the first in the list, and no other
    [TestCase(BuildMode.Alpha, "F4", "")] // there is no bundle worth 1
    [TestCase(BuildMode.Alpha, "F7", "hurt 20")]
    [TestCase(BuildMode.Beta, "F1 F5 F7", "")]
    public void Testers_have_a_key_for_each_wonder(BuildMode build, string keys, string expected)
    {
        var scene = new TestScene();
        List<string> heard = [];
        scene.Listen<IngameCharacterWarp>(_ => heard.Add("warp"));
        scene.Listen<IngameCharacterItemGet>(it => heard.Add(it.bundleData.Name));
        scene.Listen<IngameCharacterDamageRequest>(it => heard.Add($"hurt {it.amount}"));
        new GameObject(new Canvas(), new UIGamePadWindow(), new UIGamePadTestInput
        {
            availableModes = [BuildMode.Alpha], warpSomewhereButtonName = "F1", killPseudoButtonName = "F2", killCreepButtonName = "F3",
            getPennyButtonName = "F4", getDimeButtonName = "F5", selfHealButtonName = "F6", selfDamageButtonName = "F7",
        }).Enter();
        scene.Spawn(TestCast.Slugger);
        AppSettings.I.BuildMode = build;
        // All keys go down before the one step, so they compete in it. With "F7 F5" the purse
        // wins, because the dime's key is asked before that of the damage, whatever the order
        // here.
        foreach (string key in keys.Split(' ')) scene.Hold(key);
        scene.Step();
        foreach (string key in keys.Split(' ')) scene.Release(key);
        scene.Step();
        // One more step with the keys up, so that a late or repeated effect would still be heard.
        scene.Step();
        Assert.That(string.Join(' ', heard), Is.EqualTo(expected));
    }

    [TestCase(75, "01:15", 1)]
    [TestCase(60, "01:00", 1)]
    [TestCase(9, "09", 0)] // the last seconds are red
    public void A_segment_counts_down_in_large_figures(int seconds, string text, int green)
    {
        var rule = new SegmentLifecycle_Repetitive
        {
            playTime = 100, loadingTime = 2,
            gameTimerPrefab = TestClocks.Clock, intermissionWindowPrefab = TestClocks.Countdown,
        };
        var label = new Label();
        using var match = new TestMatch(rule);
        while (rule.ElapsedTime % 1 is < .3f or > .7f) match.Step(1 / 60f);
        // The loop above stops in the middle of a second, so that the rest is not close to a full
        // one. With 3.5 seconds gone and 75 wanted, playTime becomes 75 + 4 = 79 and 75.5 remain;
        // the next frame can't cross a second, and the label says 01:15.
        rule.playTime = seconds + (int)MathF.Ceiling(rule.ElapsedTime);
        new GameObject(new GUI_SessionTimer { label = label, rule = rule }).Enter();
        match.Step(1 / 60f);
        Assert.That((label.Text, label.Color.Top.G), Is.EqualTo((text, (float)green)));
    }

    [Test]
    public void The_painter_finds_the_boxes_before_it()
    {
        _ = new TestScene();
        var boxes = new TestBoxInstantiator();
        var painter = new TestScript();
        new GameObject(boxes).Enter();
        new GameObject(painter).Enter();
        // These frames make 42.5 seconds, by which time all 2500 boxes have to stand.
        for (int i = 0; i < 2550; i++) Loop.Frame(1 / 60f);
        Assert.That(boxes.renderers, Has.Count.EqualTo(2500));

        // Down for a single frame, so the painter gets one chance.
        Input.Keyboard.Set(Engine.Control.Space, 1);
        Loop.Frame(1 / 60f);
        Input.Keyboard.Set(Engine.Control.Space, 0);
        // Y is the green part of the colour; a box without any counts as red.
        Renderer[] red = [.. boxes.renderers.Where(it => it.Material.GetVector(Material.BaseColor).Y == 0)];
        Assert.That(red, Has.Length.InRange(20, 70)); // about 10.5 square metres with four in each
        // Measured from the painter: hardly anything behind it, and nothing farther ahead than
        // about ten metres.
        Assert.That(red.Select(it => painter.transform.ToLocal(it.transform.Position).Z), Is.All.InRange(-.6f, 10.1f));
    }
}
