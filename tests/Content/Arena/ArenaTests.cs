using Skirmora.Content;

namespace Skirmora.Tests.Content;

public class ArenaTests
{
    private const float Step = .25f;

    private static readonly Vector3[] ways = [new(Step, 0, 0), new(-Step, 0, 0), new(0, 0, Step), new(0, 0, -Step)];

    private static readonly Func<GameObject[]>[] arenas = [NightMarket.Build, LastStop.Build, BackYard.Build];

    [TestCaseSource(nameof(arenas))]
    public void Everybody_can_get_everywhere(Func<GameObject[]> build)
    {
        GameObject all = build()[0].Enter();
        GameSceneFloor.BuildNavigation();
        Vector3[] bushes = [.. all.AllBelow<Pivot_Bush>().Select(it => it.transform.Position)];

        HashSet<Vector3> reached = [default];
        var next = new Queue<Vector3>(reached);
        while (next.TryDequeue(out Vector3 place))
            foreach (Vector3 way in ways)
                if (Navigation.IsWalkable(place + way) && reached.Add(place + way)) next.Enqueue(place + way);
        Vector3[] lost = [.. Enumerable.Range(0, 2000).Select(_ => Navigation.RandomPlace()!.Value).Where(it => !IsReached(it))];

        all.SetActive(false); // before anything in it starts
        all.Destroy();
        Loop.Frame(0);
        Assert.That(lost, Is.Empty, "one can begin here, but not leave");
        Assert.That(bushes.Where(it => !IsReached(it)), Is.Empty, "nobody gets into these bushes");

        bool IsReached(Vector3 place) => reached.Any(it => Vector3.DistanceSquared(it, place) < 2 * Step * Step);
    }
}
