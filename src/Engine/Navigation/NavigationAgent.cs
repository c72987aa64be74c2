namespace Skirmora.Engine;

/// <summary>How early an agent steers around others: half a metre ahead for each grade.</summary>
public enum AvoidanceQuality { None, Low, Medium, Good, High }

/// <summary>
/// Keeps its object on the walkable ground and knows the way. It never moves anybody: whoever walks hands in the next
/// position, and gets as far as walls allow.
/// </summary>
public sealed class NavigationAgent : Component
{
    private static readonly List<NavigationAgent> all = [];

    private const float SearchInterval = 0.5f;

    /// <summary>Sliding around a corner is no reason to look for another way: it may lead back, again and again.</summary>
    private const float Leeway = 0.12f;

    private readonly List<Vector3> corners = [];
    private double nextSearch;
    private float distanceBefore;
    private bool hasDestination;
    private int next;

    public float Radius { get; set; } = 0.5f;

    /// <summary>Agents steer around those with the same or a lower number.</summary>
    public int AvoidancePriority { get; set; } = 50;

    public AvoidanceQuality Avoidance { get; set; } = AvoidanceQuality.High;

    /// <summary>For whoever walks: how near to the end is near enough.</summary>
    public float StoppingDistance { get; set; }

    /// <summary>A way was asked for and is found before this frame ends.</summary>
    public bool PathPending { get; private set; }

    public Vector3 Destination { get; private set; }

    public bool IsOnNavMesh => IsLive && Navigation.IsWalkable(transform.Position);

    public Vector3 NextPosition
    {
        get => transform.Position;
        set => transform.Position = Navigation.Slide(transform.Position, value);
    }

    /// <summary>Where to walk now: the next corner, always beyond the radius, or the end of the way.</summary>
    public Vector3 SteeringTarget
    {
        get
        {
            Vector3 position = transform.Position;
            if (corners.Count == 0) return position;

            Vector3 corner = corners[next], way = corner - position;
            float distance = way.Length();
            if (distance == 0) return corner;
            if (distance < Radius && next < corners.Count - 1) corner += way * (Radius / distance);
            return corner + SideStep(position, way / distance) * distance;
        }
    }

    /// <summary>Along the way; endless until it is found, and 0 without one.</summary>
    public float RemainingDistance
    {
        get
        {
            if (corners.Count == 0) return hasDestination ? float.PositiveInfinity : 0;
            float distance = Vector3.Distance(transform.Position, corners[next]);
            for (int i = next + 1; i < corners.Count; i++) distance += Vector3.Distance(corners[i - 1], corners[i]);
            return distance;
        }
    }

    /// <summary>A place that can't be reached stands for the nearest one that can.</summary>
    public void SetDestination(Vector3 place)
    {
        Destination = place;
        hasDestination = PathPending = true;
    }

    public void ResetPath()
    {
        hasDestination = PathPending = false;
        corners.Clear();
    }

    /// <summary>Jumps to a place, or to the nearest one with ground. The destination stays.</summary>
    public void Warp(Vector3 place)
    {
        transform.Position = Navigation.Nearest(place) ?? place;
        PathPending = hasDestination;
        nextSearch = 0;
    }

    protected internal override void OnEnable()
    {
        all.Add(this);
        Warp(transform.Position);
    }

    protected internal override void OnDisable() => all.Remove(this);

    internal static void StepAll()
    {
        if (!Navigation.HasGround) return;
        foreach (NavigationAgent agent in all) agent.Step();
    }

    private void Step()
    {
        if (!IsOnNavMesh) Warp(transform.Position);
        if (PathPending) FindPath();
        if (corners.Count > 0) Follow();
    }

    /// <summary>
    /// How far to go sideways for each metre ahead, to get past the nearest agent in the way. Two who meet both keep to
    /// their right. Nobody steps aside for a character that they walk to, nor into a wall.
    /// </summary>
    private Vector3 SideStep(Vector3 position, Vector3 ahead)
    {
        float nearest = (int)Avoidance * 0.5f;
        Vector3 right = new(-ahead.Z, 0, ahead.X), step = default;
        foreach (NavigationAgent other in all)
        {
            if (other == this || other.AvoidancePriority > AvoidancePriority) continue;
            Vector3 way = other.transform.Position - position;
            float distance = Vector3.Dot(way, ahead), side = Vector3.Dot(way, right), room = Radius + other.Radius;
            if (distance <= 0 || distance - room > nearest || MathF.Abs(side) >= room) continue;
            if (Vector3.Distance(other.transform.Position, Destination) < room) continue;

            nearest = distance - room;
            step = right * ((side > 0.05f ? side - room : side + room) / MathF.Max(distance, Radius));
        }
        return step == default || Navigation.IsClear(position, position + (ahead + step) * Radius) ? step : default;
    }

    private void FindPath()
    {
        PathPending = false;
        distanceBefore = float.PositiveInfinity;
        if (DidDestinationCreep()) return;

        Navigation.FindPath(transform.Position, Destination, corners);
        nextSearch = Time.Now + SearchInterval;
        next = 0;
    }

    /// <summary>A chased character moves on every frame. Its trail is way enough until the next search.</summary>
    private bool DidDestinationCreep()
    {
        if (Time.Now >= nextSearch || corners.Count == 0) return false;
        if (Vector3.Distance(corners[^1], Destination) > Radius || !Navigation.IsWalkable(Destination)) return false;

        Vector3 beforeLast = next < corners.Count - 1 ? corners[^2] : transform.Position;
        if (Navigation.IsClear(beforeLast, Destination)) corners[^1] = Destination;
        else if (Navigation.IsClear(corners[^1], Destination)) corners.Add(Destination);
        else return false;
        return true;
    }

    /// <summary>Turns to the next corner once it is in sight, and finds another way when pushed off this one.</summary>
    private void Follow()
    {
        Vector3 position = transform.Position;
        while (next < corners.Count - 1 && Navigation.IsClear(position, corners[next + 1])) next++;
        float distance = RemainingDistance;
        bool isHeld = distance > distanceBefore - 0.001f; // pressed against a wall that it thought to slide along
        if (!Navigation.IsClear(position, corners[next], isHeld ? 0 : Leeway))
        {
            nextSearch = 0;
            FindPath();
            distance = RemainingDistance;
        }

        // Whoever has just passed the end needn't turn round for half a step.
        if (distance < Radius && distance >= distanceBefore) ResetPath();
        distanceBefore = distance;
    }
}
