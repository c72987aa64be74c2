using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Game.MinimapBeaconState;

namespace Skirmora.Content;

/// <summary>What the map shows. Strangers are hidden on it until somebody reveals them.</summary>
public static class MapMarks
{
    public static readonly MinimapBeaconCategory
        Self = Mark("SelfMark", Visible, order: 4, turns: true),
        Human = Mark("HumanMark", Hidden, order: 3), Zombie = Mark("ZombieMark", Hidden, order: 3),
        Pedestrian = Mark("PedestrianMark", Hidden, order: 2), Kiosk = Mark("KioskMark", Hidden, order: 1);

    // Sizes are those of the picture, where a rim of ink keeps marks apart.
    private const float Rim = 1.5f / StreetMap.PerMetre;

    private static readonly Brush
        disc = Picture(Amber, radius: 5.5f, corners: 24), diamond = Picture(Acid, radius: 6.5f, corners: 4),
        dot = Picture(Muted, radius: 4, corners: 16), shop = Shop(), arrow = Arrow(), wave = Wave();

    /// <summary>Everybody but the player has one.</summary>
    public static readonly Template
        OfHuman = Beacon(Human, disc, Amber), OfZombie = Beacon(Zombie, diamond, Acid), OfPedestrian = Beacon(Pedestrian, dot, Muted);

    private static readonly AnimatorController moves = Define<AnimatorController>("MapMarkMoves", it =>
    {
        AnimatedValue<MapMark, float>
            alpha = new(static (mark, value) => mark.Alpha = value), size = new(static (mark, value) => mark.Size = value),
            wave = new(static (mark, value) => mark.Wave = value);
        Enter("Hidden", new AnimatorClip(0).Animate(alpha, (0, 0)).Animate(wave, (0, -1)));
        Enter("Default", new AnimatorClip(0).Animate(alpha, (0, 1)).Animate(size, (0, 1)).Animate(wave, (0, -1)));
        Enter("Visible", new AnimatorClip(.2f).Animate(alpha, (0, 1)).Animate(size, Ease.Back, (0, 1.6f), (.2f, 1)).Animate(wave, (0, -1)));
        Enter("Ping", new AnimatorClip(.9f, loops: true).Animate(alpha, (0, 1)).Animate(size, (0, 1)).Animate(wave, (0, 0), (.9f, 1)));

        void Enter(string state, AnimatorClip clip) => it.Any.To(it.State(state, clip), it.Trigger(state));
    });

    public static GameObject OfKiosk() => Create(Kiosk, shop, Gold);

    public static GameObject OfSelf() => Create(Self, arrow, Text);

    private static Template Beacon(MinimapBeaconCategory kind, Brush picture, Color color) =>
        new($"{kind.Name}Beacon", () => Create(kind, picture, color));

    private static GameObject Create(MinimapBeaconCategory kind, Brush picture, Color color)
    {
        var face = new SpriteRenderer { picture = picture, sortingOrder = kind.sortOrder };
        GameObject[] waves = [.. Enumerable.Range(0, 2).Select(_ => new GameObject(new SpriteRenderer { picture = wave, color = color }))];
        var beacon = new GameObject(
            new MinimapBeacon { category = kind }, new Animator { Controller = moves },
            new GameObject(new MapMark { face = face, waves = waves }, new GameObject("Face", face), waves[0], waves[1]));
        beacon.SetLayer(Layer.Minimap);
        return beacon;
    }

    private static MinimapBeaconCategory Mark(string name, MinimapBeaconState state, int order, bool turns = false) =>
        Define<MinimapBeaconCategory>(name, it => (it.initialState, it.sortOrder, it.updateWorldRotation) = (state, order, !turns));

    private static Brush Picture(Color color, float radius, int corners)
    {
        var it = new Brush();
        radius /= StreetMap.PerMetre;
        it.Ring(default, 0, radius + Rim, Ink, Ink, steps: corners);
        it.Ring(default, 0, radius, color, color, steps: corners);
        return it;
    }

    /// <summary>Two coins on a square of gold.</summary>
    private static Brush Shop()
    {
        var it = new Brush();
        Square(9 / StreetMap.PerMetre + Rim, Ink);
        Square(9 / StreetMap.PerMetre, Gold);
        foreach (float x in (float[])[-.35f, .35f])
        {
            it.Ring(new(x, 0, x), 0, .62f, Gold, Gold, steps: 16);
            it.Ring(new(x, 0, x), 0, .5f, Ink, Ink, steps: 16);
        }
        return it;

        void Square(float half, Color color) => it.Quad(
            new(-half, 0, -half), new(half, 0, -half), new(half, 0, half), new(-half, 0, half), color, color, color, color);
    }

    /// <summary>Narrow, because an even triangle doesn't tell its direction.</summary>
    private static Brush Arrow()
    {
        var it = new Brush();
        it.Ring(default, 0, 2, Ink.WithAlpha(.45f));
        it.Ring(default, 1.8f, 2, Text.WithAlpha(.6f));
        Point(1 + Rim, Ink);
        Point(1, Text);
        return it;

        void Point(float size, Color color) => it.Triangle(
            new(0, 0, 1.3f * size), new(.8f * size, 0, -1.25f * size), new(-.8f * size, 0, -1.25f * size), color, color, color);
    }

    private static Brush Wave()
    {
        var it = new Brush();
        it.Ring(default, .9f, 1, White);
        return it;
    }
}

/// <summary>A mark, and the rings that run out of it.</summary>
public sealed class MapMark : Component
{
    private const float Least = 9 / StreetMap.PerMetre, Most = 23 / StreetMap.PerMetre;

    public required SpriteRenderer face;
    public required GameObject[] waves;

    public float Alpha { set => face.Enabled = value > 0; }

    public float Size { set => face.transform.LocalScale = new(value); }

    /// <summary>From 0 to 1, again and again; below 0 there are none.</summary>
    public float Wave
    {
        set
        {
            for (int i = 0; i < waves.Length; i++)
            {
                float way = (value + (float)i / waves.Length) % 1;
                SpriteRenderer ring = waves[i].Need<SpriteRenderer>();
                ring.Enabled = value >= 0;
                ring.color = ring.color.WithAlpha(1 - way);
                ring.transform.LocalScale = new(float.Lerp(Least, Most, way));
            }
        }
    }
}
