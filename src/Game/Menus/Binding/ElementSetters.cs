namespace Skirmora.Game;

/// <summary>Hands a value to the interface element beside it.</summary>
public abstract class ElementSetter<TElement, T>(Binding<T> source, Action<TElement, T> apply) : Setter<T>(source) where TElement : class
{
    protected TElement Element => field ??= gameObject.Need<TElement>();

    protected override void Apply(T value) => apply(Element, value);
}

public sealed class RichLabelTextSetter(Binding<string?> text) :
    ElementSetter<Label, string?>(text, static (it, value) => it.Text = value ?? "");

/// <summary>Follows a key, and the player's language.</summary>
public sealed class LocalizableRichTextSetter(Binding<string> key) :
    ElementSetter<Label, string>(new LocalizedBinding(key) { Order = 0 }, static (it, value) => it.Text = value);

public sealed class RichLabelOutlineColorSetter(Binding<Color> color) :
    ElementSetter<Label, Color>(color, static (it, value) => it.OutlineColor = value);

public sealed class RichInputFieldTextSetter(Binding<string?> text) :
    ElementSetter<InputField, string?>(text, static (it, value) => it.Text = value ?? "");

public sealed class SliderMinValueSetter(Binding<float> value) :
    ElementSetter<Slider, float>(value, static (it, value) => it.MinValue = value);

public sealed class SliderMaxValueSetter(Binding<float> value) :
    ElementSetter<Slider, float>(value, static (it, value) => it.MaxValue = value);

/// <summary>Sets it once more at the end of the frame, when the slider's ends may have moved, too.</summary>
public sealed class SliderNormalizedValueSetter(Binding<float> part) :
    ElementSetter<Slider, float>(part, static (it, value) => it.NormalizedValue = value)
{
    private float? again;

    protected override void Apply(float value)
    {
        base.Apply(value);
        again = value;
    }

    protected override void OnLateFrame()
    {
        if (again is { } value) base.Apply(value);
        again = null;
    }
}

public sealed class ImageSpriteTileSetter(Binding<Vector2> tiles) :
    ElementSetter<Image, Vector2>(tiles, static (it, value) => it.Tiles = value);

/// <summary>Shows one of several pictures. Where there is none, the picture stays, and may take another colour.</summary>
public sealed class ImageSpriteSelecter(Binding<int> index, params string?[] availableSprites) : Setter<int>(index)
{
    public bool useFallbackColor;
    public Color fallbackColor;

    protected override void Apply(int value)
    {
        var image = gameObject.Need<Image>();
        if (availableSprites.ElementAtOrDefault(value) is { } sprite) image.Sprite = sprite;
        else if (useFallbackColor) image.Color = fallbackColor;
    }
}

/// <summary>A picture that fills up and empties at a steady pace.</summary>
public sealed class ImageFillAmountSmoothSetter(Binding<float> part) : Setter<float>(part)
{
    public float ChangePerSecond = 1;

    /// <summary>It gets to a lower value by filling up and starting anew.</summary>
    public bool NeverReduceFillAmount;

    private float targetValue;

    protected override void Apply(float value)
    {
        if (value < 0) Debug.LogError($"Invalid image fill amount {value} for game object {gameObject.Name}.");
        else targetValue = value;
    }

    protected override void OnFrame()
    {
        var image = gameObject.Need<Image>();
        float way = targetValue - image.FillAmount, step = Time.Delta * ChangePerSecond;
        if (way < 0 && NeverReduceFillAmount) image.FillAmount = image.FillAmount + step is < 1 and var fuller ? fuller : 0;
        else image.FillAmount += Math.Clamp(way, -step, step);
    }
}
