namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>
    /// A part that looks quite different from one value to the next: <c>When(it.To(c => c.IsUnlocked), …)</c>
    /// </summary>
    public static GameObject When<T>(Binding<T> value, Func<T, GameObject> build) =>
        new(new Area(), new Row(), new Choice<T>(value, build));

    /// <summary>A part that a narrow window leaves out.</summary>
    public static GameObject WhenWide(float canvasWidth, GameObject part) =>
        new(new Area(), new Row(), new Wideness { least = canvasWidth, part = part }, part);
}

/// <summary>Shows a part only while the canvas is wide enough.</summary>
public sealed class Wideness : Component
{
    public required float least;
    public required GameObject part;

    protected override void OnEnable() => OnFrame();

    protected override void OnFrame() => part.SetActive(Screen.Canvas.X >= least);
}

/// <summary>Becomes smaller on a canvas that is narrower than this.</summary>
public sealed class Shrinking : Component
{
    public required float width;

    protected override void OnFrame() => gameObject.Need<Area>().Scale = new(Math.Min(1, Screen.Canvas.X / width));
}

/// <summary>Builds its only child anew whenever the value changes.</summary>
public sealed class Choice<T>(Binding<T> value, Func<T, GameObject> build) : Setter<T>(value)
{
    private GameObject? shown;

    protected override void Apply(T value)
    {
        shown?.Destroy();
        shown = build(value).Enter(gameObject);
    }
}
