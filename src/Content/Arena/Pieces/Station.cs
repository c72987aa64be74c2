using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>What stands about where trains end.</summary>
public static partial class ArenaKit
{
    /// <summary>A goods wagon. Its wheels stand on the track that runs along x.</summary>
    public static GameObject Wagon(float length, Color color, Color load)
    {
        const float Width = 2.1f, Floor = .62f;
        var shape = new Shape();
        shape.Paint(Metal).Box(new(0, .5f, 0), new(length, .2f, Width - .3f), .03f);
        shape.Paint(Hex("#3A2E2C")).Box(new(0, Floor + .04f, 0), new(length - .1f, .1f, Width - .1f), .02f);
        int boards = (int)MathF.Round(length / .9f);
        float step = length / boards;
        foreach (int side in BothSides)
        {
            for (int i = 0; i < boards; i++)
                shape.Paint(color * (1 + Vary(i + 7 * side, .07f))).Box(
                    new((i + .5f) * step - length / 2, Floor + .28f, side * (Width / 2 - .04f)), new(step - .02f, .5f, .09f), .02f);
            shape.Paint(color * 1.12f).Box(new(0, Floor + .55f, side * (Width / 2 - .04f)), new(length + .04f, .07f, .13f), .02f);
            shape.Paint(color * .92f).Box(new(side * (length / 2 - .04f), Floor + .28f, 0), new(.09f, .54f, Width - .1f), .02f);
            shape.Paint(Metal);
            foreach (int end in BothSides)
            {
                Vector3 hub = new(end * (length / 2 - .9f), .34f, side * .78f);
                shape.Rod(hub with { Z = side * .9f }, hub, .34f, .34f, 12);
                shape.Rod(new(end * (length / 2 + .28f), .56f, side * .6f), new(end * length / 2, .56f, side * .6f), .13f, .07f);
            }
        }
        AddLumps(shape, load, length - .3f, Width - .3f, Floor);
        var body = new Vector3(length, 1.24f, Width);
        GameObject wagon = Obstacle("Wagon", shape, new Block(body with { X = 0, Z = 0 } / 2, body));
        wagon.Children[0].GivingWay(body);
        return wagon;
    }

    /// <summary>Rails that nobody has laid yet, or sleepers.</summary>
    public static GameObject Timber(float length = 2.6f)
    {
        var shape = new Shape();
        for (int layer = 0; layer < 3; layer++)
            for (int i = 0; i < 4 - layer; i++)
                shape.Paint(Wood * (.72f + Vary(layer * 5 + i, .1f))).Box(
                    new(Vary(i + layer, .08f), .13f + layer * .25f, (i - (3 - layer) / 2f) * .29f), new(length, .23f, .26f), .025f);
        return Obstacle("Timber", shape, new Block(new(0, .38f, 0), new(length, .76f, 1.15f)));
    }

    /// <summary>Says who may go. Nobody cares any more.</summary>
    public static GameObject Signal(Color color)
    {
        Vector3 light = new(0, 2.05f, .12f);
        Shape shape = new Shape().Paint(Metal);
        shape.Lathe(Matrix4x4.Identity, 8, (0, 0), (.17f, 0), (.17f, .1f), (.07f, .2f));
        shape.Rod(new(0, 2.3f, 0), new(0, .1f, 0), .045f, .055f, 7);
        shape.Paint(Line).Box(new(0, 1.9f, .03f), new(.38f, .86f, .12f), .05f);
        shape.Paint(Hex("#2A2F38")).Ball(new(0, 1.7f, .1f), new(.1f, .1f, .04f));
        shape.Glow(color).Ball(light, new(.13f, .13f, .06f));

        var post = new Block(new(0, .6f, 0), new(.16f, 1.2f, .16f));
        GameObject model = Model("Signal", shape, Layer.Obstacle, post);
        Lamp(light + new Vector3(0, 0, .5f), color * .75f, 3.6f).SetParent(model, keepPlace: false);
        return new("Signal", [model, .. Colliders(post)]);
    }

    private static void AddLumps(Shape shape, Color color, float length, float width, float height)
    {
        int columns = (int)(length / .42f), rows = (int)(width / .42f);
        for (int i = 0; i < columns * rows; i++)
        {
            var spot = new Vector3(
                ((i % columns + .5f) / columns - .5f) * length, height + .2f + Vary(i, .07f), ((i / columns + .5f) / rows - .5f) * width);
            var lump = new Shape().Paint(color * (1 + Vary(i + 3, .16f))).Ball(spot, new(.3f, .22f, .3f), 5, 4, turn: Yaw(i * 77));
            shape.AddFaceted(lump);
        }
    }
}
