using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>
/// The walls around a human player, the kiosks, and whoever has just been lit up. A camera of its own sees a flat plan, so the map
/// costs next to nothing.
/// </summary>
public static class StreetMap
{
    /// <summary>Units of the canvas.</summary>
    public const float PerMetre = 7;

    private const float Height = 118, CameraHeight = 30;

    /// <summary>The picture has twice the points of the canvas, for large screens.</summary>
    private const int Sharpness = 2;

    private static readonly Color beyond = Color.Hex("#10161C");

    public static readonly Template Rig = new("Minimap Camera", () =>
    {
        var camera = new Camera
        {
            visibleHeight = Height / PerMetre, nearPlane = 1, farPlane = 2 * CameraHeight, cullingMask = Layer.Minimap.ToLayerMask(),
            framesPerPicture = 2, // in which nothing moves by more than a pixel
            ambience = Ambience.Night with { Background = beyond },
        };
        return new(
            new GameCameraMinimap { camera = camera }, new LocalPlayerFollower { speed = 0 },
            new GameObject("View", camera)
            {
                transform =
                {
                    LocalPosition = new(0, CameraHeight, 0),
                    LocalRotation = Quaternion.CreateFromYawPitchRoll(MathF.PI, 90 * Space.Radians, 0),
                },
            });
    });

    public static readonly Template Window = new("Minimap", () =>
    {
        var picture = new RawImage();
        return new(
            new Canvas { Order = -19 },
            new UIGameMinimapWindow { minimapCameraPrefab = Rig, renderImage = picture, renderTexture = new(0, Sharpness * (int)Height) },
            Map(new GameObject(new Area { Size = new(0, Height) }, picture)).At(Anchors.TopLeft, 24, 16));
    });
}

/// <summary>The ground of an arena and all that is in the way there, seen from above. It is drawn once, when everything stands.</summary>
public sealed class StreetPlan : Component
{
    /// <summary>Between the outer walls.</summary>
    public required Vector2 size;

    private const float Thinnest = .3f;

    private static readonly Color far = Color.Hex("#304250"), near = Color.Hex("#273743"), wall = Color.Hex("#86A3B5");

    protected override void OnStart()
    {
        var picture = new EffectRenderer { blend = Blend.Cover, sortingOrder = -1 };
        Brush plan = picture.Brush;
        Vector3 across = new(size.X / 2, 0, 0), down = new(0, 0, size.Y / 2);
        plan.Quad(-across - down, across - down, across + down, down - across, far, far, near, near);
        foreach (BoxCollider it in Scenes.Roots.SelectMany(root => root.AllBelow<BoxCollider>()))
            if (it.gameObject.IsLayer(Layer.Obstacle) && IsInside(it.transform.Position)) Add(plan, it);
        gameObject.Layer = (int)Layer.Minimap;
        gameObject.Add(picture);
    }

    /// <summary>The outer walls are, but not what stands in the street behind them.</summary>
    private bool IsInside(Vector3 place) => Math.Abs(place.X) < size.X / 2 + 1 && Math.Abs(place.Z) < size.Y / 2 + 1;

    private static void Add(Brush plan, BoxCollider it)
    {
        Vector2 half = Vector2.Max(new(Thinnest), new(it.size.X, it.size.Z)) / 2;
        plan.Quad(Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1), wall, wall, wall, wall);

        Vector3 Corner(float x, float z) =>
            it.transform.ToWorld(new(it.center.X + x * half.X, 0, it.center.Z + z * half.Y)) with { Y = .1f };
    }
}
