using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public static partial class ArenaKit
{
    private static readonly Color[] Bottles = [Vermilion, Green, EchoOfZombie, Gold, Vermilion, Text, Green];

    /// <summary>The model of a kiosk. Customers come from the front (+z).</summary>
    public static GameObject Kiosk()
    {
        Color blue = Hex("#2F4A63");
        var shape = new Shape();
        shape.Paint(blue).Box(new(0, .42f, 0), new(2.3f, .84f, 1.25f), .04f);
        for (int i = 0; i < 6; i++)
            shape.Paint(Hex("#3E6486") * (1 + i % 2 * .16f)).Box(
                new(-.93f + i * .372f, .42f, .64f), new(.33f, .66f, .05f), .015f);
        shape.Paint(Hex("#E9C48E")).Box(new(0, .88f, .14f), new(2.5f, .09f, 1.45f), .03f);
        shape.Paint(blue);
        foreach (int side in BothSides)
        {
            shape.Box(new(side * 1.08f, 1.4f, -.5f), new(.10f, 1, .12f), .02f);
            shape.Box(new(side * 1.08f, 1.35f, .52f), new(.07f, .95f, .07f), .02f);
        }
        shape.Paint(Hex("#3A2E36")).Box(new(0, 1.36f, -.55f), new(2.1f, .95f, .08f), .02f);
        for (int i = 0; i < Bottles.Length; i++)
        {
            Vector3 bottom = new(-.78f + i * .26f, .92f, .28f - i % 2 * .2f);
            shape.Paint(Bottles[i]).Rod(bottom + new Vector3(0, .18f + i % 3 * .05f, 0), bottom, .07f, .08f, 7);
        }
        AddAwning(shape);
        AddSign(shape);

        GameObject model = Model("Kiosk", shape, Layer.Kiosk,
            [new(new(0, .45f, 0), new(2.3f, .9f, 1.24f)), new(new(0, 1.95f, 0), new(2.72f, .12f, 1.7f))]);
        Lamp(new(0, 1.65f, 1.15f), Hex("#FFB65A") * 1.25f, 4).SetParent(model, keepPlace: false);
        return model.GivingWay(new(2.5f, 2, 1.2f));
    }

    /// <summary>The stripes are the landmark from above.</summary>
    private static void AddAwning(Shape shape)
    {
        const float StripeWidth = .34f;
        for (int i = 0; i < 8; i++)
        {
            float across = (i - 3.5f) * StripeWidth;
            shape.Paint(i % 2 == 0 ? Vermilion : Text);
            shape.Box(new(across, 1.92f, .10f), new(StripeWidth, .07f, 1.75f), .012f, Turn(13, 0, 0));
            shape.Lathe(Stretch(1, 1, .25f) * Turn(180, 0, 0) * Move(across, 1.74f, .95f), 8,
                (.17f, -.02f), (.165f, .08f), (.09f, .16f), (0, .18f));
        }
    }

    /// <summary>A coin between two diamonds, over a lit back wall.</summary>
    private static void AddSign(Shape shape)
    {
        shape.Paint(Line).Box(new(0, 2.22f, -.30f), new(1.15f, .50f, .12f), .04f);
        shape.Glow(Hex("#FFC873")).Box(new(0, 1.42f, -.49f), new(1.9f, .62f, .03f), .01f);
        shape.Glow(Gold).Lathe(Turn(90, 0, 0) * Move(0, 2.23f, -.235f), 12, (0, 0), (.17f, 0), (.17f, .03f), (0, .03f));
        foreach (int side in BothSides)
            shape.Box(new(side * .37f, 2.23f, -.235f), new(.12f, .12f, .03f), .005f, Turn(0, 0, 45));
        shape.Glow(Hex("#C88A1E")).Box(new(0, 2.23f, -.20f), new(.05f, .18f, .02f), .005f);
    }
}
