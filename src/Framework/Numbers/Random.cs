using Quillmark;

namespace Tarnwick;

/// <summary>Draws of chance that the game itself needs.</summary>
public static class Random
{
    public static bool Bool => Luck.Random.NextSingle() < .5f;

    /// <summary>-1 or 1.</summary>
    public static int Sign => Bool ? -1 : 1;

    /// <summary>Digits and small letters.</summary>
    public static string String(int length) =>
        Luck.Random.GetString("1234567890qwertyuiopasdfghjklzxcvbnm", Math.Max(length, 0));

    /// <summary>At an even distance from the centre between the two.</summary>
    public static Vector2 InsideUnitDonut(float minRadius, float maxRadius) =>
        RandomUtility.OnUnitCircle() * RandomUtility.Range(minRadius, maxRadius);
}
