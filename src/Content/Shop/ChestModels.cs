using Skirmora.Content.Interface;
using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>A box and its lid. The photo shows it shut, and goes by its name.</summary>
/// <param name="Hinge">A point on the line around which the lid turns.</param>
/// <param name="Opening">How the lid stands when it is so many degrees open.</param>
/// <param name="Wide">The degrees at which it is all open.</param>
/// <param name="Crack">Where its light comes out, on the canvas, from the middle of the chest's picture.</param>
/// <param name="Pose">How it stands for its photo, which shows so many metres around its middle.</param>
public sealed record ChestModel(
    string Name, Mesh Box, Mesh Lid, Vector3 Hinge, Func<float, Quaternion> Opening, float Ajar, float Wide,
    Vector2 Crack, Matrix4x4 Pose, float Middle, float Height)
{
    private static readonly Vector2 photoSize = new(204, 214);

    public Photo Photo { get; } = new(Name, photoSize, () =>
    {
        GameObject chest = Stand(Box, Lid, Hinge, out _);
        Matrix4x4.Decompose(Pose, out _, out Quaternion turn, out Vector3 place);
        (chest.transform.LocalPosition, chest.transform.LocalRotation) = (place, turn);
        return Studio.Place(chest, Studio.Lamp(), Studio.Framing(new(0, Middle, 0), Height, 7, .6f, Studio.LightFor(isHuman: true)));
    });

    public static GameObject Stand(Mesh box, Mesh lid, Vector3 hinge, out Transform lidPlace)
    {
        GameObject cover = new(new MeshRenderer { mesh = lid, materials = [Material.Lit] }) { transform = { LocalPosition = hinge } };
        lidPlace = cover.transform;
        return new(new MeshRenderer { mesh = box, materials = [Material.Lit] }, cover);
    }
}

/// <summary>What chests look like.</summary>
public static class ChestModels
{
    private static readonly Color Light = Hex("#FFC864"), Brass = Hex("#D9A441");

    private static readonly (float x, float y)[] sixCorners =
        [(-.36f, 0), (.36f, 0), (.58f, 1.5f), (.4f, 2.08f), (-.4f, 2.08f), (-.58f, 1.5f)];

    public static readonly IReadOnlyList<ChestModel> All = [Coffin(), Suitcase(), LunchBox()];

    /// <summary>The one that a chest's picture shows.</summary>
    public static ChestModel Of(ChestData chest) => All.First(it => it.Name == chest.previewSprite);

    /// <summary>Stands upright, with papered walls and somebody who looks out of the hatch.</summary>
    private static ChestModel Coffin()
    {
        const float Depth = .44f, Wall = .05f;
        Color wood = Hex("#6B3A26"), frame = Hex("#8E4F33"), paper = Hex("#E9A44E"), stripes = Hex("#DB9340");
        var box = new Shape();
        box.Paint(wood).Plate(Move(0, 0, -Depth / 2), .04f, sixCorners);
        box.Glow(paper).Plate(Move(0, 0, -Depth / 2 + .03f), .02f, Inside(.94f));
        for (int i = -4; i <= 4; i++)
        {
            float x = i * .115f, top = MathF.Abs(x) < .36f ? 2 : 1.72f, bottom = MathF.Abs(x) < .32f ? .06f : .7f;
            box.Glow(stripes).Box(new(x, (top + bottom) / 2, -Depth / 2 + .045f), new(.045f, top - bottom, .01f), 0);
        }
        Around((middle, length, turn) => box
            .From(turn * Move(middle))
            .Paint(wood).Box(default, new(length, Wall, Depth), .01f)
            .Glow(paper).Box(new(0, Wall * .6f, -.01f), new(length * .96f, .01f, Depth - .03f), 0)
            .Paint(frame).Box(new(0, 0, Depth / 2), new(length + .03f, Wall * 1.25f, .04f), .01f));
        box.From(Matrix4x4.Identity).Paint(Hex("#5E3524")).Box(new(0, .02f, .52f), new(1.05f, .04f, .46f), .012f)
            .Paint(Hex("#E8D6A8")).Box(new(0, .043f, .52f), new(.86f, .01f, .03f), 0);

        Shape lid = new Shape().From(Move(.58f, 0, .03f));
        lid.Paint(wood).Plate(Matrix4x4.Identity, .05f, sixCorners);
        lid.Glow(Hex("#8F5630")).Plate(Move(0, 0, -.03f), .01f, Inside(.95f));
        for (int i = -4; i <= 4; i++)
        {
            float top = Math.Abs(i) < 4 ? 2 : 1.7f, bottom = Math.Abs(i) < 3 ? .06f : Math.Abs(i) < 4 ? .35f : .8f;
            lid.Glow(Hex("#7C4828")).Box(new(i * .12f, (top + bottom) / 2, -.037f), new(.014f, top - bottom, .006f), 0);
        }
        lid.Glow(Hex("#3A2016")).Box(new(0, 1.45f, -.042f), new(.46f, .17f, .01f), 0);
        lid.Paint(Hex("#59301F"));
        foreach (int side in (int[])[-1, 1]) lid.Box(new(side * .17f, 1.04f, .026f), new(.016f, 2, .008f), 0);
        lid.Paint(frame).Box(new(0, .45f, .035f), new(.82f, .1f, .05f), .012f);
        Around((middle, length, turn) => lid
            .From(turn * Move(middle + new Vector3(.58f, 0, .03f)))
            .Box(new(0, .01f, .01f), new(length + .02f, .075f, .08f), .015f));
        lid.From(Move(.58f, 0, .03f)).Paint(Brass);
        foreach ((float x, float y) in Inside(.955f)) lid.Ball(new(x, y, .06f), new(.034f, .034f, .02f), 10, 6);
        lid.Box(new(0, 1.45f, .04f), new(.52f, .24f, .05f), .02f).Ball(new(0, 1.12f, .06f), new(.045f), 10, 7)
            .Hoop(Turn(90, 0, 0) * Move(0, .98f, .07f), .12f, .024f);
        lid.Glow(Hex("#FFCB6B")).Box(new(0, 1.45f, .065f), new(.43f, .15f, .012f), .005f);
        foreach (int side in (int[])[-1, 1]) lid.Paint(Ink).Ball(new(side * .085f, 1.45f, .073f), new(.03f, .056f, .008f), 12, 7);
        return new("Coffin", box.ToMesh(), lid.ToMesh(), new(-.58f, 0, Depth / 2), Sideways, Ajar: 17, Wide: 128,
            new(84, 0), Yaw(-25), Middle: 1, Height: 2.3f);

        static (float x, float y)[] Inside(float share) => [.. sixCorners.Select(it => (it.x * share, 1.04f + (it.y - 1.04f) * share))];

        static void Around(Action<Vector3, float, Matrix4x4> add)
        {
            for (int i = 0; i < sixCorners.Length; i++)
            {
                Vector2 from = new(sixCorners[i].x, sixCorners[i].y), to = new(sixCorners[(i + 1) % 6].x, sixCorners[(i + 1) % 6].y);
                float angle = MathF.Atan2(to.Y - from.Y, to.X - from.X) / Radians;
                add(new((from + to) / 2, 0), Vector2.Distance(from, to), Turn(0, 0, angle));
            }
        }
    }

    /// <summary>With straps, brass corners and the labels of two hotels.</summary>
    private static ChestModel Suitcase()
    {
        const float Width = 1.36f, Depth = .92f, Low = .3f, High = .14f;
        Color leather = Hex("#D26A32"), strap = Hex("#7E3B22"), lining = Hex("#5A7F96");
        Shape box = Tray(Width, Low, Depth, leather, Hex("#F0B45C"));
        Shape lid = Tray(Width, High, Depth, leather, lining, isLid: true).From(Move(0, 0, Depth / 2));
        foreach (int side in (int[])[-1, 1])
        {
            float x = side * .36f;
            box.Paint(strap).Box(new(x, Low / 2, Depth / 2 + .01f), new(.09f, Low, .03f), .008f);
            box.Paint(Brass).Box(new(x, Low * .76f, Depth / 2 + .03f), new(.13f, .1f, .03f), .01f);
            lid.Paint(strap).Box(new(x, High + .01f, 0), new(.09f, .03f, Depth + .03f), .008f)
                .Box(new(x, High / 2, Depth / 2 + .01f), new(.09f, High, .03f), .008f);
            foreach (int end in (int[])[-1, 1])
            {
                box.Paint(Hex("#F0C056")).Box(new(side * (Width / 2 - .05f), .06f, end * (Depth / 2 - .05f)), new(.13f, .14f, .13f), .03f);
                lid.Paint(Hex("#F0C056")).Box(new(side * (Width / 2 - .05f), High - .05f, end * (Depth / 2 - .05f)),
                    new(.13f, .13f, .13f), .03f);
            }
        }
        box.Paint(strap).Limb(new(-.15f, Low * .62f, Depth / 2 + .09f), new(.15f, Low * .62f, Depth / 2 + .09f), .03f, .03f);
        foreach (int side in (int[])[-1, 1])
            box.Rod(new(side * .15f, Low * .62f, Depth / 2 + .09f), new(side * .15f, Low * .62f, Depth / 2), .025f, .025f);
        lid.Paint(Hex("#7FB069")).Box(new(.1f, High + .005f, -.1f), new(.2f, .02f, .15f), .004f, Yaw(14));
        lid.Paint(Hex("#3E86A8")).Rod(new(-.12f, High + .016f, .2f), new(-.12f, High - .01f, .2f), .1f, .1f, 20)
            .Paint(Hex("#F2EFE6")).Rod(new(-.12f, High + .022f, .2f), new(-.12f, High, .2f), .06f, .06f, 20);
        // For its photo it stands on its back, with the handle on top.
        Matrix4x4 pose = Move(0, -Low * .6f, Depth / 2) * Turn(-90, 0, 0) * Turn(0, 155, 0);
        return new("Suitcase", box.ToMesh(), lid.ToMesh(), new(0, Low, -Depth / 2), Upwards, Ajar: 12, Wide: 112,
            new(0, 140), pose, Middle: .35f, Height: 1.75f);
    }

    /// <summary>Somebody's name stood on it once.</summary>
    private static ChestModel LunchBox()
    {
        const float Width = 1.12f, Depth = .62f, Low = .46f, High = .16f;
        Color tin = Hex("#2F8FA8"), rim = Hex("#C9D2D4");
        Shape box = Tray(Width, Low, Depth, tin, Hex("#F0B45C"));
        box.Paint(rim).Box(new(0, Low - .03f, Depth / 2 + .01f), new(Width + .04f, .07f, .04f), .01f);
        foreach (int side in (int[])[-1, 1]) box.Box(new(side * (Width / 2 + .01f), Low - .03f, 0), new(.04f, .07f, Depth + .04f), .01f);
        box.Paint(Hex("#F2C94C")).Plate(Move(-.3f, .2f, Depth / 2 + .01f), .02f, Star(.13f));
        box.Paint(Hex("#E6E2D6")).Box(new(.26f, .2f, Depth / 2 + .01f), new(.3f, .17f, .015f), .003f, Turn(0, 0, -5));
        Shape lid = Tray(Width, High, Depth, tin, Hex("#8FC3CE"), isLid: true).From(Move(0, 0, Depth / 2));
        lid.Paint(tin).Box(new(0, High + .02f, 0), new(Width * .86f, .08f, Depth * .76f), .04f);
        lid.Paint(Hex("#8E4A35")).Limb(new(-.2f, High + .22f, 0), new(.2f, High + .22f, 0), .035f, .035f);
        lid.Paint(rim);
        foreach (int side in (int[])[-1, 1]) lid.Rod(new(side * .2f, High + .22f, 0), new(side * .22f, High, 0), .022f, .022f);
        lid.Box(new(0, .01f, Depth / 2 + .03f), new(.14f, .2f, .04f), .01f);
        return new("LunchBox", box.ToMesh(), lid.ToMesh(), new(0, Low, -Depth / 2), Upwards, Ajar: 12, Wide: 112,
            new(0, 110), Yaw(-25), Middle: .42f, Height: 1.45f);
    }

    /// <summary>Four walls and a bottom that shines; a lid has them upside down, and its hinge behind it.</summary>
    private static Shape Tray(float width, float height, float depth, Color skin, Color inside, bool isLid = false)
    {
        const float Wall = .04f;
        Shape it = new Shape().From(isLid ? Move(0, 0, depth / 2) : Matrix4x4.Identity);
        float bottom = isLid ? height - Wall / 2 : Wall / 2, ground = isLid ? height - Wall - .005f : Wall + .005f;
        it.Paint(skin).Box(new(0, bottom, 0), new(width, Wall, depth), .015f);
        (isLid ? it.Paint(inside) : it.Glow(inside)).Box(new(0, ground, 0), new(width - Wall, .01f, depth - Wall), 0);
        foreach (int side in (int[])[-1, 1])
        {
            it.Paint(skin).Box(new(0, height / 2, side * (depth - Wall) / 2), new(width, height, Wall), .015f)
                .Box(new(side * (width - Wall) / 2, height / 2, 0), new(Wall, height, depth), .015f);
            (isLid ? it.Paint(inside) : it.Glow(Light))
                .Box(new(0, height / 2, side * (depth / 2 - Wall - .003f)), new(width - 2 * Wall, height - .03f, .005f), 0)
                .Box(new(side * (width / 2 - Wall - .003f), height / 2, 0), new(.005f, height - .03f, depth - 2 * Wall), 0);
        }
        return it;
    }

    private static (float, float)[] Star(float radius) => [.. Enumerable.Range(1, 10).Select(i =>
    {
        (float sin, float cos) = MathF.SinCos(i * 36 * Radians);
        float reach = i % 2 == 0 ? radius : radius * .46f;
        return (sin * reach, cos * reach);
    })];

    private static Quaternion Sideways(float degrees) => Transform.Turned(-degrees);

    private static Quaternion Upwards(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, -degrees * Radians);
}
