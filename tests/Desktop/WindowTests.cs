using System.Diagnostics;
using System.Runtime.InteropServices;
using Skirmora.Content;
using Skirmora.Desktop;
using static Skirmora.Tests.Desktop.GameWindow;

namespace Skirmora.Tests.Desktop;

public class WindowTests
{
    [Test]
    public void The_picture_fits_after_every_change_of_size()
    {
        Show(Cameras.Above(default), new(new FloorRenderer { size = new(60, 40), paint = (_, _) => Engine.Color.White }));
        foreach ((int width, int height) in (ReadOnlySpan<(int, int)>)[(320, 240), (1280, 720)])
        {
            Resize(width, height);
            AssertFilled(width, height);
        }

        Press("F11");
        AssertFilled(1920, 1080);
        Press("F11");
        AssertFilled(1280, 720);
    }

    [TestCase("click 1", 1)]
    [TestCase("click 1 sleep .3 click 1", 2)]
    [TestCase("mousedown 1 sleep .3 mouseup 1", 1)]
    [TestCase("click 2 sleep .3 click 3", 0)]
    [TestCase("mousedown 8 sleep 1 mouseup 8 sleep .3 mousedown 9 sleep 1 mouseup 9", 0)] // those at the thumb
    public void Every_left_click_counts_once_however_short_it_is(string clicks, int meant)
    {
        Frame();
        int heard = 0;
        using Process mouse = Process.Start(
            "xdotool", $"search --name Skirmora mousemove --window %1 90 90 sleep .2 {clicks} sleep .2");
        while (!mouse.HasExited)
        {
            Frame();
            if (Input.MousePointer.WentDown) heard++;
        }
        Assert.That(heard, Is.EqualTo(meant));
    }

    [Test]
    public void The_pointer_follows_a_mouse_that_only_moves()
    {
        Frame();
        using Process mouse = Process.Start(
            "xdotool", "search --name Skirmora mousemove --window %1 70 80 sleep .2 mousemove --window %1 210 130 sleep .5");
        while (!mouse.HasExited) Frame();
        Frame();
        Assert.That(Input.MousePointer.Position, Is.EqualTo(new Vector2(210, 130)));
    }

    [Test]
    public void Whoever_asks_for_the_clipboard_and_is_gone_does_not_end_the_game()
    {
        Clipboard.Write("Owl");
        Frame();
        nint display = XOpenDisplay(null), text = XInternAtom(display, "UTF8_STRING", false);
        nint asker = XCreateSimpleWindow(display, XDefaultRootWindow(display), 0, 0, 1, 1, 0, 0, 0);
        XConvertSelection(display, XInternAtom(display, "CLIPBOARD", false), text, text, asker, 0);
        XCloseDisplay(display);
        for (int i = 0; i < 5; i++) Frame(); // the usual answer to a refusal would end this very process

        [DllImport("libX11.so.6")] static extern nint XOpenDisplay(string? name);
        [DllImport("libX11.so.6")] static extern nint XDefaultRootWindow(nint display);
        [DllImport("libX11.so.6")] static extern nint XInternAtom(nint display, string name, bool onlyIfExists);
        [DllImport("libX11.so.6")] static extern nint XCreateSimpleWindow(
            nint display, nint parent, int x, int y, int width, int height, int border, nint borderColor, nint color);
        [DllImport("libX11.so.6")] static extern int XConvertSelection(
            nint display, nint selection, nint target, nint property, nint asker, nint time);
        [DllImport("libX11.so.6")] static extern int XCloseDisplay(nint display);
    }

    [Test]
    public void The_frame_rate_may_change_at_any_time()
    {
        int before = Application.TargetFrameRate;
        Application.TargetFrameRate = 10;
        Frame();
        var clock = Stopwatch.StartNew();
        for (int i = 0; i < 5; i++) Frame();
        Assert.That(clock.Elapsed.TotalSeconds, Is.AtLeast(.4));

        Application.TargetFrameRate = before;
        Frame();
    }

    [TestCase("DISPLAY", null, "display")]
    [TestCase("LIBGL_ALWAYS_INDIRECT", "1", "OpenGL")] // as if the driver were broken
    public void Where_the_game_cannot_draw_it_says_so_and_ends(string setting, string? value, string reason)
    {
        string program = Path.Combine(TestContext.CurrentContext.TestDirectory, "Skirmora.Desktop.dll");
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        var start = new ProcessStartInfo("dotnet", [program]) { RedirectStandardError = true, RedirectStandardOutput = true };
        start.Environment["XDG_DATA_HOME"] = folder;
        if (value is null) start.Environment.Remove(setting);
        else start.Environment[setting] = value;
        using Process game = Process.Start(start)!;
        string said = game.StandardError.ReadToEnd() + game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        Directory.Delete(folder, recursive: true);

        Assert.That(game.ExitCode, Is.EqualTo(1));
        Assert.That(said.Trim().Split('\n'), Has.Length.EqualTo(1).And.Some.Contains(reason));
    }

    private static void AssertFilled(int width, int height)
    {
        AwaitSize(width, height);
        Screenshot picture = Look();
        foreach ((int x, int y) in (ReadOnlySpan<(int, int)>)[(2, 2), (width - 3, 2), (2, height - 3), (width - 3, height - 3)])
            Assert.That(picture[x, y].G, Is.GreaterThan(.15f), $"at {x}, {y} of {width} × {height}");
    }

    private static void Press(string key)
    {
        using Process press = Process.Start("xdotool", ["search", "--name", "Skirmora", "windowfocus", "--sync", "key", key]);
        press.WaitForExit();
        Assert.That(press.ExitCode, Is.Zero);
    }
}
