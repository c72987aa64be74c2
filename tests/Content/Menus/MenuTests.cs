using Skirmora.Tests.Support;

namespace Skirmora.Tests.Content;

/// <summary>The real game from its start on, without a picture.</summary>
[Parallelizable(ParallelScope.All)]
public sealed class MenuTests
{
    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;

    private int starts;

    /// <summary>As they call themselves, in the order in which the settings offer them to who begins with English.</summary>
    private static IEnumerable<string> Languages => LocalizationSettings.Instance!.Values
        .OrderBy(it => string.CompareOrdinal($"{it.Language}", "English") < 0).Select(it => it["Language.Name"]);

    [OneTimeTearDown]
    public void End() => Directory.Delete(folder, recursive: true);

    [Test]
    public void Every_window_works_with_any_device([Values("mouse", "keyboard", "gamepad")] string device)
    {
        using Client player = Begin(device);
        foreach ((string action, string window) in ((string, string)[])
            [
                ("press Let's go", "UIOpeningCutsceneWindow"), ("press Skip", "UITitleWindow"), ("start", "UILobbyWindow"),
                ("press Characters", "UIRosterWindow"), ("press Slugger", "UIRosterWindow"), ("press baseball-bat", "UISkillWindow"),
                ("press Talents", "UITechtreeWindow"), ("back", "UIRosterWindow"), ("press Play as Slugger", "UILobbyWindow"),
                ("press Slugger", "UICharacterWindow"), ("press Bat", "UISkillWindow"), ("press Close", "UICharacterWindow"),
                ("back", "UILobbyWindow"),
                ("press Game mode", "UIGameModeWindow"), ("back", "UILobbyWindow"),
                ("press gears", "UISettingsWindow"), .. Languages.Select(it => ($"press {it}", "UISettingsWindow")),
                ("press Done", "UILobbyWindow"),
                ("press Ranked score 0", "UICharacterWindow"), ("back", "UILobbyWindow"),
                ("press Talents", "UITechtreeWindow"), ("press running-shoe", "UITalentWindow"), ("press Unlock", "UITalentWindow"),
                ("press Close", "UITechtreeWindow"), ("back", "UILobbyWindow"),
                ("press Milestones", "UIMilestoneWindow"), ("back", "UILobbyWindow"),
                ("rich", "UILobbyWindow"),
                ("press Shop", "UIShopWindow"), ("press 250", "ChestWindow"), ("press Open", "ChestWindow"), ("press Go on", "ChestWindow"),
                ("press Go on", "UIShopWindow"), ("confirm", "UIShopWindow"), ("back", "UILobbyWindow"),
            ])
            Assert.That(player.Ask<string>(action), Is.EqualTo(window), action);
        Assert.That(player.Ask<string>("missing"), Is.Empty);
        player.Ask<string>("close");
    }

    /// <summary>He may have looked around there for a while, and on further pages.</summary>
    [Test]
    public void Back_from_a_page_the_focus_is_where_it_was_and_after_a_choice_it_is_on_Play()
    {
        using Client player = Begin("gamepad");
        foreach (string action in (string[])["press Let's go", "press Skip", "start"]) player.Ask<string>(action);
        foreach (string page in (string[])["Talents", "Shop", "Milestones"])
        {
            player.Ask<string>($"press {page}");
            player.Ask<string>("back");
            Assert.That(player.Ask<string>("focus"), Is.EqualTo(page));
        }
        foreach (string action in (string[])["press Characters", "press Slugger", "press Play as Slugger"]) player.Ask<string>(action);
        Assert.That(player.Ask<string>("focus"), Is.EqualTo("PLAY"));
        player.Ask<string>("close");
    }

    [Test]
    public void Whoever_comes_before_the_server_keeps_the_key()
    {
        using var server = new TestServer { IsDown = static _ => true };
        Client player = server.Start(typeof(MenuPlayer), "Early", "mouse");
        player.Ask<string>("press Let's go");
        Assert.That(player.Ask<bool>("reads The server doesn't answer. Is your network awake?"));
        server.IsDown = static _ => false;
        Assert.That(player.Ask<string>("press Let's go"), Is.EqualTo("UIOpeningCutsceneWindow"));
        player.Ask<string>("close");

        Client again = server.Start(typeof(MenuPlayer), "Early", "mouse");
        Assert.That(again.Ask<string>("wait"), Is.EqualTo("UITitleWindow"), "and is known from then on, and has seen how it begins");
        again.Ask<string>("close");
    }

    [Test]
    public void Whoever_has_had_enough_leaves_the_match([Values("keyboard", "gamepad")] string device)
    {
        using Client player = Begin(device);
        foreach (string action in (string[])["press Let's go", "press Skip", "start", "press PLAY"])
            player.Ask<string>(action);
        Assert.That(player.Ask<string>("wait"), Is.Empty, "nothing lies over the match");
        Assert.That(player.Ask<string>("menu"), Is.EqualTo("UISettingsWindow"));
        player.Ask<string>("press Leave the match");
        Assert.That(player.Ask<string>("wait"), Is.EqualTo("UILobbyWindow"));
        player.Ask<string>("close");
    }

    [Test]
    public void Who_has_missed_the_train_begins_anew_or_goes_back()
    {
        using Client player = Begin("keyboard");
        foreach (string action in (string[])["press Let's go", "press Skip", "start", "press PLAY", "wait"])
            player.Ask<string>(action);
        Assert.That(player.Ask<string>("lose"), Is.EqualTo("UIGameOverWindow"));
        player.Ask<string>("confirm");
        Assert.That(player.Ask<string>("wait"), Is.Empty, "another match");
        player.Ask<string>("lose");
        player.Ask<string>("back");
        Assert.That(player.Ask<string>("wait"), Is.EqualTo("UILobbyWindow"));
        player.Ask<string>("close");
    }

    [Test]
    public void A_new_level_is_paid_and_seen_everywhere()
    {
        using Client player = Begin("keyboard");
        foreach (string action in (string[])["press Let's go", "press Skip", "start", "press Level up"])
            player.Ask<string>(action);
        Assert.That(player.Ask<bool>("reads You need more points for this character. Chests hold them."));

        player.Ask<string>("earn");
        player.Ask<string>("press Level up");
        Assert.That(Missing("Lv 2", "440", "100"), Is.Empty, "level, wallet, next price");

        player.Ask<string>("press Characters");
        player.Ask<string>("press Level up");
        Assert.That(Missing("Lv 2", "440", "Points 7 / 8"), Is.Empty, "one point short");

        player.Ask<string>("master");
        Assert.That(Missing("Lv 21"), Is.Empty);
        Assert.That(player.Ask<bool>("reads 0"), Is.False, "what can't be bought has no price");
        player.Ask<string>("close");

        IEnumerable<string> Missing(params string[] texts) => texts.Where(text => !player.Ask<bool>($"reads {text}"));
    }

    [Test]
    public void The_first_chest_is_found_and_opened([Values("mouse", "keyboard", "gamepad")] string device)
    {
        using Client player = Begin(device);
        foreach ((string action, string window) in ((string, string)[])
            [
                ("press Let's go", "UIOpeningCutsceneWindow"), ("press Skip", "UITitleWindow"),
                ("start", "UILobbyWindow"), ("score", "UILobbyWindow"),
                ("press Milestones", "UIMilestoneWindow"), ("press Open", "ChestWindow"),
                ("press Open", "ChestWindow"), ("press Go on", "ChestWindow"), ("press Go on", "UIMilestoneWindow"),
            ])
            Assert.That(player.Ask<string>(action), Is.EqualTo(window), action);
        Assert.That(player.Ask<bool>("reads Opened"));
        Assert.That(player.Ask<string>("back"), Is.EqualTo("UILobbyWindow"));
        player.Ask<string>("close");
    }

    [Test]
    public void One_chest_after_the_other_opens_with_the_same_key([Values("keyboard", "gamepad")] string device)
    {
        using Client player = Begin(device);
        foreach (string action in (string[])["press Let's go", "press Skip", "start", "score", "score", "press Milestones"])
            player.Ask<string>(action);
        for (int chest = 0; chest < 2; chest++)
        {
            Assert.That(player.Ask<string>("confirm"), Is.EqualTo("ChestWindow"));
            for (int i = 0; i < 10 && player.Ask<string>("confirm") == "ChestWindow"; i++) { }
        }
        Assert.That(player.Ask<string>("confirm"), Is.EqualTo("UIMilestoneWindow"), "the third goal isn't reached yet");
        player.Ask<string>("close");
    }

    [Test]
    public void Bad_news_waits_until_a_chest_is_empty()
    {
        const string News = "reads Nothing can be saved: the disk is full, or the game may not write to it. Play on, it keeps trying.";
        using Client player = Begin("keyboard");
        foreach (string action in (string[])["press Let's go", "press Skip", "start", "score", "press Milestones", "confirm", "fail"])
            player.Ask<string>(action);
        Assert.That(player.Ask<bool>(News), Is.False);
        for (int i = 0; i < 10 && player.Ask<string>("confirm") == "ChestWindow"; i++) { }
        Assert.That(player.Ask<bool>(News));
        player.Ask<string>("close");
    }

    [Test]
    public void Whatever_wakes_the_screen_does_nothing_else([Values("keyboard", "gamepad")] string device)
    {
        using Client player = Begin(device);
        foreach ((string action, string window) in ((string, string)[])
            [
                ("press Let's go", "UIOpeningCutsceneWindow"), ("press Skip", "UITitleWindow"),
                ("doze", "ScreenSaver"), ("confirm", "UITitleWindow"), ("start", "UILobbyWindow"),
                ("doze", "ScreenSaver"), ("confirm", "UILobbyWindow"), ("wait", "UILobbyWindow"),
            ])
            Assert.That(player.Ask<string>(action), Is.EqualTo(window), action);
        player.Ask<string>("close");
    }

    [Test]
    public void Whoever_wants_to_be_forgotten_is_new([Values("mouse", "keyboard", "gamepad")] string device)
    {
        using Client player = Begin(device);
        foreach ((string action, string window) in ((string, string)[])
            [
                ("press Let's go", "UIOpeningCutsceneWindow"), ("press Skip", "UITitleWindow"), ("start", "UILobbyWindow"),
                ("rich", "UILobbyWindow"), ("press gears", "UISettingsWindow"), ("press Delete my progress", "UISettingsWindow"),
                ("press Keep it", "UISettingsWindow"), ("press Delete my progress", "UISettingsWindow"), ("wait", "UISettingsWindow"),
                ("press Delete everything", "LoginForm"), ("press Let's go", "UIOpeningCutsceneWindow"),
            ])
            Assert.That(player.Ask<string>(action), Is.EqualTo(window), action);
        player.Ask<string>("close");
    }

    [Test]
    public void Somebody_new_comes_for_money_and_is_looked_at()
    {
        using Client player = Begin("mouse");
        foreach (string action in (string[])["press Let's go", "press Skip", "start"]) player.Ask<string>(action);
        Assert.That(player.Ask<bool>("reads 0 can be raised"), Is.False);
        player.Ask<string>("poor");
        Assert.That(player.Ask<bool>("reads 0 can be raised"), "the lobby follows the wallets");

        foreach (string action in (string[])["rich", "press Characters", "press Medic"]) player.Ask<string>(action);
        Assert.That(player.Ask<bool>("reads !"), Is.False);

        player.Ask<string>("press Invite Medic");
        Assert.That(player.Ask<bool>("reads 4,400"));
        Assert.That(player.Ask<bool>("reads The Medic will see you now."));
        Assert.That(player.Ask<bool>("reads !"), Is.False, "the page about her is open");

        player.Ask<string>("press Open");
        Assert.That(player.Ask<string>("press Go on"), Is.EqualTo("UIRosterWindow"));
        player.Ask<string>("press Play as Medic");
        Assert.That(player.Ask<bool>("reads !"), Is.False, "nor is there anything new in the lobby");
        player.Ask<string>("press next");
        player.Ask<string>("press next");
        Assert.That(player.Ask<int>("figures"), Is.EqualTo(1), "whoever left the stage is gone");
        player.Ask<string>("close");
    }

    [TestCase("wait", false)]
    [TestCase("narrow", true)] // there is no room for the page
    public void Whoever_is_new_and_chosen_is_looked_at_on_the_page_beside_all(string room, bool isNews)
    {
        using Client player = Begin("mouse");
        foreach (string action in (string[])["press Let's go", "press Skip", "start", room, "meet Medic", "press hooded-figure"])
            player.Ask<string>(action);
        Assert.That(player.Ask<bool>("reads !"), Is.EqualTo(isNews));
        player.Ask<string>("close");
    }

    [Test]
    public void A_narrow_window_opens_the_page_of_whom_was_pressed()
    {
        using Client player = Begin("mouse");
        foreach (string action in (string[])["narrow", "press Let's go", "press Skip", "start", "press hooded-figure"])
            player.Ask<string>(action);
        Assert.That(player.Ask<string>("press Slugger"), Is.EqualTo("UICharacterWindow"));
        Assert.That((player.Ask<bool>("reads Slugger"), player.Ask<bool>("reads Pip")), Is.EqualTo((true, false)));

        foreach (string action in (string[])["press Talents", "back", "back", "press Medic"]) player.Ask<string>(action);
        Assert.That(player.Ask<bool>("reads Invite Medic"), "those whom the player doesn't have yet, too");

        foreach (string action in (string[])["back", "back", "press pouch"]) player.Ask<string>(action);
        Assert.That(player.Ask<bool>("reads Wailer"), "and the shop has them all");
        player.Ask<string>("close");
    }

    [Test]
    public void Characters_may_bring_a_figure_of_their_own()
    {
        using Client player = Begin("mouse");
        foreach (string action in (string[])["press Let's go", "press Skip", "dress"]) player.Ask<string>(action);
        foreach (string action in (string[])["start", "press Ranked score 0"])
        {
            player.Ask<string>(action);
            Assert.That((player.Ask<bool>("reads my own figure"), player.Ask<int>("figures")), Is.EqualTo((true, 0)), action);
        }
        player.Ask<string>("close");
    }

    [Test]
    public void One_sees_which_talent_leads_to_which()
    {
        using Client player = Begin("mouse");
        foreach (string action in (string[])["press Let's go", "press Skip", "start", "press Talents"]) player.Ask<string>(action);
        Assert.That(player.Ask<int>("ways"), Is.AtLeast(4));
        player.Ask<string>("close");
    }

    [Test]
    public void A_window_that_just_stands_there_leaves_no_garbage()
    {
        using var player = Client.FullyCompiled(typeof(MenuPlayer), NewFolder(), "keyboard");
        foreach (string action in (string[])["press Let's go", "press Skip", "start"]) player.Ask<string>(action);
        foreach (string action in (string[])
            ["press Characters", "back", "press gears", "back", "press Game mode", "back", "press Talents", "back", "press Milestones",
                "back",
                "press Ranked score 0", "press Flare"])
        {
            string window = player.Ask<string>(action);
            Assert.That(player.Ask<long>("garbage"), Is.Zero, window);
        }
        player.Ask<string>("close");
    }

    private Client Begin(string device) => new(typeof(MenuPlayer), NewFolder(), device);

    private string NewFolder() => Path.Combine(folder, $"{Interlocked.Increment(ref starts)}");
}
