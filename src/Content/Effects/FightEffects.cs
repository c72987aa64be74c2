using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;

namespace Skirmora.Content;

/// <summary>What fights leave in the air and on the floor. None outlasts the action that it belongs to.</summary>
public static class FightEffects
{
    private const float Short = .10f;

    // Blows stand at the figure's feet and look where it strikes. They are made for a reach of one metre.
    public static readonly Template
        Swing = new("Swing", () => Together(Once(Marks.Crescent, .12f, Blend.Cover, size: 1 / 1.78f))),
        Claws = new("Claws", () => Together(Once(Marks.Scratches, .14f, Blend.Cover, size: 1 / 1.78f)));

    // Where something lands.
    public static readonly Template
        Blunt = new("Blunt", () => Impact(Amber, Gold, 8)),
        Cut = new("Cut", () => Impact(Hex("#FFE3B0"), Vermilion, 4)),
        Bite = new("Bite", () => Impact(Violet, Danger, 6)),
        Shot = new("Shot", () => Impact(Amber, Gold, 5, size: .7f)),
        Splash = new("Splash", () => Together(
            Once(Marks.Star, Short, Blend.Add, Acid, size: .9f, facesCamera: true), Glow(Acid.WithAlpha(.5f), 2, .2f),
            Drops(Acid, 10),
            OnFloor(Once(Marks.Puddle, 3, Blend.Cover)))),
        // It hurts whoever it touches, so it is seen a little further out, where he stands.
        Spatter = new("Spatter", () => Together(OnFloor(Once(Marks.Ring, .3f, Blend.Cover, Acid.WithAlpha(.8f), size: .6f, growth: 2))));

    // Where it comes from.
    public static readonly Template
        Muzzle = new("Muzzle", () => Together(
            Spark(Amber, .31f, 5, .05f), Glow(Amber.WithAlpha(.9f), 1.5f, .05f), Flash(Amber),
            OnFloor(Pool(Amber.WithAlpha(.45f), 1.5f, .06f)))),
        Spray = new("Spray", () => Together(Glow(Green.WithAlpha(.7f), .9f, .08f), new ParticleSystem
        {
            duration = .05f, burst = 16, life = (.2f, .32f), speed = (6, 9), size = (.07f, .13f), spread = 22, drag = .8f,
            shape = ParticleShape.Disc, blend = Blend.Cover, startColor = Hex("#D8F7C0"), endColor = Green.WithAlpha(0),
        })),
        Spit = new("Spit", () => Together(Glow(Acid.WithAlpha(.6f), 1, .1f), Drops(Acid, 5)));

    // On their way, until they land.
    public static readonly Template
        Bullet = new("Bullet", () => Together(Trail(Marks.Streak, Gold, life: .04f))),
        AcidBall = new("AcidBall", () => Together(
            Steady(ParticleShape.Disc, Acid, size: .38f), Steady(ParticleShape.Disc, Hex("#E4FF9A"), size: .16f),
            Steady(ParticleShape.Glow, Acid.WithAlpha(.25f), size: 1.4f), Drip(Acid))),
        Scream = new("Scream", () => Together(Trail(Marks.Wave, White, life: .14f))),
        Gust = new("Gust", () => Together(Trail(Marks.Gust, White.WithAlpha(.3f), life: .05f))),
        Rush = new("Rush", () => Together(Dust(rate: 34)));

    // Skills.
    public static readonly Template
        Crash = new("Crash", () => Together(
            Once(Marks.Ring, .22f, Blend.Cover, Hex("#FFE9C4"), size: .3f, growth: 3.3f), Dust(burst: 18))),
        Shockwave = new("Shockwave", () => Together(
            Once(Marks.Ring, .3f, Blend.Add, Amber.WithAlpha(.8f), size: .25f, growth: 4), Pool(Amber.WithAlpha(.35f), 1, .3f))),
        Flare = new("Flare", () => Together(new SoundAgent { soundManner = Sounds.Reveal, isFollower = true })), // all hear it
        Vanish = new("Vanish", () => Together(Glow(Violet.WithAlpha(.8f), 2.6f, .25f), Sparkle(Violet, 14, speed: 2.4f))),
        Charge = new("Charge", () => Together(Steady(ParticleShape.Glow, Amber.WithAlpha(.22f), size: .9f), Sparkle(Gold, rate: 14)));

    // What is good for somebody.
    public static readonly Template
        Healing = new("Healing", () => Together(Rise(Marks.Plus, Hex("#A8E86A"), 7), Pool(Green.WithAlpha(.5f), 1.2f, .6f))),
        LevelUp = new("LevelUp", () => Together(
            Rise(Marks.Star, Gold, 12), Once(Marks.Ring, .45f, Blend.Add, Gold, size: .5f, growth: 3),
            Pool(Gold.WithAlpha(.6f), 1.8f, .8f))),
        PickUp = new("PickUp", () => Together(Sparkle(Gold, 7, speed: 1.2f), Glow(Gold.WithAlpha(.5f), 1, .2f))),
        Farewell = new("Farewell", () => Together(Sparkle(Text, 12, speed: 1), Dust(burst: 8)));

    /// <summary>What others do to each other: smaller, and without any light. Only blows still show how far they reach.</summary>
    public static readonly Dictionary<Template, Template> Foreign = new()
    {
        [Swing] = Fainter(Swing, .4f, 1), [Claws] = Fainter(Claws, .4f, 1), [Blunt] = Fainter(Blunt), [Cut] = Fainter(Cut),
        [Bite] = Fainter(Bite), [Shot] = Fainter(Shot), [Muzzle] = Fainter(Muzzle),
    };

    /// <summary>Light on the floor that goes out again.</summary>
    public static ParticleSystem Pool(Color color, float radius, float seconds)
    {
        var pool = new Brush();
        pool.Pool(default, radius, color);
        return Once(pool, seconds, Blend.Add);
    }

    /// <summary>An effect that begins and ends with all its parts.</summary>
    internal static GameObject Together(params ReadOnlySpan<EngineObject> parts) => OneOf(Variant(parts));

    /// <summary>An effect that looks a little different each time.</summary>
    private static GameObject OneOf(params GameObject[] variants) =>
        new([new ParticleAgent { availableVariants = [.. variants.Select(it => it.Need<ParticleAgentChild>())] }, .. variants]);

    private static GameObject Variant(params ReadOnlySpan<EngineObject> parts)
    {
        var variant = new GameObject(new ParticleSystem { duration = 0 }, new ParticleAgentChild());
        foreach (EngineObject part in parts) (part as GameObject ?? new GameObject(part)).SetParent(variant, keepPlace: false);
        return variant;
    }

    private static Template Fainter(Template effect, float alpha = .8f, float size = .6f) => new($"{effect.Name} of Others", () =>
    {
        GameObject it = effect.Build();
        foreach (Light light in it.AllBelow<Light>(includeInactive: true)) light.Enabled = false;
        foreach (ParticleSystem part in it.AllBelow<ParticleSystem>(includeInactive: true))
        {
            if (part.blend == Blend.Add) part.burst = 0;
            part.size = (part.size.Least * size, part.size.Most * size);
            part.startColor = part.startColor.WithAlpha(part.startColor.A * alpha);
        }
        return it;
    });

    private static GameObject OnFloor(ParticleSystem part) => new(new ParticleOnFloor(), part);

    /// <summary>One picture that stays where the object is.</summary>
    internal static ParticleSystem Once(Brush picture, float seconds, Blend blend,
        Color? color = null, float size = 1, float growth = 1, bool facesCamera = false) => new()
        {
            duration = seconds, burst = 1, life = (seconds, seconds), speed = default, size = (size, size), turn = default,
            growth = growth, picture = picture, blend = blend, isAttached = true, facesCamera = facesCamera,
            startColor = color ?? White, endColor = (color ?? White).WithAlpha(0),
        };

    /// <summary>Throws pictures upwards, where they fade.</summary>
    internal static ParticleSystem Rise(Brush picture, Color color, int count = 0, float rate = 0) => new()
    {
        duration = count > 0 ? .1f : 1, loops = rate > 0, burst = count, rate = rate, life = (.5f, .9f), speed = (0, .3f),
        size = (.14f, .26f), gravity = -2.2f, radius = .6f, turn = default, picture = picture, facesCamera = true, lift = .6f,
        blend = Blend.Cover, startColor = color, endColor = color.WithAlpha(0),
    };

    /// <summary>
    /// A star with a glow and splinters. Fast blows into a crowd make many at once: larger glows would flash over too much of the view.
    /// </summary>
    private static GameObject Impact(Color color, Color splinters, int rays, float size = 1) => Together(
        Spark(color, .68f * size, rays, Short), Glow(color.WithAlpha(.8f), 2 * size, .16f),
        new ParticleSystem
        {
            duration = .05f, burst = 9, life = (.16f, .34f), speed = (3, 7), size = (.08f, .17f), gravity = 9,
            shape = ParticleShape.Shard, blend = Blend.Cover, startColor = splinters, lift = 1,
        });

    private static ParticleSystem Spark(Color color, float radius, int rays, float seconds) => new()
    {
        duration = seconds, burst = 1, life = (seconds, seconds), speed = default, size = (.6f, .6f), growth = 1.8f,
        picture = Marks.Spark(color, radius, rays), facesCamera = true, blend = Blend.Cover, endColor = White, lift = 1.5f,
        sortingOrder = 1,
    };

    private static ParticleSystem Glow(Color color, float size, float seconds) => new()
    {
        duration = seconds, burst = 1, life = (seconds, seconds), speed = default, size = (size, size), startColor = color,
        endColor = color.WithAlpha(0), lift = 1,
    };

    /// <summary>Lights up who stands near.</summary>
    private static Light Flash(Color color) => new() { color = color * .8f, radius = 4, isPassing = true };

    private static ParticleSystem Drops(Color color, int count) => new()
    {
        duration = .05f, burst = count, life = (.25f, .45f), speed = (1.5f, 3.5f), size = (.08f, .17f), gravity = 8,
        shape = ParticleShape.Disc, blend = Blend.Cover, startColor = color, endColor = color.WithAlpha(.2f),
    };

    private static ParticleSystem Drip(Color color) => new()
    {
        loops = true, rate = 26, life = (.2f, .35f), speed = (0, .6f), size = (.07f, .14f), gravity = 5,
        shape = ParticleShape.Disc, blend = Blend.Cover, startColor = color, endColor = color.WithAlpha(.2f),
    };

    private static ParticleSystem Sparkle(Color color, int count = 0, float speed = .8f, float rate = 0) => new()
    {
        duration = count > 0 ? .1f : 1, loops = rate > 0, burst = count, rate = rate, life = (.3f, .6f),
        speed = (speed * .4f, speed), size = (.08f, .18f), radius = .4f, gravity = -.8f, spin = 200, shape = ParticleShape.Star,
        startColor = color, endColor = color.WithAlpha(0),
    };

    private static ParticleSystem Dust(int burst = 0, float rate = 0) => new()
    {
        duration = burst > 0 ? .1f : 1, loops = rate > 0, burst = burst, rate = rate, life = (.3f, .55f), speed = (.6f, 2.6f),
        size = (.16f, .34f), growth = 1.8f, gravity = -.3f, drag = .9f, radius = .3f, lift = .7f,
        shape = ParticleShape.Disc, blend = Blend.Cover,
        startColor = Hex("#B9AFA8").WithAlpha(.4f), endColor = Hex("#B9AFA8").WithAlpha(0),
    };

    /// <summary>Leaves a copy of the picture behind each frame.</summary>
    private static ParticleSystem Trail(Brush picture, Color color, float life) => new()
    {
        loops = true, rate = 60, life = (life, life), speed = default, size = (1, 1), turn = default, picture = picture,
        startColor = color, endColor = color.WithAlpha(0),
    };

    /// <summary>Looks the same all the time, and goes with its object.</summary>
    private static ParticleSystem Steady(ParticleShape shape, Color color, float size) => new()
    {
        loops = true, rate = 60, life = (.034f, .034f), speed = default, size = (size, size), isAttached = true, shape = shape,
        blend = shape == ParticleShape.Glow ? Blend.Add : Blend.Cover, startColor = color, endColor = color,
    };
}
