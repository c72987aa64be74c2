namespace Skirmora.Game;

public static class Hovering
{
    /// <summary>Where on the canvas a point of the arena is seen.</summary>
    public static Vector2 OnCanvas(this Vector3 point)
    {
        Vector3 seen = Camera.Main?.WorldToViewport(point) ?? default;
        return new Vector2(seen.X, 1 - seen.Y) * Screen.Canvas;
    }

    /// <summary>Moves an element that stands at the top left of its canvas to where a point of the arena is seen.</summary>
    public static void HoverOver(this Area it, Vector3 point, Vector2 offset = default)
    {
        if (Camera.Main is not null) it.Shift = Vector2.Round(point.OnCanvas() + offset);
    }
}
