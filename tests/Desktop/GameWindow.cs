using Skirmora.Desktop;

namespace Skirmora.Tests.Desktop;

/// <summary>The one real window that all of these tests look at.</summary>
[SetUpFixture]
public sealed class GameWindow
{
    private static Window? window;

    [OneTimeSetUp]
    public void Open()
    {
        window = Window.Open();
        Assert.That(window, Is.Not.Null, "These tests need a display: run ./test, or use xvfb-run.");
    }

    [OneTimeTearDown]
    public void Close() => window?.Dispose();

    public static void Frame() => window!.Frame();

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
