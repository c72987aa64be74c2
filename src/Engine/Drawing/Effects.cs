namespace Skirmora.Engine;

/// <summary>What a see-through surface does to what lies behind it.</summary>
public enum Blend { Cover, Add }

/// <summary>Free triangles: fill the brush once, or clear and fill it each frame. Coordinates are the object's own.</summary>
public sealed class EffectRenderer : Renderer
{
    public Blend blend = Blend.Add;

    /// <summary>
    /// Drawn at half the size, behind everything solid. For large soft areas of light on a dark background.
    /// </summary>
    public bool isBackground;

    /// <summary>Fades all of it.</summary>
    public float alpha = 1;

    public Brush Brush { get; } = new();
}

/// <summary>A soft ball of light in the air that always faces the camera.</summary>
public sealed class GlowRenderer : Renderer
{
    public required Color color;
    public required float size;
}

/// <summary>A flat picture, such as a mark on the floor. It lies as its object lies, unless it faces the camera.</summary>
public sealed class SpriteRenderer : Renderer
{
    /// <summary>Filled once; many may share it.</summary>
    public required Brush picture;
    public Color color = Color.White;
    public Blend blend = Blend.Cover;
    public bool isFlipped, facesCamera;
}

/// <summary>A strip through any number of points that always shows its full width.</summary>
public sealed class LineRenderer : Renderer
{
    public float width = .1f;
    public Color startColor = Color.White, endColor = Color.White;
    public Blend blend = Blend.Add;

    /// <summary>Metres over which both ends fade out.</summary>
    public float fade;

    /// <summary>The last point leads back to the first.</summary>
    public bool isClosed;

    /// <summary>In the world, not relative to the object.</summary>
    public List<Vector3> Points { get; } = [];
}
