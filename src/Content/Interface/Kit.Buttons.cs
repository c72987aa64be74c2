namespace Skirmora.Content.Interface;

public static partial class Kit
{
    private static readonly DefaultSelectableBehaviourGroup audible = new()
    {
        highlightedStateDecoratorAsset = Noise(Sounds.Hover), selectedStateDecoratorAsset = Noise(Sounds.Hover),
        pressedStateDecoratorAsset = Noise(Sounds.Click),
    };

    /// <summary>The usual button: an icon if there is one, and a label.</summary>
    public static GameObject Button(
        string key, AbstractGameObjectInvokerAsset? action, ButtonStyle? style = null, string? icon = null)
    {
        GameObject label = Text(key).In(Theme.Bold(17));
        return icon is null
            ? Button(style ?? ButtonStyle.Secondary, action, label)
            : Button(style ?? ButtonStyle.Secondary, action, Icon(icon, 23), label);
    }

    public static GameObject IconButton(string icon, AbstractGameObjectInvokerAsset? action, float size = 22) =>
        Button(ButtonStyle.Secondary, action, Icon(icon, size)).Sized(46, 46);

    /// <summary>A button with anything in it, side by side. Whatever has no colour of its own takes the button's.</summary>
    public static GameObject Button(
        ButtonStyle style, AbstractGameObjectInvokerAsset? action, params ReadOnlySpan<EngineObject> content)
    {
        Plate face = Face(default, style.Cut);
        var inside = new Row { Align = new(.5f), Padding = new(14, 0, 14, 0), Spacing = 7 };
        GameObject body = new([new Area { Grow = 1 }, face, inside, .. content]);
        Write(body, style.Ink);
        return new(
            new Area { Size = new(0, Theme.ButtonHeight) },
            new Column { Padding = new(0, 0, 0, ButtonLook.LipHeight), Spacing = 0 },
            new Plate { Color = Color.Clear }, // stays where it is while the face moves away from the pointer
            Does(action), new ButtonLook { style = style, face = face }, body);
    }

    /// <summary>Acts when it is clicked, also while it is switched off: then it says why.</summary>
    private static GenericButton Does(AbstractGameObjectInvokerAsset? action) =>
        new() { behaviourGroup = new DefaultSelectableBehaviourGroup { onClickInvokerAsset = action, Prototype = audible } };

    private static DefaultSelectableDecorator Noise(SoundManner sound) =>
        new() { useGroupAlpha = false, useLocalScale = false, sound = sound };

    /// <summary>Whatever lies on a plate of its own keeps its colours.</summary>
    private static void Write(GameObject on, Color ink)
    {
        foreach (GameObject it in on.Children)
        {
            if (it.Get<Solid>() is not null) continue;
            if (it.Get<Graphic>() is { } graphic && graphic.Color == Theme.Text) graphic.Color = ink;
            Write(it, ink);
        }
    }
}
