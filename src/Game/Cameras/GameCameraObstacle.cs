namespace Skirmora.Game;

/// <summary>
/// The space that something tall hides from the camera. While somebody whom the player could see stands there, the thing lets
/// him show through.
/// </summary>
public sealed class GameCameraObstacle : Component
{
    /// <summary>Longer than a physics step, so that nothing flickers.</summary>
    private const float Linger = .1f;

    private double end;

    static GameCameraObstacle() => Contacts.Limit((int)Layer.ObstacleWatcher, Layer.Humanoid.ToLayerMask());

    private MeshRenderer Thing => field ??= gameObject.GetAbove<MeshRenderer>()!;

    /// <summary>The camera never turns, so what it can't see doesn't either.</summary>
    protected override void OnCreate() => transform.Rotation = Quaternion.Identity;

    protected override void OnTriggerStay(Collider other)
    {
        if (other.GetCharacter() is { Property.IsVisible: true }) end = Time.Now + Linger;
    }

    protected override void OnFrame() => Thing.isSeeThrough = Time.Now < end;

    protected override void OnDisable() => Thing.isSeeThrough = false;
}
