using static Skirmora.Content.FightEffects;
using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;

namespace Skirmora.Content;

/// <summary>What is seen on a character for as long as a charm lasts. They stand at its feet.</summary>
public static class CharmEffects
{
    private const float HeadHeight = 1.75f;

    public static readonly Template
        Stars = new("Stars", () => Together(new ParticleSystem { loops = true }, Circle(Marks.Star, Gold, count: 4, radius: .42f))),
        Hush = new("Hush", () => Together(new ParticleSystem { loops = true }, Circle(Marks.Plus, Muted, count: 3, radius: .34f))),
        Flames = new("Flames", () => Together(
            Rising(ParticleShape.Glow, Hex("#FF8A2E").WithAlpha(.5f), rate: 26, size: .5f),
            Rising(ParticleShape.Shard, Gold, rate: 14, size: .16f))),
        Bubbles = new("Bubbles", () => Together(Rising(ParticleShape.Disc, Acid, rate: 10, size: .13f))),
        Down = new("Down", () => Together(Drift(Hex("#8E7BD0"), gravity: 1.6f, height: 1.4f))),
        Up = new("Up", () => Together(Drift(Hex("#A8E86A"), gravity: -1.8f, height: .2f))),
        Shield = new("Shield", () => Together(new ParticleSystem { loops = true }, Shell(EchoOfZombie))),
        Rage = new("Rage", () => Together(Rising(ParticleShape.Shard, Danger, rate: 16, size: .2f))),
        Fists = new("Fists", () => Together(Rising(ParticleShape.Shard, Gold, rate: 14, size: .13f, radius: .08f)));

    private static GameObject Circle(Brush picture, Color color, int count, float radius)
    {
        var circle =
            new GameObject(new ParticleRotator { rotateVector = new(0, 300, 0) }) { transform = { LocalPosition = new(0, HeadHeight, 0) } };
        for (int i = 0; i < count; i++)
            new GameObject(new SpriteRenderer { picture = picture, color = color, facesCamera = true })
            {
                transform = { LocalPosition = Space.Heading(i * 360f / count) * radius, LocalScale = new(.2f) },
            }.SetParent(circle, keepPlace: false);
        return circle;
    }

    private static GameObject Shell(Color color)
    {
        var shell = new EffectRenderer();
        for (int i = 0; i < 3; i++)
            shell.Brush.Ring(new(0, .25f + .5f * i, 0), .5f, .62f, color.WithAlpha(0), color.WithAlpha(.55f - .12f * i));
        return new(shell);
    }

    private static ParticleSystem Rising(ParticleShape shape, Color color, float rate, float size, float radius = .4f) => new()
    {
        loops = true, rate = rate, life = (.4f, .8f), speed = (0, .4f), size = (size * .6f, size),
        growth = .5f, radius = radius, gravity = -2.4f,
        isAttached = true, shape = shape, blend = shape == ParticleShape.Disc ? Blend.Cover : Blend.Add,
        startColor = color, endColor = color.WithAlpha(0),
    };

    private static ParticleSystem Drift(Color color, float gravity, float height) => new()
    {
        loops = true, rate = 8, life = (.5f, .8f), speed = default, size = (.12f, .2f), radius = .45f, gravity = gravity, lift = .5f,
        isAttached = true, shape = ParticleShape.Shard, blend = Blend.Cover, startColor = color, endColor = color.WithAlpha(0),
    };
}
