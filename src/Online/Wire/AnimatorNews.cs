namespace Skirmora.Online;

/// <summary>What the owner's animator tells its copies.</summary>
public enum AnimatorPart : byte
{
    /// <summary>The parameter of this index has these bits.</summary>
    Parameter,

    /// <summary>The layer of this index entered this state.</summary>
    State,

    /// <summary>The same, but before this client came: what happened since is over.</summary>
    StateUnderWay,
}

/// <param name="Time">When it happened, in server time.</param>
/// <param name="Blend">Seconds in which the state takes over from the one before.</param>
/// <param name="LeftAt">How far the state before had come.</param>
public readonly record struct AnimatorNews(
    double Time, AnimatorPart Part, int Index, int Value, float Blend = 0, float LeftAt = 0)
{
    internal void Write(WireWriter to)
    {
        to.Fixed(Stamp.Of(Time));
        to.Byte((int)Part);
        to.Byte(Index);
        to.Int(Value);
        if (Part == AnimatorPart.Parameter) return;
        to.Half(Blend);
        to.Float(LeftAt);
    }

    internal static AnimatorNews Read(ref WireReader from, double now)
    {
        double time = Stamp.Near(now, from.Fixed());
        var part = (AnimatorPart)from.Byte();
        int index = from.Byte(), value = from.Int();
        if (part > AnimatorPart.StateUnderWay || index >= Limits.AnimatorParts) from.Break();
        return part == AnimatorPart.Parameter
            ? new(time, part, index, value)
            : new(time, part, index, value, from.Half(), from.Float());
    }
}

/// <summary>Server time in whole milliseconds, of which the wire carries the lower half.</summary>
internal static class Stamp
{
    public static uint Of(double time) => (uint)(long)(time * 1000);

    /// <summary>The moment closest to now that bears this stamp.</summary>
    public static double Near(double now, uint stamp) => now + (int)(stamp - Of(now)) / 1000.0;
}
