namespace Skirmora.Game;

/// <summary>
/// Finds the lines that surround a sound, as they are drawn. It knows where every face begins and ends and where two of them
/// meet, so there are no gaps at corners, however far away. What is no upright box it finds with the rays of
/// <see cref="CharacterEcho"/>.
/// </summary>
public static class EchoOutline
{
    /// <summary>What is narrower, in radians, nobody sees.</summary>
    private const float Thinnest = 1e-5f;

    private static Collider?[] near = new Collider?[128];
    private static readonly Vector2[] corners = new Vector2[4];
    private static readonly List<Face> outline = [], before = [];
    private static readonly List<Echo_LineData> lines = [], spare = [];

    /// <summary>One line for each wall and each open part between them. They are good until the next sound.</summary>
    public static List<Echo_LineData> Find(Vector3 source, EchoData echo)
    {
        Look(source, echo);
        foreach (Echo_LineData it in lines) it.PointDataList.Clear();
        spare.AddRange(lines);
        lines.Clear();
        foreach (Face it in outline)
            if (it.Hit is null) AddArc(it, echo.Reach);
            else AddWall(it);
        return lines;
    }

    /// <summary>On the floor, as x and z. Angles are radians; 0 is +z, and a quarter turn is +x.</summary>
    private static Vector2 Direction(float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle);
        return new(sin, cos);
    }

    /// <summary>Fills the outline with a full turn. It begins at a gap, so that no wall is cut in two.</summary>
    private static void Look(Vector3 source, EchoData echo)
    {
        outline.Clear();
        outline.Add(new(0, MathF.Tau, default, null));
        int count;
        while ((count = Physics.OverlapSphere(source, echo.Reach, near, Layer.Obstacle.ToLayerMask())) == near.Length)
            near = new Collider?[near.Length * 2];
        bool needsRays = false;
        for (int i = 0; i < count; i++)
            if (near[i] is not BoxCollider box || !IsUpright(box)) needsRays = true;
            else if (FindCorners(box, source))
                for (int corner = 0; corner < corners.Length; corner++)
                    AddFace(box, corners[corner], corners[(corner + 1) % corners.Length], echo.Reach);
        if (needsRays) AddWithRays(source, echo);
        Array.Clear(near, 0, count); // or they would keep whole arenas in memory
        before.Clear();

        for (int i = FindGap(); i > 0; i--)
        {
            Face first = outline[0];
            outline.RemoveAt(0);
            Append(first with { From = first.From + MathF.Tau, To = first.To + MathF.Tau });
        }
    }

    private static int FindGap()
    {
        const float SameDistance = .001f;
        for (int i = 1; i < outline.Count; i++)
            if (MathF.Abs(outline[i].NearnessAt(outline[i].From) - outline[i - 1].NearnessAt(outline[i].From)) > SameDistance) return i;
        return 0;
    }

    private static bool IsUpright(BoxCollider it) => MathF.Abs(Vector3.Transform(Vector3.UnitY, it.transform.Rotation).Y) > .9999f;

    /// <summary>As they lie around the source. False for a box that the sound passes below or above.</summary>
    private static bool FindCorners(BoxCollider box, Vector3 source)
    {
        Vector3 half = box.size / 2, middle = box.transform.ToWorld(box.center) - source;
        if (MathF.Abs(middle.Y) > half.Y * box.transform.Scale.Y) return false;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector3 corner =
                box.transform.ToWorld(box.center + new Vector3(i is 1 or 2 ? half.X : -half.X, 0, i >= 2 ? half.Z : -half.Z)) - source;
            corners[i] = new(corner.X, corner.Z);
        }
        return true;
    }

    /// <summary>Round things become as many faces as rays have met them.</summary>
    private static void AddWithRays(Vector3 source, EchoData echo)
    {
        List<Echo_PointData> points = CharacterEcho.RetrivePointDatas(source, echo);
        for (int i = 0; i < points.Count; i++)
        {
            Echo_PointData from = points[i], to = points[(i + 1) % points.Count];
            if (from.hit is { } obstacle && from.hit == to.hit && !(obstacle is BoxCollider box && IsUpright(box)))
                AddFace(obstacle, PlaceOf(from), PlaceOf(to), echo.Reach);
        }

        static Vector2 PlaceOf(Echo_PointData it) => new Vector2(it.direction.X, it.direction.Z) * it.distance;
    }

    private static void AddFace(Collider hit, Vector2 start, Vector2 end, float reach)
    {
        float turn = start.X * end.Y - start.Y * end.X;
        if (turn >= 0) return; // it looks away from the source

        float from = MathF.Atan2(start.X, start.Y), width = MathF.Atan2(-turn, Vector2.Dot(start, end));
        Face face = new Face(from, from + width, new Vector2(end.Y - start.Y, start.X - end.X) / turn, hit).Within(reach);
        Insert(face);
        Insert(face with { From = face.From + MathF.Tau, To = face.To + MathF.Tau });
    }

    private static void Insert(Face face)
    {
        if (face.To <= MathF.Max(face.From, 0) || face.From >= MathF.Tau) return;
        before.Clear();
        before.AddRange(outline);
        outline.Clear();
        foreach (Face it in before)
        {
            float from = MathF.Max(face.From, it.From), to = MathF.Min(face.To, it.To);
            if (from >= to)
            {
                Append(it);
                continue;
            }
            float crossing = it.Hit is null ? to : MathF.Min(Crossing(it.Line - face.Line, from), to);
            Append(it with { To = from });
            Append(Nearer(it, face, from, crossing));
            Append(Nearer(it, face, crossing, to));
            Append(it with { From = to });
        }
    }

    /// <summary>The first angle from here on at which two faces are equally far.</summary>
    private static float Crossing(Vector2 difference, float from)
    {
        float angle = MathF.Atan2(-difference.Y, difference.X) - from;
        return from + angle - MathF.Floor(angle / MathF.PI) * MathF.PI;
    }

    private static Face Nearer(Face a, Face b, float from, float to)
    {
        float middle = (from + to) / 2;
        return (a.NearnessAt(middle) >= b.NearnessAt(middle) ? a : b) with { From = from, To = to };
    }

    private static void Append(Face it)
    {
        if (it.To - it.From < Thinnest) return;
        if (outline.Count == 0) outline.Add(it);
        else if (outline[^1].Line == it.Line) outline[^1] = outline[^1] with { To = it.To };
        else outline.Add(it with { From = outline[^1].To });
    }

    /// <summary>So many points that it looks round.</summary>
    private static void AddArc(Face it, float reach)
    {
        const float Flatness = .004f;
        List<Echo_PointData> line = BeginLine();
        int steps = (int)MathF.Ceiling((it.To - it.From) / MathF.Sqrt(8 * Flatness / reach));
        for (int i = 0; i <= steps; i++)
        {
            Vector2 way = Direction(float.Lerp(it.From, it.To, i / (float)steps));
            line.Add(new(null, new(way.X, 0, way.Y), default, reach));
        }
    }

    /// <summary>So many points that the sound is seen to run along it. Faces that touch share a line around their corner.</summary>
    private static void AddWall(Face it)
    {
        const float StepLength = .55f, Joint = .02f; // in shorter steps, wide light would run into itself at corners
        Vector2 from = it.PointAt(it.From), to = it.PointAt(it.To), normal = -Vector2.Normalize(it.Line);
        List<Echo_PointData>? line = lines.Count > 0 ? lines[^1].PointDataList : null;
        bool isJoined = line is [.., { hit: not null } last]
            && Vector2.Distance(from, new Vector2(last.direction.X, last.direction.Z) * last.distance) < Joint;
        if (isJoined) line![^1] = line[^1] with { isCorner = true };
        else line = BeginLine();

        int steps = Math.Max((int)(Vector2.Distance(from, to) / StepLength), 1);
        for (int i = isJoined ? 1 : 0; i <= steps; i++)
        {
            Vector2 place = Vector2.Lerp(from, to, i / (float)steps);
            float distance = place.Length();
            line!.Add(new(it.Hit, new Vector3(place.X, 0, place.Y) / distance, new(normal.X, 0, normal.Y), distance));
        }
    }

    private static List<Echo_PointData> BeginLine()
    {
        Echo_LineData line = spare.Count > 0 ? spare[^1] : new();
        if (spare.Count > 0) spare.RemoveAt(spare.Count - 1);
        lines.Add(line);
        return line.PointDataList;
    }

    /// <summary>One side of an obstacle, or nothing, in some directions around the sound.</summary>
    /// <param name="Line">The sound comes to it after 1 / (direction · Line) metres. Zero stands for open ground.</param>
    private readonly record struct Face(float From, float To, Vector2 Line, Collider? Hit)
    {
        public float NearnessAt(float angle) => Vector2.Dot(Direction(angle), Line);

        /// <summary>Seen from the source.</summary>
        public Vector2 PointAt(float angle)
        {
            Vector2 direction = Direction(angle);
            return direction / Vector2.Dot(direction, Line);
        }

        /// <summary>The part that lies within a radius. Empty at its start, if none does.</summary>
        public Face Within(float radius)
        {
            float nearness = Line.Length() * radius;
            if (nearness <= 1) return this with { To = From };

            float middle = (From + To) / 2;
            float nearest = middle + MathF.IEEERemainder(MathF.Atan2(Line.X, Line.Y) - middle, MathF.Tau);
            float halfWidth = MathF.Acos(1 / nearness);
            float from = MathF.Max(From, nearest - halfWidth), to = MathF.Min(To, nearest + halfWidth);
            return from < to ? this with { From = from, To = to } : this with { To = From };
        }
    }
}
