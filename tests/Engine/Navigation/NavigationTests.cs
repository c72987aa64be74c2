/*
 * Checks how agents find their way over a navigation map: where they stand, how they steer, slide
 * along walls and pass each other. Each test puts boxes on the floor and obstacle layers and calls
 * Build to make the map from them. Most then spawn agents and either set NextPosition directly or
 * let Walk drive them frame by frame. The map is static and shared, so the boxes must be in the
 * scene before Build, and it is emptied after each test.
 */
namespace Skirmora.Tests.Engine;

public class NavigationTests : SceneTest
{
    private const int Floor = 18, Obstacle = 8;
    private const float Radius = 0.4f, Cell = 0.25f;

    /// <summary>
    /// Builds from two empty layer masks, so nothing counts as floor or obstacle and no test
    /// inherits the map of the one before.
    /// </summary>
    [TearDown]
    public void TakeTheGround() => Navigation.Build(0, 0);

    /// <summary>
    /// The box is centred on the given point, so the floor, 1 thick at height -0.5, has its top at
    /// 0. Layer, position and yaw are set before Enter, so the object joins the scene already in
    /// place.
    /// </summary>
    private static void Put(int layer, Vector3 at, Vector3 size, float yaw = 0) =>
        new GameObject(new BoxCollider { size = size })
        { Layer = layer, transform = { Position = at, Yaw = yaw } }.Enter();

    /// <summary>A floor of 48 by 32 metres.</summary>
    private static void PutFloor() => Put(Floor, new(0, -0.5f, 0), new(48, 1, 32));

    private static void Build() => Navigation.Build(1 << Floor, 1 << Obstacle, Radius);

    private static NavigationAgent Spawn(Vector3 at)
    {
        var agent = new NavigationAgent();
        new GameObject(agent) { transform = { Position = at } }.Enter();
        return agent;
    }

    /// <summary>Walks as characters do: always forward, turning toward the steering target bit by bit.</summary>
    private static float Walk(NavigationAgent agent, float seconds, float speed = 4)
    {
        float time = 0;
        // A pending path keeps the loop going whatever the remaining distance says. With a limit
        // of 1/60 the loop runs at most one frame.
        for (; time < seconds && (agent.PathPending || agent.RemainingDistance > 0.25f); time += 1f / 60)
        {
            Vector3 way = agent.SteeringTarget - agent.transform.Position;
            // Atan2 of X and Z gives 0 toward +Z and a quarter turn toward +X, like a yaw of 0 and
            // 90 degrees. Within the radius, small moves would swing that direction wildly, so the
            // old heading is kept.
            if (way.Length() > agent.Radius)
                agent.transform.Rotation = Quaternion.Slerp(agent.transform.Rotation,
                    Transform.Turned(MathF.Atan2(way.X, way.Z) / Space.Radians), 8f / 60);
            agent.NextPosition = agent.transform.Position + agent.transform.Forward * (speed / 60);
            Loop.Frame(1f / 60);
        }
        return time;
    }

    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    public void Every_walk_through_a_cluttered_arena_arrives(int seed)
    {
        Luck.Begin(seed); // of 20,000 walks through such gaps, one takes a much longer way
        var random = new Random(seed);
        PutFloor();
        // Boxes have sides of 0.3 to 3.3 metres and may overlap. Yaw goes up to 157.5 degrees, as
        // a box looks the same after half a turn.
        for (int i = 0; i < 100; i++)
            Put(Obstacle, new(random.NextSingle() * 48 - 24, 1, random.NextSingle() * 32 - 16),
                new(0.3f + random.NextSingle() * 3, 2, 0.3f + random.NextSingle() * 3), random.Next(8) * 22.5f);
        Build();

        NavigationAgent agent = Spawn(Navigation.RandomPlace()!.Value);
        for (int i = 0; i < 60; i++)
        {
            Vector3 from = agent.transform.Position, to = Navigation.RandomPlace()!.Value;
            agent.SetDestination(to);
            // The path is pending until a frame runs; one of zero length lets the whole distance
            // be read before any time is spent.
            Loop.Frame(0);
            float distance = agent.RemainingDistance;
            // At 4 metres a second, a path of 20 metres may take 20 / 4 * 1.2 + 1.5 = 7.5 seconds,
            // which leaves room for turning.
            Assert.That(Walk(agent, 60), Is.LessThan(distance / 4 * 1.2f + 1.5f), $"{from} to {to}");

            // Pushed, maybe into a wall.
            if (i % 3 == 0) agent.transform.Position += Space.Heading(random.Next(360)) * 3;
        }
    }

    [TestCase(0)]
    [TestCase(30)]
    public void Walking_against_a_wall_slides_along_it_evenly(float yaw)
    {
        PutFloor();
        Put(Obstacle, default, new(10, 2, 1), yaw);
        Build();
        Vector3 along = Vector3.Transform(Vector3.UnitX, Transform.Turned(yaw));
        Vector3 into = Vector3.Transform(Vector3.UnitZ, Transform.Turned(yaw));
        NavigationAgent agent = Spawn(along * -3 - into * 2);

        for (int i = 0; i < 120; i++)
        {
            Vector3 from = agent.NextPosition;
            // The agent starts 2 metres before the wall's middle and is stopped at 0.9, in the
            // 28th step. From then on the setter must drop the inward part and keep the 0.04 along
            // the wall whole. It ends 1.8 past the middle, well short of the wall's end at 5.
            agent.NextPosition += (along + into) * 0.04f;
            Assert.That(Vector3.Dot(agent.NextPosition - from, along), Is.EqualTo(0.04f).Within(1e-3));
        }
        Assert.That(Vector3.Dot(agent.NextPosition, into), Is.EqualTo(-0.5f - Radius).Within(1e-2));
    }

    [Test]
    public void Agents_stand_on_the_ground_however_they_came()
    {
        PutFloor();
        Put(Obstacle, default, new(4, 2, 4));
        Build();

        // The wall reaches to 2 and the radius adds 0.4, so 2.4 is the nearest free place.
        NavigationAgent agent = Spawn(new(1.9f, 0, 0));
        Assert.That(Vector3.Distance(agent.NextPosition, new(2.4f, 0, 0)), Is.LessThan(Cell), "spawned in a wall");
        agent.Warp(new(500, 3, 0));
        Assert.That(Vector3.Distance(agent.NextPosition, new(23.6f, 0, 0)), Is.LessThan(Cell), "warped far outside");
        agent.Enabled = false;
        agent.transform.Position = new(0, 0, 1.9f);
        Assert.That(agent.IsOnNavMesh, Is.False);
        agent.Enabled = true;
        Assert.That(Vector3.Distance(agent.NextPosition, new(0, 0, 2.4f)), Is.LessThan(Cell), "dashed into a wall");
        agent.transform.Position = new(0, 0, 1);
        Loop.Frame(0);
        Assert.That(agent.IsOnNavMesh, "pushed into a wall");

        // From about 2.4 this aims at -17.6, beyond the wall, so looking only at the end point
        // would let the agent through.
        agent.NextPosition += new Vector3(0, 0, -20);
        Assert.That(agent.NextPosition.Z, Is.GreaterThan(2), "walked at a wall in one great step");
    }

    [Test]
    public void A_place_out_of_reach_stands_for_the_nearest_one_in_reach()
    {
        PutFloor();
        // At 40 metres the wall is longer than the floor is wide and cuts it in two. Its face at
        // 9.5 less the radius makes 9.1 the furthest x in reach.
        Put(Obstacle, new(10, 1, 0), new(1, 2, 40));
        Build();
        NavigationAgent agent = Spawn(default);
        agent.SetDestination(new(20, 0, 3));
        Assert.That(agent.PathPending);

        Walk(agent, 10);
        Assert.That(Vector3.Distance(agent.NextPosition, new(9.1f, 0, 3)), Is.LessThan(0.5));

        // The floor is a BoxCollider too, so only the layer tells which ones to switch off.
        foreach (BoxCollider wall in Scenes.FindAll<BoxCollider>())
            if (wall.gameObject.Layer == Obstacle) wall.Enabled = false;
        Build();
        agent.SetDestination(new(20, 0, 3));
        Walk(agent, 10);
        Assert.That(Vector3.Distance(agent.NextPosition, new(20, 0, 3)), Is.LessThan(0.5), "once the wall is gone");
    }

    [Test]
    public void Nobody_is_sent_into_a_gap_without_a_way_out()
    {
        PutFloor();
        // The four walls enclose a hole of 2 by 2 metres. Less the radius, 1.2 by 1.2 would still
        // be free in there, so Nearest must pass over it for a place outside, 2.4 away.
        foreach (float side in new[] { -1.5f, 1.5f })
        {
            Put(Obstacle, new(side, 1, 0), new(1, 2, 4));
            Put(Obstacle, new(0, 1, side), new(4, 2, 1));
        }
        Build();
        Assert.That(Navigation.Nearest(default)!.Value.Length(), Is.GreaterThan(2));
    }

    [Test]
    public void The_triangles_cover_the_ground_and_face_up()
    {
        PutFloor();
        Put(Obstacle, default, new(4, 2, 4));
        Build();

        (List<Vector3> vertices, List<int> triangles) = Navigation.Triangulate();
        Vector3 sum = default;
        for (int i = 0; i < triangles.Count; i += 3)
        {
            Vector3 corner = vertices[triangles[i]];
            // Half the cross product is the triangle's area, pointing along its normal. A triangle
            // facing down would subtract from Y, so one sum checks both area and facing.
            sum += Vector3.Cross(vertices[triangles[i + 1]] - corner, vertices[triangles[i + 2]] - corner) / 2;
        }
        Assert.That(sum.Y, Is.EqualTo(47.2f * 31.2f - 4.8f * 4.8f).Within(5).Percent);
    }

    [Test]
    public void Two_who_meet_walk_round_each_other()
    {
        PutFloor();
        Build();
        NavigationAgent one = Spawn(new(0, 0, -5)), other = Spawn(new(0, 0, 5));
        other.transform.Yaw = 180;
        one.SetDestination(new(0, 0, 5));
        other.SetDestination(new(0, 0, -5));

        float nearest = 10;
        // The two move in turn, one frame each. 180 rounds allow 12 metres apiece, enough for the
        // 10 metres and a small detour.
        for (int i = 0; i < 180; i++)
        {
            Walk(one, 1f / 60);
            Walk(other, 1f / 60);
            nearest = MathF.Min(nearest, Vector3.Distance(one.NextPosition, other.NextPosition));
        }
        Assert.That(nearest, Is.InRange(0.7f, 1.2f));
        Assert.That(one.NextPosition.Z, Is.GreaterThan(4.5f));
        Assert.That(other.NextPosition.Z, Is.LessThan(-4.5f));
    }
}
