namespace Skirmora.Engine;

/// <summary>From where the player hears.</summary>
public sealed class AudioListener : Component
{
    /// <summary>The one that was switched on last.</summary>
    public static AudioListener? Current { get; private set; }

    protected internal override void OnEnable() => Current = this;

    protected internal override void OnDisable()
    {
        if (Current == this) Current = null;
    }
}
