namespace Skirmora.Game;

/// <summary>What a sound meets in one direction: an obstacle, or nothing as far as it reaches.</summary>
/// <param name="direction">Of length 1.</param>
/// <param name="normal">Away from the obstacle; zero without one.</param>
public record struct Echo_PointData(Collider? hit, Vector3 direction, Vector3 normal, float distance)
{
    /// <summary>Something else stands here than in the direction before: a new line begins.</summary>
    public bool isCut;

    /// <summary>The obstacle is the same as before, and turns here.</summary>
    public bool isCorner;
}

/// <summary>One continuous line of what surrounds a sound, in the order of its directions.</summary>
public sealed class Echo_LineData(List<Echo_PointData> pointDataList)
{
    public Echo_LineData() : this([]) { }

    public List<Echo_PointData> PointDataList => pointDataList;

    public int Count => pointDataList.Count;

    public Echo_PointData this[int index]
    {
        get => pointDataList[index];
        set => pointDataList[index] = value;
    }

    public List<Echo_PointData> FindAll(Predicate<Echo_PointData> match) => pointDataList.FindAll(match);

    public void Add(List<Echo_PointData> more) => pointDataList.AddRange(more);

    public void RemoveAt(int index) => pointDataList.RemoveAt(index);
}
