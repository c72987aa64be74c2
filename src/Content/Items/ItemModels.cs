using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>Small things that lie around, turn or fly.</summary>
public static class ItemModels
{
    /// <summary>What zombies see of it.</summary>
    public static readonly Material
        OutlineOfMoney = Material.Silhouette(Gold, body: .45f, rim: .5f), OutlineOfFood = Material.Silhouette(Green, body: .45f, rim: .5f);

    /// <summary>Floats, tilted so that it shows its face from above.</summary>
    public static readonly Mesh Coin = new Shape()
        .From(Turn(62, 0, 0) * Move(0, .17f, 0))
        .Paint(Gold).Lathe(Matrix4x4.Identity, 12, (0, -.03f), (.15f, -.03f), (.165f, 0), (.15f, .03f), (0, .03f))
        .Paint(Hex("#E8A52A")).Lathe(Matrix4x4.Identity, 10, (.105f, .028f), (.10f, .042f), (.085f, .042f), (.08f, .03f))
        .ToMesh();

    /// <summary>A brown sack with a golden cord.</summary>
    public static readonly Mesh Bundle = new Shape()
        .Paint(Hex("#8A5A36")).Ball(new(0, .2f, 0), new(.24f, .22f, .22f), 9, 6)
        .Lathe(Move(0, .40f, 0), 7, (.07f, 0), (.13f, .10f), (0, .07f))
        .Paint(Gold).Lathe(Move(0, .37f, 0), 8, (.08f, 0), (.095f, .02f), (.08f, .05f))
        .ToMesh();

    /// <summary>White, with a green cross that faces up; floats.</summary>
    public static readonly Mesh HealthPack = new Shape()
        .From(Turn(-48, 0, 0) * Move(0, .34f, 0))
        .Paint(Text).Box(default, new(.48f, .38f, .20f), .05f)
        .Paint(Green).Box(default, new(.28f, .09f, .225f), .01f)
        .Box(default, new(.09f, .28f, .225f), .01f)
        .Paint(Muted).Hoop(Turn(90, 0, 0) * Move(0, .20f, 0), .09f, .02f)
        .ToMesh();

    /// <summary>Circles over the head of who is stunned.</summary>
    public static readonly Mesh Star = new Shape().Glow(Gold).Plate(Matrix4x4.Identity, .035f,
        [.. Enumerable.Range(1, 10).Select(i => Corner(i * 36, i % 2 == 0 ? .12f : .055f))]).ToMesh();

    private static (float, float) Corner(float degrees, float radius)
    {
        (float sin, float cos) = MathF.SinCos(degrees * Radians);
        return (sin * radius, cos * radius);
    }
}
