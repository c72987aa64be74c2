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
        Assert.That(File.ReadAllText(aside), Is.EqualTo(content));
    }

    [Test]
    public void A_failed_write_leaves_the_old_file_and_is_tried_again()
    {
        Preferences.SetInt("coins", 1);
        Loop.Frame(0);
        Directory.CreateDirectory(FilePath + ".new"); // nothing can be written there now
        Preferences.SetInt("coins", 2);
        Loop.Frame(0);
        Assert.That(File.ReadAllText(FilePath), Does.Contain("1"));

        Directory.Delete(FilePath + ".new");
        Loop.Step(6);
        Assert.That(File.ReadAllText(FilePath), Does.Contain("2"));
    }
}
