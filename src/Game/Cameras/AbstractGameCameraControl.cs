namespace Skirmora.Game;

/// <summary>
/// A camera rig: cameras that move as one, and an animator that moves them. Requests reach all rigs of a group.
/// </summary>
public abstract class AbstractGameCameraControl : AbstractGameEventBaseComponent
{
    public int cameraGroup;

    /// <summary>Degrees on top of what the first camera has of its own. Clips may change it.</summary>
    public float fieldOfViewOverride;

    private float appliedOverride;

    /// <summary>The first one speaks for all.</summary>
    public AbstractGameCameraControlNode[] Nodes => field ??= [.. gameObject.AllBelow<AbstractGameCameraControlNode>()];

    public Animator? Animator => field ??= gameObject.Get<Animator>();

    /// <summary>That of the first camera. Setting it sets them all, until the override changes.</summary>
    public float FieldOfView
    {
        get => Nodes[0].Camera.fieldOfView;
        set
        {
            appliedOverride = fieldOfViewOverride = value - FieldOfViewBackup;
            Nodes.SetFieldOfView(value);
        }
    }

    /// <summary>What it was before anybody changed it.</summary>
    private float FieldOfViewBackup => field == 0 ? field = FieldOfView : field;

    public Vector3 WorldToViewportPoint(Vector3 position) => Nodes[0].Camera.WorldToViewport(position);

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<GameCameraStateResetRequest>(it => it.cameraGroup == cameraGroup && ResetState());
        SubscribeGameEvent<GameCameraStateChangeRequest>(
            it => it.cameraGroup == cameraGroup && ChangeState(it.layerIndex, it.stateName));
        SubscribeGameEvent<IngameCharacterWarp>(it => it.control.IsMyPlayer && Jump(it.position));
    }

    protected override void OnLateFrame()
    {
        if (fieldOfViewOverride != appliedOverride && Nodes.Length > 0) FieldOfView = FieldOfViewBackup + fieldOfViewOverride;
    }

    /// <summary>The player is somewhere else at once, and so is the view.</summary>
    protected virtual bool Jump(Vector3 position)
    {
        transform.Position = position;
        return true;
    }

    private bool ResetState()
    {
        if (Animator is null) return false;
        Animator.Rebind();
        BroadcastGameEvent(new GameCameraStateResetConfirm(this));
        return true;
    }

    private bool ChangeState(int layer, string state)
    {
        if (Animator is null) return false;
        AnimatorStateInfo before = Animator.GetState(layer);
        Animator.Play(state, layer);
        BroadcastGameEvent(new GameCameraStateChangeConfirm(this, layer, before, Animator.GetState(layer)));
        return true;
    }
}

/// <summary>A camera of a rig.</summary>
public abstract class AbstractGameCameraControlNode : AbstractGameEventBaseComponent
{
    public Camera Camera => field ??= gameObject.Need<Camera>();

    public AbstractGameCameraControl Parent => field ??= gameObject.GetAbove<AbstractGameCameraControl>()!;
}

public static class AbstractGameCameraControlNodeExtensions
{
    public static void SetFieldOfView(this IReadOnlyList<AbstractGameCameraControlNode> nodes, float value)
    {
        for (int i = 0; i < nodes.Count; i++) nodes[i].Camera.fieldOfView = value;
    }
}

/// <summary>Sees the arena. What it leaves out can be changed at any time.</summary>
public sealed class GameCameraNode_SceneObjects : AbstractGameCameraControlNode
{
    protected override void SubscribeGameEvents() => SubscribeGameEvent<GameCameraLayerChangeRequest>(it =>
    {
        if (it.cameraGroup != Parent.cameraGroup) return false;
        Camera.cullingMask = it.layerMask;
        BroadcastGameEvent(new GameCameraLayerChangeConfirm(Parent, it.layerMask));
        return true;
    });
}

/// <summary>Sees noises.</summary>
public sealed class GameCameraNode_Echo : AbstractGameCameraControlNode;

/// <summary>A rig of which there is one. The one that came last counts.</summary>
public abstract class AbstractGameCameraSingleton<T> : AbstractGameCameraControl where T : AbstractGameCameraSingleton<T>
{
    public static T? Instance { get; private set; }

    protected override void OnCreate() => Instance = (T)this;

    protected override void OnDestroy() => Instance = null;
}
