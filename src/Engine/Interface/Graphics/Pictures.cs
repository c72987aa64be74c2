namespace Skirmora.Engine;

/// <summary>The blurred shape of something, in one colour, behind it.</summary>
/// <param name="Down">How far it lies below.</param>
public readonly record struct Shadow(Color Color, float Blur, float Down = 0);

/// <summary>Something that lies above what is behind it, and can shine.</summary>
public abstract class Solid : Graphic
{
    public Shadow Shadow { get; set; }

    /// <summary>A shadow of light.</summary>
    public Shadow Halo { get; set; }
}

/// <summary>
/// The face of windows, cards, buttons and bars: the top left and the bottom right corner are cut at 45 degrees, the
/// others are round. <see cref="Graphic.Color"/> is the face; from back to front: shadow, halo, lip, face, border.
/// </summary>
public sealed class Plate : Solid
{
    public Plate() => IsPointerTarget = true;

    /// <summary>0 makes all corners round.</summary>
    public float Cut { get; set; }
    public float Radius { get; set; } = 5;

    /// <summary>Runs inside the edge.</summary>
    public Gradient Border { get; set; } = Engine.Color.Clear;
    public float BorderWidth { get; set; } = 1.5f;

    /// <summary>The height of the visible edge under the face. It hangs out of the area.</summary>
    public float Lip { get; set; }
    public Color LipColor { get; set; }

    /// <summary>Nothing but a face that grows out of nothing at its left end and vanishes at its right.</summary>
    public bool FadesToSides { get; set; }
}

/// <summary>A value from 0 to 1 as the filled part of a track. <see cref="Graphic.Color"/> is what fills it.</summary>
public sealed class Bar : Graphic
{
    public float Value { get; set; }

    /// <summary>Pale, behind the value: what was just lost, or what could be won.</summary>
    public float Ghost { get; set; }

    /// <summary>How many parts thin lines divide it into.</summary>
    public int Parts { get; set; } = 1;

    public Color Track { get; set; } = Engine.Color.Black;
    public Color Border { get; set; }
    public Color GhostColor { get; set; } = Engine.Color.White;
}

/// <summary>A disc, a ring or a part of one, as large as fits the area.</summary>
public sealed class Disc : Solid
{
    /// <summary>The width of the ring; 0 fills the disc.</summary>
    public float Ring { get; set; }
    public float Blur { get; set; }

    /// <summary>From the edge of the area inwards; less than 0 reaches beyond it.</summary>
    public float Inset { get; set; }

    /// <summary>The part that is seen, in turns clockwise from the top.</summary>
    public float From { get; set; }
    public float To { get; set; } = 1;
}

/// <summary>Sound made visible: rings that run out of a point, cut off at the edges of the area.</summary>
public sealed class Rings : Graphic
{
    /// <summary>As a share of the area's size: (1, 0) is its top right corner.</summary>
    public Vector2 Centre { get; set; } = new(.5f);
    public float Radius { get; set; } = 128;
}

/// <summary>A straight line between two points of the area, counted from its top left corner.</summary>
public sealed class Stroke : Graphic
{
    public Vector2 From { get; set; }
    public Vector2 To { get; set; }
    public float Width { get; set; } = 2;

    /// <summary>The length of each dash and each gap; 0 draws through.</summary>
    public float Dash { get; set; }
}

public enum FillKind { Whole, FromLeft, FromRight, FromTop, FromBottom, Clockwise, CounterClockwise }

/// <summary>A picture or icon by its name, tinted. It keeps its proportions.</summary>
public sealed class Image : Graphic
{
    public string? Sprite { get; set; }

    /// <summary>How much of it is seen, from 0 to 1, and from where. Circles begin at the top.</summary>
    public float FillAmount { get; set => field = Math.Clamp(value, 0, 1); } = 1;
    public FillKind Fill { get; set; }

    public bool IsFlipped { get; set; }

    /// <summary>Repeats the picture so many times across and down.</summary>
    public Vector2 Tiles { get; set; } = Vector2.One;
}

/// <summary>What a camera has drawn.</summary>
public sealed class RawImage : Graphic
{
    public RenderTexture? Texture { get; set; }
}

/// <summary>A photo over the whole window, with nothing behind it. A dark <see cref="Graphic.Color"/> dims it.</summary>
public sealed class Backdrop : Graphic
{
    public required Photo Photo { get; init; }
}
