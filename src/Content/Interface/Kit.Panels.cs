namespace Skirmora.Content.Interface;

/// <summary>The parts that windows are made of. Each is an object to put into another, so the code has the shape of the screen.</summary>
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
        NewPlate(Theme.Panel, cut: 14, new Shadow(Color.Black.WithAlpha(.5f), 18, 8)),
        new Rings { Color = Theme.Amber.WithAlpha(.2f), IsLight = true, Centre = new(1, 0), Radius = 150 },
        new Column { Align = default, Padding = Theme.PanelPadding }, .. parts]);

    public static GameObject Card(params ReadOnlySpan<EngineObject> parts) => new([
        new Area(),
        NewPlate(Theme.Panel, cut: 12, new Shadow(Color.Black.WithAlpha(.45f), 12, 5)),
        new Column { Align = default, Padding = Theme.CardPadding }, .. parts]);

    /// <summary>A sunken plate for values and pictures.</summary>
    public static GameObject Inset(params ReadOnlySpan<EngineObject> parts) => new([
        new Area(),
        new Plate { Color = Theme.Inset, Cut = 8, Radius = 4, Border = Theme.Line, BorderWidth = 1.25f, IsPointerTarget = false },
        new Row { Padding = new(12, 8, 12, 8) }, .. parts]);

    /// <summary>Always lighter than what it lies on.</summary>
    public static GameObject Tooltip(params ReadOnlySpan<EngineObject> parts) => new([
        new Area(),
        NewPlate(Theme.Tooltip, cut: 12, new Shadow(Color.Black.WithAlpha(.5f), 18, 8)),
        new Column { Align = default, Padding = 16 }, .. parts]);

    /// <summary>A thin line between two parts of a column.</summary>
    public static GameObject Divider() => Fill(Theme.Line).Sized(0, 1);

    /// <summary>A plain rectangle, such as a darkened edge of the screen.</summary>
    public static GameObject Fill(Gradient color) =>
        new(new Area(), new Plate { Color = color, Radius = 0, IsPointerTarget = false });

    private static Plate NewPlate(Gradient face, float cut, Shadow shadow) =>
        new() { Color = face, Cut = cut, Border = Theme.Edge, Shadow = shadow };
}
