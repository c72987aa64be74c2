using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public static partial class ArenaKit
{
    /// <summary>A table with a striped cloth, baskets of fruit and a lantern.</summary>
    public static GameObject Stand(Color cloth)
    {
        const float Width = 2.4f, Depth = 1.05f, Top = .82f;
        var shape = new Shape();
        shape.Paint(Wood * .8f).Box(new(0, Top / 2, 0), new(Width - .2f, Top - .06f, Depth - .2f), .02f);
        for (int i = 0; i < 6; i++)
        {
            float across = (i - 2.5f) * Width / 6;
            shape.Paint(i % 2 == 0 ? cloth : Text);
            shape.Box(new(across, Top, 0), new(Width / 6, .06f, Depth + .06f), .012f);
            foreach (int side in BothSides)
                shape.Box(new(across, Top - .14f, side * (Depth / 2 + .02f)), new(Width / 6, .26f, .03f), .01f);
        }
        Color[] fruits = [Vermilion, Amber, Green];
        for (int i = 0; i < 3; i++) AddBasket(shape, new((i - 1) * .68f, Top + .02f, .08f), fruits[i], i);

        Vector3 lantern = new(-1.05f, 2.1f, -.42f);
        shape.From(Matrix4x4.Identity).Paint(Metal).Rod(lantern, lantern with { Y = Top }, .025f, .03f, 6);
        shape.Rod(lantern + new Vector3(0, .24f, 0), lantern + new Vector3(0, .2f, 0), .03f, .11f);
        shape.Glow(Hex("#FFD08A")).Ball(lantern + new Vector3(0, .1f, 0), new(.11f, .13f, .11f), 8);

        GameObject stand = Obstacle("Stand", shape, new Block(new(0, .45f, 0), new(Width, .9f, Depth)));
        GameObject light = Lamp(lantern, Hex("#FFB65A"), 4.6f);
        light.Add(new GlowRenderer { color = Amber.WithAlpha(.4f), size = 1.2f });
        light.SetParent(stand.Children[0], keepPlace: false);
        return stand;
    }

    /// <summary>Coloured bulbs on a wire between two street lamps.</summary>
    public static GameObject Garland(Vector2 from, Vector2 to)
    {
        const float Height = 2.85f, Sag = .55f, Pitch = .75f;
        Color[] colors = [Hex("#FFD08A"), Hex("#FF8A70"), Hex("#FFE9B8"), Hex("#8FD8C8")];
        int bulbs = (int)(Vector2.Distance(from, to) / Pitch);
        var shape = new Shape();
        for (int i = 0; i < bulbs; i++)
        {
            shape.Paint(Metal).Rod(At(i), At(i + 1), .011f, .011f, 3);
            if (i > 0) shape.Glow(colors[i % colors.Length]).Ball(At(i) - new Vector3(0, .08f, 0), new(.075f, .1f, .075f), 5, 3);
        }
        Vector2 middle = (from + to) / 2;
        GameObject garland = Model("Garland", shape, Layer.Obstacle);
        Lamp(new(middle.X, Height - Sag, middle.Y), Amber * .4f, 4.5f).SetParent(garland, keepPlace: false);
        return garland;

        Vector3 At(int bulb)
        {
            float way = bulb / (float)bulbs;
            Vector2 place = Vector2.Lerp(from, to, way);
            return new(place.X, Height - Sag * 4 * way * (1 - way), place.Y);
        }
    }

    private static void AddBasket(Shape shape, Vector3 place, Color fruit, int number)
    {
        shape.From(Move(place)).Paint(Wood * .7f).Box(new(0, .07f, 0), new(.56f, .14f, .6f), .02f);
        for (int i = 0; i < 9; i++)
            shape.Paint(fruit * (1 + Vary(number * 9 + i, .14f))).Ball(
                new((i % 3 - 1) * .16f, .17f + Vary(i, .02f), (i / 3 - 1) * .17f), new(.095f), 7, 5);
    }
}
