namespace Skirmora.Game;

/// <summary>Plays a sound when its object is switched on.</summary>
public sealed class SoundAgent : Component
{
    public required SoundManner soundManner;
    public bool isMusic;

    /// <summary>It sounds from the object's place.</summary>
    public bool isFollower;

    /// <summary>The sound ends with the object; music never does.</summary>
    public bool stopOnDisable;

    private SoundPlay play;

    protected override void OnEnable()
    {
        if (isMusic) SOUND.I.PlayBGM(soundManner, 1);
        else play = SOUND.I.PlaySFX(soundManner, isFollower ? gameObject : null);
    }

    protected override void OnDisable()
    {
        if (stopOnDisable) play.Stop();
    }
}

/// <summary>Plays the general music of a moment while its object is switched on.</summary>
public sealed class GameMusicPlayer : Component
{
    public required GameMusicContext context;
    public bool playOnEnable = true;
    public bool stopOnDisable;

    public void PlayOutgameMusic() => SoundSettings.I.PlayGameMusic(context);

    public void StopGameMusic() => SoundSettings.I.StopGameMusic();

    protected override void OnEnable()
    {
        if (playOnEnable) PlayOutgameMusic();
    }

    protected override void OnDisable()
    {
        if (stopOnDisable) StopGameMusic();
    }
}

/// <summary>As long as it is there, nothing is heard of what has a place in the arena: the player listens from far above.</summary>
public sealed class Earplugs : Component
{
    protected override void OnEnable()
    {
        transform.Position = new(0, 1000, 0);
        SoundListener.Instance?.followTarget = gameObject;
    }
}

/// <summary>Sounds for what an animator does.</summary>
public sealed class PlaySoundOnState : StateBehaviour
{
    public bool playSoundOnStateEnter, playSoundOnStateUpdate, playSoundOnStateExit;
    public SoundManner? soundOnStateEnter, soundOnStateUpdate, soundOnStateExit;

    /// <summary>Seconds from one sound in the state to the next.</summary>
    public float updateInterval = 1;

    private float updateDelta;

    public override void OnEnter(Animator animator) => PlaySound(playSoundOnStateEnter, soundOnStateEnter);

    public override void OnUpdate(Animator animator)
    {
        if (!playSoundOnStateUpdate) return;
        if (updateDelta < updateInterval)
        {
            updateDelta += Time.Delta;
            return;
        }
        PlaySound(true, soundOnStateUpdate);
        updateDelta = 0;
    }

    public override void OnExit(Animator animator) => PlaySound(playSoundOnStateExit, soundOnStateExit);

    private static void PlaySound(bool isWanted, SoundManner? sound)
    {
        if (isWanted) sound?.Play();
    }
}

/// <summary>Changes the music's pitch for what an animator does. It stays changed until somebody sets another.</summary>
public sealed class SetMusicPitch : StateBehaviour
{
    public bool setMusicPitchOnStateMachineEnter, setMusicPitchOnStateMachineExit;
    public bool setMusicPitchOnStateEnter, setMusicPitchOnStateUpdate, setMusicPitchOnStateExit;
    public float pitchOnStateMachineEnter = 1, pitchOnStateMachineExit = 1;
    public float pitchOnStateEnter = 1, pitchOnStateUpdate = 1, pitchOnStateExit = 1;

    /// <summary>Seconds from one change in the state to the next.</summary>
    public float updateInterval = 1;

    private float updateDelta;

    public override void OnLayerStart(Animator animator) => Set(setMusicPitchOnStateMachineEnter, pitchOnStateMachineEnter);

    public override void OnLayerEnd(Animator animator) => Set(setMusicPitchOnStateMachineExit, pitchOnStateMachineExit);

    public override void OnEnter(Animator animator) => Set(setMusicPitchOnStateEnter, pitchOnStateEnter);

    public override void OnUpdate(Animator animator)
    {
        if (!setMusicPitchOnStateUpdate) return;
        if (updateDelta < updateInterval)
        {
            updateDelta += Time.Delta;
            return;
        }
        Set(true, pitchOnStateUpdate);
        updateDelta = 0;
    }

    public override void OnExit(Animator animator) => Set(setMusicPitchOnStateExit, pitchOnStateExit);

    private static void Set(bool isWanted, float pitch)
    {
        if (isWanted) SOUND.I.ChangeBgmPitch(pitch);
    }
}
