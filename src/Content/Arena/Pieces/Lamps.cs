using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>What throws light.</summary>
public static partial class ArenaKit
{
    private static readonly Color StreetLight = Hex("#FF9A38"), Headlights = Hex("#FFDDA0");

    /// <summary>The globe hangs in front of the post, in a dark ring that frames it from above.</summary>
    public static GameObject StreetLamp(float radius, float power = 1)
    {
        const float Arm = .62f;
        Vector3 globe = new(0, 2.88f, Arm);
        Shape shape = new Shape().Paint(Metal);
        shape.Lathe(Matrix4x4.Identity, 8, (0, 0), (.20f, 0), (.20f, .12f), (.11f, .22f), (.062f, .34f));
        shape.Rod(new(0, 2.9f, 0), new(0, .3f, 0), .045f, .06f, 7);
        shape.Limb(new(0, 2.9f, 0), new(0, 3.05f, .55f), .045f, .04f, 6);
        shape.Lathe(Move(0, 2.87f, Arm), 12, (.25f, 0), (.315f, .01f), (.315f, .06f), (.25f, .07f));
        shape.Paint(Hex("#5E6D85")).Lathe(Move(0, 3.03f, Arm), 10, (.19f, 0), (.17f, .05f), (.05f, .10f), (0, .11f));
        shape.Glow(Hex("#FFE2A8")).Ball(globe + new Vector3(0, .05f, 0), new(.27f, .17f, .27f), 12);

        var post = new Block(new(0, .6f, 0), new(.16f, 1.2f, .16f));
        GameObject model = Model("Street Lamp", shape, Layer.Obstacle, post).GivingWay(new(.5f, .3f, 0), globe with { Y = 2.85f });
        GameObject light = Lamp(globe, StreetLight * (1.25f * power), radius);
        light.Add(new GlowRenderer { color = StreetLight.WithAlpha(.5f), size = 2.1f });
        light.Add(LightCone());
        light.SetParent(model, keepPlace: false);
        return new("Street Lamp", [model, .. Colliders(post)]); // too thin to return an echo
    }

    /// <summary>A barrel with a fire in it. Its light comes from so low that everything near throws long shadows.</summary>
    public static GameObject Brazier(float radius = 5.4f)
    {
        const float Height = .82f, Radius = .34f;
        Color fire = Hex("#FF8A30");
        Shape shape = new Shape().Paint(Hex("#7A4A3A"));
        shape.Lathe(Matrix4x4.Identity, 12,
            (Radius, 0), (Radius, .25f), (Radius + .03f, .27f), (Radius, .29f), (Radius, .54f), (Radius + .03f, .56f), (Radius, .58f),
            (Radius, Height), (Radius - .05f, Height), (Radius - .05f, Height - .12f));
        shape.Glow(Hex("#C8431C")).Ball(new(0, Height - .12f, 0), new(Radius - .04f, .08f, Radius - .04f), 10);
        for (int i = 0; i < 7; i++)
        {
            Vector3 foot = Heading(i * 137.5f) * (.07f * MathF.Sqrt(i)) + new Vector3(0, Height - .1f, 0);
            shape.Glow(Hex(i % 2 == 0 ? "#FFB347" : "#FFE2A8"))
                .Limb(foot, foot * .9f + new Vector3(0, .44f - .035f * i, 0), .09f, .015f, 5);
        }

        // What shades the floor is smaller than the barrel, or it would stand in a dark ring of its own.
        GameObject model = Model("Brazier", shape, Layer.Obstacle, new Block(new(0, Height / 4, 0), new(Radius, Height / 2, Radius)));
        GameObject light = Lamp(new(0, 1.5f, 0), fire * 1.25f, radius);
        light.Add(new GlowRenderer { color = fire.WithAlpha(.45f), size = 1.9f });
        light.SetParent(model, keepPlace: false);
        new GameObject("Flames",
            new ParticleSystem
            {
                loops = true, rate = 11, radius = .13f, speed = (0, .1f), gravity = -2.4f, life = (.35f, .6f),
                size = (.38f, .56f), growth = .25f,
                startColor = fire.WithAlpha(.5f),
            },
            new GameObject("Sparks", new ParticleSystem
            {
                loops = true, rate = 5, radius = .2f, speed = (.1f, .5f), gravity = -1.6f, life = (.7f, 1.5f), size = (.035f, .06f),
                shape = ParticleShape.Disc, startColor = Hex("#FFD27A"),
            }))
        { transform = { LocalPosition = new(0, Height + .1f, 0) } }.SetParent(model, keepPlace: false);
        return new("Brazier", [model, .. Colliders(new Block(new(0, Height / 2, 0), new(2 * Radius, Height, 2 * Radius)))])
        {
            Layer = (int)Layer.Obstacle,
        };
    }

    /// <summary>Night air below a lamp.</summary>
    private static EffectRenderer LightCone()
    {
        const int Sides = 14;
        const float Length = 2, UpperRadius = .2f, LowerRadius = 1.15f;
        Color top = Amber.WithAlpha(.17f), bottom = Amber.WithAlpha(0);
        var cone = new EffectRenderer();
        for (int i = 0; i < Sides; i++)
        {
            Vector3 from = Heading(i * 360f / Sides), to = Heading((i + 1) * 360f / Sides);
            cone.Brush.Quad(
                from * UpperRadius, to * UpperRadius,
                (to * LowerRadius) with { Y = -Length }, (from * LowerRadius) with { Y = -Length },
                top, top, bottom, bottom);
        }
        return cone;
    }

    /// <summary>With its headlights on.</summary>
    public static GameObject Car()
    {
        Color body = Hex("#4C7C8C"), chrome = Hex("#C9CED6");
        var shape = new Shape();
        AddWheels(shape);
        shape.Paint(body).Box(new(0, .56f, 0), new(1.74f, .50f, 3.9f), .14f);
        shape.Paint(body * 1.10f).Box(new(0, .83f, 1.30f), new(1.56f, .09f, 1.10f), .04f);
        shape.Box(new(0, .83f, -1.45f), new(1.56f, .09f, .85f), .04f);
        shape.Paint(Hex("#1E2B39")).Box(new(0, 1.06f, -.18f), new(1.56f, .52f, 2), .10f, taper: .84f);
        shape.Paint(body * 1.14f).Box(new(0, 1.35f, -.18f), new(1.30f, .08f, 1.52f), .035f);
        shape.Paint(Text).Box(new(0, .835f, 1.30f), new(.30f, .10f, 1.12f), .02f);
        shape.Box(new(0, 1.36f, -.18f), new(.30f, .08f, 1.53f), .02f);
        shape.Paint(chrome).Box(new(0, .38f, 1.97f), new(1.7f, .16f, .14f), .04f);
        shape.Box(new(0, .38f, -1.97f), new(1.7f, .16f, .14f), .04f);
        foreach (int side in BothSides)
        {
            shape.Glow(Hex("#FFF0C4")).Box(new(side * .62f, .62f, 1.95f), new(.30f, .17f, .06f), .02f);
            shape.Glow(Danger).Box(new(side * .66f, .64f, -1.95f), new(.26f, .12f, .06f), .02f);
        }

        GameObject car = Obstacle("Car", shape,
            new Block(new(0, .5f, 0), new(1.64f, .72f, 3.8f)), new Block(new(0, 1.1f, -.18f), new(1.32f, .52f, 1.8f)));
        GameObject model = car.Children[0];
        foreach (int side in BothSides) Headlight(side).SetParent(model, keepPlace: false);
        Lamp(new(0, .5f, -2.5f), Danger * .55f, 2.2f).SetParent(model, keepPlace: false);
        return car;
    }

    private static GameObject Headlight(int side)
    {
        const float Dip = 5 * Radians, Spread = 3.4f * Radians;
        var light = new GameObject("Headlight",
            new Light { color = Headlights * 1.25f, radius = 12, beamAngle = 21 },
            new GlowRenderer { color = Headlights.WithAlpha(.55f), size = 1.3f });
        light.transform.Place(
            new(side * .62f, .62f, 2.02f), Quaternion.CreateFromYawPitchRoll(side * Spread, Dip, 0));
        return light;
    }

    private static void AddWheels(Shape shape)
    {
        const float Radius = .31f;
        foreach (int side in BothSides)
            foreach (int end in BothSides)
            {
                Vector3 inner = new(side * .70f, Radius, end * 1.22f), outer = inner with { X = side * .92f };
                shape.Paint(Hex("#1B2029")).Rod(inner, outer, Radius, Radius, 10);
                shape.Paint(Muted).Rod(outer, outer + new Vector3(side * .015f, 0, 0), .15f, .15f);
            }
    }
}
