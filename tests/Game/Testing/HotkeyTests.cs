/*
 * Checks components that act when a named input goes down. Each test builds a TestMatch from the
 * components it needs, registers with Note what it wants to hear, presses keys and compares
 * match.Heard or the state of a character. AsTester sets Alpha before each test, and tests for
 * other builds change it once the match exists. End lets the keys go, disposes of the match and
 * returns to Release.
 */
namespace Skirmora.Tests.Game;

public sealed class HotkeyTests
{
    /// <summary>
    /// Each test has to assign it, since End disposes of it without asking for null.
    /// </summary>
    private TestMatch match = null!;

    [SetUp]
    public void AsTester() => AppSettings.I.BuildMode = BuildMode.Alpha;

    [TearDown]
    public void End()
    {
        foreach (string key in (string[])["Key", "Other"]) Input.Player.Hold(key, 0);
        match.Dispose();
        AppSettings.I.BuildMode = BuildMode.Release;
    }

    [TestCase("Other Key", 1)]
    [TestCase("Key Other", 0)] // the last one down has to be the key itself
    [TestCase("Key", 0)]
    [TestCase("Other Key -Key Key", 2)]
    public void A_press_counts_once_and_only_with_what_has_to_be_held(string keys, int expected)
    {
        match = new(new Test_Warp { inputName = "Key", combinationInputNames = ["Other"] });
        match.Note<IngameCharacterWarp>(_ => "*");
        // A leading minus lets a key go. "Other Key -Key Key" holds Other, presses Key, lets it go
        // and presses it again, which makes two. The step after each change lets the component see
        // them one by one.
        foreach (string key in keys.Split(' '))
        {
            Input.Player.Hold(key.TrimStart('-'), key[0] == '-' ? 0 : 1);
            match.Step(.1f);
        }
        // Splitting gives one piece more than there are stars: "**" falls into three pieces, so
        // two presses were heard.
        Assert.That(match.Heard.Split('*').Length - 1, Is.EqualTo(expected));
    }

    [TestCase(BuildMode.Alpha, "")]
    [TestCase(BuildMode.Beta, "leave")]
    [TestCase(BuildMode.Release, "")]
    public void A_key_may_be_meant_for_some_builds(BuildMode build, string expected)
    {
        match = new(new Input_BackToLobby { inputName = "Key", availableBuildModes = [BuildMode.Beta] });
        match.Note<RequestActiveGameSessionExit>(_ => "leave");
        // Changed only after the match is built, so the component has to ask for the build at the
        // time of the press.
        AppSettings.I.BuildMode = build;
        Press();
        Assert.That(match.Heard, Is.EqualTo(expected));
    }

    [Test]
    public void A_window_takes_all_keys_but_the_one_that_leaves()
    {
        // Both components share one key, so a single press shows which of them the window holds
        // back.
        match = new(new Input_BackToLobby { inputName = "Key" }, new Test_Warp { inputName = "Key" });
        match.Note<RequestActiveGameSessionExit>(_ => "leave");
        match.Note<IngameCharacterWarp>(_ => "warp");
        GameObject window = new GameObject(new Canvas { IsWindow = true }).Enter();
        Press();
        window.Destroy();
        Assert.That(match.Heard, Is.EqualTo("leave"));
    }

    [Test]
    public void Players_work_no_wonders()
    {
        match = new(new Test_Warp { inputName = "Key" }, new Test_ModifyHealth { inputName = "Key" });
        AppSettings.I.BuildMode = BuildMode.Release;
        match.Note<IngameCharacterWarp>(_ => "warp");
        Press();
        Assert.That((match.Heard, match.Me.Health), Is.EqualTo(("", match.Me.MaxHealth)));
    }

    [TestCase(50, false, 35)]
    [TestCase(8, false, 1)] // this one never kills
    [TestCase(50, true, 65)]
    public void A_bot_loses_or_gains_a_tenth(int before, bool isHeal, int after)
    {
        // The amount is 15 here: 50 becomes 35 or 65, while 8 would fall below zero and stops at
        // 1.
        match = new(new Test_DamageRandomPseudoPlayer { inputName = "Key", isHeal = isHeal });
        Press();
        // No bot is there yet, and Single also fails if the press leaves more than one error.
        Assert.That(match.Errors.Single(), Does.Contain("Instant Damage Test Target Not Found for ... => Human"));
        match.Errors.Clear();

        CharacterControl bot = match.Bring(TestCast.Biter);
        bot.Health = before;
        Press();
        Assert.That(bot.Health, Is.EqualTo(after));
    }

    [Test]
    public void Wonders_reach_bots_creeps_and_purses()
    {
        match = new(
            new Test_KillRandomPseudoPlayer { inputName = "Player" }, new Test_KillRandomCreep { inputName = "Creep" },
            new Test_ModifyCoin { inputName = "Coin", amount = TestItems.Purse.value },
            new Test_ModifyCoin { inputName = "Coin", amount = 77 },
            new Test_PurchaseKioskItemByDefinition { inputName = "Buy", item = TestItems.Strength },
            new Test_ModifyScore { inputName = "Score" });
        match.Note<IngameCharacterKillReceiveComplete>(it => it.target.data.Name);
        match.Note<CharacterScoreInjectionData>(it => $"{it.character.Data.Name}+{it.amount}");
        match.Me.TargetingData = new() { targetRaces = [TestRaces.Zombie, TestRaces.Human] };
        match.Bring(TestCast.Pedestrian);
        match.Bring(TestCast.Biter);

        Press("Player");
        // Each comparison expects the latest entry alone, so Heard must not carry over what was
        // compared before.
        Assert.That(match.Heard, Is.EqualTo("Biter"));
        Press("Creep");
        Assert.That(match.Heard, Is.EqualTo("Pedestrian"));
        // Two components answer to this key, one with the value of a purse and one with 77. Just 5
        // coins arrive, so the 77 adds nothing.
        Press("Coin");
        Assert.That(match.Me.Inventory.GetItemAmount("Coin"), Is.EqualTo(5));
        // Paid with the five coins from the press before, so this has to come after it.
        Press("Buy");
        Assert.That((match.Me.Inventory.GetItemAmount("Coin"), match.Me.Stats.POW), Is.EqualTo((0, 150)));
        Press("Score");
        Assert.That(match.Heard, Is.EqualTo("Slugger+100"));
    }

    /// <summary>
    /// One short step with the key down, then a longer one with it up, so that the next press
    /// counts as new. An InvalidOperationException from the first step must not keep the key from
    /// being let go, and the test can still look at match.Errors.
    /// </summary>
    private void Press(string key = "Key")
    {
        Input.Player.Hold(key);
        try { match.Step(1 / 30f); }
        catch (InvalidOperationException) { } // what goes wrong stands among its errors
        Input.Player.Hold(key, 0);
        try { match.Step(.2f); }
        catch (InvalidOperationException) { }
    }
}
