namespace Quillmark.SoundSystem;

/// <summary>When the listener catches up with whom it follows.</summary>
public enum SoundListenerFollowMode { None, Update, LateUpdate, FixedUpdate }

/// <summary>From where the player hears. There is one, through all scenes.</summary>
public abstract class AbstractSoundListener : AbstractSingleInstance<AbstractSoundListener>
{
    /// <summary>Where it rests when it follows nobody.</summary>
    public Vector3 defaultPosition;
    public GameObject? followTarget;
    public SoundListenerFollowMode followMode = SoundListenerFollowMode.LateUpdate;

    /// <summary>One step after whom it follows.</summary>
    public void UpdatePosition() =>
        transform.Position = followTarget.Exists() ? followTarget.transform.Position : defaultPosition;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Instance == this) gameObject.Add(new AudioListener());
    }

    protected override void OnFrame() => Follow(SoundListenerFollowMode.Update);

    protected override void OnLateFrame() => Follow(SoundListenerFollowMode.LateUpdate);

    protected override void OnPhysicsStep() => Follow(SoundListenerFollowMode.FixedUpdate);

    private void Follow(SoundListenerFollowMode moment)
    {
        if (followMode == moment) UpdatePosition();
    }
}

public abstract class AbstractSoundListener<T> : AbstractSoundListener where T : AbstractSoundListener<T>
{
    public static new T? Instance => AbstractSoundListener.Instance as T;
}
