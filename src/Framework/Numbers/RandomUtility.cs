using System.Runtime.InteropServices;

namespace Quillmark;

/// <summary>Can be drawn by lot, with a chance in proportion to its weight.</summary>
public interface IRandomWeightProvider
{
    int RandomWeight { get; }
}

public interface IRandomChanceProvider
{
    float RandomChance { get; }
}

public static class RandomUtility
{
    /// <summary>From 0 to just below 1.</summary>
    public static float Value => Luck.Random.NextSingle();

    /// <summary>-1 or 1.</summary>
    public static int Sign => Range(0, 2) * 2 - 1;

    public static float Radian => Range(0, MathF.Tau);

    /// <summary>The maximum is not included. It may lie below the minimum.</summary>
    public static int Range(int min, int max) =>
        (int)(min + (long)(((double)max - min) * Luck.Random.NextDouble()));

    public static float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>Between the two numbers of the range.</summary>
    public static float Range(Vector2 range) => Range(range.X, range.Y);

    public static Vector2 Range(Vector2 min, Vector2 max) => new(Range(min.X, max.X), Range(min.Y, max.Y));

    public static Vector3 Range(Vector3 min, Vector3 max) =>
        new(Range(min.X, max.X), Range(min.Y, max.Y), Range(min.Z, max.Z));

    public static Vector4 Range(Vector4 min, Vector4 max) =>
        new(Range(min.X, max.X), Range(min.Y, max.Y), Range(min.Z, max.Z), Range(min.W, max.W));

    public static (int x, int y) Range((int x, int y) min, (int x, int y) max) =>
        (Range(min.x, max.x), Range(min.y, max.y));

    public static (int x, int y, int z) Range((int x, int y, int z) min, (int x, int y, int z) max) =>
        (Range(min.x, max.x), Range(min.y, max.y), Range(min.z, max.z));

    public static Vector2 Range(Rect rect) => Range(rect.Corner, new(rect.Right, rect.Bottom));

    /// <summary>Inside a box, given by its centre and how far it reaches from there.</summary>
    public static Vector3 Range((Vector3 center, Vector3 extents) bounds) =>
        Range(bounds.center - bounds.extents, bounds.center + bounds.extents);

    public static Vector2 OnUnitCircle()
    {
        (float sin, float cos) = MathF.SinCos(Radian);
        return new(cos, sin);
    }

    /// <summary>More often near the centre than near the edge.</summary>
    public static Vector2 InsideUnitCircle() => OnUnitCircle() * Value;

    /// <summary>More often near the poles (±z) than between them.</summary>
    public static Vector3 OnUnitSphere()
    {
        (float sin, float cos) = MathF.SinCos(Radian);
        return new(sin * OnUnitCircle(), cos);
    }

    public static Vector3 InsideUnitSphere() => OnUnitSphere() * Value;

    public static int PickIndex<T>(this IReadOnlyList<T> items) => Range(0, items.Count);

    public static int PickIndexByRandomWeight(params ReadOnlySpan<int> weights) =>
        PickByWeight(weights, "int[].PickIndexByRandomWeight Failure");

    public static int PickIndexByRandomWeight(List<int> weights) =>
        PickByWeight(CollectionsMarshal.AsSpan(weights), "IList<int>.GetIndexByRandomWeight Failure");

    /// <summary>The chances are relative; they need not add up to 1.</summary>
    public static int PickIndexByRandomChance(params ReadOnlySpan<float> chances) =>
        PickByChance(chances, "float[].PickIndexByRandomChance Failure");

    public static int PickIndexByRandomChance(List<float> chances) =>
        PickByChance(CollectionsMarshal.AsSpan(chances), "IList<float>.GetIndexByRandomChance Failure");

    public static T PickItem<T>(this IReadOnlyList<T> items) => items[items.PickIndex()];

    public static T PickItemByRandomWeight<T>(this T[] items) where T : IRandomWeightProvider =>
        items[PickIndexByRandomWeight(items.Select(it => it.RandomWeight).ToArray())];

    public static T PickItemByRandomWeight<T>(this IReadOnlyList<T> items) where T : IRandomWeightProvider =>
        items[PickIndexByRandomWeight(items.Select(it => it.RandomWeight).ToList())];

    public static T PickItemByRandomChance<T>(this T[] items) where T : IRandomChanceProvider =>
        items[PickIndexByRandomChance(items.Select(it => it.RandomChance).ToArray())];

    public static T PickItemByRandomChance<T>(this IReadOnlyList<T> items) where T : IRandomChanceProvider =>
        items[PickIndexByRandomChance(items.Select(it => it.RandomChance).ToList())];

    private static int PickByWeight(ReadOnlySpan<int> weights, string failure)
    {
        int sum = 0;
        foreach (int weight in weights) sum += weight;

        int rest = Range(0, sum);
        for (int i = 0; i < weights.Length; i++)
            if ((rest -= weights[i]) < 0) return i;
        throw new InvalidOperationException(failure);
    }

    private static int PickByChance(ReadOnlySpan<float> chances, string failure)
    {
        if (chances.IsEmpty) throw new InvalidOperationException(failure);

        float sum = 0;
        foreach (float chance in chances) sum += chance;

        // Rounding may leave a rest behind the last one, which then counts as picked.
        float rest = Range(0, sum);
        int picked = 0;
        for (int i = 0; i < chances.Length && rest >= 0; i++)
            if (chances[i] > 0)
            {
                picked = i;
                rest -= chances[i];
            }
        return picked;
    }
}

/// <summary>Like dice: the maximum is included.</summary>
public static class DiceUtility
{
    /// <summary>From 0 to just below 1.</summary>
    public static float Chance => RandomUtility.Value;

    public static int Roll(int faceCount) => RandomUtility.Range(0, faceCount) + 1;

    public static int Range(int min, int max) => RandomUtility.Range(min, max + 1);

    public static float Range(float min, float max) => RandomUtility.Range(min, max);
}
