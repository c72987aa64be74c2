using static Skirmora.Engine.Space;

namespace Skirmora.Content.Interface;

/// <summary>Characters for windows and pictures, each alone in front of a camera.</summary>
public static class Studio
{
    /// <summary>Zombies have an acid edge.</summary>
    private static readonly Ambience forZombies = Ambience.Studio with { Rim = new Color(.55f, .90f, .30f) * .7f };

    /// <summary>Far below every arena, side by side.</summary>
    private static int places;

    public static Ambience LightFor(bool isHuman) => isHuman ? Ambience.Studio : forZombies;

    /// <summary>How a figure stands when it has nothing to do.</summary>
    public static Motion IdleOf(Figure figure) => MotionOf(figure, "Idle");

    /// <summary>The same as in a match.</summary>
    public static Motion MotionOf(Figure figure, string state) =>
        Assets.Load<AnimatorController>(figure.Name)!.Layers[0].States.First(it => it.Name == state).Clip.Motion!;

    /// <summary>Gives a scene a place of its own.</summary>
    public static GameObject Place(params ReadOnlySpan<EngineObject> parts)
    {
        GameObject place = new(parts) { transform = { Position = new(places++ * 50, -500, 0) } };
        place.SetLayer(Layer.HumanoidPreview);
        return place;
    }

    /// <summary>A little warmth from one side.</summary>
    public static GameObject Lamp() => new(new Light { color = new Color(1, .6f, .28f) * .35f, radius = 9, isPassing = true })
    {
        transform = { LocalPosition = new(3, 2, 2) },
    };

    /// <summary>Shows so many metres around a point, from the front and a little above.</summary>
    public static GameObject Framing(Vector3 point, float height, float distance, float rise, Ambience light) =>
        Looking(point + new Vector3(0, rise, distance), point, 2 * MathF.Atan(height / 2 / distance) / Radians, light);

    public static GameObject Looking(Vector3 from, Vector3 to, float fieldOfView, Ambience light)
    {
        var camera = new Camera
        {
            fieldOfView = fieldOfView, nearPlane = .1f, farPlane = 200, ambience = light,
            cullingMask = Layer.HumanoidPreview.ToLayerMask(),
        };
        Vector3 way = Vector3.Normalize(to - from);
        return new(camera)
        {
            transform =
            {
                LocalPosition = from,
                LocalRotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(way.Y), 0),
            },
        };
    }
}

/// <summary>
/// What a camera of its own sees, inside a window. It is drawn every second frame, at twice the size, which smooths its edges.
/// </summary>
public abstract class LivePicture : Component
{
    private const float Enlargement = 2;

    public required Camera camera;
    public required RawImage picture;

    private bool isNew;

    /// <summary>The last picture will do.</summary>
    protected virtual bool IsStill => false;

    /// <summary>What comes when the hooks of this frame have run is seen in it all the same.</summary>
    protected override void OnEnable()
    {
        picture.Texture ??= camera.targetTexture = new(0, 0);
        Fit();
        Pose();
        camera.Enabled = isNew = true;
    }

    /// <summary>The last picture of a window that closes is needed until that is out of sight.</summary>
    protected override void OnLateFrame()
    {
        bool isDue = Fit() || isNew;
        isNew = false;
        camera.Enabled = !gameObject.IsLeaving && (isDue || !IsStill && !camera.Enabled);
        if (camera.Enabled) Pose();
    }

    /// <summary>Says whether the picture has another size now.</summary>
    protected virtual bool Fit()
    {
        Vector2 size = Vector2.Round(picture.Area.Size * Screen.Scale * Enlargement);
        RenderTexture texture = picture.Texture!;
        if (texture.Width == (int)size.X && texture.Height == (int)size.Y) return false;
        texture.Resize((int)size.X, (int)size.Y);
        return true;
    }

    /// <summary>Just before it is drawn.</summary>
    protected abstract void Pose();
}

/// <summary>A character who breathes inside a window.</summary>
public sealed class LiveFigure : LivePicture
{
    private const float CalmingTime = .25f;

    public required FigureRenderer model;
    public required Motion motion;

    /// <summary>Comes first.</summary>
    public Motion? greeting;

    /// <summary>Of the picture, once the greeting is over: who stands there needs less room.</summary>
    public required Vector2 sizeAtRest;

    private float time;

    protected override void OnLateFrame()
    {
        if ((time += Time.UnscaledDelta) > 600) time -= motion.Length; // what only grew would stand still after some days
        base.OnLateFrame();
    }

    protected override void Pose()
    {
        Pose rest = motion.At(time) + model.figure.Presentation;
        float calm = greeting is null ? 1 : (time - greeting.Length) / CalmingTime;
        model.Strike(calm >= 1 ? rest : Engine.Pose.Lerp(greeting!.At(time), rest, Math.Max(0, calm)));
    }

    /// <summary>The camera sees less by as much as the picture shrinks, so the figure stays as large as it is.</summary>
    protected override bool Fit()
    {
        if (picture.Area.Size != sizeAtRest && time > greeting?.Length + CalmingTime)
        {
            float part = sizeAtRest.Y / picture.Area.Size.Y;
            camera.fieldOfView = 2 * MathF.Atan(MathF.Tan(camera.fieldOfView / 2 * Radians) * part) / Radians;
            picture.Area.Size = sizeAtRest;
        }
        return base.Fit();
    }
}

public static partial class Kit
{
    /// <summary>
    /// A character who stands there and breathes, and can be turned. Whoever is too large for his box moves over, or gets smaller.
    /// While he cheers or is turned he may reach out of it, so the picture has a size of its own.
    /// </summary>
    /// <param name="height">How many metres the box is high.</param>
    public static GameObject Figure(Figure figure, bool isHuman, Vector2 box, float yaw, float height, Motion? greeting = null)
    {
        Vector3 point = new(0, height * .47f, 0), eye = new(0, .75f, 7);
        var room = new FigureRoom(figure, yaw, greeting, point, eye);
        Vector2 fitting = box / (room.Most - room.Least);
        float usual = box.Y / height, unitsPerMetre = Math.Min(usual, Math.Min(fitting.X, fitting.Y));
        Vector2 onFloor = new(0, point.Y * (unitsPerMetre - usual));
        Vector2 shift = Vector2.Round(Vector2.Clamp(onFloor, -box / 2 - room.Least * unitsPerMetre, box / 2 - room.Most * unitsPerMetre));
        Vector2 size = 2 * Vector2.Round(room.Reach * unitsPerMetre), sizeAtRest = 2 * Vector2.Round(room.ReachAtRest * unitsPerMetre);

        var model = new FigureRenderer { figure = figure, detail = Detail.Menu };
        GameObject camera = Studio.Framing(point, size.Y / unitsPerMetre, eye.Z, eye.Y, Studio.LightFor(isHuman));
        var life = new LiveFigure
        {
            model = model, motion = Studio.IdleOf(figure), greeting = greeting, camera = camera.Need<Camera>(), picture = new(),
            sizeAtRest = sizeAtRest,
        };
        var pivot = new GameObject(new GameObject(model) { transform = { LocalRotation = Transform.Turned(yaw) } });
        var rotator = new CharacterPreviewRotator { targetTransform = pivot.transform };
        return Layers(
            life, rotator, Layers(life.picture).Sized(size.X, size.Y).At(Anchors.Middle, shift.X, -shift.Y),
            Studio.Place(pivot, camera, Studio.Lamp()), Handle(rotator).Fill(new(60, 0, 60, 0))).Sized(box.X, box.Y);
    }

    /// <summary>Where a pointer turns the figure. Whoever takes hold of it again goes on from where it stands.</summary>
    private static GameObject Handle(CharacterPreviewRotator rotator)
    {
        float front = 0; // where the pointer would be if the figure faced the player
        return new(
            new Area(), new Plate { Color = Color.Clear },
            new BeginDragCommand(
                it => front = it.Position.X - rotator.targetTransform.Yaw / 360 / rotator.rotationSpeed * Engine.Screen.Canvas.X),
            new DragCommand(it => rotator.RotationDelta = new((it.Position.X - front) / Engine.Screen.Canvas.X, 0)),
            new EndDragCommand(_ => (rotator.RotationDelta, rotator.IsIdle) = (default, true)));
    }
}
