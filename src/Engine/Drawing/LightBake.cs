using System.Buffers;
using System.Runtime.CompilerServices;
using static Skirmora.Engine.Space;

namespace Skirmora.Engine;

/// <summary>
/// Computes what the lamps and the night sky do to everything that never moves. It works on a snapshot, so it may run
/// beside the game.
/// </summary>
public sealed class LightBake
{
    private const float FootShade = .55f;

    /// <summary>Things are lit from a little before their surface, so that they don't shade themselves.</summary>
    private const float Lift = .07f;

    private static readonly Vector3 Key = Color.Hex("#86B6CC").Rgb * .36f;
    private static readonly Vector3 Sky = Color.Hex("#3F7086").Rgb * .62f;
    private static readonly Vector3 Ground = Color.Hex("#2B2A4A").Rgb * .60f;

    private readonly LightSource[] lamps;
    private readonly Box[] boxes;
    private readonly Mound[] mounds;

    public LightBake()
    {
        List<LightSource> lamps = [];
        foreach (Light it in Light.All)
            if (it.IsBaked) lamps.Add(it.Source);
        List<Box> boxes = [];
        List<Mound> mounds = [];
        foreach (LightBlocker it in LightBlocker.All)
            if (it.isLeafy) mounds.Add(new(it));
            else boxes.Add(new(it));
        (this.lamps, this.boxes, this.mounds) = ([.. lamps], [.. boxes], [.. mounds]);
    }

    private LightBake(LightSource[] lamps, Box[] boxes, Mound[] mounds) =>
        (this.lamps, this.boxes, this.mounds) = (lamps, boxes, mounds);

    /// <summary>How many of the processor's paint a floor.</summary>
    public int Cores { get; init; } = Environment.ProcessorCount;

    /// <summary>
    /// A mesh that stands at a place, in the colours that the light leaves it. Corners that follow each other lie close together, so
    /// even a long wall is lit patch by patch.
    /// </summary>
    public BrushCorner[] Paint(Mesh mesh, Matrix4x4 place)
    {
        const int Patch = 256;
        var corners = new BrushCorner[mesh.Vertices.Length];
        Parallel.For(0, (corners.Length + Patch - 1) / Patch, patch =>
        {
            int first = patch * Patch, count = Math.Min(Patch, corners.Length - first);
            Paint(mesh.Vertices.AsSpan(first, count), place, corners.AsSpan(first, count));
        });
        return corners;
    }

    [MethodImpl(CompiledCode.FastAtOnce)]
    private void Paint(ReadOnlySpan<Vertex> vertices, Matrix4x4 place, Span<BrushCorner> corners)
    {
        LightBake here = Around(Ball.Around(vertices, place));
        for (int i = 0; i < corners.Length; i++)
        {
            Vertex it = vertices[i];
            Vector3 at = Vector3.Transform(it.Position, place);
            Vector3 light = it.Glows ? Vector3.One
                : here.LightAt(at, Vector3.Normalize(Vector3.TransformNormal(it.Normal, place)));
            corners[i] = new(at, new Color(it.Color.R * light.X, it.Color.G * light.Y, it.Color.B * light.Z).Pack());
        }
    }

    /// <summary>
    /// The floor as a picture, from back to front. Light is sampled on a coarse grid and blended; the colours have the
    /// full size.
    /// </summary>
    public uint[] Paint(FloorArea area, Func<float, float, Color> colorAt)
    {
        const int Grid = 4, Tile = 16;
        int rays = area.IsCoarse ? 1 : 4; // its shadows are soft enough
        int samples = area.IsCoarse ? 2 : 1; // across and down: a single one would make stairs of its edges
        int columns = area.PixelWidth / Grid + 2, rows = area.PixelHeight / Grid + 2;
        int tilesAcross = (columns + Tile - 1) / Tile, tilesDown = (rows + Tile - 1) / Tile;
        var light = new Vector3[columns * rows];
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Cores };
        Parallel.For(0, tilesAcross * tilesDown, cores, tile =>
        {
            int left = tile % tilesAcross * Tile, back = tile / tilesAcross * Tile;
            Vector3 corner = area.ToWorld(left * Grid, back * Grid),
                middle = area.ToWorld((left + Tile / 2) * Grid, (back + Tile / 2) * Grid);
            LightBake here = Around(middle, Vector3.Distance(corner, middle));
            for (int row = back; row < Math.Min(back + Tile, rows); row++)
                for (int column = left; column < Math.Min(left + Tile, columns); column++)
                    light[row * columns + column] = here.LightOnFloor(area.ToWorld(column * Grid, row * Grid), rays);
        });

        var pixels = new uint[area.PixelWidth * area.PixelHeight];
        Parallel.For(0, area.PixelHeight, cores, [MethodImpl(CompiledCode.FastAtOnce)] (y) =>
        {
            for (int x = 0; x < area.PixelWidth; x++)
            {
                int corner = y / Grid * columns + x / Grid;
                float across = x % Grid / (float)Grid;
                Vector3 back = Vector3.Lerp(light[corner], light[corner + 1], across);
                Vector3 front = Vector3.Lerp(light[corner + columns], light[corner + columns + 1], across);
                Vector3 here = Vector3.Lerp(back, front, y % Grid / (float)Grid);
                Vector3 color = default;
                for (int i = 0; i < samples * samples; i++)
                {
                    Vector2 place = area.FromMiddle(x + (i % samples + .5f) / samples, y + (i / samples + .5f) / samples);
                    color += colorAt(place.X, place.Y).Rgb;
                }
                color *= here / (samples * samples);
                pixels[y * area.PixelWidth + x] = new Color(color.X, color.Y, color.Z).Pack();
            }
        });
        return pixels;
    }

    /// <summary>Only what makes a difference to a thing.</summary>
    public LightBake Around(Ball it) => Around(it.Middle, it.Radius + Lift);

    /// <summary>Whatever stands in it looks the same.</summary>
    public bool IsLike(LightBake other) =>
        lamps.AsSpan().SequenceEqual(other.lamps) && boxes.AsSpan().SequenceEqual(other.boxes)
        && mounds.AsSpan().SequenceEqual(other.mounds);

    /// <summary>For a thing or a patch of floor: mostly next to nothing.</summary>
    private LightBake Around(Vector3 middle, float radius)
    {
        const float Blur = .2f;
        LightSource[] near = Choose(lamps, it => Vector3.Distance(it.Position, middle) < it.Radius + radius);
        return new(near, Choose(boxes, it => Matters(it.Ball)), Choose(mounds, it => Matters(it.Ball)));

        bool Matters(Ball it)
        {
            if (it.IsNear(middle, radius + FootShade) || it.IsMet(middle, Ambience.KeyDirection, radius + Blur)) return true;
            foreach (LightSource lamp in near)
                if (it.IsMet(middle, Vector3.Normalize(lamp.Position - middle), radius + Blur)) return true;
            return false;
        }
    }

    /// <summary>There are thousands of these lists, so nothing but the list itself is left behind.</summary>
    private static T[] Choose<T>(T[] all, Predicate<T> matters)
    {
        T[] chosen = ArrayPool<T>.Shared.Rent(all.Length);
        int count = 0;
        foreach (T it in all)
            if (matters(it)) chosen[count++] = it;
        T[] result = chosen[..count];
        ArrayPool<T>.Shared.Return(chosen);
        return result;
    }

    [MethodImpl(CompiledCode.FastAtOnce)]
    private Vector3 LightAt(Vector3 place, Vector3 normal)
    {
        Vector3 point = place + Lift * normal;
        float openness = .55f + .45f * SmoothStep(0, .7f, place.Y);
        float facing = Vector3.Dot(normal, Ambience.KeyDirection);
        float key = .45f * SmoothStep(-.12f, .02f, facing) + .55f * SmoothStep(.40f, .60f, facing);
        if (key > 0 && IsShaded(point, Ambience.KeyDirection, float.MaxValue, isOnFloor: false)) key = 0;
        return Vector3.Lerp(Ground, Sky, normal.Y / 2 + .5f) * openness
            + Key * key
            + LampsAt(point, normal, isOnFloor: false) * (.5f + .5f * openness);
    }

    [MethodImpl(CompiledCode.FastAtOnce)]
    private Vector3 LightOnFloor(Vector3 point, int rays)
    {
        float openness = .5f + .5f * SmoothStep(0, FootShade, DistanceToNearest(point));
        float key = 0;
        Vector3 lamps = default;
        for (int i = 0; i < rays; i++)
        {
            Vector3 jitter = rays == 1 ? default : new(i % 2 - .5f, 0, i / 2 - .5f);
            Vector3 from = point + .03f * jitter;
            Vector3 towardsKey = Vector3.Normalize(Ambience.KeyDirection + .035f * jitter);
            if (!IsShaded(from, towardsKey, float.MaxValue, isOnFloor: true)) key++;
            lamps += LampsAt(from, Vector3.UnitY, isOnFloor: true, .14f * jitter);
        }
        return Sky * openness + Key * (key / rays) + lamps / rays * (.55f + .45f * openness);
    }

    /// <summary>Farther than the shade at the foot of things makes no difference.</summary>
    private float DistanceToNearest(Vector3 point)
    {
        float nearest = FootShade;
        foreach (ref readonly Box box in boxes.AsSpan())
            if (box.StandsOnFloor && box.Ball.IsNear(point, nearest)) nearest = MathF.Min(nearest, box.DistanceOnFloor(point));
        foreach (ref readonly Mound mound in mounds.AsSpan())
            nearest = MathF.Min(nearest, mound.DistanceOnFloor(point));
        return nearest;
    }

    [MethodImpl(CompiledCode.FastAtOnce)]
    private Vector3 LampsAt(Vector3 point, Vector3 normal, bool isOnFloor, Vector3 jitter = default)
    {
        const float GlobeRadius = .25f;
        Vector3 sum = default;
        foreach (ref readonly LightSource lamp in lamps.AsSpan())
        {
            float strength = lamp.StrengthAt(point);
            if (strength < .003f) continue;
            Vector3 towards = lamp.Position + jitter - point;
            float distance = towards.Length();
            towards /= distance;
            float facing = lamp.FacingOf(normal, towards);
            if (facing > 0 && !IsShaded(point, towards, distance - GlobeRadius, isOnFloor))
                sum += lamp.Color * strength * facing;
        }
        return sum;
    }

    [MethodImpl(CompiledCode.FastAtOnce)]
    private bool IsShaded(Vector3 from, Vector3 direction, float reach, bool isOnFloor)
    {
        foreach (ref readonly Box box in boxes.AsSpan())
            if (box.IsHit(from, direction, reach)) return true;
        foreach (ref readonly Mound mound in mounds.AsSpan())
            if (mound.Contains(from) ? isOnFloor : mound.IsHit(from, direction)) return true;
        return false;
    }

    private readonly record struct Box
    {
        private readonly Vector3 half;
        private readonly Matrix4x4 toBox;

        public Box(LightBlocker it)
        {
            Vector3 middle = it.transform.ToWorld(it.center);
            half = it.size * it.transform.Scale / 2;
            toBox = Move(-middle) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(it.transform.Rotation));
            Ball = new(middle, half.Length());
            StandsOnFloor = middle.Y - half.Y < .2f;
        }

        public Ball Ball { get; }

        public bool StandsOnFloor { get; }

        /// <summary>Only from outside: a ray that starts within leaves freely.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool IsHit(Vector3 from, Vector3 direction, float reach)
        {
            if (!Ball.IsMet(from, direction)) return false;

            Vector3 start = Vector3.Transform(from, toBox), step = Vector3.TransformNormal(direction, toBox);
            Vector3 a = (-half - start) / step, b = (half - start) / step;
            Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
            float enter = MathF.Max(near.X, MathF.Max(near.Y, near.Z));
            float leave = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
            return enter <= leave && enter > 1e-3f && enter <= reach;
        }

        public float DistanceOnFloor(Vector3 point)
        {
            Vector3 away = Vector3.Max(Vector3.Abs(Vector3.Transform(point, toBox)) - half, default);
            return new Vector2(away.X, away.Z).Length();
        }
    }

    private readonly record struct Mound
    {
        private readonly Vector3 middle, half;

        public Mound(LightBlocker it)
        {
            (middle, half) = (it.transform.ToWorld(it.center), it.size * it.transform.Scale / 2);
            Ball = new(middle, half.Length());
        }

        public Ball Ball { get; }

        public bool Contains(Vector3 point) => ((point - middle) / half).LengthSquared() <= 1;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool IsHit(Vector3 from, Vector3 direction)
        {
            Vector3 start = (from - middle) / half, step = direction / half;
            float along = Vector3.Dot(start, step);
            return along < 0 && along * along > step.LengthSquared() * (start.LengthSquared() - 1);
        }

        public float DistanceOnFloor(Vector3 point) =>
            MathF.Max(0, new Vector2(point.X - middle.X, point.Z - middle.Z).Length() - .78f * half.X);
    }
}

/// <summary>The floor of an arena as a picture of it.</summary>
public readonly struct FloorArea
{
    private const int FinestPixels = 64, LargestPicture = 4096;

    private readonly Vector3 middle;
    private readonly Vector2 size;
    private readonly float pixelsPerMetre;

    /// <param name="detail">From 0 to 1, of the finest picture that there can be.</param>
    public FloorArea(FloorRenderer floor, float detail = 1)
    {
        middle = floor.transform.Position;
        size = floor.size;
        pixelsPerMetre = detail * MathF.Min(FinestPixels, LargestPicture / MathF.Max(size.X, size.Y));
    }

    /// <summary>Too coarse for the soft edges of shadows.</summary>
    public bool IsCoarse => pixelsPerMetre < FinestPixels / 2;

    public int PixelWidth => (int)(size.X * pixelsPerMetre);

    public int PixelHeight => (int)(size.Y * pixelsPerMetre);

    /// <summary>In metres: x to the right and z to the front.</summary>
    public Vector2 FromMiddle(float pixelX, float pixelY) => new Vector2(pixelX, pixelY) / pixelsPerMetre - size / 2;

    public Vector3 ToWorld(float pixelX, float pixelY)
    {
        Vector2 place = FromMiddle(pixelX, pixelY);
        return middle + new Vector3(place.X, .02f, place.Y);
    }
}
