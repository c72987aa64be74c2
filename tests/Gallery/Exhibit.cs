namespace Skirmora.Tests.Gallery;

/// <summary>One page of the gallery: a scene that is built when somebody turns to it.</summary>
/// <param name="Seconds">How long it plays before its picture is taken.</param>
internal sealed record Exhibit(string Name, Func<GameObject> Create, float Seconds = 0);

/// <summary>Shows one exhibit after the other.</summary>
internal sealed class PageTurner : Component
{
    public required Exhibit[] exhibits;

    private int page;
    private GameObject? scene;

    protected override void OnStart() => Show(0);

    protected override void OnFrame()
    {
        if (Input.Keyboard.WentDown(Control.Right)) Show(page + 1);
        if (Input.Keyboard.WentDown(Control.Left)) Show(page - 1);
    }

    private void Show(int next)
    {
        scene?.Destroy();
        page = (next + exhibits.Length) % exhibits.Length;
        scene = exhibits[page].Create().Enter();
    }
}
