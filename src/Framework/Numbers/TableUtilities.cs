namespace Quillmark.LevelTableUtility;

/// <summary>Tables of totals: a row is the total at which its level ends, and a 0 closes the table.</summary>
public static class ExpTableUtility
{
    public static int GetLevel(int[]? table, int currentExp) => Read(table).GetLevel(currentExp);

    public static int GetLevelLimit(int[]? table) => Read(table).GetLevelLimit();

    /// <summary>The total at which the level ends.</summary>
    public static int GetExpToLevelUp(int[]? table, int level) => Read(table).GetValue(level);

    /// <summary>The sum of all rows. That is above the total of the highest level.</summary>
    public static int GetExpLimit(int[]? table) => Read(table).GetValueLimit();

    public static float GetExpNormal(int[]? table, int currentExp) => Read(table).GetValueNormal(currentExp);

    public static int[] CreateExpTable(int min, int max, int length, Func<float, float> curve) =>
        LevelTable<int>.Create(min, max, length, ignoreLastValue: true, curve, static it => (int)MathF.Floor(it));

    private static LevelTable<int> Read(int[]? table) => new(table, IgnoreLastValue: true);
}

/// <summary>Tables of stats: a row is the value at its level.</summary>
public static class StatTableUtility
{
    public static int GetLevel<T>(T[]? table, T currentStat) where T : INumber<T> => Read(table).GetLevel(currentStat);

    public static int GetLevelLimit<T>(T[]? table) where T : INumber<T> => Read(table).GetLevelLimit();

    public static T GetStat<T>(T[]? table, int level) where T : INumber<T> => Read(table).GetValue(level);

    public static T GetStatLimit<T>(T[]? table) where T : INumber<T> => Read(table).GetValueLimit();

    /// <summary>What the next level adds.</summary>
    public static T GetStatPromotionAmount<T>(T[]? table, int level) where T : INumber<T> =>
        Read(table).GetValuePromotionAmount(level);

    public static float[] CreateStatTable(float min, float max, int length, Func<float, float> curve) =>
        LevelTable<float>.Create(min, max, length, ignoreLastValue: false, curve, static it => it);

    public static int[] CreateStatTable(int min, int max, int length, Func<float, float> curve) =>
        LevelTable<int>.Create(min, max, length, ignoreLastValue: false, curve, static it => (int)MathF.Floor(it));

    private static LevelTable<T> Read<T>(T[]? table) where T : INumber<T> => new(table);
}
