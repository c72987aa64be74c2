using System.Diagnostics;
using Skirmora.Desktop;

namespace Skirmora.Tests.Desktop;

/// <summary>The one real window that all of these tests look at.</summary>
[SetUpFixture]
public sealed class GameWindow
{
    private static Window? window;

    public static Window Window => window!;

    [OneTimeSetUp]
    public void Open()
    {
        window = Window.Open();
        Assert.That(window, Is.Not.Null, "These tests need a display: run ./test, or use xvfb-run.");
    }

    [OneTimeTearDown]
    public void Close() => window?.Dispose();

    public static void Frame() => Window.Frame();

    public static void Resize(int width, int height)
    {
        Window.Resize(width, height);
        AwaitSize(width, height);
    }

    /// <summary>The display takes a moment, and on a busy machine a long one.</summary>
    public static void AwaitSize(int width, int height)
    {
        var clock = Stopwatch.StartNew();
        while ((Screen.Width, Screen.Height) != (width, height))
        {
            Assert.That(clock.Elapsed.TotalSeconds, Is.LessThan(60), $"The window never became {width} × {height}.");
            Frame();
        }
    }

    /// <summary>Opens a scene of just these objects, draws it and looks at it.</summary>
    public static Screenshot Show(params ReadOnlySpan<GameObject> objects)
    {
        foreach (GameObject it in Scenes.Roots.ToArray()) it.Destroy();
        Frame();
        foreach (GameObject it in objects) it.Enter();
        return Look();
    }

    public static Screenshot Look()
    {
        Frame();
        return new Screenshot();
    }
}
