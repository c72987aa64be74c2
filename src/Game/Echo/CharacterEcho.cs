namespace Skirmora.Game;

/// <summary>
/// What a sound meets in some directions around its source: one face of an obstacle, or nothing. Angles are radians; 0 is +z,
/// and a quarter turn is +x.
/// </summary>
/// <param name="Face">The sound comes to it after 1 / (direction · Face) metres. Zero stands for open ground.</param>
public readonly record struct Echo_LineData(float From, float To, Vector2 Face)
{
    public bool IsOpen => Face == default;

    public float NearnessAt(float angle) => Vector2.Dot(CharacterEcho.Direction(angle), Face);

    /// <summary>On the face, seen from the source.</summary>
    public Vector2 PointAt(float angle)
    {
        Vector2 direction = CharacterEcho.Direction(angle);
        return direction / Vector2.Dot(direction, Face);
    }

    /// <summary>The part that lies within a radius. Empty at its start, if none does.</summary>
    public Echo_LineData Within(float radius)
    {
        float nearness = Face.Length() * radius;
        if (nearness <= 1) return this with { To = From };

        float middle = (From + To) / 2;
        float nearest = middle + MathF.IEEERemainder(MathF.Atan2(Face.X, Face.Y) - middle, MathF.Tau);
        float halfWidth = MathF.Acos(1 / nearness);
        float from = MathF.Max(From, nearest - halfWidth), to = MathF.Min(To, nearest + halfWidth);
        return from < to ? this with { From = from, To = to } : this with { To = From };
    }
}

/// <summary>
/// Finds the outline of the place that a sound fills. It knows where every face begins and ends and where two of them meet, so
/// there are no gaps at corners, however far away. Obstacles are boxes that stand in the floor.
/// </summary>
public static class CharacterEcho
{
    private const int MostObstacles = 128;

    /// <summary>What is narrower, in radians, nobody sees.</summary>
    private const float Thinnest = 1e-5f;

    private static readonly Collider?[] near = new Collider?[MostObstacles];
    private static readonly Vector2[] corners = new Vector2[4];
    private static readonly List<Echo_LineData> before = [];

    /// <summary>On the floor, as x and z.</summary>
    public static Vector2 Direction(float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle);
        return new(sin, cos);
    }

    /// <summary>Fills the list with a full turn. It begins at a gap, so that no wall is cut in two.</summary>
    public static void FindLines(Vector3 source, float reach, int layerMask, List<Echo_LineData> outline)
    {
        outline.Clear();
        outline.Add(new(0, MathF.Tau, default));
        int count = Physics.OverlapSphere(source, reach, near, layerMask);
        for (int i = 0; i < count; i++)
        {
            if (near[i] is not BoxCollider box || !FindCorners(box, source)) continue;
            for (int corner = 0; corner < corners.Length; corner++)
                AddFace(outline, corners[corner], corners[(corner + 1) % corners.Length], reach);
        }
        for (int i = FindGap(outline); i > 0; i--)
        {
            Echo_LineData first = outline[0];
            outline.RemoveAt(0);
            Append(outline, first with { From = first.From + MathF.Tau, To = first.To + MathF.Tau });
        }
    }

    private static int FindGap(List<Echo_LineData> outline)
    {
        const float SameDistance = .001f;
        for (int i = 1; i < outline.Count; i++)
            if (MathF.Abs(outline[i].NearnessAt(outline[i].From) - outline[i - 1].NearnessAt(outline[i].From)) > SameDistance) return i;
        return 0;
    }

    /// <summary>As they lie around the source. False for a box that hangs above the sound.</summary>
    private static bool FindCorners(BoxCollider box, Vector3 source)
    {
        Vector3 half = box.size / 2;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector3 corner = box.transform.ToWorld(
                box.center + new Vector3(i is 1 or 2 ? half.X : -half.X, -half.Y, i >= 2 ? half.Z : -half.Z)) - source;
            if (corner.Y > 0) return false;
            corners[i] = new(corner.X, corner.Z);
        }
        return true;
    }

    private static void AddFace(List<Echo_LineData> outline, Vector2 start, Vector2 end, float reach)
    {
        float turn = start.X * end.Y - start.Y * end.X;
        if (turn >= 0) return; // it looks away from the source

        float from = MathF.Atan2(start.X, start.Y), width = MathF.Atan2(-turn, Vector2.Dot(start, end));
        Echo_LineData face = new Echo_LineData(from, from + width, new Vector2(end.Y - start.Y, start.X - end.X) / turn).Within(reach);
        Insert(outline, face);
        Insert(outline, face with { From = face.From + MathF.Tau, To = face.To + MathF.Tau });
    }

    private static void Insert(List<Echo_LineData> outline, Echo_LineData face)
    {
        if (face.To <= MathF.Max(face.From, 0) || face.From >= MathF.Tau) return;
        before.Clear();
        before.AddRange(outline);
        outline.Clear();
        foreach (Echo_LineData it in before)
        {
            float from = MathF.Max(face.From, it.From), to = MathF.Min(face.To, it.To);
            if (from >= to)
            {
                Append(outline, it);
                continue;
            }
            float crossing = it.IsOpen ? to : MathF.Min(Crossing(it.Face - face.Face, from), to);
            Append(outline, it with { To = from });
            Append(outline, Nearer(it, face, from, crossing));
            Append(outline, Nearer(it, face, crossing, to));
            Append(outline, it with { From = to });
        }
    }

    /// <summary>The first angle from here on at which two faces are equally far.</summary>
    private static float Crossing(Vector2 difference, float from)
    {
        float angle = MathF.Atan2(-difference.Y, difference.X) - from;
        return from + angle - MathF.Floor(angle / MathF.PI) * MathF.PI;
    }

    private static Echo_LineData Nearer(Echo_LineData a, Echo_LineData b, float from, float to)
    {
        float middle = (from + to) / 2;
        return new(from, to, a.NearnessAt(middle) >= b.NearnessAt(middle) ? a.Face : b.Face);
    }

    private static void Append(List<Echo_LineData> outline, Echo_LineData it)
    {
        if (it.To - it.From < Thinnest) return;
        if (outline.Count == 0) outline.Add(it);
        else if (outline[^1].Face == it.Face) outline[^1] = outline[^1] with { To = it.To };
        else outline.Add(it with { From = outline[^1].To });
    }
}
