namespace Skirmora.Game;

/// <summary>
/// An effect that is kept and played again, each time in one of its variants. Its object is switched off in between.
/// </summary>
public sealed class ParticleAgent : Component, IStringIdentity, IDisposable
{
    public ParticleAgentChild[] availableVariants = [];

    private GameObject? host;
    private int playCount;

    /// <summary>The play is over. It is told once, and then everybody is forgotten.</summary>
    public event Action<ParticleAgent>? OnParticleSystemStoppedEvent;

    public string ID => Name;

    public bool IsInitialized { get; private set; }

    public ParticleAgentChild? CurrentVariant { get; private set; }

    /// <summary>Something of it is to be seen, or will be.</summary>
    public bool IsAlive => CurrentVariant is { ParticleSystemCache.IsAlive: true };

    public bool IsPlaying => CurrentVariant is { ParticleSystemCache.IsPlaying: true };

    public bool IsEmitting => CurrentVariant is { ParticleSystemCache.IsEmitting: true };

    public bool IsPaused => CurrentVariant is { ParticleSystemCache.IsPaused: true };

    public bool IsStopped => CurrentVariant is { ParticleSystemCache.IsStopped: true };

    internal EffectPlay Current => new(gameObject.ActiveSelf ? this : null, playCount);

    public void Initialize(ParticleAgentData data)
    {
        InitializeVariants();
        SelectVariant(data);
        Play();
    }

    public void InitializeVariants()
    {
        if (IsInitialized || availableVariants.Length == 0) return;
        foreach (ParticleAgentChild it in availableVariants) it.Initialize();
        IsInitialized = true;
    }

    public void SelectVariant(ParticleAgentData data)
    {
        if (!IsInitialized) throw Complaint("Not Initialized");
        if (availableVariants.Length == 0) throw Complaint("Has No Children");
        if (availableVariants is [var only])
        {
            CurrentVariant = only;
            return;
        }
        CurrentVariant = Choose(data);
        foreach (ParticleAgentChild it in availableVariants) it.gameObject.SetActive(it == CurrentVariant);
    }

    /// <summary>Makes sure that there is a variant to play.</summary>
    public void AdjustVariant(ParticleAgentData data)
    {
        if (!IsInitialized) throw Complaint("Not Initialized");
        if (CurrentVariant is null) throw Complaint("Has No Active Variant");
    }

    public void Play() => CurrentVariant?.Play();

    /// <summary>Lets what is in the air fade, at the place where it is.</summary>
    public void Stop()
    {
        host = null;
        CurrentVariant?.Stop();
    }

    /// <param name="lifetime">Seconds until then.</param>
    public void Stop(float lifetime)
    {
        StartRoutine(Wait());

        IEnumerator Wait()
        {
            yield return new Seconds(lifetime);
            Stop();
        }
    }

    public void OnParticleSystemStopped()
    {
        Action<ParticleAgent>? listeners = OnParticleSystemStoppedEvent;
        OnParticleSystemStoppedEvent = null;
        listeners.RunEach(this);
    }

    public void Dispose() => OnParticleSystemStopped();

    /// <summary>Begins at a place, and goes along with the host, if there is one.</summary>
    internal EffectPlay Begin(Vector3 position, Quaternion rotation, Vector3 scale, GameObject? newHost)
    {
        host = newHost;
        playCount++;
        transform.Place(position, rotation);
        transform.LocalScale = scale;
        gameObject.SetActive(true);
        Initialize(new(ParticleSize.None, null, null, Bone.Hip));
        return Current;
    }

    /// <summary>Nobody is betrayed by what is on him.</summary>
    internal void HideWith(CharacterControl? bearer) =>
        transform.LocalScale = bearer is { Property.IsVisible: false } ? Vector3.Zero : Vector3.One;

    /// <summary>Before any part of it would begin by itself.</summary>
    protected override void OnCreate() => InitializeVariants();

    protected override void OnLateFrame()
    {
        if (host is null) return;
        if (host.Exists() && host.IsActive) Follow(host);
        else Stop();
    }

    private ParticleAgentChild? Choose(ParticleAgentData wish)
    {
        if (wish.size != ParticleSize.None) return Array.Find(availableVariants, it => it.matchingSizes.HasFlag(wish.size));
        return wish.match is { } match ? Array.Find(availableVariants, match) : availableVariants.PickItem();
    }

    private void Follow(GameObject it)
    {
        transform.Place(it.transform.Position, it.transform.Rotation);
        HideWith(it.Get<CharacterControl>());
    }

    private InvalidOperationException Complaint(string what) =>
        new($"ParticleAgent {what}: name => {Name}, instanceID => {InstanceID}");
}

/// <summary>One way in which an effect can look.</summary>
public sealed class ParticleAgentChild : Component
{
    /// <summary>What it is good for.</summary>
    public ParticleSize matchingSizes;

    public ParticleSystem ParticleSystemCache => field ??= gameObject.Need<ParticleSystem>();

    /// <summary>From now on it plays when it is told to, with all its parts.</summary>
    public void Initialize()
    {
        foreach (ParticleSystem it in gameObject.AllBelow<ParticleSystem>(includeInactive: true)) it.playsAtOnce = false;
    }

    public void Play() => ParticleSystemCache.Play();

    public void Stop() => ParticleSystemCache.Stop();

    protected override void OnCreate() =>
        ParticleSystemCache.Stopped += () => gameObject.GetAbove<ParticleAgent>()?.OnParticleSystemStopped();
}

/// <summary>
/// One play of an effect. When it is over, its object plays another one, and this one then stops nothing any more.
/// </summary>
public readonly record struct EffectPlay(ParticleAgent? agent, int number)
{
    public bool IsPlaying => agent.Exists() && agent.Current == this;

    public void Stop()
    {
        if (IsPlaying) agent!.Stop();
    }

    /// <summary>To a part of somebody's body.</summary>
    public void MoveTo(Vector3 place, CharacterControl bearer)
    {
        if (!IsPlaying) return;
        agent!.transform.Position = place;
        agent.HideWith(bearer);
    }
}

/// <summary>Spins what is drawn on its object.</summary>
public sealed class ParticleRotator : Component
{
    /// <summary>Degrees a second around each axis.</summary>
    public Vector3 rotateVector;

    /// <summary>Around the axes of the world, not its own.</summary>
    public bool rotateInWorldSpace;

    protected override void OnFrame()
    {
        Vector3 angles = rotateVector * (Space.Radians * Time.Delta);
        Quaternion step = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
        transform.Rotation = rotateInWorldSpace ? step * transform.Rotation : transform.Rotation * step;
    }
}

/// <summary>Part of an effect that lies on the floor, however high the rest of it is.</summary>
public sealed class ParticleOnFloor : Component
{
    protected override void OnEnable() => transform.Place(transform.Position with { Y = 0 }, Quaternion.Identity);
}
