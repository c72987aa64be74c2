using Skirmora.Content;
using static Skirmora.Content.Palette;

namespace Skirmora.Gallery;

/// <summary>One moment of a fight, as a human and as a zombie see it.</summary>
internal static class Fight
{
    private static readonly Vector3 camera = new(.15f, 0, -.15f), puddle = new(.15f, 0, -2.75f), bundle = new(3, 0, 3.75f);

    private static readonly (Vector3 feet, float yaw)[] coins =
    [
        (new(1.35f, 0, 2.35f), 60), (new(1.95f, 0, 2.75f), 210), (new(1.00f, 0, 2.95f), 0), (new(2.50f, 0, 2.25f), 30),
        (new(1.60f, 0, 3.45f), 120), (new(.55f, 0, 2.35f), 240), (new(2.35f, 0, 3.30f), 90),
    ];

    private static readonly Fighter
        slugger = new(Figures.Slugger, new(-.95f, 0, .05f), 78, "Attack_Activate", .235f),
        brute = new(Figures.Brute, new(1.5f, 0, .12f), -72, "Idle", 0) { Recoil = .9f },
        ranger = new(Figures.Ranger, new(-4.75f, 0, -.55f), 28, "Attack_Activate", .02f),
        stalker = new(Figures.Stalker, new(-2.65f, 0, 2.2f), -128, "Run", .02f),
        medic = new(Figures.Medic, new(-.62f, 0, 3.5f), 155, "Run", .02f),
        spitter = new(Figures.Spitter, new(4.45f, 0, -1.85f), -62, "Attack_Activate", .24f),
        pedestrian = new(Figures.Pedestrian, new(-2.75f, 0, -3), -50, "Run", .27f),
        biter = new(Figures.Biter, new(4.1f, 0, 2.05f), -80, "Walk", .10f);

    private static readonly Fighter[] everybody = [slugger, brute, ranger, stalker, medic, spitter, pedestrian, biter];

    public static readonly Template AsHuman = new("match-human", Still(() =>
    [
        Cameras.Above(camera),
        Plaza.Scenery(), Plaza.Greenery(),
        .. everybody.Select(it => it.Stand()),
        .. Coins(Material.Lit), .. Acid(),
        new GameObject(new MeshRenderer { mesh = ItemModels.Bundle }).In(bundle, 20),
        Mark(Marks.Own, slugger.Feet), Mark(Marks.Target, brute.Feet),
        Show(FightEffects.Swing, slugger.Feet, slugger.Yaw, size: 1.78f),
        Show(FightEffects.Blunt, slugger.Tip(new(0, 0, .98f))),
        new GameObject(FightEffects.Pool(Color.Hex("#FFB050").WithAlpha(.24f), 2.4f, 1)).In((slugger.Feet + brute.Feet) / 2),
        .. Shoot(ranger.Tip(new(0, -.90f, .01f)), stalker.Feet + new Vector3(-.25f, .75f, -.25f)),
        new GameObject(new SpriteRenderer { picture = Marks.Puddle }).In(puddle),
        new GameObject(FightEffects.Pool(Palette.Acid.WithAlpha(.16f), 1.1f, 1)).In(puddle),
    ]));

    public static readonly Template AsZombie = new("match-zombie", Still(() =>
    [
        Hunting(Cameras.Above(camera)),
        WithoutWalls(Plaza.Scenery()), Plaza.Greenery(),
        brute.Stand(),
        slugger.Stand(Appearance.HeardHuman), ranger.Stand(Appearance.HeardHuman), spitter.Stand(Appearance.HeardZombie),
        biter.Stand(Appearance.HeardZombie),
        .. Coins(Material.Silhouette(Gold, body: .45f, rim: .50f)),
        .. Noises(),
        Senses(),
        Trail(brute.Feet, -118, 5, 10, .6f), Trail(slugger.Feet + new Vector3(-.15f, 0, -.05f), 60, 9, 13),
        Trail(ranger.Feet, 42, 14, 9), Trail(stalker.Feet, -132, 10, 13), Trail(medic.Feet, 176, -7, 10),
        Trail(spitter.Feet, -72, -8, 8), Trail(pedestrian.Feet, -62, -9, 11), Trail(biter.Feet, -108, 6, 9),
        Mark(Marks.OwnZombie, brute.Feet), Scaled(.72f, Mark(Marks.Target, slugger.Feet)),
        Show(FightEffects.Blunt, slugger.Tip(new(0, 0, .98f))),
        Show(FightEffects.Muzzle, ranger.Tip(new(0, -.90f, .01f))),
        new GameObject(new Light { color = EchoOfHuman * .8f, radius = 4, isPassing = true }).In(slugger.Feet + new Vector3(.6f, 1, 0)),
    ]));

    public static readonly Template[] All = [AsHuman, AsZombie];

    private static GameObject Hunting(GameObject camera)
    {
        camera.Need<Camera>().ambience = Ambience.Hunt;
        return camera;
    }

    private static GameObject WithoutWalls(GameObject arena)
    {
        foreach (Renderer it in arena.AllBelow<Renderer>())
            if (it.gameObject.Layer is (int)Layer.Obstacle or (int)Layer.Floor) it.gameObject.SetActive(false);
        return arena;
    }

    private static GameObject[] Noises()
    {
        Vector3 muzzle = ranger.Feet + .8f * Space.Heading(42), blow = (slugger.Feet + brute.Feet) / 2;
        return
        [
            Noise(muzzle, Echoes.Rifle, 5.3f), Noise(blow, Echoes.HumanSkill, 3.55f),
            Noise(brute.Feet, Echoes.Roar, 8.3f), Noise(spitter.Feet, Echoes.Spit, 1.9f),
            Noise(medic.Feet, Echoes.HumanStep, .95f), Noise(medic.Feet + new Vector3(0, 0, .75f), Echoes.HumanStep, 1.55f),
            Noise(pedestrian.Feet, Echoes.HumanStep, .80f), Noise(pedestrian.Feet + new Vector3(.7f, 0, -.4f), Echoes.HumanStep, 1.45f),
            Noise(biter.Feet, Echoes.ZombieStep, .80f), Noise(stalker.Feet, Echoes.StalkerStep, .7f),
        ];

        static GameObject Noise(Vector3 at, EchoData echo, float radius) =>
            new GameObject(new Noise { echo = echo, radius = radius }).In(at);
    }

    private static GameObject Senses()
    {
        var glow = new EffectRenderer { isBackground = true };
        glow.Brush.Ring(brute.Feet, 0, 9.5f, Color.Hex("#1F4A52").WithAlpha(.9f), Color.Hex("#0A1216").WithAlpha(0));
        glow.Brush.Pool(brute.Feet, 2.4f, Palette.Acid.WithAlpha(.16f));
        glow.Brush.Pool(new(1.6f, 0, 2.8f), 1.4f, Gold.WithAlpha(.13f));
        foreach (Fighter it in (Fighter[])[slugger, ranger]) glow.Brush.Pool(it.Feet, 1.4f, EchoOfHuman.WithAlpha(.40f));
        foreach (Fighter it in (Fighter[])[spitter, biter]) glow.Brush.Pool(it.Feet, 1.1f, Palette.Acid.WithAlpha(.20f));
        return new(glow);
    }

    /// <summary>Leads back from the newest step.</summary>
    private static GameObject Trail(Vector3 newest, float yaw, float bend, int count, float stride = .46f)
    {
        var trail = new GameObject();
        for (int i = 0; i < count; i++)
        {
            float freshness = 1 - i / (float)count;
            new GameObject(new SpriteRenderer
            {
                picture = Marks.Footprint, blend = Blend.Add, color = EchoOfZombie.WithAlpha(.62f * freshness * freshness),
            }).In(newest + Space.Heading(yaw + 90) * (i % 2 == 0 ? .13f : -.13f), yaw).SetParent(trail);
            newest -= Space.Heading(yaw) * stride;
            yaw += bend;
        }
        return trail;
    }

    private static Func<GameObject> Still(Func<GameObject[]> build) => () => new([new Hold(), .. build()]);

    private static IEnumerable<GameObject> Shoot(Vector3 muzzle, Vector3 target)
    {
        yield return Show(FightEffects.Muzzle, muzzle);
        yield return new GameObject(FightEffects.Pool(Amber.WithAlpha(.55f), 1.5f, 1)).In(muzzle with { Y = 0 });
        Vector3 way = target - muzzle;
        GameObject tracer = new GameObject(new SpriteRenderer { picture = Marks.Streak, color = Gold, blend = Blend.Add }).In(target);
        tracer.transform.LocalRotation = Quaternion.CreateFromYawPitchRoll(
            MathF.Atan2(way.X, way.Z), -MathF.Asin(way.Y / way.Length()), 0);
        tracer.transform.LocalScale = new(1.4f, 1, way.Length() / 1.3f);
        yield return tracer;
    }

    private static IEnumerable<GameObject> Coins(Material material) => coins.Select(it =>
        new GameObject(new MeshRenderer { mesh = ItemModels.Coin, materials = [material] }).In(it.feet, it.yaw));

    private static IEnumerable<GameObject> Acid()
    {
        Mesh drop = new Shape().Glow(Palette.Acid).Ball(default, Vector3.One).ToMesh();
        Vector3 mouth = spitter.Feet + new Vector3(-.5f, 1.25f, .15f);
        foreach ((float way, float radius) in ((float, float)[])[(.16f, .10f), (.30f, .13f), (.48f, .19f)])
        {
            Vector3 height = new(0, .1f * way + .85f * MathF.Sin(way * MathF.PI), 0);
            yield return Scaled(radius, new GameObject(new MeshRenderer { mesh = drop })
                .In(Vector3.Lerp(mouth, puddle, way) + height));
        }
    }

    private static GameObject Scaled(float size, GameObject it)
    {
        it.transform.LocalScale = new(size);
        return it;
    }

    private static GameObject Mark(Brush picture, Vector3 feet) => new GameObject(new SpriteRenderer { picture = picture }).In(feet);

    private static GameObject In(this GameObject it, Vector3 place, float yaw = 0)
    {
        (it.transform.LocalPosition, it.transform.LocalRotation) = (place, Transform.Turned(yaw));
        return it;
    }

    private sealed record Fighter(Figure Figure, Vector3 Feet, float Yaw, string State, float Time)
    {
        public float Recoil { get; init; }

        public GameObject Stand(Material? material = null)
        {
            AnimatorState state = Assets.Load<AnimatorController>(Figure.Name)!.Layers[0].States.First(it => it.Name == State);
            var renderer = new FigureRenderer { figure = Figure, recoil = Recoil };
            if (material is not null) renderer.Material = material;
            renderer.Strike(state.Clip.Motion!.At(Time));
            return new GameObject(renderer).In(Feet, Yaw);
        }

        public Vector3 Tip(Vector3 fromHand) => Stand().Need<FigureRenderer>().PointOn(
            Bone.Weapon, Figure.Skeleton[Bone.Weapon] + fromHand);
    }

    private static GameObject Show(Template effect, Vector3 place, float yaw = 0, float size = 1) =>
        Scaled(size, new GameObject(new Effect { effect = effect }).In(place, yaw));

    private sealed class Effect : Component
    {
        public required Template effect;

        protected override void OnStart() => effect.Instantiate(gameObject).Need<ParticleAgent>().Initialize(default);
    }
}

/// <summary>Has come so far already.</summary>
internal sealed class Noise : Component
{
    public required EchoData echo;
    public required float radius;

    protected override void OnStart()
    {
        foreach (Echo_LineData it in EchoOutline.Find(transform.Position, echo))
            new GameObject(new Renderer_LineEcho()).Enter(gameObject).Need<Renderer_LineEcho>()
                .StartLine(transform.Position, echo, it, radius / echo.expandSpeed);
    }
}

/// <summary>Lets effects come to their best, and then holds the world.</summary>
internal sealed class Hold : Component
{
    private float played;

    protected override void OnCreate() => Time.Scale = .2f; // the first frame of a scene is a long one

    protected override void OnFrame()
    {
        played += Time.Delta;
        if (played >= .03f) Time.Scale = 0;
    }

    protected override void OnDestroy() => Time.Scale = 1;
}
