namespace Skirmora.Game;

/// <summary>A piece of an arena's ground that says where characters and things may appear on it.</summary>
public sealed class GameSceneFloor : Component
{
    private const int Tries = 64;

    private static readonly List<GameSceneFloor> buffer = [];
    private static Vector3 offset;

    /// <summary>
    /// On this object, and switched off: they are only areas. Places lie within an ellipse in each of them, more often near its middle.
    /// </summary>
    public required BoxCollider[] boxes;

    /// <summary>All in the scene.</summary>
    public static IReadOnlyList<GameSceneFloor> Buffer => buffer;

    /// <summary>What must not stand where something appears.</summary>
    public static int ObstacleLayerMask => Layer.Obstacle.ToLayerMask();

    /// <summary>The walkable place that the latest valid point has led to.</summary>
    public static Vector3 navMeshTest { get; private set; }

    /// <summary>Finds out where one can walk. Call it when an arena stands, and again when its obstacles have changed for good.</summary>
    public static void BuildNavigation() =>
        Navigation.Build(Layer.Floor.ToLayerMask(), Layer.Obstacle.ToLayerMask() | Layer.Kiosk.ToLayerMask());

    /// <summary>Nothing stands, hangs or lies buried there, and there is ground to walk on.</summary>
    public static bool ValidatePoint(Vector3 samplePoint, int obstacleLayerMask)
    {
        if (offset == default) offset = Vector3.Normalize(Physics.Gravity) * 100;
        if (Physics.Raycast(samplePoint + offset, -offset, float.PositiveInfinity, obstacleLayerMask)) return false;
        if (Navigation.Nearest(samplePoint) is not { } place) return false;
        navMeshTest = place;
        return true;
    }

    public static GameSceneFloor GetRandomTile() => buffer.PickItem();

    /// <summary>On any floor; on any ground, in an arena that doesn't say where.</summary>
    public static Vector3 GetRandomSurfacePoint(int obstacleLayerMask)
    {
        if (buffer.Count == 0) return Navigation.RandomPlace() ?? Complain(default);
        for (int i = 0; i < Tries; i++)
            if (GetRandomTile().GetRandomLocalSurfacePoint(out Vector3 place, obstacleLayerMask)) return place;
        return Complain(GetRandomTile().transform.Position);
    }

    public static Vector3 GetRandomSurfacePoint() => GetRandomSurfacePoint(ObstacleLayerMask);

    /// <summary>Somewhere near, more often closer than farther.</summary>
    public static Vector3 GetSafeSurfacePoint(Vector3 position, float radius, int obstacleLayerMask)
    {
        for (int i = 0; i < Tries; i++)
        {
            Vector3 step = InsideBall() * radius;
            if (ValidatePoint(position + step with { Y = 0 }, obstacleLayerMask)) return navMeshTest;
        }
        return Complain(position);
    }

    public static Vector3 GetSafeSurfacePoint(Vector3 position, float radius) => GetSafeSurfacePoint(position, radius, ObstacleLayerMask);

    public BoxCollider GetRandomBox() => boxes.PickItem();

    /// <summary>Tries one place on this floor. Gives the floor's own, and says no, if it is taken.</summary>
    public bool GetRandomLocalSurfacePoint(out Vector3 result, int obstacleLayerMask)
    {
        BoxCollider box = GetRandomBox();
        Vector3 inside = InsideBall(), scale = transform.Scale;
        Vector3 place = transform.Position + box.center
            + new Vector3(inside.X * box.size.X / 2 * scale.X, transform.Position.Y, inside.Z * box.size.Z / 2 * scale.Z);
        bool isValid = ValidatePoint(place, obstacleLayerMask);
        result = isValid ? navMeshTest : transform.Position;
        return isValid;
    }

    public bool GetRandomLocalSurfacePoint(out Vector3 result) => GetRandomLocalSurfacePoint(out result, ObstacleLayerMask);

    protected override void OnCreate() => buffer.Add(this);

    protected override void OnDestroy() => buffer.Remove(this);

    /// <summary>Each part of it is as likely as any other.</summary>
    private static Vector3 InsideBall()
    {
        while (true)
            if (RandomUtility.Range(-Vector3.One, Vector3.One) is var place && place.LengthSquared() <= 1) return place;
    }

    /// <summary>The nearest ground is better than nothing.</summary>
    private static Vector3 Complain(Vector3 wanted)
    {
        Vector3 instead = Navigation.Nearest(wanted) ?? wanted;
        Debug.LogWarning($"There is no free ground where it was looked for; taking {instead}.");
        return instead;
    }
}
