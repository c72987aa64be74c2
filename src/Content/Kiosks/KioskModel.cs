using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>What kiosks look like. Customers come from the front (+z).</summary>
public static partial class ArenaKit
{
    private const float StripeWidth = .34f;
    private const int Stripes = 8;

    private static readonly Color[] Bottles = [Vermilion, Green, EchoOfZombie, Gold, Vermilion, Text, Green];
    private static readonly Color KioskBlue = Hex("#2F4A63"), KioskLight = Hex("#FFB65A");

    /// <summary>Where one buys, and where others come to: zombies see it shine, too.</summary>
    private static readonly Material openOutline = Material.Silhouette(Gold, body: .12f, rim: .8f);

    /// <summary>What can't be part of the scenery takes more light than its neighbours.</summary>
    private static readonly Material lamplit = Dimmed(.64f), unlit = Dimmed(.5f);

    /// <summary>The shutter hangs from the roll and leans out to the counter's edge.</summary>
    private static readonly Vector3 roll = new(0, 1.9f, .42f), sill = new(0, .96f, .84f);

    private static readonly Mesh shutter = Slats();

    /// <summary>Open: the brightest place around, with something on the counter.</summary>
    public static GameObject Kiosk()
    {
        Shape shape = Counter(Hex("#FFF3A8"));
        for (int i = 0; i < Bottles.Length; i++)
        {
            Vector3 bottom = new(-.78f + i * .26f, .92f, .28f - i % 2 * .2f);
            shape.Paint(Bottles[i]).Rod(bottom + new Vector3(0, .18f + i % 3 * .05f, 0), bottom, .07f, .08f, 7);
        }
        AddAwning(shape);
        AddSign(shape, isLit: true);
        var model = new GameObject("Kiosk Model", Lamplit(shape)) { Layer = (int)Layer.Kiosk };
        Shine(new(0, 1.6f, 1.7f), .62f, 5.4f).SetParent(model, keepPlace: false);
        Shine(new(0, 2.6f, .2f), .8f, 3).SetParent(model, keepPlace: false);
        PoolOfLight(new(0, 0, 1.7f), 2.6f).SetParent(model, keepPlace: false);
        return model.GivingWay(new(2.5f, 2, 1.2f));
    }

    /// <summary>Closed: dark, with its colours rolled up on the edge of the roof.</summary>
    public static GameObject ClosedKiosk()
    {
        Shape shape = Counter(Hex("#E9C48E"));
        shape.Paint(KioskBlue * .8f).Box(new(0, 1.9f, -.12f), new(2.5f, .08f, 1.1f), .02f);
        for (int i = 0; i < Stripes; i++)
        {
            Vector3 left = roll + new Vector3((i - Stripes / 2f) * StripeWidth, 0, 0);
            shape.Paint(i % 2 == 0 ? Vermilion : Text).Rod(left, left + new Vector3(StripeWidth, 0, 0), .15f, .15f, 10);
        }
        AddSign(shape, isLit: false);
        return Model("Closed Kiosk", shape, Layer.Kiosk).GivingWay(new(2.5f, 2, 1.2f));
    }

    /// <summary>What keeps the light from the floor, open or closed.</summary>
    public static EngineObject[] KioskShade() =>
        [new LightBlocker { center = new(0, .45f, 0), size = new(2.3f, .9f, 1.24f) },
            new LightBlocker { center = new(0, 1.95f, 0), size = new(2.72f, .12f, 1.7f) }];

    /// <summary>Hangs down to the counter; a scale of 0 along y is rolled up.</summary>
    public static GameObject Shutter() =>
        new GameObject("Shutter", new MeshRenderer { mesh = shutter, materials = [unlit], outline = Ambience.Hunt.Scenery })
        {
            Layer = (int)Layer.Kiosk,
            transform = { LocalPosition = roll,
                LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.Atan2(sill.Z - roll.Z, roll.Y - sill.Y)) },
        };

    /// <summary>Along the awning's edge, from left to right.</summary>
    public static GameObject[] Bulbs()
    {
        const int Count = 7;
        return
        [
            .. Enumerable.Range(0, Count).Select(i => new GameObject("Bulb",
                new MeshRenderer { mesh = bulb }, new GlowRenderer { color = KioskLight.WithAlpha(.3f), size = .55f })
            {
                Layer = (int)Layer.Kiosk, transform = { LocalPosition = new((i - (Count - 1) / 2f) * StripeWidth * 1.15f, 1.62f, 1.06f) },
            }),
        ];
    }

    private static readonly Mesh bulb = new Shape().Glow(Hex("#FFE2A8")).Ball(default, new(.08f), 8, 6).ToMesh();

    private static Shape Counter(Color board)
    {
        Shape shape = new Shape().Paint(KioskBlue).Box(new(0, .42f, 0), new(2.3f, .84f, 1.25f), .04f);
        for (int i = 0; i < 6; i++)
            shape.Paint(Hex("#3E6486") * (1 + i % 2 * .16f)).Box(
                new(-.93f + i * .372f, .42f, .64f), new(.33f, .66f, .05f), .015f);
        shape.Paint(board).Box(new(0, .88f, .14f), new(2.5f, .09f, 1.45f), .03f);
        shape.Paint(KioskBlue);
        foreach (int side in BothSides)
        {
            shape.Box(new(side * 1.08f, 1.4f, -.5f), new(.10f, 1, .12f), .02f);
            shape.Box(new(side * 1.08f, 1.35f, .52f), new(.07f, .95f, .07f), .02f);
        }
        return shape.Paint(Hex("#3A2E36")).Box(new(0, 1.36f, -.55f), new(2.1f, .95f, .08f), .02f);
    }

    /// <summary>The stripes are the landmark from above.</summary>
    private static void AddAwning(Shape shape)
    {
        for (int i = 0; i < Stripes; i++)
        {
            float across = (i - (Stripes - 1) / 2f) * StripeWidth;
            shape.Paint(i % 2 == 0 ? Vermilion : Text);
            shape.Box(new(across, 1.92f, .10f), new(StripeWidth, .07f, 1.75f), .012f, Turn(13, 0, 0));
            shape.Lathe(Stretch(1, 1, .25f) * Turn(180, 0, 0) * Move(across, 1.74f, .95f), 8,
                (.17f, -.02f), (.165f, .08f), (.09f, .16f), (0, .18f));
        }
    }

    /// <summary>A coin between two diamonds, over a lit back wall.</summary>
    private static void AddSign(Shape shape, bool isLit)
    {
        shape.Paint(Line).Box(new(0, 2.22f, -.30f), new(1.15f, .50f, .12f), .04f);
        if (isLit) shape.Glow(Hex("#FFC873")).Box(new(0, 1.42f, -.49f), new(1.9f, .62f, .03f), .01f);
        Paint(Gold).Lathe(Turn(90, 0, 0) * Move(0, 2.23f, -.235f), 12, (0, 0), (.17f, 0), (.17f, .03f), (0, .03f));
        foreach (int side in BothSides)
            shape.Box(new(side * .37f, 2.23f, -.235f), new(.12f, .12f, .03f), .005f, Turn(0, 0, 45));
        Paint(Hex("#C88A1E")).Box(new(0, 2.23f, -.20f), new(.05f, .18f, .02f), .005f);

        Shape Paint(Color color) => isLit ? shape.Glow(color) : shape.Paint(color * .3f);
    }

    private static Mesh Slats()
    {
        const int Count = 9;
        float length = Vector3.Distance(roll, sill), height = length / Count;
        var shape = new Shape();
        for (int i = 0; i < Count; i++)
            shape.Paint(Hex(i % 2 == 0 ? "#8996A8" : "#74829A"))
                .Box(new(0, -(i + .5f) * height, 0), new(2.12f, height * .94f, .05f), .012f);
        return shape.Paint(Amber).Box(new(0, -length + .07f, .05f), new(.5f, .05f, .05f), .015f).ToMesh();
    }

    private static MeshRenderer Lamplit(Shape shape) => new() { mesh = shape.ToMesh(), materials = [lamplit], outline = openOutline };

    private static Material Dimmed(float share)
    {
        var material = new Material();
        material.SetColor(Material.BaseColor, White * share);
        return material;
    }

    /// <summary>A lamp that only who moves takes note of, so that it can go on and off.</summary>
    private static GameObject Shine(Vector3 place, float strength, float radius) =>
        new("Lamp",
            new Light { color = KioskLight * strength, radius = radius, isSwitched = true })
        { transform = { LocalPosition = place } };

    private static GameObject PoolOfLight(Vector3 place, float radius)
    {
        var pool = new EffectRenderer();
        pool.Brush.Pool(default, radius, KioskLight * .85f);
        return new("Pool of Light", pool, new DimInTheDark()) { transform = { LocalPosition = place } };
    }
}

/// <summary>Where there is no other light, less of it is as bright.</summary>
public sealed class DimInTheDark : Component
{
    protected override void OnStart() => gameObject.Need<EffectRenderer>().alpha = Camera.Main is { ambience.HasLamps: false } ? .3f : 1;
}
