namespace Skirmora.Game;

/// <summary>Plays one scene after the other, each for its time, and says when the last one is over.</summary>
public sealed class CutsceneDirector : Component
{
    /// <summary>What is seen, and for how many seconds.</summary>
    public required (GameObject shot, float seconds)[] shots;

    public bool playsOnStart = true;

    private bool hasBegun;

    public bool IsPlaying
    {
        get;
        private set
        {
            field = value;
            hasBegun |= value;
        }
    }

    /// <summary>It has played, and doesn't any more.</summary>
    public bool IsOver => hasBegun && !IsPlaying;

    public event Action? Stopped;

    public void Play()
    {
        StopAllRoutines();
        StartRoutine(Run());
    }

    /// <summary>Whoever has seen it may go on.</summary>
    public void Stop()
    {
        if (!IsPlaying) return;
        StopAllRoutines();
        IsPlaying = false;
        Stopped.RunEach();
    }

    protected override void OnCreate() => Show(null);

    /// <summary>Whoever asks before the first frame hears that it is still to come, not that it is over.</summary>
    protected override void OnEnable()
    {
        if (!IsStarted) IsPlaying = playsOnStart;
    }

    /// <summary>Nobody would see the rest.</summary>
    protected override void OnDisable() => Stop();

    protected override void OnStart()
    {
        if (IsPlaying) Play();
    }

    private IEnumerator Run()
    {
        IsPlaying = true;
        foreach ((GameObject shot, float seconds) in shots)
        {
            Show(shot);
            yield return new Seconds(seconds);
        }
        IsPlaying = false;
        Stopped.RunEach();
    }

    private void Show(GameObject? shown)
    {
        foreach ((GameObject shot, _) in shots) shot.SetActive(shot == shown);
    }
}
