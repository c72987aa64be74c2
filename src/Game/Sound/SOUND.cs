namespace Skirmora.Game;

/// <summary>Plays all there is to hear: any number of effects, and one piece of music after the other.</summary>
public sealed class SOUND : Singleton_Consistant<SOUND>
{
    /// <summary>So many steps sound at once. In a larger crowd nobody misses the others.</summary>
    public const int MostSteps = 12;

    /// <summary>How much of the full volume the music gains or loses in a second.</summary>
    private const float FadePerSecond = 2;

    private const int FirstSources = 5;

    private readonly AudioSource bgmSource = new() { isLoop = true, volume = 0 };
    private readonly GameObject sfxContainer = new("Container Source");
    private readonly List<AudioSource> sfxSources = [];
    private readonly SoundPlay[] steps = new SoundPlay[MostSteps];

    /// <summary>What goes on until somebody stops it follows the settings, each from a volume of its own.</summary>
    private readonly Dictionary<AudioSource, float> loops = [];

    private SoundClip? wantedBgm;
    private float wantedBgmVolume;

    /// <summary>How loud the music is at the moment, before the player's own setting.</summary>
    public float BgmVolume { get; private set; }

    /// <summary>Where the music is heading, also in the middle of a fade.</summary>
    public float WantedBgmVolume => wantedBgm is null ? 0 : wantedBgmVolume;

    /// <summary>The last moment that had music, also for a player who has switched it off.</summary>
    public PlayGameMusic? Asked { get; internal set; }

    public SoundClip? Bgm => bgmSource.IsPlaying ? bgmSource.clip : null;

    private static float SfxVolume => DataHub.Preference is { PlaySound: true } it ? it.SoundVolume : 0;

    /// <param name="source">Where it sounds. It stays there, even when the object moves on.</param>
    /// <returns>The sound, to stop it early. It counts as over when there was nothing to play.</returns>
    public SoundPlay PlaySFX(SoundManner? manner, GameObject? source = null) =>
        manner is null ? default : Play(manner, source.Exists() ? source.transform.Position : null);

    /// <param name="spatialBlend">0 is heard alike everywhere, 1 comes from the position.</param>
    /// <inheritdoc cref="PlaySFX(SoundManner, GameObject)"/>
    public SoundPlay PlaySFX(SoundClip? clip, float volume, float pitch, bool isLoop, float spatialBlend, Vector3 position = default)
    {
        if (clip is null || !(DataHub.Preference.PlaySound || isLoop)) return default;

        AudioSource free = FreeSource();
        volume = Math.Clamp(volume, 0, 1);
        (free.clip, free.volume, free.Pitch) = (clip, volume * SfxVolume, pitch);
        (free.isLoop, free.spatialBlend, free.transform.Position) = (isLoop, spatialBlend, position);
        if (isLoop) loops[free] = volume;
        else loops.Remove(free);
        return free.Play();
    }

    /// <summary>Everybody walks all the time, so only steps that the player can hear are played, and only so many.</summary>
    public void PlayStep(SoundManner? manner, Vector3 position)
    {
        if (manner is null || AudioListener.Current is not { } ear) return;
        if (Vector3.Distance(ear.transform.Position, position) >= sfxSources[0].maxDistance) return;
        if (Array.FindIndex(steps, static it => !it.IsPlaying) is >= 0 and var free) steps[free] = Play(manner, position);
    }

    public void StopAllSFX()
    {
        foreach (AudioSource source in sfxSources) source.Stop();
    }

    /// <summary>Fades to this piece; the one that plays already just goes on.</summary>
    public void PlayBGM(SoundManner? manner, float volume)
    {
        if (manner is null) Log.Warning("Sound Manner Not Found.");
        else if (manner.audioClipName == "") Log.Warning("Audio Clip Name Not Found.");
        else PlayBGM(Clip(manner), volume);
    }

    /// <inheritdoc cref="PlayBGM(SoundManner, float)"/>
    public void PlayBGM(SoundClip? clip, float volume)
    {
        if (clip is null) return;
        if (!DataHub.Preference.PlayMusic)
        {
            StopBgm();
            return;
        }
        (wantedBgm, wantedBgmVolume) = (clip, volume);
        if (Bgm == clip) BgmVolume = MathF.Min(BgmVolume, volume);
    }

    public void StopBgm() => wantedBgm = null;

    /// <summary>Fades the music that plays; 0 keeps it going unheard.</summary>
    public void ChangeBgmVolume(float volume)
    {
        if (DataHub.Preference.PlayMusic) wantedBgmVolume = volume;
        else StopBgm();
    }

    public float DesiredBgmPitch { get => bgmSource.Pitch; set => bgmSource.Pitch = value; }

    public void ChangeBgmPitch(float pitch) => DesiredBgmPitch = pitch;

    protected override void OnCreate()
    {
        base.OnCreate();
        new GameObject("Source Bgm", bgmSource).Enter(gameObject);
        sfxContainer.Enter(gameObject);
        for (int i = 0; i < FirstSources; i++) AddSource();
        if (!SoundListener.IsInitialized) new GameObject(nameof(SoundListener), new SoundListener()).Enter();
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<PlayGameMusic>(it =>
        {
            it.client?.PlayGameMusic(it.context);
            return it.client is not null;
        });
        SubscribeGameEvent<StopGameMusic>(_ => StopBgm());
    }

    protected override void OnFrame()
    {
        foreach ((AudioSource source, float volume) in loops) source.volume = volume * SfxVolume;

        bool isWanted = bgmSource.clip == wantedBgm;
        float goal = isWanted && wantedBgm is not null ? wantedBgmVolume : 0;
        float step = FadePerSecond * Time.UnscaledDelta;
        BgmVolume = Math.Clamp(goal, BgmVolume - step, BgmVolume + step);
        bgmSource.volume = BgmVolume * DataHub.Preference.MusicVolume;

        if (isWanted || BgmVolume > 0) return;
        bgmSource.clip = wantedBgm;
        if (wantedBgm is null) bgmSource.Stop();
        else bgmSource.Play();
    }

    /// <summary>Unless the listener follows somebody, the player hears from the middle of the picture.</summary>
    protected override void OnLateFrame()
    {
        if (SoundListener.Instance is { } listener && Camera.Main is { } camera) listener.defaultPosition = camera.Focus;
    }

    private static SoundClip? Clip(SoundManner manner) => Assets.Load<SoundClip>(manner.audioClipName);

    private SoundPlay Play(SoundManner manner, Vector3? position) => PlaySFX(
        Clip(manner), SoundSettings.I.uiVolume * manner.volume, manner.pitch, manner.isLoop,
        spatialBlend: position is null ? 0 : 1, position ?? default);

    /// <summary>The last one is always free: when it is taken, another one comes.</summary>
    private AudioSource FreeSource()
    {
        AudioSource free = sfxSources.Find(static it => !it.IsPlaying) ?? sfxSources[^1];
        if (free == sfxSources[^1]) AddSource();
        return free;
    }

    private void AddSource()
    {
        var added = new AudioSource();
        new GameObject($"Source {sfxSources.Count}", added).Enter(sfxContainer);
        sfxSources.Add(added);
    }
}
