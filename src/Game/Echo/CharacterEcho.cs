namespace Skirmora.Game;

/// <summary>
/// Looks around a sound with rays: a full turn of them, and more where the surface changes. It finds obstacles of any form.
/// <see cref="EchoOutline"/> is exact and quicker where they are boxes.
/// </summary>
public static class CharacterEcho
{
    private static EchoSettings.LineEchoSystem Settings => EchoSettings.I.lineEchoSystem;

    /// <summary>All around the sound. The last point lies where the first ray went.</summary>
    public static List<Echo_PointData> RetrivePointDatas(Vector3 position, EchoData data) => FindPoints(position, data);

    /// <summary>A line for each stretch of continuous surface. Neighbours share the point between them.</summary>
    public static List<Echo_LineData> RetrieveLineDatas(List<Echo_PointData> pointDataList) => FindLines(pointDataList);

    public static List<Echo_PointData> FindPoints(Vector3 position, EchoData data)
    {
        List<Echo_PointData> points = [];
        int count = Settings.pointResolveIteration;
        Vector3 direction = Vector3.UnitZ;
        Echo_PointData previous = PointCast(position, data, direction);
        for (int i = 0; i < count; i++)
        {
            direction = Turn(direction, 360f / count);
            Echo_PointData current = PointCast(position, data, direction);
            points.AddRange(FindEdges(position, data, previous, current));
            previous = current;
        }
        return points;
    }

    /// <summary>Looks closer between two rays, if they don't meet the same face.</summary>
    public static List<Echo_PointData> FindEdges(
        Vector3 position, EchoData data, Echo_PointData minPointData, Echo_PointData maxPointData)
    {
        if (!IsEdge(minPointData, maxPointData)) return [maxPointData];

        List<Echo_PointData> points = [];
        int count = Settings.edgeResolveIteration;
        bool endsInEdge = false;
        Echo_PointData previous = minPointData;
        for (int i = 0; i < count; i++)
        {
            Vector3 direction = Turn(previous.direction, 360f / (Settings.pointResolveIteration * count));
            Echo_PointData current = PointCast(position, data, direction);
            endsInEdge = IsEdge(previous, current);
            if (endsInEdge)
            {
                if (current.hit != previous.hit) current.isCut = true;
                else previous.isCorner = current.isCorner = true;
                points.AddRange([previous, current]);
            }
            previous = current;
        }
        if (!endsInEdge) points.Add(maxPointData);
        return points;
    }

    public static Echo_PointData PointCast(Vector3 position, EchoData data, Vector3 direction) =>
        Physics.Raycast(position, direction, data.Reach, Layer.Obstacle.ToLayerMask(), out RaycastHit hit)
            ? new(hit.Collider, direction, hit.Normal, hit.Distance)
            : new(null, direction, default, data.Reach);

    public static List<Echo_LineData> FindLines(List<Echo_PointData> pointDataList)
    {
        List<Echo_LineData> lines = [];
        int start = 0, first = 0;
        for (int i = 0; i < pointDataList.Count; i++)
        {
            if (!pointDataList[i].isCut) continue;
            if (start == 0) first = i;
            else lines.Add(new(pointDataList[start..(i + 1)]));
            start = i;
        }
        // The last one runs on across the direction in which the turn began.
        if (pointDataList.Count > 0) lines.Add(new([.. pointDataList[start..], .. pointDataList[..(first + 1)]]));
        return lines;
    }

    private static bool IsEdge(Echo_PointData a, Echo_PointData b) =>
        a.hit != b.hit || Vector3.DistanceSquared(a.normal, b.normal) >= 1e-10f;

    private static Vector3 Turn(Vector3 direction, float degrees) => Vector3.Transform(direction, Transform.Turned(degrees));
}
