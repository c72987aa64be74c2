namespace Skirmora.Engine;

/// <summary>
/// Where one can stand. Each point of a grid knows how far it is to the nearest wall or edge, and between the points
/// the distance is interpolated; ground is where it leaves room for a character. Flat walls come out exactly, at any
/// angle, so one slides along them without a jolt.
/// </summary>
internal sealed class Ground
{
    public const float Cell = 0.25f;

    private const float Reach = 2 * Cell;
    private const float Headroom = 2;

    /// <summary>Around corners the interpolation is this far off.</summary>
    private const float Tolerance = 0.03f;
    private const float SmallestIsland = 4;

    private static readonly float diagonal = Cell * MathF.Sqrt(2);

    private readonly Stack<int> unseen = new();
    private float[] room = [];
    private int[] islands = [];
    private Vector3 corner;
    private float radius;

    public int Width { get; private set; }

    public int Count => Width * Depth;

    private int Depth { get; set; }

    /// <summary>The steps to the eight neighbours of a point: first the straight ones, then the diagonals.</summary>
    public int[] Neighbours { get; } = new int[8];

    /// <summary>The same steps in metres.</summary>
    public Vector3[] Ways { get; } = new Vector3[8];

    public void Build(int floorLayers, int obstacleLayers, float radius)
    {
        this.radius = radius;
        Physics.Settle();
        Hull[] floors = HullsOn(floorLayers);
        LayGrid(floors);
        Measure(floors, 0, static (room, distance) => distance < Tolerance ? float.MaxValue : room);
        Hull[] obstacles = Array.FindAll(HullsOn(obstacleLayers), static it => it.Bounds.Min.Y <= Headroom && it.Bounds.Max.Y >= Tolerance);
        Measure(obstacles, radius + Reach, MathF.Min);
        SpreadDistances();
        FindIslands();
    }

    public Vector3 PlaceOf(int point) => corner + new Vector3(point % Width, 0, point / Width) * Cell;

    public bool IsOpen(int point) => islands[point] > 0;

    /// <summary>The square that begins at a point is open on all its corners.</summary>
    public bool IsOpenCell(int point) =>
        IsOpen(point) && IsOpen(point + 1) && IsOpen(point + Width) && IsOpen(point + Width + 1);

    public int IslandOf(int point) => islands[point];

    public bool Holds(Vector3 place) => Room(place) >= radius - Tolerance && PointAt(place) >= 0;

    /// <summary>The nearest open one of the four points around a place, or -1.</summary>
    public int PointAt(Vector3 place)
    {
        (int x, int z) = CellAt(place);
        int best = -1;
        float nearest = float.MaxValue;
        for (int i = 0; i < 4; i++)
        {
            int point = (z + i / 2) * Width + x + i % 2;
            float distance = Flat(PlaceOf(point) - place).LengthSquared();
            if (IsOpen(point) && distance < nearest) (nearest, best) = (distance, point);
        }
        return best;
    }

    /// <summary>The nearest open point at any distance, on one island or on any.</summary>
    public int Nearest(Vector3 place, int island = 0)
    {
        int centerX = Math.Clamp((int)((place.X - corner.X) / Cell + 0.5f), 0, Width - 1);
        int centerZ = Math.Clamp((int)((place.Z - corner.Z) / Cell + 0.5f), 0, Depth - 1);
        int best = -1;
        float nearest = float.MaxValue;
        for (int ring = 0; ring < Width + Depth && (ring - 1) * Cell < nearest; ring++)
            for (int z = Math.Max(centerZ - ring, 0); z <= Math.Min(centerZ + ring, Depth - 1); z++)
            {
                bool isWholeRow = Math.Abs(z - centerZ) == ring;
                for (int x = centerX - ring; x <= centerX + ring; x += isWholeRow ? 1 : 2 * ring)
                {
                    int point = z * Width + x;
                    if (x < 0 || x >= Width || !IsOpen(point) || island > 0 && islands[point] != island) continue;
                    float distance = Flat(PlaceOf(point) - place).Length();
                    if (distance < nearest) (nearest, best) = (distance, point);
                }
            }
        return best;
    }

    /// <summary>The place itself, or the nearest one with enough room.</summary>
    public Vector3 Clamp(Vector3 place)
    {
        place = Flat(place);
        for (int tries = 8; tries > 0; tries--)
        {
            float missing = radius - Room(place, out Vector3 outward), slope = outward.LengthSquared();
            if (missing <= 0 || slope < 0.1f) break;
            place += outward * ((missing + 1e-4f) / slope);
        }
        return Holds(place) ? place : PlaceOf(Nearest(place));
    }

    /// <summary>Goes as far as walls allow, and along them.</summary>
    public Vector3 Slide(Vector3 from, Vector3 to)
    {
        Vector3 way = Flat(to - from);
        int steps = (int)(way.Length() / (radius / 2)) + 1;
        for (int i = 0; i < steps; i++) from = Clamp(from + way / steps);
        return from;
    }

    /// <summary>One can walk straight across. Where there is much room, it looks in long strides.</summary>
    /// <param name="leeway">How far the way may lead into walls, for one who slides along them anyway.</param>
    public bool IsClear(Vector3 from, Vector3 to, float leeway = 0)
    {
        Vector3 way = Flat(to - from);
        float length = way.Length();
        for (float walked = 0; ;)
        {
            float spare = Room(length == 0 ? from : from + way * (walked / length)) - radius;
            if (spare < -Tolerance - leeway) return false;
            if (walked >= length) return true;
            walked = MathF.Min(walked + MathF.Max(spare * 0.9f, Cell / 2), length);
        }
    }

    private static Vector3 Flat(Vector3 it) => it with { Y = 0 };

    private float Room(Vector3 place) => Room(place, out _);

    /// <param name="outward">The way to more room.</param>
    private float Room(Vector3 place, out Vector3 outward)
    {
        (int x, int z) = CellAt(place);
        float right = Math.Clamp((place.X - corner.X) / Cell - x, 0, 1);
        float up = Math.Clamp((place.Z - corner.Z) / Cell - z, 0, 1);
        int at = z * Width + x;
        float a = room[at], b = room[at + 1], c = room[at + Width], d = room[at + Width + 1];

        outward = new Vector3(float.Lerp(b - a, d - c, up), 0, float.Lerp(c - a, d - b, right)) / Cell;
        return float.Lerp(float.Lerp(a, b, right), float.Lerp(c, d, right), up);
    }

    private (int x, int z) CellAt(Vector3 place) => (
        Math.Clamp((int)((place.X - corner.X) / Cell), 0, Width - 2),
        Math.Clamp((int)((place.Z - corner.Z) / Cell), 0, Depth - 2));

    private static Hull[] HullsOn(int layers) =>
        [.. Physics.Colliders.Where(it => !it.isTrigger && it.gameObject.IsOn(layers)).Select(static it => it.Hull)];

    /// <summary>Over all floors, with a row outside of them on each side.</summary>
    private void LayGrid(Hull[] floors)
    {
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        foreach (Hull floor in floors)
        {
            min = Vector3.Min(min, floor.Bounds.Min.FromJitter());
            max = Vector3.Max(max, floor.Bounds.Max.FromJitter());
        }
        if (min.X > max.X) min = max = default;

        corner = Flat(min) - new Vector3(Cell, 0, Cell);
        Width = (int)((max.X - min.X) / Cell) + 3;
        Depth = (int)((max.Z - min.Z) / Cell) + 3;
        if (room.Length < Count) (room, islands) = (new float[Count], new int[Count]);
        Array.Clear(room);
        Array.Clear(islands);

        (int x, int z)[] ways = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (-1, 1), (1, -1), (-1, -1)];
        for (int i = 0; i < ways.Length; i++)
        {
            Neighbours[i] = ways[i].z * Width + ways[i].x;
            Ways[i] = new Vector3(ways[i].x, 0, ways[i].z) * Cell;
        }
    }

    /// <summary>Changes the room of all points on and near some shapes by their distance from each, seen at half its height.</summary>
    private void Measure(Hull[] shapes, float reach, Func<float, float, float> change) => Parallel.For(0, Depth, z =>
    {
        foreach (Hull it in shapes)
        {
            Vector3 min = it.Bounds.Min.FromJitter(), max = it.Bounds.Max.FromJitter();
            (int left, int bottom) = CellAt(min - new Vector3(reach));
            (int right, int top) = CellAt(max + new Vector3(reach));
            if (z < bottom || z > top + 1) continue;
            for (int x = left; x <= right + 1; x++)
            {
                ref float room = ref this.room[z * Width + x];
                room = change(room, it.Distance(corner + new Vector3(x * Cell, (min.Y + max.Y) / 2, z * Cell)));
            }
        }
    });

    /// <summary>Exact around walls; from there it goes on from point to point, there and back.</summary>
    private void SpreadDistances()
    {
        for (int i = Width + 1; i < Count; i++)
            room[i] = Least(room[i], room[i - 1], room[i - Width], room[i - Width - 1], room[i - Width + 1]);
        for (int i = Count - Width - 2; i >= 0; i--)
            room[i] = Least(room[i], room[i + 1], room[i + Width], room[i + Width + 1], room[i + Width - 1]);

        static float Least(float own, float side, float row, float slant, float otherSlant) =>
            MathF.Min(own, MathF.Min(MathF.Min(side, row) + Cell, MathF.Min(slant, otherSlant) + diagonal));
    }

    /// <summary>Numbers what hangs together. A gap among crates is no ground: nobody could leave it.</summary>
    private void FindIslands()
    {
        int count = 0;
        for (int start = 0; start < Count; start++)
        {
            if (islands[start] != 0 || room[start] < radius) continue;
            if (Fill(start, ++count) * Cell * Cell < SmallestIsland) Fill(start, -1);
        }
    }

    private int Fill(int start, int island)
    {
        int size = 0, former = islands[start];
        islands[start] = island;
        unseen.Push(start);
        while (unseen.TryPop(out int point))
        {
            size++;
            for (int i = 0; i < 4; i++)
            {
                int next = point + Neighbours[i];
                if (islands[next] != former || room[next] < radius) continue;
                islands[next] = island;
                unseen.Push(next);
            }
        }
        return size;
    }
}
