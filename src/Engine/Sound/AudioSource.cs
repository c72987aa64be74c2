namespace Skirmora.Engine;

/// <summary>
/// Plays one sound at a time, from its object's place or alike everywhere. It keeps time by the clock, so a sound also
/// ends where nobody hears it.
/// </summary>
public sealed class AudioSource : Component
{
    public SoundClip? clip;
    public float volume = 1;
    public bool isLoop;

    /// <summary>0 is heard alike everywhere, 1 comes from the object's place.</summary>
    public float spatialBlend;

    /// <summary>From so many metres away it can't be heard.</summary>
    public float maxDistance = 10;

    private static readonly List<AudioSource> all = [];
    private int plays;
    private double heardFrom, heardBefore;

    /// <summary>All that are switched on.</summary>
    public static IReadOnlyList<AudioSource> All => all;

    /// <summary>What it plays now; null while it is silent.</summary>
    public Recording? Recording
    {
        get => field is not null && (isLoop || Heard < field.Length) ? field : null;
        private set;
    }

    public bool IsPlaying => Recording is not null;

    /// <summary>How fast and so how high it plays; 2 is an octave up.</summary>
    public float Pitch
    {
        get;
        set
        {
            (heardBefore, heardFrom) = (Heard, Time.SinceStart);
            field = Math.Max(value, 0.01f);
        }
    } = 1;

    /// <summary>This play, as long as the source plays nothing else.</summary>
    public SoundPlay Current => new(this, plays);

    /// <summary>Seconds of the recording that have sounded.</summary>
    private double Heard => heardBefore + (Time.SinceStart - heardFrom) * Pitch;

    /// <summary>Begins the clip, in place of whatever else it played.</summary>
    public SoundPlay Play()
    {
        if (!IsActiveAndEnabled) return default;
        (heardBefore, heardFrom) = (0, Time.SinceStart);
        Recording = clip?.Next();
        plays++;
        return Current;
    }

    public void Stop() => Recording = null;

    protected internal override void OnEnable() => all.Add(this);

    protected internal override void OnDisable()
    {
        Stop();
        all.Remove(this);
    }
}

/// <summary>One sound that somebody started. It may be kept: once the source plays another, it counts as over.</summary>
public readonly record struct SoundPlay(AudioSource? source, int number)
{
    public bool IsPlaying => source is { IsPlaying: true } && source.Current == this;

    public void Stop()
    {
        if (IsPlaying) source!.Stop();
    }
}
