namespace Skirmora.Game;

public static class Hovering
{
    /// <summary>Moves an element that stands at the top left of its canvas to where a point of the arena is seen.</summary>
    public static void HoverOver(this Area it, Vector3 point, Vector2 offset = default)
    {
        if (Camera.Main is not { } camera) return;
        Vector3 seen = camera.WorldToViewport(point);
        it.Shift = Vector2.Round(new Vector2(seen.X, 1 - seen.Y) * Screen.Canvas + offset);
    }
}
