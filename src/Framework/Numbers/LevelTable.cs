namespace Quillmark.LevelTableUtility;

/// <summary>Rows of numbers, one for each level from 0 on. A missing table is an empty one.</summary>
/// <param name="IsAccumulatedTable">Each row is what its level adds, not what it comes to.</param>
/// <param name="IgnoreLastValue">The last row only closes the table and has no value of its own.</param>
public readonly record struct LevelTable<T>(
    T[]? ValueArray, bool IsAccumulatedTable = false, bool IgnoreLastValue = false)
    where T : INumber<T>
{
    private ReadOnlySpan<T> Rows => ValueArray;

    public int GetLevelLimit() => Math.Max(Rows.Length - 1, 0);

    /// <summary>The first level whose value is above the current one.</summary>
    public int GetLevel(T current)
    {
        T bound = T.Zero;
        for (int level = 0; level < GetLevelLimit(); level++)
        {
            bound = IsAccumulatedTable ? bound + Rows[level] : Rows[level];
            if (current.CompareTo(bound) < 0) return level;
        }
        return GetLevelLimit();
    }

    public T GetValue(int level)
    {
        int count = Rows.Length;
        if (count == 0) return T.Zero;
        if (count == 1 || level < 0) return IgnoreLastValue ? T.Zero : Rows[0];
        if (IsAccumulatedTable) return Sum(Rows[..Math.Min(IgnoreLastValue ? level : level + 1, count)]);
        return Rows[Math.Min(level, IgnoreLastValue ? count - 2 : count - 1)];
    }

    /// <summary>The sum of all rows, which is the most that a total is allowed to reach.</summary>
    public T GetValueLimit() => Rows.Length < 2 ? T.Zero : Sum(Rows);

    /// <summary>What the next level adds.</summary>
    public T GetValuePromotionAmount(int level) =>
        level + 1 >= Rows.Length ? T.Zero : GetValue(Math.Max(level, 0) + 1) - GetValue(Math.Max(level, 0));

    /// <summary>How much of the current level is done, from 0 to 1.</summary>
    public float GetValueNormal(T current)
    {
        if (Rows.Length == 0) return 0;
        int level = GetLevel(current);
        if (level == GetLevelLimit()) return 1;

        T from = level == 0 ? T.Zero : GetValue(level - 1);
        return float.CreateTruncating(current - from) / float.CreateTruncating(GetValue(level) - from);
    }

    /// <summary>
    /// A table from a curve: the first row is the minimum, the last one the maximum, and the curve says how far between
    /// them the others are.
    /// </summary>
    public static T[] Create(
        T min, T max, int length, bool ignoreLastValue, Func<float, float> curve, Func<float, T> convert)
    {
        var rows = new T[length];
        int top = ignoreLastValue ? length - 2 : length - 1;
        float step = 1f / (ignoreLastValue ? length - 1 : length), time = 0;
        float from = float.CreateTruncating(min), to = float.CreateTruncating(max);
        for (int i = 1; i < top; i++)
        {
            time += step;
            rows[i] = convert(from + (to - from) * Math.Clamp(curve(time), 0, 1));
        }
        if (top > 0) rows[top] = max;
        if (length > 0) rows[0] = min;
        return rows;
    }

    private static T Sum(ReadOnlySpan<T> rows)
    {
        T sum = T.Zero;
        foreach (T row in rows) sum += row;
        return sum;
    }
}
