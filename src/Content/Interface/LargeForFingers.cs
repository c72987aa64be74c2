namespace Skirmora.Content.Interface;

/// <summary>Grows where a finger would hide it: on a small dense screen.</summary>
public sealed class LargeForFingers : Component
{
    private const float Margin = 12;

    /// <summary>A window's panel, all of which stays in view.</summary>
    public Area? whole;

    public static float Scale => Input.LastUsed == ControllerKind.Touch ? Screen.ScaleForFingers : 1;

    protected override void OnFrame()
    {
        if (whole is not null && Input.Touches.Count > 0) return; // nothing moves away under a finger
        Area area = gameObject.Need<Area>();
        float scale = Scale;
        if (whole?.Rect is { } panel)
        {
            Vector2 room = (Screen.Canvas - new Vector2(2 * Margin)) / panel.Size;
            scale = Math.Min(scale, Math.Min(room.X, room.Y));
            if (scale > 1) area.Pivot = (panel.Corner - area.Rect.Corner) / (Screen.Canvas - panel.Size); // away from the edge beside it
        }
        area.Scale = new(Math.Max(1, scale));
    }
}
