namespace Skirmora.Content;

/// <summary>
/// The pieces that arenas are made of. Each is a new object that stands at the origin until <see cref="At"/> moves it.
/// </summary>
public static partial class ArenaKit
{
    private static readonly int[] BothSides = [-1, 1];

    private static readonly Color Metal = Color.Hex("#3B4658"), Wood = Color.Hex("#A8774A");

    /// <summary>Puts a piece at a place on the floor; 0 degrees look along +z.</summary>
    public static GameObject At(this GameObject it, float x, float z, float yaw = 0, float height = 0)
    {
        it.transform.Place(new(x, height, z), Transform.Turned(yaw));
        return it;
    }

    /// <summary>Stands in everybody's way, but zombies don't see it: they switch its model off.</summary>
    private static GameObject Obstacle(string name, Shape shape, params ReadOnlySpan<Block> blocks) =>
        new GameObject(name, [Model(name, shape, Layer.Obstacle, blocks), .. Colliders(blocks)])
        {
            Layer = (int)Layer.Obstacle,
        };

    /// <summary>What is seen of a piece, with the shade and the light that it gives.</summary>
    private static GameObject Model(string name, Shape shape, Layer layer, params ReadOnlySpan<Block> blocks) =>
        Model(name, shape.ToMesh(), layer, blocks);

    private static GameObject Model(string name, Mesh mesh, Layer layer, params ReadOnlySpan<Block> blocks)
    {
        var model = new GameObject($"{name} Model", new MeshRenderer { mesh = mesh, isStatic = true })
        {
            Layer = (int)layer,
        };
        foreach (Block it in blocks) model.Add(new LightBlocker { center = it.Center, size = it.Size });
        return model;
    }

    /// <summary>Lets the model show who stands behind it.</summary>
    /// <param name="size">Of what hides him.</param>
    /// <param name="foot">Where that begins. High above the floor, nobody next to it is hidden.</param>
    private static GameObject GivingWay(this GameObject model, Vector3 size, Vector3 foot = default)
    {
        const float HiddenDepth = .73f; // for each metre of height, as the camera looks down
        const float Tallest = 1.8f;
        float near = MathF.Max(0, foot.Y - Tallest) * HiddenDepth, far = (foot.Y + size.Y) * HiddenDepth;
        MeshRenderer whole = model.Need<MeshRenderer>(), seeThrough = new()
        {
            mesh = whole.mesh, materials = whole.materials, outline = whole.outline, isStatic = whole.isStatic,
            isSeeThrough = true, Enabled = false,
        };
        new GameObject("See-through", seeThrough) { Layer = model.Layer }.SetParent(model, keepPlace: false);
        new GameObject("Behind", new GameCameraObstacle { renderers = [whole], alternates = [seeThrough] }, new BoxCollider
        {
            center = new(0, Tallest / 2, -(size.Z + near + far) / 2), size = new(size.X, Tallest, far - near), isTrigger = true,
        })
        { Layer = (int)Layer.ObstacleWatcher, transform = { LocalPosition = foot with { Y = 0 } } }.SetParent(model, keepPlace: false);
        return model;
    }

    private static GameObject Lamp(Vector3 place, Color color, float radius) =>
        new("Lamp", new Light { color = color, radius = radius }) { transform = { LocalPosition = place } };

    /// <summary>They reach below the floor, where sounds look for them.</summary>
    private static EngineObject[] Colliders(params ReadOnlySpan<Block> blocks)
    {
        const float Foundation = .5f;
        var colliders = new EngineObject[blocks.Length];
        for (int i = 0; i < blocks.Length; i++)
            colliders[i] = new BoxCollider
            {
                center = blocks[i].Center - new Vector3(0, Foundation / 2, 0),
                size = blocks[i].Size + new Vector3(0, Foundation, 0),
            };
        return colliders;
    }

    /// <summary>A little lighter or darker, and always the same for the same number.</summary>
    private static float Vary(int number, float range)
    {
        uint mixed = (uint)number * 2654435761;
        mixed = (mixed ^ mixed >> 15) * 2246822519;
        return ((mixed >> 16) / 65535f * 2 - 1) * range;
    }

    private readonly record struct Block(Vector3 Center, Vector3 Size);
}
