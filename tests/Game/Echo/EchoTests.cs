using Skirmora.Content;

namespace Skirmora.Tests.Game;

/// <summary>What a zombie player sees of the noises around.</summary>
public sealed class EchoTests
{
    private static readonly EchoData
        Shout = new() { Name = "Shout", expandSpeed = 10, lifetimeAtVoid = 1, lifetimeAtMax = 2.5f },
        Far = new() { Name = "Far", expandSpeed = 12, lifetimeAtVoid = 1 };

    private static List<Renderer_LineEcho> Echoes => Scenes.FindAll<Renderer_LineEcho>();

    private static IEnumerable<Renderer_LineEcho> OnWall => Echoes.Where(it => it.Lifetime > Shout.lifetimeAtVoid);

    [Test]
    public void The_outline_is_where_a_ray_would_stop_in_every_direction()
    {
        var scene = new TestScene();
        var random = new Random(4);
        for (int i = 0; i < 40; i++)
            scene.Wall(new(Any(18), 1, Any(18)), new(.4f + MathF.Abs(Any(3)), 2.5f, .4f)).transform.Yaw = Any(180);
        scene.Wall(new(0, 4, 0), new(9, 2, 9)); // hangs over it all, and is in nobody's way
        scene.Wall(new(0, -3, 0), new(9, 2, 9)); // and this is the cellar
        foreach (Collider round in (Collider[])[new SphereCollider { radius = 1.2f }, new CapsuleCollider { radius = .8f, height = 3 }])
            new GameObject(round) { Layer = (int)Layer.Obstacle, transform = { Position = new(Any(9), 0, Any(9)) } }.Enter();

        int walls = 0, rounds = 0;
        for (int place = 0; place < 40; place++)
        {
            Vector3 source = new(Any(18), 0, Any(18));
            float turn = 0;
            foreach (Echo_LineData line in EchoOutline.Find(source, Far))
                for (int i = 1; i < line.Count; i++)
                {
                    Vector3 middle = (PlaceOf(line[i - 1]) + PlaceOf(line[i])) / 2;
                    turn += MathF.Acos(Math.Clamp(Vector3.Dot(line[i - 1].direction, line[i].direction), -1, 1));
                    Echo_PointData ray = CharacterEcho.PointCast(source, Far, Vector3.Normalize(middle));
                    bool isRound = line[i].hit is not (null or BoxCollider);
                    if (!isRound && ray.hit is not (null or BoxCollider)) continue; // a hair's breadth beside it
                    Assert.That(middle.Length(), Is.EqualTo(ray.distance).Within(isRound ? .1f : .01f));
                    if (isRound) rounds++;
                    else if (line[i].hit is not null) walls++;
                }
            Assert.That(turn, Is.EqualTo(MathF.Tau).Within(.01f));
        }
        Assert.That((walls, rounds), Is.GreaterThan((200, 20)));

        float Any(float most) => (random.NextSingle() * 2 - 1) * most;

        static Vector3 PlaceOf(Echo_PointData it) => it.direction * it.distance;
    }

    [Test]
    public void Nobody_remembers_walls_that_are_gone()
    {
        var scene = new TestScene();
        WeakReference wall = Knock();
        scene.Step();
        EchoOutline.Find(default, Far);
        GC.Collect();
        Assert.That(wall.IsAlive, Is.False);

        WeakReference Knock()
        {
            GameObject it = scene.Wall(new(0, 0, 3), Vector3.One);
            EchoOutline.Find(default, Far);
            it.Destroy();
            return new(it);
        }
    }

    [Test]
    public void Rays_find_a_wall_and_its_corner_and_share_the_points_between_lines()
    {
        var scene = new TestScene();
        EchoData near = new() { Name = "Near", expandSpeed = 5, lifetimeAtVoid = 1 };
        Assert.That(Lines(), Is.EqualTo([121]), "open ground is one closed line");

        scene.Wall(new(1.5f, 0, 3), new(2, 2, 2)).transform.Yaw = 72; // two of its faces can be heard
        List<Echo_PointData> points = CharacterEcho.RetrivePointDatas(default, near);
        List<Echo_LineData> lines = CharacterEcho.RetrieveLineDatas(points);
        Assert.That(points.Count(it => it.isCorner), Is.EqualTo(2));
        Assert.That(lines.Select(it => it.FindAll(point => point.hit is not null).Count > 2), Is.EquivalentTo([true, false]));
        Assert.That(lines[0][^1], Is.EqualTo(lines[1][0]));

        int[] Lines() => [.. CharacterEcho.RetrieveLineDatas(CharacterEcho.RetrivePointDatas(default, near)).Select(it => it.Count)];
    }

    [Test]
    public void Nothing_is_drawn_behind_a_wall_or_out_of_reach()
    {
        var scene = new TestScene(TestCast.Biter);
        scene.Wall(new(0, 1, 3), new(30, 2, 1));
        Make(Shout, at: new(0, 5, 0));
        float farthest = 0;
        for (int frame = 0; frame < 110; frame++)
        {
            scene.Step();
            foreach (
                EffectRenderer light in Echoes.SelectMany(it => it.gameObject.AllBelow<EffectRenderer>()).Where(it => !it.isBackground))
                foreach (BrushCorner it in light.Brush.Corners)
                {
                    Assert.That(it.Position.Z, Is.LessThan(2.6f));
                    farthest = MathF.Max(farthest, it.Position.Length());
                }
        }
        Assert.That(farthest, Is.EqualTo(Shout.Reach).Within(.1f));
    }

    [Test]
    public void A_weapon_that_sticks_in_a_wall_is_heard_on_this_side_only()
    {
        var scene = new TestScene(TestCast.Biter);
        CharacterControl shooter = scene.SpawnBot(TestCast.Slugger);
        scene.Wall(new(0, 1, 1), new(30, 2, .4f));
        scene.Step();
        Make(Shout, at: new(0, 1, 1.1f), shooter);

        Assert.That(Echoes.Select(it => it.transform.Position.Z), Is.Not.Empty.And.All.InRange(.7f, .8f));
    }

    [TestCase("Slugger", 0)]
    [TestCase("Biter", 1)]
    public void Only_zombies_see_sound(string player, int seen)
    {
        var scene = new TestScene(Assets.Load<CharacterData>(player));
        Make(Shout, at: default);
        Assert.That(Echoes.Count, Is.EqualTo(seen));
        Assert.That(GameEvent.Broadcast(new IngameFootstepGenerationReceive(Foot.Left, default, 0)), Is.EqualTo(seen));
    }

    [Test]
    public void A_wall_shines_for_a_while_in_the_colour_of_the_latest_noise()
    {
        var scene = new TestScene(TestCast.Biter);
        scene.Wall(new(0, 1, 3), new(4, 2, 1));
        Make(Shout, at: default);
        Renderer_LineEcho first = OnWall.Single();
        scene.Step(.8f);
        Assert.That(IsSeen(first));

        Make(Shout, at: new(1, 0, 0));
        Renderer_LineEcho second = OnWall.Single(it => it != first);
        scene.Step(.1f);
        Assert.That(IsSeen(first), "the second is still on its way");

        scene.Step(.4f);
        Assert.That((IsSeen(first), IsSeen(second)), Is.EqualTo((false, true)));

        scene.Step(Shout.lifetimeAtMax);
        Assert.That(Echoes, Is.Empty);
    }

    [Test]
    public void When_there_are_too_many_lines_the_oldest_fade_within_a_second()
    {
        var scene = new TestScene(TestCast.Biter);
        EchoData endless = new() { Name = "Endless", expandSpeed = 1, lifetimeAtVoid = 9 };
        EchoSettings.LineEchoSystem limits = EchoSettings.I.lineEchoSystem;
        (int, int) usual = (limits.maxLineCount, limits.removeLineCount);
        (limits.maxLineCount, limits.removeLineCount) = (10, 3);
        for (int i = 0; i < 12; i++)
        {
            Make(endless, at: default);
            scene.Step(.02f);
        }
        (limits.maxLineCount, limits.removeLineCount) = usual;

        Assert.That(Echoes.OrderBy(it => it.Timestamp).Select(it => it.IsStaying), Is.EqualTo(Enumerable.Range(0, 12).Select(i => i >= 3)));
        scene.Step(1);
        Assert.That(Echoes.Count, Is.EqualTo(9));
    }

    [Test]
    public void A_noise_can_also_be_a_ring_that_remains_and_recoils()
    {
        var scene = new TestScene(TestCast.Biter);
        EchoSettings.I.echoMode = EchoMode.Sprite;
        Make(new() { Name = "Ring", prefab = EchoMarks.Ring, size = 4, expandSpeed = 8, recoilSpeed = 8, lifetimeAtMax = 1 }, at: default);
        EchoSettings.I.echoMode = EchoMode.Line;
        Renderer_SpriteEcho ring = Scenes.Find<Renderer_SpriteEcho>()!;
        List<string> states = [];
        while (ring.IsActive)
        {
            states.Add(ring.Get<Animator>()!.GetState().Name);
            scene.Step(.1f);
        }
        Assert.That(states.Distinct(), Is.EqualTo(["Echo@Expand", "Echo@Remain", "Echo@Recoil"]));
        Assert.That(states, Has.Count.InRange(18, 23));
    }

    [Test]
    public void Steady_noise_leaves_no_garbage_and_the_pool_keeps_to_its_limit()
    {
        var scene = new TestScene(TestCast.Biter);
        scene.Wall(new(0, 1, 3), new(3, 2, 1));
        Allocate(frames: 400);
        Assert.That(Allocate(frames: 120), Is.Zero);
        Assert.That(Echoes.Count(it => it.IsStaying), Is.InRange(50, EchoSettings.I.lineEchoSystem.maxLineCount + 1));

        static long Allocate(int frames)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (; frames > 0; frames--)
            {
                Make(Shout, at: default);
                GameEvent.Broadcast(new IngameFootstepGenerationReceive(Foot.Left, default, 0));
                Loop.Frame(1 / 60f);
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    private static bool IsSeen(Renderer_LineEcho it) =>
        it.gameObject.AllBelow<EffectRenderer>().Any(
            light => light.Brush.Corners.ToArray().Any(corner => Color.Unpack(corner.Color).A > .2f));

    private static void Make(EchoData noise, Vector3 at, CharacterControl? by = null) =>
        GameEvent.Broadcast(new IngameEchoGenerationReceive(by?.ViewID ?? "", noise, at));
}
