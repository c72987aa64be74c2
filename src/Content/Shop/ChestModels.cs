using Skirmora.Content.Interface;
using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>What chests look like: a photo of each, "Coffin.Closed" with light in its crack, and "Coffin.Open".</summary>
public static class ChestModels
{
    private static readonly Color Light = Hex("#FFC864"), Brass = Hex("#D9A441"), DarkWood = Hex("#5B3222"), Leather = Hex("#C8642C");

    /// <summary>Pictures of the same size, so that a chest stays in its place when it opens.</summary>
    public static readonly Vector2 Size = new(360, 440);

    public static readonly IReadOnlyList<Photo> All =
    [
        .. Pictures("Coffin", Coffin, height: 2.55f), .. Pictures("Suitcase", Suitcase, height: 2.2f), .. Pictures("LunchBox", LunchBox, height: 1.9f),
    ];

    private static Photo[] Pictures(string name, Func<bool, Shape> model, float height) =>
        [Picture($"{name}.Closed", model, isOpen: false, height), Picture($"{name}.Open", model, isOpen: true, height)];

    private static Photo Picture(string name, Func<bool, Shape> model, bool isOpen, float height) => new(name, Size, () =>
        Studio.Place(
            new GameObject(new MeshRenderer { mesh = model(isOpen).ToMesh(), materials = [Material.Lit] }) { transform = { LocalRotation = Transform.Turned(20) } },
            Studio.Lamp(), Studio.Framing(new(0, height * .42f, 0), height, 7, .9f, Studio.LightFor(isHuman: true))));

    /// <summary>Six corners, and somebody who looks out of the hatch.</summary>
    private static Shape Coffin(bool isOpen)
    {
        (float x, float y)[] outline = [(-.36f, 0), (.36f, 0), (.58f, 1.5f), (.4f, 2.08f), (-.4f, 2.08f), (-.58f, 1.5f)];
        (float x, float y)[] inside = [.. outline.Select(it => (it.x * .86f, 1 + (it.y - 1) * .93f))];
        Matrix4x4 hinge = Move(.58f, 0, 0) * Yaw(isOpen ? 118 : 10) * Move(-.58f, 0, .24f);
        Shape shape = new Shape()
            .Paint(DarkWood).Plate(Move(0, 0, -.06f), .42f, outline)
            .Glow(isOpen ? Hex("#E9A44E") : Light).Plate(Move(0, 0, .155f), .02f, inside)
            .Paint(DarkWood * .7f).Box(new(0, .02f, .5f), new(1.1f, .04f, .5f), .01f)
            .From(hinge)
            .Paint(Hex("#7A4029")).Plate(Matrix4x4.Identity, .09f, outline)
            .Paint(Hex("#A05A38"));
        for (int i = 0; i < outline.Length; i++)
        {
            var (from, to) = (new Vector3(outline[i].x, outline[i].y, .05f), new Vector3(outline[(i + 1) % 6].x, outline[(i + 1) % 6].y, .05f));
            shape.Rod(from, to, .045f, .045f, 5);
        }
        shape.Box(new(0, .42f, .06f), new(.82f, .09f, .06f), .01f);
        shape.Paint(Brass).Box(new(0, 1.45f, .06f), new(.5f, .22f, .05f), .02f).Hoop(Turn(90, 0, 0) * Move(0, 1.02f, .09f), .13f, .025f);
        foreach ((float x, float y) in outline) shape.Ball(new(x * .92f, 1.02f + (y - 1.02f) * .95f, .09f), new(.035f), 7, 5);
        shape.Glow(Hex("#FFCB6B")).Box(new(0, 1.45f, .085f), new(.43f, .15f, .02f), .005f);
        foreach (int side in (int[])[-1, 1]) shape.Paint(Ink).Ball(new(side * .09f, 1.45f, .1f), new(.03f, .055f, .01f), 8, 6);
        return shape;
    }

    private static Shape Suitcase(bool isOpen) => Case(isOpen, new(1.5f, .44f, .8f), Leather, Hex("#A64A1E"), lining: Hex("#4C6F86"));

    private static Shape LunchBox(bool isOpen) => Case(isOpen, new(1.15f, .42f, .72f), Hex("#B98A55"), Hex("#8E6437"), lining: Hex("#D9C28E"));

    /// <summary>Lies there, and opens like a mouth.</summary>
    private static Shape Case(bool isOpen, Vector3 size, Color skin, Color edge, Color lining)
    {
        Matrix4x4 hinge = Move(0, 0, size.Z / 2) * Turn(isOpen ? -108 : -7, 0, 0) * Move(0, size.Y, -size.Z / 2);
        Shape shape = new Shape()
            .Paint(skin).Box(new(0, size.Y / 2, 0), size, .05f)
            .Glow(Light).Box(new(0, size.Y + .005f, 0), new(size.X * .92f, .02f, size.Z * .9f), .005f)
            .Paint(Brass);
        foreach (int side in (int[])[-1, 1])
        {
            shape.Box(new(side * size.X * .3f, size.Y * .82f, size.Z / 2 + .02f), new(.13f, .2f, .05f), .01f);
            shape.Box(new(side * (size.X / 2 - .05f), size.Y / 2, size.Z / 2), new(.12f, size.Y * .96f, .05f), .01f);
        }
        shape.Paint(edge).Rod(new(-.2f, size.Y * .55f, size.Z / 2 + .07f), new(.2f, size.Y * .55f, size.Z / 2 + .07f), .03f, .03f, 6);
        return shape.From(hinge)
            .Paint(skin).Box(new(0, .1f, 0), size with { Y = .2f }, .05f)
            .Paint(lining).Box(new(0, 0, 0), new(size.X * .9f, .015f, size.Z * .88f), .005f)
            .Paint(edge).Box(new(0, .02f, size.Z / 2), new(size.X * 1.01f, .05f, .04f), .01f);
    }
}
