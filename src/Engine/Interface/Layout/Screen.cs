namespace Skirmora.Engine;

/// <summary>The window in pixels. Interface elements never ask: they live on a canvas that is at least 720 units high.</summary>
public static class Screen
{
    /// <summary>Of a window that isn't narrow.</summary>
    public const float CanvasHeight = 720;

    private const float NarrowestCanvas = 960;

    /// <summary>A canvas unit that fingers still hit well, in the system's own points.</summary>
    private const float LeastUnit = .75f;

    private const float MostForFingers = 1.5f, LeastRoomForFingers = 1024;

    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;

    /// <summary>How much the system enlarges what its windows hold: 2 on a display with 200 %, 3 on most phones.</summary>
    public static float Density { get; private set; } = 1;

    /// <summary>So many pixels at the lower edge lie behind the system's own keyboard. What is being edited moves above it.</summary>
    public static float Covered { get; set; }

    /// <summary>Pixels per canvas unit. A narrow window gets a taller canvas instead of a narrower one.</summary>
    public static float Scale => Math.Min(Height / CanvasHeight, Width / NarrowestCanvas);

    /// <summary>How much larger things for fingers are on a small dense screen, as on phones. Whole pages have no room for it.</summary>
    public static float ScaleForFingers
    {
        get
        {
            float wanted = LeastUnit * Density / Scale, room = Math.Max(Canvas.X, Canvas.Y) / LeastRoomForFingers;
            return Math.Max(1, Math.Min(wanted, Math.Min(room, MostForFingers)));
        }
    }

    public static Vector2 Canvas => new Vector2(Width, Height) / Scale;

    /// <summary>Called by the program that has a window, or by a test.</summary>
    public static void Resize(int width, int height, float density = 1) =>
        (Width, Height, Density) = (Math.Max(1, width), Math.Max(1, height), density);
}
