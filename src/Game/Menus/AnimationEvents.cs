namespace Skirmora.Game;

/// <summary>What a clip has to say at some moment.</summary>
public readonly record struct AnimationEvent(
    string functionName, string stringParameter = "", float floatParameter = 0, int intParameter = 0,
    EngineObject? objectReferenceParameter = null, float time = 0);

public readonly record struct AnimationEventWrapper(AnimationEvent animationEvent);

/// <summary>
/// Stands beside an animator, and passes on what its clips say to whoever listens:
/// <c>clip.At&lt;AnimationEventBroadcaster>(1, it => it.Broadcast(new("Flash")))</c>
/// </summary>
public sealed class AnimationEventBroadcaster : Component, IGameEventBroadcaster
{
    public void Broadcast(AnimationEvent animationEvent) => GameEvent.Broadcast(this, new AnimationEventWrapper(animationEvent));
}

/// <summary>Makes an animator hurry while it is held, until its state has played through.</summary>
public sealed class AnimatorFastForwardButton : Component, IPointerPress
{
    public required Animator animator;

    /// <summary>Seen while it hurries.</summary>
    public required GameObject indicator;
    public GameObject? destroyTargetOnComplete;

    public void OnPointerDown(PointerEvent it) => SetSpeed();

    public void OnPointerUp(PointerEvent it) => ResetSpeed();

    public void SetSpeed() => Run(DialogueSettings.Instance?.cutscene.fastForwardSpeed ?? 1, isFast: true);

    public void ResetSpeed() => Run(1, isFast: false);

    protected override void OnStart() => indicator.SetActive(false);

    protected override void OnFrame()
    {
        if (animator.GetState().NormalizedTime < 1) return;
        ResetSpeed();
        Enabled = false;
        destroyTargetOnComplete?.Destroy();
    }

    private void Run(float speed, bool isFast)
    {
        if (!Enabled) return;
        animator.Speed = speed;
        indicator.SetActive(isFast);
    }
}
