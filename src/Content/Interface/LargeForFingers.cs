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
        Vector2 room = whole is null ? new(float.PositiveInfinity) : (Screen.Canvas - new Vector2(2 * Margin)) / whole.Rect.Size;
        gameObject.Need<Area>().Scale = new(Math.Max(1, Math.Min(Scale, Math.Min(room.X, room.Y))));
    }
}
