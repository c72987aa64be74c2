namespace Skirmora.Engine;

/// <summary>The walkable ground, at height 0, and the ways over it.</summary>
public static class Navigation
{
    private static readonly Ground ground = new();
    private static readonly PathFinder paths = new(ground);

    /// <summary>There is something to stand on.</summary>
    public static bool HasGround { get; private set; }

    /// <summary>Call it when a scene stands, and again when its obstacles have changed for good.</summary>
    /// <param name="radius">The room that a character needs on all sides.</param>
    public static void Build(int floorLayers, int obstacleLayers, float radius = 0.4f)
    {
        ground.Build(floorLayers, obstacleLayers, radius);
        HasGround = ground.Nearest(default) >= 0;
    }

    /// <summary>The nearest walkable place, however far it is; null without any ground.</summary>
    public static Vector3? Nearest(Vector3 place) => HasGround ? ground.Clamp(place) : null;

    public static bool IsWalkable(Vector3 place) => HasGround && ground.Holds(place);

    /// <summary>Each part of the ground is as likely as any other.</summary>
    public static Vector3? RandomPlace()
    {
        if (!HasGround) return null;
        while (true)
            if (Luck.Random.Next(ground.Count) is var point && ground.IsOpen(point)) return ground.PlaceOf(point);
    }

    /// <summary>The ground as triangles, to look at it: one strip for each row of the grid.</summary>
    public static (List<Vector3> vertices, List<int> triangles) Triangulate()
    {
        List<Vector3> vertices = [];
        List<int> triangles = [];
        for (int point = 0; point < ground.Count; point++)
        {
            if (!ground.IsOpenCell(point)) continue;
            int start = point, first = vertices.Count;
            while (ground.IsOpenCell(point)) point++;
            vertices.AddRange([ground.PlaceOf(start), ground.PlaceOf(point),
                ground.PlaceOf(start + ground.Width), ground.PlaceOf(point + ground.Width)]);
            triangles.AddRange([first, first + 2, first + 1, first + 1, first + 2, first + 3]);
        }
        return (vertices, triangles);
    }

    /// <summary>The corners of the way and its end, which is the nearest place that can be reached.</summary>
    internal static void FindPath(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        from = ground.Clamp(from);
        to = ground.Clamp(to);
        int island = ground.IslandOf(ground.PointAt(from));
        if (ground.IslandOf(ground.PointAt(to)) != island) to = ground.PlaceOf(ground.Nearest(to, island));
        paths.Find(from, to, corners);
    }

    /// <summary>One can walk straight from one place to the other.</summary>
    /// <param name="leeway">How far the way may lead into walls, for one who slides along them anyway.</param>
    public static bool IsClear(Vector3 from, Vector3 to, float leeway = 0) => HasGround && ground.IsClear(from, to, leeway);

    internal static Vector3 Slide(Vector3 from, Vector3 to) => HasGround ? ground.Slide(from, to) : to;
}
