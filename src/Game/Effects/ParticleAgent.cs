namespace Skirmora.Game;

/// <summary>
/// One play of an effect. When it is over, its object plays another one, and this one then stops nothing any more.
/// </summary>
public readonly record struct EffectPlay(ParticleAgent? agent, int number)
{
    public bool IsPlaying => agent.Exists() && agent.Current == this;

    /// <summary>Lets what is in the air fade, at the place where it is.</summary>
    public void Stop()
    {
        if (IsPlaying) agent!.Stop();
    }

    public void MoveTo(Vector3 place)
    {
        if (IsPlaying) agent!.transform.Position = place;
    }
}

/// <summary>An effect that is kept and played again. Its object is switched off in between.</summary>
public sealed class ParticleAgent : Component
{
    private GameObject? host;
    private int playCount;

    public bool IsFree => !gameObject.ActiveSelf;

    internal EffectPlay Current => new(IsFree ? null : this, playCount);

    private ParticleSystem Particles => field ??= gameObject.Need<ParticleSystem>();

    /// <param name="newHost">Takes the effect along.</param>
    public EffectPlay Play(Vector3 position, Quaternion rotation, Vector3 scale, GameObject? newHost = null)
    {
        host = newHost;
        playCount++;
        transform.Place(position, rotation);
        transform.LocalScale = scale;
        gameObject.SetActive(true);
        return Current;
    }

    public void Stop()
    {
        host = null;
        Particles.Stop();
    }

    protected override void OnCreate() => Particles.Stopped += () => gameObject.SetActive(false);

    protected override void OnLateFrame()
    {
        if (host is null) return;
        if (host.Exists() && host.IsActive) Follow(host);
        else Stop();
    }

    /// <summary>Nobody is betrayed by what is on him.</summary>
    private void Follow(GameObject it)
    {
        transform.Place(it.transform.Position, it.transform.Rotation);
        transform.LocalScale = it.Get<CharacterControl>() is { Property.IsVisible: false } ? Vector3.Zero : Vector3.One;
    }
}

/// <summary>Spins what is drawn on its object.</summary>
public sealed class ParticleRotator : Component
{
    /// <summary>Degrees a second, around the vertical.</summary>
    public float speed;

    protected override void OnFrame() => transform.Turn(speed * Time.Delta);
}

/// <summary>Part of an effect that lies on the floor, however high the rest of it is.</summary>
public sealed class ParticleOnFloor : Component
{
    protected override void OnEnable() => transform.Place(transform.Position with { Y = 0 }, Quaternion.Identity);
}
