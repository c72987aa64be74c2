using Skirmora.Content;
using Skirmora.Online;

namespace Skirmora.Tests.Content;

public class ArenaTests
{
    private const float Step = .25f;

    private static readonly Vector3[] ways = [new(Step, 0, 0), new(-Step, 0, 0), new(0, 0, Step), new(0, 0, -Step)];

    private static readonly NavigationAgent walker = new GameObject(new NavigationAgent()).Need<NavigationAgent>();

    [Test]
    public void Everybody_can_get_everywhere_and_is_seen_there() => Assert.Multiple(() =>
    {
        foreach (SceneReferenceRegistry arena in SceneSettings.I) Explore(arena);
    });

    /// <summary>The view stops before the walls.</summary>
    [TestCase(1280, 720)]
    [TestCase(1080, 1920)]
    public void Whoever_stands_at_a_wall_is_in_the_picture(int width, int height)
    {
        Screen.Resize(width, height);
        float wall = Cameras.Above(default).Need<Camera>().WorldToViewport(new(4, 0, 0)).X;
        Screen.Resize(1280, 720);
        Assert.That(wall, Is.InRange(.5f, .95f));
    }

    private static void Explore(SceneReferenceRegistry arena)
    {
        GameObject all = arena.reference.Build().First().Enter();
        GameSceneFloor.BuildNavigation();
        Vector3[] bushes = [.. all.AllBelow<Pivot_Bush>().Select(it => it.transform.Position)];

        HashSet<Vector3> reached = [Navigation.Nearest(default)!.Value]; // something may stand in the middle
        var next = new Queue<Vector3>(reached);
        while (next.TryDequeue(out Vector3 place))
            foreach (Vector3 way in ways)
                if (Navigation.IsWalkable(place + way) && reached.Add(place + way)) next.Enqueue(place + way);
        Vector3[] gaps = [.. reached.SelectMany(StuckFrom).Distinct()];
        Vector3[] lost = [.. Enumerable.Range(0, 2000).Select(_ => Navigation.RandomPlace()!.Value).Where(it => !IsReached(it))];

        all.SetActive(false); // before anything in it starts
        all.Destroy();
        Loop.Frame(0);
        Assert.That(lost, Is.Empty, $"{arena.Name}: one can begin here, but not leave");
        Assert.That(gaps, Is.Empty, $"{arena.Name}: one sees a way through, and gets stuck here");
        Assert.That(bushes.Where(it => !IsReached(it)), Is.Empty, $"{arena.Name}: nobody gets into these bushes");
        Assert.That(reached.Where(it => MathF.Max(MathF.Abs(it.X), MathF.Abs(it.Z)) >= NetworkPose.Reach), Is.Empty,
            $"{arena.Name}: others would see whoever stands here somewhere else");

        bool IsReached(Vector3 place) => reached.Any(it => Vector3.DistanceSquared(it, place) < 2 * Step * Step);
    }

    /// <summary>Where somebody ends who walks straight to a place near him.</summary>
    private static IEnumerable<Vector3> StuckFrom(Vector3 place)
    {
        for (int yaw = 0; yaw < 360; yaw += 15)
        {
            Vector3 end = place + 3 * Space.Heading(yaw);
            if (!Navigation.IsWalkable(end) || !Navigation.IsClear(place, end)) continue;
            walker.transform.Position = place;
            walker.NextPosition = end;
            if (Vector3.Distance(walker.NextPosition, end) > .5f) yield return walker.NextPosition;
        }
    }
}
