using System.Runtime.InteropServices;

namespace Skirmora.Engine;

public enum ParticleShape { Glow, Disc, Star, Shard }

/// <param name="Age">From 0 to 1.</param>
/// <param name="Turn">Degrees.</param>
public record struct Particle(Vector3 Position, Vector3 Speed, float Age, float Life, float Size, float Turn);

/// <summary>
/// Throws small pictures into the air and moves them until they fade. It plays and ends the same with or without a
/// window.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    /// <summary>How long it throws, in seconds.</summary>
    public float duration = 1;
    public bool loops;

    /// <summary>Starts as soon as it is switched on.</summary>
    public bool playsAtOnce = true;

    /// <summary>How many come at the start, and then each second.</summary>
    public int burst;
    public float rate;

    public ParticleShape shape;

    /// <summary>Instead of a shape, each is a copy of this. It lies as the object lies, unless it faces the camera.</summary>
    public Brush? picture;
    public bool facesCamera;

    /// <summary>Metres towards the camera, so that no body covers it.</summary>
    public float lift;

    public Blend blend = Blend.Add;

    /// <summary>They keep the first one for a while: it changes with the square of their age.</summary>
    public Color startColor = Color.White, endColor = Color.White.WithAlpha(0);

    /// <summary>The least and the most, in seconds, metres a second and metres.</summary>
    public (float Least, float Most) life = (.4f, .8f), speed = (1, 2), size = (.1f, .2f);

    /// <summary>How large they are at their end, compared to their start.</summary>
    public float growth = 1;

    /// <summary>Degrees around the forward axis into which they fly; 180 means everywhere.</summary>
    public float spread = 180;

    /// <summary>They start anywhere within this distance.</summary>
    public float radius;

    /// <summary>Metres a second, each second, downwards; negative rises.</summary>
    public float gravity;

    /// <summary>The share of their speed that they lose each second.</summary>
    public float drag;

    /// <summary>Degrees at the start, and then each second, one way or the other.</summary>
    public (float Least, float Most) turn = (0, 360);
    public float spin;

    /// <summary>They move along with the object.</summary>
    public bool isAttached;

    private readonly List<Particle> particles = [];
    private float elapsed, owed;

    /// <summary>Nothing is left of it, nor of those below its object. Runs once for each play.</summary>
    public event Action? Stopped;

    public ReadOnlySpan<Particle> Particles => CollectionsMarshal.AsSpan(particles);

    /// <summary>It throws, or something that it threw is still there, or a system below its object lives.</summary>
    public bool IsAlive => IsPlaying || HasLivingChild(gameObject);

    /// <summary>From the start until its last particle has gone.</summary>
    public bool IsPlaying { get; private set; }

    public bool IsEmitting { get; private set; }

    public bool IsPaused { get; private set; }

    public bool IsStopped => !IsPlaying && !IsPaused;

    public void Play()
    {
        if (!IsPaused)
        {
            elapsed = owed = 0;
            for (int i = 0; i < burst; i++) Throw();
        }
        IsPaused = false;
        IsPlaying = IsEmitting = true;
        ForEachChild(gameObject, static it => it.Play());
    }

    public void Pause() => IsPaused = IsPlaying;

    /// <summary>Throws no more; what is in the air lives to its end.</summary>
    public void Stop()
    {
        IsEmitting = IsPaused = false;
        ForEachChild(gameObject, static it => it.Stop());
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        if (playsAtOnce && !IsPlaying) Play(); // the system above may have begun it
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        particles.Clear();
        IsPlaying = IsEmitting = IsPaused = false;
    }

    protected internal override void OnFrame()
    {
        if (!IsPlaying || IsPaused) return;
        Move(Time.Delta);
        if (IsEmitting) Emit(Time.Delta);
        if (IsEmitting || particles.Count > 0 || HasLivingChild(gameObject)) return;

        IsPlaying = false;
        Stopped.RunEach();
    }

    private void Emit(float seconds)
    {
        for (owed += rate * seconds; owed >= 1; owed--) Throw();
        elapsed += seconds;
        if (elapsed < duration) return;
        if (loops) elapsed -= duration;
        else IsEmitting = false;
    }

    private void Move(float seconds)
    {
        float kept = MathF.Pow(1 - Math.Clamp(drag, 0, 1), seconds);
        for (int i = particles.Count - 1; i >= 0; i--)
        {
            ref Particle it = ref CollectionsMarshal.AsSpan(particles)[i];
            it.Age += seconds / it.Life;
            if (it.Age >= 1)
            {
                it = particles[^1];
                particles.RemoveAt(particles.Count - 1);
                continue;
            }
            it.Speed = it.Speed * kept - new Vector3(0, gravity * seconds, 0);
            it.Position += it.Speed * seconds;
            it.Turn += (i % 2 == 0 ? spin : -spin) * seconds;
        }
    }

    private void Throw()
    {
        float around = Random(0, MathF.Tau), away = MathF.Acos(float.Lerp(1, MathF.Cos(spread * (MathF.PI / 180)), Random(0, 1)));
        (float sin, float cos) = MathF.SinCos(away);
        Vector3 direction = new(sin * MathF.Cos(around), sin * MathF.Sin(around), cos);
        Vector3 position = direction * radius * Random(0, 1);
        if (!isAttached)
        {
            position = transform.ToWorld(position);
            direction = Vector3.Transform(direction, transform.Rotation);
        }
        particles.Add(new(position, direction * Random(speed), 0, Random(life), Random(size), Random(turn)));
    }

    private static float Random((float Least, float Most) range) => Random(range.Least, range.Most);

    private static float Random(float least, float most) => float.Lerp(least, most, Luck.Random.NextSingle());

    private static bool HasLivingChild(GameObject it)
    {
        for (int i = 0; i < it.Children.Count; i++)
            if (it.Children[i] is { ActiveSelf: true } child
                && (child.Get<ParticleSystem>() is { IsPlaying: true } || HasLivingChild(child))) return true;
        return false;
    }

    private static void ForEachChild(GameObject it, Action<ParticleSystem> act)
    {
        for (int i = 0; i < it.Children.Count; i++)
            if (it.Children[i].Get<ParticleSystem>() is { } system) act(system);
            else ForEachChild(it.Children[i], act);
    }
}
