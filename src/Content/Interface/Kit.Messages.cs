namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>One line that comes and goes by itself, in the colour of what it means.</summary>
    public static GameObject Toast(string icon, Color meaning, GameObject text) => new(
        new Area { Size = new(0, 44) },
        new Plate
        {
            Color = new(Color.Hex("26303D"), Color.Hex("1A212B")), Cut = 10, Border = new(meaning.WithAlpha(.85f), meaning.WithAlpha(.25f)),
            Shadow = new(Color.Black.WithAlpha(.5f), 16, 7), IsPointerTarget = false,
        },
        new Row { Padding = new(13, 0, 24, 0), Spacing = 9 },
        IconDisc(icon, 28, meaning, meaning.WithAlpha(.18f)), text.In(new TextStyle(Theme.Regular, 16)));

    /// <summary>News in the middle of a match, on a strip that fades to both sides.</summary>
    public static GameObject Announcement(params ReadOnlySpan<EngineObject> parts) => new([
        new Area { Size = new(500, 42) }, new Row { Align = new(.5f), Spacing = 7 },
        new Plate { Color = Theme.Ink.WithAlpha(.82f), FadesToSides = true, IsPointerTarget = false },
        new GameObject(new Area(), new Plate { Color = Theme.Amber, FadesToSides = true, IsPointerTarget = false })
            .At(Anchors.Top).Sized(420, 1.5f),
        .. parts]);
}
