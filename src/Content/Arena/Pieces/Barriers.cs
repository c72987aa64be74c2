using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>What people hide behind.</summary>
public static partial class ArenaKit
{
    /// <summary>
    /// Along x, with its middle at the origin: two courses of stones, half a stone apart, under a coping that stands
    /// over. However low, nobody gets over it, and no shot does.
    /// </summary>
    public static GameObject Wall(float length, int courses = 2)
    {
        const float StoneLength = .62f, StoneHeight = .48f, CopingLength = .9f, Joint = .012f;
        Shape shape = new Shape { BottomShade = .86f }.From(Move(-length / 2, 0, 0));
        int number = (int)(length * 100);

        int stones = (int)MathF.Round(length / StoneLength);
        float step = length / stones;
        for (int course = 0; course < courses; course++)
            for (int i = 0; i < stones + course; i++)
            {
                float start = MathF.Max(0, (i - course / 2f) * step);
                float end = MathF.Min(length, (i + 1 - course / 2f) * step);
                Vector3 middle = new((start + end) / 2, .25f + course * StoneHeight, 0);
                shape.Paint(Hex("#7D7285") * (1 + Vary(number++, .10f)));
                shape.Box(middle, new(end - start - Joint, .475f, .42f), .028f);
            }

        int copings = (int)MathF.Round(length / CopingLength);
        step = length / copings;
        for (int i = 0; i < copings; i++)
            shape.Paint(Hex("#B9AFA8") * (1 + Vary(number++, .06f))).Box(
                new((i + .5f) * step, courses * StoneHeight + .08f, 0), new(step - Joint, .15f, .56f), .035f);
        float height = courses * StoneHeight + .12f;
        GameObject model = Model("Wall", shape, Layer.Obstacle, new Block(new(0, height / 2, 0), new(length, height, .44f)));
        return new("Wall", [model, .. Colliders(new Block(new(0, .54f, 0), new(length, 1.08f, .44f)))]) { Layer = (int)Layer.Obstacle };
    }

    /// <summary>A dark core in a lighter frame, with one plank across the lid.</summary>
    public static GameObject Crate(float size)
    {
        var shape = new Shape();
        int number = (int)(size * 100);
        float plank = .15f * size, edge = (size - plank) / 2;
        float lid = size - .28f * plank, foot = size / 2 - .3f * plank;
        shape.Paint(Wood * (.82f + Vary(number, .05f))).Box(new(0, size / 2, 0), new(.94f * size), .01f);
        foreach (int side in BothSides)
        {
            shape.Paint(Wood * (1.06f + Vary(number + side, .06f)));
            shape.Box(new(0, lid, side * edge), new(size, .6f * plank, plank), .012f);
            shape.Box(new(side * edge, lid, 0), new(plank, .6f * plank, size - 2 * plank), .012f);
            shape.Box(new(0, .4f * plank, side * foot), new(.95f * size, .8f * plank, .6f * plank), .01f);
            foreach (int end in BothSides)
                shape.Box(
                    new(side * edge, size / 2, end * edge), new(1.04f * plank, .96f * size, 1.04f * plank), .012f);
        }
        shape.Paint(Wood * 1.02f).Box(
            new(0, size - .2f * plank, 0), new(.9f * plank, .36f * plank, 1.22f * size), .01f, Yaw(45));
        return Obstacle("Crate", shape, new Block(new(0, size / 2, 0), new(size)));
    }

    /// <summary>Amber and white stripes between two posts.</summary>
    public static GameObject Barrier()
    {
        var shape = new Shape();
        foreach (int side in BothSides)
        {
            shape.Paint(Hex("#5A6578")).Box(new(side * .70f, .35f, 0), new(.09f, .70f, .10f), .02f);
            shape.Box(new(side * .70f, .05f, 0), new(.12f, .10f, .62f), .03f);
            shape.Paint(Hex("#FF7A2E")).Ball(new(side * .70f, .83f, 0), new(.08f), 7, 5);
        }
        for (int i = 0; i < 7; i++)
            shape.Paint(i % 2 == 0 ? Amber : Text).Box(
                new(-.75f + i * .25f, .64f, 0), new(.25f, .26f, .085f), .012f);
        return Obstacle("Barrier", shape, new Block(new(0, .4f, 0), new(1.7f, .8f, .14f)));
    }

    public static GameObject Bench()
    {
        var shape = new Shape();
        for (int i = 0; i < 3; i++)
            shape.Paint(Wood * (1 + i * .06f)).Box(new(0, .44f, -.15f + i * .16f), new(1.7f, .06f, .13f), .015f);
        for (int i = 0; i < 2; i++)
            shape.Box(new(0, .62f + i * .17f, -.29f), new(1.7f, .12f, .05f), .015f);
        shape.Paint(Metal);
        foreach (int side in BothSides) shape.Box(new(side * .65f, .22f, -.02f), new(.08f, .44f, .44f), .02f);
        return Obstacle("Bench", shape, new Block(new(0, .3f, 0), new(1.7f, .6f, .52f)));
    }
}
