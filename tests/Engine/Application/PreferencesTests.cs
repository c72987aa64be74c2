namespace Skirmora.Tests.Engine;

public class PreferencesTests
{
    private string folder = "";

    private string FilePath => Path.Combine(folder, "preferences.json");

    [SetUp]
    public void Open()
    {
        folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        Profile.Use(folder);
        Preferences.Reload();
    }

    [TearDown]
    public void Close()
    {
        Preferences.DeleteAll();
        Preferences.Reload();
        Profile.Release();
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Values_survive_a_restart_with_their_kinds()
    {
        Preferences.SetInt("whole", int.MinValue);
        Preferences.SetFloat("fraction", 2);
        Preferences.SetString("text", "\"밤의 시장\"\n");
        Loop.Frame(0);
        Preferences.Reload();

        Assert.That(Preferences.GetInt("whole"), Is.EqualTo(int.MinValue));
        Assert.That(Preferences.GetFloat("fraction"), Is.EqualTo(2));
        Assert.That(Preferences.GetInt("fraction", -1), Is.EqualTo(-1));
        Assert.That(Preferences.GetString("text"), Is.EqualTo("\"밤의 시장\"\n"));
    }

    [TestCase("")]
    [TestCase("{ \"coins\": 12")]
    [TestCase("[]")]
    [TestCase("{ \"coins\": [] }")]
    [TestCase("{ \"coins\": 99999999999 }")]
    public void An_unreadable_file_is_set_aside_and_the_game_starts_with_defaults(string content)
    {
        File.WriteAllText(FilePath, content);
        Assert.That(Preferences.GetInt("coins", 7), Is.EqualTo(7));
        string aside = Directory.GetFiles(folder, "*unreadable*").Single();
        Assert.That((File.ReadAllText(aside), Preferences.Unreadable), Is.EqualTo((content, aside)));
    }

    [Test]
    public void A_failed_write_leaves_the_old_file_and_is_tried_again()
    {
        Preferences.SetInt("coins", 1);
        Preferences.Write();
        Directory.CreateDirectory(FilePath + ".new"); // nothing can be written there now
        Preferences.SetInt("coins", 2);
        Preferences.Write();
        Assert.That(File.ReadAllText(FilePath), Does.Contain("1"));

        Directory.Delete(FilePath + ".new");
        Loop.Step(6);
        Assert.That(() => File.ReadAllText(FilePath), Does.Contain("2").After(5000, 10));
    }

    [Test]
    public void Whoever_leaves_has_all_that_is_his_in_his_own_folder()
    {
        Preferences.SetInt("coins", 1);
        Loop.Frame(0);
        Preferences.SetInt("coins", 2);
        Profile.Use(folder + "/another");
        Assert.That(File.ReadAllText(FilePath), Does.Contain("2"));
    }

    [Test]
    [Platform("Linux"), System.Runtime.Versioning.SupportedOSPlatform("linux")]
    public void Nobody_else_on_the_machine_reads_what_is_kept()
    {
        Preferences.SetInt("coins", 1);
        Preferences.Write();
        Assert.That((File.GetUnixFileMode(folder), File.GetUnixFileMode(FilePath)), Is.EqualTo((
            UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, UnixFileMode.UserRead | UnixFileMode.UserWrite)));
    }

    [Test]
    public void Where_nothing_can_be_written_the_game_runs_on_and_says_so_once()
    {
        int complaints = 0;
        Preferences.Failed += Complain;
        string file = Path.Combine(folder, "file");
        File.WriteAllText(file, "");
        Profile.Use(Path.Combine(file, "player")); // there is no room for a folder in a file
        Preferences.Reload();
        Preferences.SetInt("coins", 3);
        Preferences.Write();
        Loop.Step(12);
        Assert.That((Profile.CanSave, Preferences.GetInt("coins"), complaints), Is.EqualTo((false, 3, 1)));

        Preferences.Failed -= Complain;
        Profile.Use(folder);

        void Complain() => complaints++;
    }

    [Test]
    public void A_folder_that_cannot_be_reached_is_not_taken_for_another_games()
    {
        Profile.Use(Path.Combine(folder, new('a', 300))); // longer than any name may be
        Assert.That(Profile.CanSave, Is.False);
        Profile.Use(folder);
    }

    [Test]
    public void Whoever_names_no_folder_leaves_the_players_own_alone()
    {
        Profile.Release();
        Assert.That(Profile.Folder, Does.StartWith(Path.GetTempPath()));
        Directory.Delete(Profile.Folder); // it is empty
        Profile.Use(folder);
    }

    [TestCase("", "player-2")]
    [TestCase("player2", "player2")]
    [TestCase("player3", "player3")]
    [Platform("Linux")]
    public void A_second_window_finds_its_own_progress_again_and_nobody_elses(string older, string second)
    {
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        if (older != "") Hold(older).Dispose(); // an earlier version's second window had it
        if (older != "player2")
            using (Hold("player2")) Start("player2"); // a sibling, even while a window has his folder
        using (Hold("player")) Assert.That((Start(null), Start(null)), Is.EqualTo((second, second)));
        Assert.That((Start(null), Start("player2")), Is.EqualTo(("player", "player2")));
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", null);
        Profile.Use(folder);

        FileStream Hold(string name) => // as a running game does
            new(Path.Combine(Directory.CreateDirectory($"{folder}/skirmora/{name}").FullName, "in-use"), FileMode.OpenOrCreate,
                FileAccess.ReadWrite, FileShare.None);

        static string Start(string? name)
        {
            Profile.Release();
            Environment.SetEnvironmentVariable("SKIRMORA_PROFILE", name);
            Profile.Take();
            string taken = Path.GetFileName(Profile.Folder);
            Profile.Release();
            return taken;
        }
    }

    [TestCase(null, "player")]
    [TestCase("", "player")]
    [TestCase("../../etc", "etc")]
    [TestCase("철수", "철수")] // or all who don't write in Latin would share a folder
    public void A_profile_may_have_any_name_that_stays_in_its_place(string? wanted, string name) =>
        Assert.That(Profile.NameOf(wanted), Is.EqualTo(name));
}
