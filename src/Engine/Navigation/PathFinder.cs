namespace Skirmora.Engine;

/// <summary>
/// Finds the way over the ground, point by point, but lets each point follow on the farthest one in sight: so a path
/// turns at corners only.
/// </summary>
internal sealed class PathFinder(Ground ground)
{
    /// <summary>Looking toward the end first takes a third of the time and finds hardly longer ways.</summary>
    private const float Haste = 1.25f;

    private readonly PriorityQueue<int, float> open = new();
    private Step[] steps = [];
    private int search;

    private struct Step
    {
        public int search, before;
        public float length;
        public bool isDone;
    }

    /// <summary>Fills the list with the corners of the way and its end. Both ends must stand on one island.</summary>
    public void Find(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (!ground.IsClear(from, to)) FindCorners(from, to, corners);
        corners.Add(to);
    }

    private void FindCorners(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        if (steps.Length < ground.Count) steps = new Step[ground.Count];
        search++;
        open.Clear();

        int start = ground.PointAt(from), end = ground.PointAt(to);
        steps[start] = new() { search = search, before = start };
        open.Enqueue(start, 0);
        while (open.TryDequeue(out int point, out _))
        {
            ref Step step = ref steps[point];
            if (step.isDone) continue;
            if (!ground.IsClear(ground.PlaceOf(step.before), ground.PlaceOf(point))) FollowNeighbour(point);
            step.isDone = true;
            if (point == end) break;
            LookAround(point, to);
        }

        for (int point = end; point != start; point = steps[point].before) corners.Add(ground.PlaceOf(point));
        if (corners.Count == 0 || !ground.IsClear(from, corners[^1])) corners.Add(ground.PlaceOf(start));
        corners.Reverse();
        if (corners.Count > 1 && ground.IsClear(corners[^2], to)) corners.RemoveAt(corners.Count - 1);
    }

    /// <summary>Takes for granted that the neighbours are in sight of where this point was seen from.</summary>
    private void LookAround(int point, Vector3 to)
    {
        int before = steps[point].before;
        Vector3 corner = ground.PlaceOf(before), place = ground.PlaceOf(point);
        for (int i = 0; i < ground.Neighbours.Length; i++)
        {
            int next = point + ground.Neighbours[i];
            if (!IsOpen(point, i)) continue;

            ref Step step = ref steps[next];
            if (step.search != search) step = new() { search = search, length = float.MaxValue };
            if (step.isDone) continue;
            Vector3 nextPlace = place + ground.Ways[i];
            float length = steps[before].length + Vector3.Distance(corner, nextPlace);
            if (length >= step.length) continue;

            (step.length, step.before) = (length, before);
            open.Enqueue(next, length + Haste * Vector3.Distance(nextPlace, to));
        }
    }

    /// <summary>It was out of sight after all, so it follows on the best of its neighbours.</summary>
    private void FollowNeighbour(int point)
    {
        ref Step step = ref steps[point];
        step.length = float.MaxValue;
        for (int i = 0; i < ground.Neighbours.Length; i++)
        {
            int next = point + ground.Neighbours[i];
            if (!IsOpen(point, i) || steps[next].search != search || !steps[next].isDone) continue;
            float length = steps[next].length + ground.Ways[i].Length();
            if (length < step.length) (step.length, step.before) = (length, next);
        }
    }

    /// <summary>Nobody squeezes diagonally between two corners.</summary>
    private bool IsOpen(int point, int direction)
    {
        int way = ground.Neighbours[direction];
        if (!ground.IsOpen(point + way)) return false;
        if (direction < 4) return true;
        int side = way > 0 ? way - ground.Width : way + ground.Width;
        return ground.IsOpen(point + side) && ground.IsOpen(point + way - side);
    }
}
