namespace Skirmora.Engine;

/// <summary>A soft plate of one colour behind a plate.</summary>
/// <param name="Down">How far it lies below.</param>
public readonly record struct Shadow(Color Color, float Blur, float Down = 0);

/// <summary>
/// The face of windows, cards, buttons and bars: the top left and the bottom right corner are cut at 45 degrees, the
/// others are round. <see cref="Graphic.Color"/> is the face; from back to front: shadow, halo, lip, face, border.
/// </summary>
public sealed class Plate : Graphic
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

    public Shadow Shadow { get; set; }

    /// <summary>A shadow of light.</summary>
    public Shadow Halo { get; set; }
}

/// <summary>A disc, a ring or a part of one, as large as fits the area.</summary>
public sealed class Disc : Graphic
{
    /// <summary>The width of the ring; 0 fills the disc.</summary>
    public float Ring { get; set; }
    public float Blur { get; set; }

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
