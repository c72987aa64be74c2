namespace Skirmora.Engine;

/// <param name="Until">In seconds since the start of the program.</param>
/// <param name="IsCovered">Whatever stands in front hides it.</param>
public readonly record struct DrawnLine(Vector3 Start, Vector3 End, Color Color, double Until, bool IsCovered);

/// <summary>What developers see of rays, ways and places. It takes a development build.</summary>
public static class DrawnLines
{
    private static readonly List<DrawnLine> all = [];

    /// <summary>Those of this frame.</summary>
    public static IReadOnlyList<DrawnLine> All
    {
        get
        {
            if (all.Count > 0) all.RemoveAll(static it => it.Until < Time.SinceStart);
            return all;
        }
    }

    /// <param name="duration">In seconds; 0 is one frame.</param>
    public static void Add(Vector3 start, Vector3 end, Color color, float duration = 0, bool depthTest = true)
    {
        if (!Application.IsDebugBuild) return;
        if (all.Count == all.Capacity) _ = All; // without a window nobody else tidies up
        all.Add(new(start, end, color, Time.SinceStart + duration, depthTest));
    }
}
