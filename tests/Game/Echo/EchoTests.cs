namespace Skirmora.Tests.Game;

/// <summary>What a zombie player sees of the noises around.</summary>
public sealed class EchoTests
{
    private static readonly EchoData Shout = new() { Name = "Shout", expandSpeed = 10, lifetimeAtVoid = 1, lifetimeAtMax = 1 };

    private static IEnumerable<Renderer_LineEcho> Echoes =>
        Manager_Game.I.gameObject.AllBelow<Renderer_LineEcho>().Where(it => it.IsActive);

    [Test]
    public void The_outline_is_where_a_ray_would_stop_in_every_direction()
    {
        const float Reach = 12;
        var scene = new TestScene();
        var random = new Random(4);
        for (int i = 0; i < 40; i++)
            scene.Wall(new(Any(18), 1, Any(18)), new(.4f + MathF.Abs(Any(3)), 2.5f, .4f)).transform.Yaw = Any(180);
        scene.Wall(new(0, 4, 0), new(9, 2, 9)); // hangs over it all, and is in nobody's way

        List<Echo_LineData> outline = [];
        int walls = 0;
        for (int place = 0; place < 40; place++)
        {
            Vector3 source = new(Any(18), 0, Any(18));
            CharacterEcho.FindLines(source, Reach, Layer.Obstacle.ToLayerMask(), outline);

            Assert.That(outline.Zip(outline.Skip(1)), Has.All.Matches<(Echo_LineData a, Echo_LineData b)>(it => it.a.To == it.b.From));
            Assert.That(outline[^1].To - outline[0].From, Is.EqualTo(MathF.Tau).Within(1e-4f));
            foreach (Echo_LineData it in outline)
            {
                if (it.To - it.From < .001f) continue;
                float angle = float.Lerp(it.From, it.To, .05f + .9f * random.NextSingle());
                Vector2 way = CharacterEcho.Direction(angle);
                bool isHit = Physics.Raycast(source, new(way.X, 0, way.Y), Reach, Layer.Obstacle.ToLayerMask(), out RaycastHit hit);
                Assert.That(it.IsOpen ? Reach : 1 / it.NearnessAt(angle), Is.EqualTo(isHit ? hit.Distance : Reach).Within(.005f));
                if (isHit) walls++;
            }
        }
        Assert.That(walls, Is.GreaterThan(200));

        float Any(float most) => (random.NextSingle() * 2 - 1) * most;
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
            foreach (EffectRenderer light in Echoes.SelectMany(it => it.gameObject.AllBelow<EffectRenderer>()).Where(it => !it.isBackground))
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

        Assert.That(Echoes.Single().transform.Position.Z, Is.InRange(.7f, .8f));
    }

    [TestCase("Slugger", 0)]
    [TestCase("Biter", 1)]
    public void Only_zombies_see_sound(string player, int seen)
    {
        var scene = new TestScene(Assets.Load<CharacterData>(player));
        Make(Shout, at: default);
        Assert.That(Echoes.Count(), Is.EqualTo(seen));
        Assert.That(GameEvent.Broadcast(new IngameFootstepGenerationReceive(Foot.Left, default, 0)), Is.EqualTo(seen));
    }

    [Test]
    public void A_zombie_remembers_each_wall_once_and_not_for_ever()
    {
        var scene = new TestScene(TestCast.Biter);
        scene.Wall(new(0, 1, 4.55f), new(4, 2, .1f));
        Renderer_Memory memory = Manager_Game.I.Pool.Memory;
        for (int i = 0; i < 5; i++)
        {
            Make(Shout, at: new(i * .3f, 0, 0));
            scene.Step(2);
        }
        Assert.That(memory.Count, Is.EqualTo(1));
        Assert.That(memory.gameObject.Need<EffectRenderer>().Brush.Corners.ToArray(), Has.All.Matches<BrushCorner>(
            it => it.Position.Z is > 4.4f and < 4.61f && MathF.Abs(it.Position.X) < 2.1f));

        scene.Step(EchoSettings.I.memoryLifetime + 1);
        Assert.That(memory.Count, Is.Zero);
    }

    [Test]
    public void A_zombie_feels_the_walls_beside_it()
    {
        var scene = new TestScene(TestCast.Biter);
        scene.Wall(new(0, 1, 1.5f), new(30, 2, 1));
        scene.Wall(new(0, 1, -9), new(30, 2, 1));
        new GameObject(new Touch()).Enter();
        scene.Step(1);

        Assert.That(Manager_Game.I.Pool.Memory.gameObject.Need<EffectRenderer>().Brush.Corners.ToArray(),
            Is.Not.Empty.And.All.Matches<BrushCorner>(it => it.Position.Z is > .9f and < 2 && it.Position.Length() < 2.7f));
    }

    [Test]
    public void Steady_noise_leaves_no_garbage_and_the_pool_keeps_to_its_limit()
    {
        var scene = new TestScene(TestCast.Biter);
        scene.Wall(new(0, 1, 3), new(3, 2, 1));
        Allocate(frames: 400);
        Assert.That(Allocate(frames: 120), Is.Zero);
        Assert.That(Echoes.Count(), Is.EqualTo(EchoSettings.I.maxLineCount));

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

    private static void Make(EchoData noise, Vector3 at, CharacterControl? by = null) =>
        GameEvent.Broadcast(new IngameEchoGenerationReceive(by?.ViewID ?? "", noise, at));
}
