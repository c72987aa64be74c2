namespace Skirmora.Content;

public static class Cameras
{
    private const float Pitch = 54, Distance = 25.5f;

    /// <summary>
    /// So near to the walls the view stops: there is more to see before them than behind, but whoever stands at one still
    /// belongs in the middle of the picture.
    /// </summary>
    private const float SideMargin = 4, BackMargin = 2;

    /// <summary>The player's own loud noises push the view back for a moment.</summary>
    private static readonly AnimatorController moves = Define<AnimatorController>("CameraMoves", it =>
    {
        const float Push = .5f;
        AnimatedValue<GameCameraMain, float> angle = new(static (it, value) => it.fieldOfViewOverride = value);
        AnimatorState calm = it.State("Calm", Glide(0, 0));
        AnimatorState expand = it.State("Expand", Glide(Push, Push), factor: it.Float("Expand Speed", 1));
        AnimatorState remain = it.State("Remain", Glide(Push, Push), factor: it.Float("Remain Speed", 1));
        AnimatorState recoil = it.State("Recoil", Glide(Push, 0), factor: it.Float("Recoil Speed", 1));
        it.Any.To(expand, it.Trigger("Echo@Expand"), blend: .3f); // from wherever the last one has brought it
        expand.Then(remain);
        remain.Then(recoil);
        recoil.Then(calm);

        AnimatorClip Glide(float from, float to) => new AnimatorClip(1).Animate(angle, Ease.Out, (0, from), (1, to));
    });

    /// <summary>Goes wherever the player's character goes.</summary>
    /// <param name="arena">Between its outer walls.</param>
    public static GameObject Following(Vector2 arena)
    {
        GameObject camera = Above(default);
        camera.Add(new GameCameraNode_SceneObjects());
        return new("Camera Rig",
            new GameCameraMain { reach = Vector2.Max(default, arena / 2 - new Vector2(SideMargin, BackMargin)) },
            new Animator { Controller = moves }, new GameObject("Jolt", new CameraJolt(), camera));
    }

    /// <summary>
    /// Looks down on a point from far away through a long lens, which makes the arena a miniature. It never turns, so
    /// everybody sees the same side of things.
    /// </summary>
    public static GameObject Above(Vector3 point)
    {
        Vector3 towardsCamera = Vector3.Transform(Vector3.UnitZ, Matrix4x4.CreateRotationX(-Pitch * Space.Radians));
        return new GameObject("Camera", new Camera { cullingMask = ~Layer.Minimap.ToLayerMask() })
        {
            transform =
            {
                Position = point + towardsCamera * Distance,
                Rotation = Quaternion.CreateFromYawPitchRoll(MathF.PI, Pitch * Space.Radians, 0),
            },
        };
    }
}
