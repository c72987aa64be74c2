using System.Diagnostics;
using System.Runtime.InteropServices;
using Skirmora.Content;
using Skirmora.Desktop;
using static Skirmora.Tests.Desktop.GameWindow;

namespace Skirmora.Tests.Desktop;

public class WorldTests
{
    private static readonly Mesh Cube = new Shape().Paint(Color.White).Box(new(0, .5f, 0), Vector3.One).ToMesh();

    private static GameObject Camera => Cameras.Above(default);

    private static GameObject Floor => new(new FloorRenderer { size = new(20, 14), paint = (_, _) => new(.5f, .5f, .5f) });

    private static GameObject Moon => new(new Skirmora.Game.PlanarShadowController { targetMaterials = [Material.Shadow] })
    {
        transform = { LocalRotation = Quaternion.CreateFromYawPitchRoll(
            MathF.Atan2(-Ambience.KeyDirection.X, -Ambience.KeyDirection.Z), MathF.Asin(Ambience.KeyDirection.Y), 0) },
    };

    [Test]
    public void A_figure_stands_where_the_camera_says_and_throws_its_shadow_on_the_floor()
    {
        GameObject camera = Camera, figure = new(new FigureRenderer { figure = Figures.Slugger });

        Screenshot empty = Show(camera, Moon, Floor), picture = Show(camera = Camera, Moon, Floor, figure);

        Vector3 hat = camera.Need<Camera>().WorldToViewport(new(0, 1.65f, 0));
        Color cap = At(picture, hat), shade = At(picture, camera.Need<Camera>().WorldToViewport(new(.42f, 0, -.34f)));
        Assert.That(cap.R, Is.GreaterThan(2 * cap.B), "the cap is red");
        Assert.That(Brightness(shade), Is.LessThan(.7f * Brightness(At(empty, new(.52f, .52f, 0)))));
    }

    [Test]
    public void Walls_keep_their_shadows_and_lamps_their_pools()
    {
        GameObject wall =
            new(new MeshRenderer { mesh = Cube, isStatic = true }, new LightBlocker { center = new(0, .5f, 0), size = Vector3.One });
        GameObject lamp = new(new Light { color = new(1, .6f, .2f), radius = 3 }) { transform = { Position = new(4, 2.8f, 0) } };
        GameObject camera = Camera;

        Screenshot picture = Show(camera, Moon, Floor, wall, lamp);

        Color open = On(new(-4, 0, 0)), shaded = On(new(.65f, 0, -.3f)), warm = On(new(4, 0, 0));
        Assert.That(Brightness(shaded), Is.LessThan(.8f * Brightness(open)));
        Assert.That(warm.R, Is.GreaterThan(open.R + .1f));
        Assert.That(warm.R, Is.GreaterThan(warm.B));

        Color On(Vector3 place) => At(picture, camera.Need<Camera>().WorldToViewport(place));
    }

    [Test]
    public void A_wall_gets_the_light_of_a_lamp_that_comes_later()
    {
        GameObject wall = new(new MeshRenderer { mesh = Cube, isStatic = true });
        Color before = Show(Camera, Floor, wall)[640, 340];

        new GameObject(new Light { color = new(1, 0, 0), radius = 5 }) { transform = { Position = new(0, 2.8f, 1) } }.Enter();
        var clock = Stopwatch.StartNew(); // it is computed beside the game
        while (Look()[640, 340].R < before.R + .1f) Assert.That(clock.Elapsed.TotalSeconds, Is.LessThan(30), "it keeps its old light");
    }

    [Test]
    public void A_camera_draws_its_layers_only_and_may_draw_into_a_texture()
    {
        const int Layer = 9;
        Assert.That(Brightness(Show(Camera, Thing())[640, 340]), Is.GreaterThan(.5f));

        GameObject blind = Camera, map = Camera;
        blind.Need<Camera>().cullingMask = ~(1 << Layer);
        Assert.That(Brightness(Show(blind, Thing())[640, 340]), Is.LessThan(.1f));

        var texture = new RenderTexture(64, 64);
        blind = Camera;
        blind.Need<Camera>().cullingMask = 0;
        map.Need<Camera>().targetTexture = texture;
        GameObject image = new(new Canvas(), new RawImage { Texture = texture });
        Assert.That(Brightness(Show(blind, map, Thing(), image)[640, 340]), Is.GreaterThan(.5f), "the texture fills the window");

        static GameObject Thing() => new(new MeshRenderer { mesh = Cube, materials = [Material.Plain] }) { Layer = Layer };
    }

    [Test]
    public void Light_adds_up_behind_and_in_front_of_solid_things()
    {
        Mesh green = new Shape().Paint(new(0, 1, 0)).Box(new(0, .5f, 0), Vector3.One).ToMesh();

        Screenshot picture = Show(Camera, new(new MeshRenderer { mesh = green, materials = [Material.Plain] }), Disc(0, true));
        Assert.That(picture[640, 340].R, Is.LessThan(.05f), "the body covers the background");
        Assert.That(picture[780, 360].R, Is.EqualTo(.5f).Within(.06f));

        picture = Show(Camera, new(new MeshRenderer { mesh = green, materials = [Material.Plain] }), Disc(0, false), Disc(2, false));
        Assert.That(picture[640, 340].R, Is.EqualTo(.5f).Within(.06f), "only the upper one reaches the body");
        Assert.That(picture[780, 360].R, Is.EqualTo(1f).Within(.06f));

        static GameObject Disc(float height, bool isBackground)
        {
            var effect = new EffectRenderer { isBackground = isBackground };
            effect.Brush.Ring(new(0, height + .01f, 0), 0, 4, new(1, 0, 0, .5f));
            return new(effect);
        }
    }

    [Test]
    public void A_large_noise_beside_the_window_still_reaches_into_it()
    {
        var ring = new Brush();
        ring.Ring(default, .8f, 1, Color.White);
        GameObject noise = new(new SpriteRenderer { picture = ring }) { transform = { Position = new(14, 0, 0), LocalScale = new(9) } };
        GameObject camera = Camera;

        Screenshot picture = Show(camera, noise);
        Assert.That(At(picture, camera.Need<Camera>().WorldToViewport(new(6, 0, 0))), Is.EqualTo(Color.White));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Whoever_hides_in_a_bush_shows_through_its_chequered_leaves(bool isStatic)
    {
        GameObject bush = new(new MeshRenderer { mesh = Cube, isStatic = isStatic, isSeeThrough = true });
        GameObject floor = new(new FloorRenderer { size = Vector2.One, paint = (_, _) => Color.Black }); // waits for its light

        Screenshot picture = Show(Camera, bush, floor);
        int seen = 0;
        for (int x = 620; x < 660; x++)
            for (int y = 320; y < 360; y++)
                if (Brightness(picture[x, y]) > .1f) seen++;
        Assert.That(seen, Is.EqualTo(40 * 40 / 2));
    }

    [Test]
    public void A_coarse_floor_has_soft_edges()
    {
        FloorRenderer floor = new() { size = Vector2.One, paint = (x, z) => x < z ? Color.White : Color.Black };
        _ = new GameObject(floor);
        var area = new FloorArea(floor, detail: .25f);
        uint[] picture = new LightBake().Paint(area, floor.paint);
        float[] across = [.. Enumerable.Range(4, 3).Select(x => Brightness(Color.Unpack(picture[5 * area.PixelWidth + x])))];
        Assert.That(across[1], Is.InRange(.1f * across[0], .9f * across[0]));
        Assert.That(across[2], Is.Zero);
    }

    [Test]
    public void A_figure_fades_as_a_whole()
    {
        var figure = new FigureRenderer { figure = Figures.Brute, materials = [Material.Plain] };
        Color whole = Show(Camera, new(figure))[640, 330];
        figure.fade = .5f;
        Color half = Look()[640, 330], background = Look()[20, 20];
        Assert.That(Brightness(half), Is.EqualTo((Brightness(whole) + Brightness(background)) / 2).Within(.02f));
    }

    [Test]
    public void A_graphics_chip_which_draws_in_ways_of_its_own_shows_the_same()
    {
        bool isThere = GraphicsChip.IsThere;
        float[] byChip = Draw(hasChip: true), byProcessor = Draw(hasChip: false); // in this order, or the window may still show the other's
        GraphicsChip.IsThere = GameWindow.Window.SmoothsEdges = isThere;
        Assert.That(byChip.Zip(byProcessor, (a, b) => MathF.Abs(a - b)).Max(), Is.LessThan(.03f));

        static float[] Draw(bool hasChip)
        {
            GraphicsChip.IsThere = GameWindow.Window.SmoothsEdges = hasChip;
            GameObject figure = new(new FigureRenderer { figure = Figures.Slugger }), thing = new(new MeshRenderer { mesh = Cube });
            GameObject screen = new(new Canvas()), sign = new(new Area { Size = new(200, 80), Anchors = Anchors.Top }, new Plate());
            thing.transform.Position = new(3, 0, 0);
            sign.SetParent(screen, keepPlace: false);
            Show(Camera, Moon, Floor, figure, thing, screen);
            for (int i = 0; i < 5; i++) Frame();
            Screenshot picture = Look();
            const int Block = 40; // edges may be smoother, but nothing is elsewhere or missing
            return [.. from x in Enumerable.Range(0, picture.Width / Block)
                from y in Enumerable.Range(0, picture.Height / Block)
                select Enumerable.Range(0, Block * Block).Average(i => Brightness(picture[x * Block + i % Block, y * Block + i / Block]))];
        }
    }

    [Test]
    public void A_steady_frame_allocates_nothing()
    {
        GameObject[] crowd = [.. Enumerable.Range(0, 10).Select(i => new GameObject(
            new FigureRenderer { figure = Figures.Humans[i % 7] }, new ParticleSystem { rate = 30, life = (.6f, .6f), loops = true })
        { transform = { Position = new(i - 5, 0, 0) } })];
        Show([Camera, Floor, .. crowd]);
        GameWindow.Window.KeepsPace = false;
        for (int i = 0; i < 900; i++) Frame(); // until what other tests have drawn is forgotten
        GameWindow.Window.KeepsPace = true;

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 60; i++) Frame();

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    [Test]
    public void Scenes_that_closed_leave_nothing_on_the_graphics_card()
    {
        const int Times = 20, Megabyte = 1 << 20;
        Visit(Times); // what is freed stays with the process, for the next one
        long growth = long.MaxValue;
        for (int i = 0; i < 3 && growth >= 2 * Times; i++) // what is never freed grows each time
        {
            long before = Used();
            Visit(Times);
            growth = (Used() - before) / Megabyte;
        }

        // Each scene has a floor of 4 MB, meshes of 3 MB and a texture of 4 MB; without a graphics chip they count here.
        Assert.That(growth, Is.LessThan(2 * Times));

        static void Visit(int times)
        {
            for (int i = 0; i < times; i++)
            {
                GameObject map = Camera;
                map.Need<Camera>().targetTexture = new(1024, 1024);
                Show(Camera, map, Floor, Heap(isStatic: true), Heap(isStatic: false));
            }
            Show();
            GameWindow.Window.KeepsPace = false;
            for (int i = 0; i < 700; i++) Frame(); // unused things stay for a while
            GameWindow.Window.KeepsPace = true;
        }

        static GameObject Heap(bool isStatic)
        {
            var boxes = new Shape();
            for (int i = 0; i < 2500; i++) boxes.Box(new(i % 50, 0, i / 50), new(.5f));
            return new(new MeshRenderer { mesh = boxes.ToMesh(), isStatic = isStatic });
        }

        static long Used()
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            ReturnFreeMemory(0);
            return Environment.WorkingSet;
        }
    }

    [DllImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static extern int ReturnFreeMemory(nint keep);

    private static Color At(Screenshot picture, Vector3 viewport) =>
        picture[(int)(viewport.X * picture.Width), (int)((1 - viewport.Y) * picture.Height)];

    private static float Brightness(Color it) => (it.R + it.G + it.B) / 3;
}
