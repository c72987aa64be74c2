namespace Skirmora.Tests.Stage;

/// <summary>A window with real mouse and keys, but no picture. Dispose it to leave nothing behind.</summary>
public sealed class TestScreen : IDisposable
{
    private readonly GameObject events = new GameObject(new EventSystem(), new InputModule()).Enter();
    private readonly List<GameObject> opened = [];

    public static readonly Font Regular = Font.Load("Fonts/PretendardJP-Regular.otf");

    public TestScreen()
    {
        Font.Standard = Regular;
        PointAt(new Vector2(-10, -10));
    }

    public EventSystem Events => events.Need<EventSystem>();

    public InputModule Module => events.Need<InputModule>();

    public Canvas Open(params ReadOnlySpan<EngineObject> parts)
    {
        var canvas = new Canvas { IsWindow = true };
        var root = new GameObject(canvas);
        foreach (EngineObject part in parts)
            if (part is GameObject child) child.SetParent(root, keepPlace: false);
            else root.Add((Component)part);
        opened.Add(root.Enter());
        Frame();
        return canvas;
    }

    public static void Frame(int frames = 1)
    {
        for (; frames > 0; frames--) Loop.Frame(1 / 60f);
    }

    public static void PointAt(Vector2 point)
    {
        Input.MousePointer.OnCanvas = point;
        Frame();
    }

    public static void PointAt(Element it) => PointAt(Vector2.Transform(it.Area.Rect.Middle, it.Area.Matrix));

    public static void Click(Element it)
    {
        PointAt(it);
        Input.MousePointer.Press();
        Frame();
        Input.MousePointer.Press(false);
        Frame();
    }

    public static void Drag(Vector2 from, Vector2 to)
    {
        PointAt(from);
        Input.MousePointer.Press();
        Frame();
        PointAt((from + to) / 2);
        PointAt(to);
        Input.MousePointer.Press(false);
        Frame();
    }

    public static void Press(params ReadOnlySpan<Control> keys)
    {
        foreach (Control key in keys) Input.Keyboard.Set(key, 1);
        Frame();
        foreach (Control key in keys) Input.Keyboard.Set(key, 0);
        Frame();
    }

    public void Dispose()
    {
        Input.ReleaseAll();
        foreach (GameObject it in opened) it.Destroy();
        events.Destroy();
        Frame();
    }
}
