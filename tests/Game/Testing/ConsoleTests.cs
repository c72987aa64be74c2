/*
 * Checks what the debug console writes, shows, saves and clears, and in which builds it exists. A
 * test calls Enter to choose the build and put the console into a scene, presses its buttons
 * through Click, and reads the static GUI_Debug.consoleLog, where the newest entry comes first.
 * Log, visibility and build mode are not bound to the test's instance, so End destroys the scene's
 * roots and goes back to Release.
 */
namespace Skirmora.Tests.Game;

[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class ConsoleTests
{
    private readonly Label log = new();
    private readonly Button open = new(), area = new(), save = new();
    private readonly GUI_Debug console;

    public ConsoleTests() =>
        console = new() { openButton = open, consoleArea = area, saveButton = save, openLabel = new(), consoleLabel = log };

    /// <summary>
    /// The first line with its line break. In a log without any break IndexOf gives -1, the range
    /// ends at 0 and the result is empty.
    /// </summary>
    private static string Newest => GUI_Debug.consoleLog[..(GUI_Debug.consoleLog.IndexOf('\n') + 1)];

    [TearDown]
    public void End()
    {
        foreach (GameObject it in Scenes.Roots) it.Destroy();
        Loop.Step(.1f);
        AppSettings.I.BuildMode = BuildMode.Release;
    }

    [Test]
    public void It_keeps_what_is_written_and_saves_it()
    {
        Enter(BuildMode.Alpha);
        Assert.That(console.openLabel.Text, Is.EqualTo("DEBUG"));
        // Written on another thread, but waited for, so the warning is surely older than the
        // exception and has to stand below its lines.
        Task.Run(() => Log.Warning("from elsewhere")).Wait();
        Log.Exception(new InvalidOperationException("broken"), null);
        Loop.Step(.1f);
        string[] lines = GUI_Debug.consoleLog.Split('\n');
        // The number needs a point even though the tests run with a decimal comma.
        Assert.That(lines[0], Does.Match(@"^\[Exception\]\[\d{4,}\.\d{4}\] InvalidOperationException: broken$"));
        // The second line repeats the first with the full name of the type. lines[2] is compared
        // with itself, so it only shows up in the message of a failure.
        Assert.That((lines[1], lines[2]), Is.EqualTo((lines[0].Replace("] Inv", "] System.Inv"), lines[2])));
        Assert.That(lines[2], Does.StartWith("[Warning][").And.EndsWith("] from elsewhere"));

        Click(open);
        Assert.That((GUI_Debug.IsVisible, log.Text, open.gameObject.ActiveSelf), Is.EqualTo((true, GUI_Debug.consoleLog, false)));
        Loop.Frame(60 - Time.Date.Second); // a minute begins: the file is named by it, and both saves have to meet there
        string saved = GUI_Debug.consoleLog;
        Click(save);
        string file = Directory.GetFiles(Application.DataPath, "*.log").Single();
        Assert.That((GUI_Debug.IsVisible, File.ReadAllText(file)), Is.EqualTo((false, saved + Environment.NewLine)));

        File.Delete(file);
        Directory.CreateDirectory(file); // now nobody can write there
        Click(open);
        Click(save);
        Directory.Delete(file);
        Assert.That((GUI_Debug.IsVisible, Newest), Is.EqualTo((false, Newest)));
        Assert.That(Newest, Does.Contain("The log can't be saved."));
    }

    [Test]
    public void The_log_knows_whether_somebody_shows_it_and_clears_it()
    {
        Enter(BuildMode.Beta);
        Click(open);
        // Goes to the engine's logger directly and not through Log, yet has to arrive in the same
        // text.
        Debug.engineLogger(LogType.Warning, "Past the gate");
        Loop.Frame(0);
        Assert.That(Debug.developerConsoleVisible);
        Assert.That(Newest, Does.Contain("Past the gate"));

        Debug.ClearDeveloperConsole();
        Click(area);
        Assert.That((Debug.developerConsoleVisible, GUI_Debug.consoleLog), Is.EqualTo((false, "")));
    }

    [Test]
    public void Only_the_newest_is_kept()
    {
        Enter(BuildMode.Beta);
        Assert.That(console.openLabel.Text, Is.Empty);
        // The entry alone is longer than the 7000 letters that stay. Its head survives, so the cut
        // falls at the end, where the oldest text stands.
        GUI_Debug.Log(new('x', 8000), "", LogType.Log);
        Assert.That(GUI_Debug.consoleLog, Has.Length.EqualTo(7000).And.StartsWith("[Log]["));
    }

    [Test]
    public void Players_have_none()
    {
        Enter(BuildMode.Release);
        Assert.That((console.Exists(), GUI_Debug.IsInitialized), Is.EqualTo((false, false)));
    }

    private void Enter(BuildMode build)
    {
        // Set before the objects enter, so that whatever the console reads of the build while
        // entering is already the test's choice.
        AppSettings.I.BuildMode = build;
        new GameObject(new GUI_Manager(), console, new GameObject(open), new GameObject(area), new GameObject(save)).Enter();
        Loop.Step(.1f);
    }

    private static void Click(Button it)
    {
        it.OnPointerClick(new());
        Loop.Step(.1f);
    }
}
