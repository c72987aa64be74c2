namespace Skirmora.Engine;

/// <summary>All clocks of the game. They advance with the frames, never on their own.</summary>
public static class Time
{
    /// <summary>The length of a physics step in seconds.</summary>
    public const float PhysicsStep = 0.02f;

    /// <summary>Longer frames count as this long, so that a hitch skips nothing.</summary>
    public const float LongestFrame = 0.1f;

    private static readonly DateTime start = DateTime.UtcNow;

    /// <summary>How fast game time runs; 0 holds the world, but not the frames.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Game seconds since the frame before.</summary>
    public static float Delta { get; private set; }

    /// <summary>The same, whatever the scale: for menus.</summary>
    public static float UnscaledDelta { get; private set; }

    /// <summary>Game seconds since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds since the start, whatever the scale.</summary>
    public static double SinceStart { get; private set; }

    /// <summary>The calendar's time in UTC. It was right at the start and has gone on with the frames.</summary>
    public static DateTime Date => start.AddSeconds(SinceStart);

    public static long Frame { get; private set; }

    internal static void Advance(float seconds)
    {
        UnscaledDelta = Math.Clamp(seconds, 0, LongestFrame);
        Delta = UnscaledDelta * Scale;
        Now += Delta;
        SinceStart += seconds;
        Frame++;
    }
}
