namespace Skirmora.Engine;

/// <summary>A rectangle on the canvas; y runs down.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Bottom => Y + Height;
    public Vector2 Corner => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Middle => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Bottom;

    /// <summary>The point at a share of the width and height: (0, 0) is the top left corner.</summary>
    public Vector2 At(Vector2 share) => Corner + Size * share;

    public Rect Shrink(float across, float down) => new(X + across, Y + down, Width - 2 * across, Height - 2 * down);

    public Rect Enlarge(float scale) => new(X * scale, Y * scale, Width * scale, Height * scale);

    /// <summary>What both cover; its size is 0 when they don't meet.</summary>
    public Rect Overlap(Rect other)
    {
        float left = Math.Max(X, other.X), top = Math.Max(Y, other.Y);
        return new(left, top,
            Math.Max(0, Math.Min(Right, other.Right) - left), Math.Max(0, Math.Min(Bottom, other.Bottom) - top));
    }

    /// <summary>The upright rectangle around this one after a turn, a stretch or a move.</summary>
    public Rect Transform(in Matrix3x2 change)
    {
        if (change.IsIdentity) return this;
        Vector2 a = Vector2.Transform(Corner, change), b = Vector2.Transform(new(Right, Y), change);
        Vector2 c = Vector2.Transform(new(X, Bottom), change), d = Vector2.Transform(new(Right, Bottom), change);
        Vector2 from = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        Vector2 to = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }
}
