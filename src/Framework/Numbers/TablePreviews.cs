namespace Quillmark.LevelTableUtility;

/// <summary>To try out experience tables before they go into content: set the curve, rebuild, and read what a total comes to.</summary>
public sealed class TestExpTable : Component
{
    public int currentExp;
    public int[]? expTable;
    public int expMin, expMax, expTableLength;
    public Curve? expTableCurve;

    /// <summary>As players count: the first one is 1.</summary>
    public int level => ExpTableUtility.GetLevel(expTable, currentExp) + 1;

    public float expPercent => ExpTableUtility.GetExpNormal(expTable, currentExp) * 100;

    /// <summary>Does nothing without a length and a curve of at least two keys.</summary>
    public void RebuildExpTable()
    {
        if (expTableLength >= 1 && expTableCurve is { Keys.Count: >= 2 } curve)
            expTable = ExpTableUtility.CreateExpTable(expMin, expMax, expTableLength, curve.Evaluate);
    }
}

/// <summary>The same for stats by level.</summary>
public sealed class TestStatTable : Component
{
    /// <summary>As players count.</summary>
    public int level = 1;
    public float[]? statTable;
    public float statMin, statMax;
    public int statTableLength;
    public Curve? statTableCurve;

    public float power => StatTableUtility.GetStat(statTable, level - 1);

    /// <inheritdoc cref="TestExpTable.RebuildExpTable"/>
    public void RebuildStatTable()
    {
        if (statTableLength >= 1 && statTableCurve is { Keys.Count: >= 2 } curve)
            statTable = StatTableUtility.CreateStatTable(statMin, statMax, statTableLength, curve.Evaluate);
    }
}
