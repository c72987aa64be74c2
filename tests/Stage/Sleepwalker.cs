/*
 * Plays a match without anyone at the keys, to find out whether and how fast a zombie gets across
 * an arena. The constructor logs in, starts the mode, warps the character to its start and sets
 * the goal opposite. After that Step drives the frames: it plans a direction, holds the movement
 * keys and strikes at intervals. Echoes come back through Hear, which adds cells to the blocked
 * set, and NextStep searches the grid around that set. Ask reports the outcome.
 */
using Skirmora.Content;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Stage;

/// <summary>
/// Crosses an arena alone, as a zombie that knows no more of its walls than echoes have shown. It uses the player's own keys: it
/// walks, and strikes the air to hear where it is.
/// </summary>
public sealed class Sleepwalker : IClientScript
{
    private const float Cell = .5f, Frame = 1 / 60f;

    /// <summary>
    /// Diagonals come last and count as one step like the others, so the search finds the fewest
    /// steps, not the shortest distance.
    /// </summary>
    private readonly Vector3[] ways =
    [
        new(Cell, 0, 0), new(-Cell, 0, 0), new(0, 0, Cell), new(0, 0, -Cell),
        new(Cell, 0, Cell), new(-Cell, 0, Cell), new(Cell, 0, -Cell), new(-Cell, 0, -Cell),
    ];

    /// <summary>
    /// Holds cells as CellOf rounds them, with Y at 0. Cells are only added, so a wall once heard
    /// stays.
    /// </summary>
    private readonly HashSet<Vector3> blocked = [];
    private readonly Vector2 corner;
    private float time;

    /// <param name="x">From this end to the other, as a part of the way from the middle.</param>
    public Sleepwalker(string folder, string mode, float x, float z)
    {
        // The order matters: content is opened before the mode is loaded, both selections precede
        // play, and the character must be alive before Start can warp it.
        Profile.Use(folder);
        GameContent.Open();
        GameModeData data = Assets.Load<GameModeData>(mode)!;
        (data.availableScenes[0].balance.pseudoPlayerCount, data.availableScenes[0].balance.creepCount) = (0, 0);
        DataHub.Initialize();
        DataHub.Account.SelectActiveCharacter(DataHub.Characters.Get(Cast.Biter));
        DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Get(data));
        _ = new PlayFabDirectedLogin();
        Until(PlayFabSession.IsClientLoggedIn);
        DataHub.Account.PlayActiveGameMode();
        Until(() => Manager_Game.I.Characters.MyCharacter is { IsAlive: true });
        new GameEventSubscriptions().Add<IngameEchoGenerationReceive>(Hear);

        Vector3 half = Scenes.Find<GameSceneFloor>()!.Get<BoxCollider>()!.size / 2;
        corner = new(half.X, half.Z);
        // The goal mirrors the start through the origin: a start at x = 8 gives a goal at x = -8.
        Goal = -Start(x * half.X, z * half.Z);
        foreach (KioskControl it in Scenes.FindAll<KioskControl>()) Block(it.transform.Position, 1.4f);
    }

    private Vector3 Goal { get; }

    private static CharacterControl Me => Manager_Game.I.Characters.MyCharacter!;

    private static Vector3 Place => Me.transform.Position;

    /// <summary>Goes on for so many seconds, or until it is there.</summary>
    public void Step(float seconds)
    {
        // The time runs on from call to call and stops on arrival, which makes it the result that
        // Ask gives.
        for (float end = time + seconds; time < end && !IsThere; time += Frame)
        {
            // Plans about four times a second. Between plans the keys stay held as they were.
            if (time % .25f < Frame) Walk(NextStep() - Place);
            Input.Player.Hold(Controls.Attack, time % 1.2f < .1f ? 1 : 0);
            Loop.Frame(Frame);
        }
    }

    public object? Ask(string what) => what switch
    {
        "time" => IsThere ? time : float.PositiveInfinity,
        "place" => $"{Place}, {blocked.Count} blocked, on the way to {Goal}",
        _ => throw new ArgumentException(what),
    };

    private bool IsThere => Vector3.Distance(Place, Goal) < 1.5f;

    private static Vector3 Start(float x, float z)
    {
        Me.Components.NavMesh.Warp(Navigation.Nearest(new(x, 0, z))!.Value);
        return Place;
    }

    private static void Walk(Vector3 way)
    {
        way = Vector3.Normalize(way);
        Input.Player.Hold(RewiredInputController.leftXAxisActionName, way.X);
        Input.Player.Hold(RewiredInputController.leftYAxisActionName, -way.Z);
    }

    private static void Until(Func<bool> condition)
    {
        // The condition is tested before each step, so nothing runs if it already holds.
        for (int seconds = 0; !condition(); seconds++)
        {
            if (seconds > 120) throw new TimeoutException();
            Loop.Step(1);
        }
    }

    /// <summary>Remembers the walls that light up.</summary>
    private void Hear(IngameEchoGenerationReceive it)
    {
        Vector3 source = it.position with { Y = 0 };
        foreach (Echo_LineData line in EchoOutline.Find(source, it.echo!))
            foreach (Echo_PointData point in line.PointDataList)
                if (point.hit is not null) Block(source + point.direction * point.distance, .45f);
    }

    private void Block(Vector3 place, float radius)
    {
        // Samples lie half a cell apart, so that no cell well inside the circle is skipped.
        for (float x = -radius; x <= radius; x += Cell / 2)
            for (float z = -radius; z <= radius; z += Cell / 2)
                if (x * x + z * z <= radius * radius) blocked.Add(CellOf(place + new Vector3(x, 0, z)));
    }

    private static Vector3 CellOf(Vector3 place) => new(MathF.Round(place.X / Cell) * Cell, 0, MathF.Round(place.Z / Cell) * Cell);

    /// <summary>Towards the goal on the shortest way that may be open.</summary>
    private Vector3 NextStep()
    {
        Vector3 me = CellOf(Place), goal = CellOf(Goal);
        // Maps each cell to the one after it on the way to the goal, as the search runs backwards
        // from there.
        Dictionary<Vector3, Vector3> after = new() { [goal] = Goal };
        var queue = new Queue<Vector3>([goal]);
        while (queue.TryDequeue(out Vector3 at) && at != me)
            foreach (Vector3 way in ways)
                if (at + way is var next && MathF.Abs(next.X) < corner.X - .5f && MathF.Abs(next.Z) < corner.Y - .5f
                    && (next == me || !blocked.Contains(next)) && after.TryAdd(next, at)) queue.Enqueue(next);
        // Looks two cells ahead where it can, and heads straight for the goal if no way is open.
        return after.TryGetValue(me, out Vector3 step) ? after.GetValueOrDefault(step, step) : Goal;
    }
}
