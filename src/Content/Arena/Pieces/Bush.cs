using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public static partial class ArenaKit
{
    private static readonly Color[] Greens = [Hex("#62AD66"), Hex("#4F9660"), Hex("#80C069")];

    private const float ThicketRadius = 1.2f;

    /// <summary>One for all: an arena has many of them, and a match waits until they stand.</summary>
    private static readonly Mesh thicket = BushMesh(ThicketRadius, seed: 7);

    /// <summary>The model of a bush to hide in. Sound and people pass through it.</summary>
    public static GameObject Thicket() => Bush(thicket, ThicketRadius);

    public static GameObject Bush(float radius, int seed = 7) => Bush(BushMesh(radius, seed), radius);

    private static GameObject Bush(Mesh mesh, float radius)
    {
        GameObject model = Model("Bush", mesh, Layer.Bush);
        model.Add(new LightBlocker
        {
            center = new(0, .35f, 0), size = new(1.8f * radius, 1.05f, 1.65f * radius), isLeafy = true,
        });
        return model;
    }

    private static Mesh BushMesh(float radius, int seed)
    {
        var random = new Random(seed);
        var bush = new Shape();
        int clumps = (int)(5 + radius * 4);
        for (int i = 0; i < clumps; i++)
        {
            float outwards = .86f * MathF.Sqrt(i / (float)clumps);
            Vector3 spot = Heading(i * 137.5f) * outwards * radius;
            float size = random.Between(.34f, .46f) * (1.12f - .3f * outwards) * MathF.Min(1.25f, .75f + .35f * radius);
            var clump = new Shape { BottomShade = .50f };
            clump.Paint(Greens[i % 3] * random.Between(.92f, 1.10f)).Ball(
                new(spot.X, .30f + (1 - outwards) * .34f * radius, .9f * spot.Z), new Vector3(1.1f, .92f, 1.1f) * size,
                7, 5, -.7f, 1, random.Tilt(14, 90));
            bush.AddFaceted(clump);
        }
        AddLeaves(bush, (int)(radius * 75), random);
        return bush.ToMesh();
    }

    /// <summary>One or two at a time, and now and then a leaf that comes loose.</summary>
    public static GameObject Fireflies() => new GameObject("Fireflies",
        new ParticleSystem
        {
            loops = true, rate = .5f, radius = .9f, speed = (.05f, .2f), gravity = -.04f, life = (1.6f, 3),
            size = (.1f, .16f), startColor = Hex("#D8F08A"),
        },
        new GameObject("Leaves", new ParticleSystem
        {
            loops = true, rate = .16f, radius = .8f, speed = (.1f, .3f), gravity = .35f,
            life = (1.2f, 1.8f), size = (.1f, .15f), spin = 120,
            shape = ParticleShape.Shard, blend = Blend.Cover, startColor = Hex("#93CC70"),
        }))
    { transform = { LocalPosition = new(0, .9f, 0) } };

    /// <summary>Flat leaves that stand off the upper faces of the clumps.</summary>
    private static void AddLeaves(Shape bush, int count, Random random)
    {
        Vertex[] corners = [.. bush.Vertices];
        int[] upperFaces =
        [
            .. Enumerable.Range(0, corners.Length / 3)
                .Where(face => corners[face * 3].Normal.Y > .15f && corners[face * 3].Position.Y > .35f),
        ];
        for (int i = 0; i < count; i++)
        {
            int first = 3 * upperFaces[random.Next(upperFaces.Length)];
            Vector3 normal = corners[first].Normal;
            Vector3 middle = (corners[first].Position + corners[first + 1].Position + corners[first + 2].Position) / 3;
            Vector3 astray = new(random.Between(-.06f, .06f), random.Between(0, .04f), random.Between(-.06f, .06f));
            float size = random.Between(.07f, .12f);
            bush.Paint(Hex(i % 4 == 0 ? "#CBE88A" : "#93CC70") * random.Between(.82f, 1.08f)).Leaf(
                random.Tilt(22, 360) * Along(normal) * Move(middle + .035f * normal + astray), 1.6f * size, .7f * size);
        }
    }

    private static float Between(this Random random, float from, float to) => float.Lerp(from, to, random.NextSingle());

    private static Matrix4x4 Tilt(this Random random, float most, float around) =>
        Turn(random.Between(-most, most), random.Between(0, around), random.Between(-most, most));
}
