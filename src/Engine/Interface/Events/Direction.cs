namespace Skirmora.Engine;

/// <summary>Which control comes next when the player pushes a direction.</summary>
internal static class Direction
{
    private const float WidestAngle = 60, AcrossWeight = 2.5f, InLineWeight = .5f;

    /// <summary>One of the four on the canvas, where down is positive, or none.</summary>
    public static Vector2 Of(Vector2 stick)
    {
        Vector2 tilt = Vector2.Abs(stick);
        if (Math.Max(tilt.X, tilt.Y) < .5f) return default;
        return tilt.X >= tilt.Y ? new(MathF.Sign(stick.X), 0) : new(0, -MathF.Sign(stick.Y));
    }

    /// <summary>Among those that lie roughly that way the nearest, where being off the line counts more than being far.</summary>
    public static Selectable? Next(Selectable from, List<Selectable> among, Vector2 direction)
    {
        Vector2 start = MiddleOf(from.Area);
        float slope = MathF.Tan(WidestAngle * MathF.PI / 180), least = float.MaxValue;
        Selectable? next = null;
        foreach (Selectable it in among)
        {
            Vector2 way = MiddleOf(it.Area) - start;
            float along = Vector2.Dot(way, direction), aside = MathF.Abs(way.X * direction.Y - way.Y * direction.X);
            // A wide one stands in line with all that lies wholly below it. Of these, the one in its middle comes first.
            Vector2 reach = (SizeOf(from.Area) + SizeOf(it.Area)) / 2;
            bool isInLine = direction.X == 0 ? along >= reach.Y && aside < reach.X : along >= reach.X && aside < reach.Y;
            float cost = along + (isInLine ? InLineWeight : AcrossWeight) * aside;
            if (it == from || along <= 0 || !isInLine && aside > along * slope || cost >= least) continue;
            least = cost;
            next = it;
        }
        return next;
    }

    public static Selectable? Nearest(Vector2 place, List<Selectable> among) =>
        among.MinBy(it => Vector2.DistanceSquared(MiddleOf(it.Area), place));

    public static Vector2 MiddleOf(Area it) => Vector2.Transform(it.Rect.Middle, it.Matrix);

    private static Vector2 SizeOf(Area it) => Vector2.Abs(Vector2.TransformNormal(it.Rect.Size, it.Matrix));
}
