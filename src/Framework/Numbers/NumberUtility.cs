namespace Quillmark;

public static class NumericExtensions
{
    /// <summary>The place after so many steps around a circle of places.</summary>
    public static int ToRotaryValue(this int count, int movement) => (count + movement % count) % count;

    /// <summary>How far the value has come between two others, from 0 to 1.</summary>
    public static float FindPercentOfValue(float value, float min, float max) =>
        Math.Clamp((value - min) / (max - min), 0, 1);

    public static float FindValueOfPercent(float percent, float min, float max) =>
        float.Lerp(min, max, Math.Clamp(percent, 0, 1));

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
    /// <summary>The place among all values of its type, or -1.</summary>
    public static int GetValueIndex<T>(this T current) where T : struct, Enum => Enum.GetValues<T>().IndexOf(current);
}

public static class DateTimeUtility
{
    /// <summary>100-nanosecond steps since the year 1, in UTC.</summary>
    public static long Ticks => Time.Date.Ticks;

    /// <summary>Milliseconds since 1970, in UTC.</summary>
    public static double Timestamp => ToTimestamp(Time.Date);

    public static double ToTimestamp(DateTime time) => (time - DateTime.UnixEpoch).TotalMilliseconds;
}
