namespace Skirmora.Engine;

/// <summary>Two colours from top to bottom. A single colour converts to a flat one.</summary>
public readonly record struct Gradient(Color Top, Color Bottom)
{
    public static implicit operator Gradient(Color color) => new(color, color);

    public bool IsVisible => Top.A > 0 || Bottom.A > 0;

    public Color At(float depth) => Color.Lerp(Top, Bottom, Math.Clamp(depth, 0, 1));
}

/// <summary>Something to see in an area. Several may share one; the later component lies on top.</summary>
public abstract class Graphic : Element
{
    public Gradient Color { get; set; } = Engine.Color.White;

    /// <summary>Opacity on top of the colour's own, so that fading needs to know no colour.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Adds its light to what lies behind it instead of covering it.</summary>
    public bool IsLight { get; set; }

    /// <summary>The pointer meets it. Otherwise it meets what lies behind.</summary>
    public bool IsPointerTarget { get; set; }
}
