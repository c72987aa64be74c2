using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;

namespace Skirmora.Content.Effects;

/// <summary>
/// What fights leave in the air and on the floor. Each is a new object that plays once; none outlasts the action that it
/// belongs to.
/// </summary>
public static class FightEffects
{
    private static readonly Brush humanHit = Marks.Spark(Amber, .47f, 8), echoedHit = Marks.Spark(EchoOfHuman, .47f, 8);
    private static readonly Brush humanShot = Marks.Spark(Amber, .31f, 5), echoedShot = Marks.Spark(EchoOfHuman, .28f, 5);

    /// <summary>Stands at the figure's feet and looks where it aims.</summary>
    public static GameObject Swing() => new("Swing", Once(Marks.Crescent, .12f, Blend.Cover));

    public static GameObject Hit(bool isEcho = false) => new("Hit",
        Spark(isEcho ? echoedHit : humanHit, .10f),
        Glow(isEcho ? EchoOfHuman.WithAlpha(.75f) : Hex("#FF9A38").WithAlpha(.55f), isEcho ? 2.3f : 1.9f, .10f),
        new GameObject("Shards", new ParticleSystem
        {
            duration = .05f, burst = 6, life = (.12f, .22f), speed = (2.5f, 5), size = (.06f, .12f), gravity = 9,
            shape = ParticleShape.Shard, blend = Blend.Cover, startColor = isEcho ? EchoOfHuman : Gold, lift = 1,
        }));

    public static GameObject Shot(bool isEcho = false) => new("Shot",
        Spark(isEcho ? echoedShot : humanShot, .05f),
        Glow((isEcho ? EchoOfHuman : Amber).WithAlpha(.9f), isEcho ? 1.7f : 1.5f, .05f));

    /// <summary>The way of a bullet along z. It widens towards its end.</summary>
    public static GameObject Tracer(float length)
    {
        Color start = Gold.WithAlpha(0), end = Hex("#FFF3CF");
        var streak = new Brush();
        streak.Quad(
            new(-.04f, 0, 0), new(.04f, 0, 0), new(.07f, 0, length), new(-.07f, 0, length), start, start, end, end);
        ParticleSystem flight = Once(streak, .05f, Blend.Add);
        flight.endColor = White;
        return new("Tracer", flight);
    }

    /// <summary>What acid leaves on the floor.</summary>
    public static GameObject Puddle() => new("Puddle", Once(Marks.Puddle, 3, Blend.Cover));

    /// <summary>Light on the floor that goes out again.</summary>
    public static GameObject Pool(Color color, float radius, float seconds)
    {
        var pool = new Brush();
        pool.Pool(default, radius, color);
        return new("Pool", Once(pool, seconds, Blend.Add));
    }

    /// <summary>One picture that stays where the object is.</summary>
    private static ParticleSystem Once(Brush picture, float seconds, Blend blend) => new()
    {
        duration = seconds, burst = 1, life = (seconds, seconds), speed = default, size = (1, 1), turn = default,
        picture = picture, blend = blend, isAttached = true,
    };

    private static ParticleSystem Spark(Brush picture, float seconds) => new()
    {
        duration = seconds, burst = 1, life = (seconds, seconds), speed = default, size = (.6f, .6f), growth = 1.8f,
        picture = picture, facesCamera = true, blend = Blend.Cover, endColor = White, lift = 1.5f, sortingOrder = 1,
    };

    private static GameObject Glow(Color color, float size, float seconds) => new("Glow", new ParticleSystem
    {
        duration = seconds, burst = 1, life = (seconds, seconds), speed = default, size = (size, size), startColor = color,
        endColor = color.WithAlpha(0),
    });
}
