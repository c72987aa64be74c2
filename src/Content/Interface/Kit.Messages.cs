namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>One line in the colour of what it means.</summary>
    public static GameObject Toast(string icon, Color meaning, GameObject text)
    {
        Gradient edge = new(meaning.WithAlpha(.85f), meaning.WithAlpha(.25f));
        return new(
            new Area { Size = new(0, 44) },
            Face(new(Color.Hex("26303D"), Color.Hex("1A212B")), cut: 10, border: edge, shadow: Depth(.5f, 16)),
            new Row { Padding = new(13, 0, 24, 0), Spacing = 9 },
            IconDisc(icon, 28, meaning, meaning.WithAlpha(.18f)), text.In(Theme.Regular(16)));
    }

    /// <summary>News in the middle of a match, on a strip that fades to both sides.</summary>
    public static GameObject Announcement(params ReadOnlySpan<EngineObject> parts) => new([
        new Area { Size = new(500, 42) }, new Row { Align = new(.5f), Spacing = 7 }, Strip(Theme.Ink.WithAlpha(.82f)),
        new GameObject(new Area(), Strip(Theme.Amber)).At(Anchors.Top).Sized(420, 1.5f), .. parts]);

    /// <summary>What others are up to. It has to be readable on anything.</summary>
    public static GameObject Rumour(GameObject text) => Row(
        Row(Face(Theme.Ink.WithAlpha(.5f), radius: 3), text.In(Theme.Regular(13).Outlined)).Padded(new(7, 1, 7, 1))).Aligned(1);

    private static Plate Strip(Color color) => new() { Color = color, FadesToSides = true, IsPointerTarget = false };
}
