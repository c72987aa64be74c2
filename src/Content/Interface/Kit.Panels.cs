namespace Skirmora.Content.Interface;

/// <summary>
/// The parts that windows are made of. Each is an object to put into another, so the code has the shape of the screen.
/// </summary>
public static partial class Kit
{
    /// <summary>Parts beside each other.</summary>
    public static GameObject Row(params ReadOnlySpan<EngineObject> parts) => new([new Area(), new Row(), .. parts]);

    /// <summary>Parts below each other.</summary>
    public static GameObject Column(params ReadOnlySpan<EngineObject> parts) =>
        new([new Area(), new Column { Align = new(0, .5f) }, .. parts]);

    public static GameObject Grid(float cellWidth, float cellHeight, params ReadOnlySpan<EngineObject> parts) =>
        new([new Area(), new Grid { CellSize = new(cellWidth, cellHeight) }, .. parts]);

    /// <summary>Parts on top of each other, each where its own anchors say.</summary>
    public static GameObject Layers(params ReadOnlySpan<EngineObject> parts) => new([new Area(), .. parts]);

    /// <summary>A large plate with soft rings in its corner.</summary>
    public static GameObject Panel(params ReadOnlySpan<EngineObject> parts) => new([
        new Area(),
        new Plate { Color = Theme.Panel, Cut = 14, Border = Theme.Edge, Shadow = Depth(.5f, 18) },
        new Rings { Color = Theme.Amber.WithAlpha(.2f), IsLight = true, Centre = new(1, 0), Radius = 150 },
        new Column { Align = default, Padding = Theme.PanelPadding }, .. parts]);

    public static GameObject Card(params ReadOnlySpan<EngineObject> parts) => new([
        new Area(),
        new Plate { Color = Theme.Panel, Cut = 12, Border = Theme.Edge, Shadow = Depth(.45f, 12) },
        new Column { Align = default, Padding = Theme.CardPadding }, .. parts]);

    /// <summary>A sunken plate for values and pictures.</summary>
    public static GameObject Inset(params ReadOnlySpan<EngineObject> parts) => new([
        new Area(), Face(Theme.Inset, cut: 8, radius: 4, Theme.Line), new Row { Padding = new(12, 8, 12, 8) }, .. parts]);

    /// <summary>Always lighter than what it lies on.</summary>
    public static GameObject Tooltip(params ReadOnlySpan<EngineObject> parts) => new([
        new Area(), Face(Theme.Tooltip, cut: 12, border: Theme.Edge, shadow: Depth(.5f, 18)),
        new Column { Align = default, Padding = 16 }, .. parts]);

    /// <summary>A thin line between two parts of a column.</summary>
    public static GameObject Divider() => Fill(Theme.Line).Sized(0, 1);

    /// <summary>A plain rectangle, such as a darkened edge of the screen.</summary>
    public static GameObject Fill(Gradient color) => new(new Area(), Face(color, radius: 0));

    /// <summary>A plate that the pointer doesn't notice.</summary>
    private static Plate Face(
        Gradient color, float cut = 0, float radius = 5, Gradient? border = null, Shadow shadow = default) => new()
        {
            Color = color, Cut = cut, Radius = radius, Border = border ?? Color.Clear, Shadow = shadow, IsPointerTarget = false,
        };

    /// <summary>What makes a plate lie above the ones behind it.</summary>
    private static Shadow Depth(float strength, float blur) => new(Color.Black.WithAlpha(strength), blur, blur * .45f);
}
