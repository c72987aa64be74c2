namespace Quillmark;

public static class NumericExtensions
{
    /// <summary>The place after so many steps around a circle of places.</summary>
    public static int ToRotaryValue(this int count, int movement) => (count + movement % count) % count;

    /// <summary>How far the value has come between two others, from 0 to 1.</summary>
    public static float FindPercentOfValue(float value, float min, float max) =>
        Math.Clamp((value - min) / (max - min), 0, 1);

    public static float FindValueOfPercent(float percent, float min, float max) =>
        min + (max - min) * Math.Clamp(percent, 0, 1);

    /// <summary>1 for yes.</summary>
    public static float ToFloat(this bool value) => value ? 1 : 0;

    /// <summary>From the plane into space: y becomes z.</summary>
    public static Vector3 VectorSwitch(this Vector2 it) => new(it.X, 0, it.Y);

    /// <summary>From space into the plane, without the height.</summary>
    public static Vector2 VectorSwitch(this Vector3 it) => new(it.X, it.Z);

    /// <summary>What follows the number in English: "st" as in 1st.</summary>
    public static string OrdinalString(int value) => (value % 100, value % 10) switch
    {
        (11 or 12 or 13, _) => "th",
        (_, 1) => "st",
        (_, 2) => "nd",
        (_, 3) => "rd",
        _ => "th",
    };
}

public static class EnumExtensions
{
    /// <summary>The place among all names of its type, or -1.</summary>
    public static int GetNameIndex<T>(this T current) where T : struct, Enum =>
        Array.IndexOf(Enum.GetNames<T>(), current.ToString());

    /// <summary>The place among all values of its type, or -1.</summary>
    public static int GetValueIndex<T>(this T current) where T : struct, Enum => Enum.GetValues<T>().IndexOf(current);
}

public static class DateTimeUtility
{
    public static readonly DateTime TimestampBase = DateTime.UnixEpoch;

    /// <summary>100-nanosecond steps since the year 1, in UTC.</summary>
    public static long Ticks => Time.Date.Ticks;

    /// <summary>Milliseconds since 1970, in UTC.</summary>
    public static double Timestamp => ToTimestamp(Time.Date);

    public static double ToTimestamp(DateTime time) => (time - TimestampBase).TotalMilliseconds;
}
