using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>One sound in the mix. Its volume changes within a few milliseconds, never with a click.</summary>
internal sealed class Voice
{
    /// <summary>The share of a change that each sample makes up for.</summary>
    private const float Smoothing = 0.003f;
    private const float Silence = 0.0005f;

    /// <summary>After so many samples, nothing is left of a change.</summary>
    private const int Fade = 2500;

    private SoundPlay play;
    private Samples? samples;
    private double position;
    private float speed, left, right, leftGoal, rightGoal;
    private bool loops, ends;

    public Samples? Samples => samples;

    /// <summary>Sound is mixed a little ahead, so for its source it may still go on. It must not begin again.</summary>
    public bool IsFree => samples is null && play == default;

    public bool Plays(SoundPlay other) => play == other;

    public void Start(SoundPlay play, Samples samples)
    {
        (this.play, this.samples, position, ends) = (play, samples, 0, false);
        Follow();
        (left, right) = (leftGoal, rightGoal);
    }

    /// <summary>Takes over what the source has become since the last frame.</summary>
    public void Follow()
    {
        if (samples is null)
        {
            if (!play.IsPlaying) play = default; // or it would keep its whole scene in memory
            return;
        }
        if (play.IsPlaying && play.source is { } source)
        {
            (leftGoal, rightGoal) = Hearing.Of(source);
            speed = source.Pitch;
            loops = source.isLoop;
        }
        else End();
    }

    /// <summary>Adds what comes next to the mix, in which left and right take turns.</summary>
    public void AddTo(Span<float> mix)
    {
        if (samples?.Data is not { } data) return;
        int channels = samples.Channels, length = data.Length / channels, unpacked = samples.Unpacked / channels;
        // Should it catch up with the unpacking, it falls silent in time and goes on from there once there is more.
        bool runsOut = unpacked < length && position + speed * (mix.Length / 2 + Fade) > unpacked;
        (float leftAim, float rightAim) = runsOut ? (0, 0) : (leftGoal, rightGoal);
        for (int i = 0; i < mix.Length; i += 2)
        {
            if (position >= unpacked)
            {
                if (unpacked < length) break;
                if (!loops || length == 0) { samples = null; return; }
                position -= length;
            }

            int now = (int)position, next = now + 1 < length ? now + 1 : loops ? 0 : now;
            float between = (float)(position - now);
            int from = now * channels, to = next * channels, other = channels - 1;
            left += (leftAim - left) * Smoothing;
            right += (rightAim - right) * Smoothing;
            mix[i] += (data[from] + (data[to] - data[from]) * between) * left;
            mix[i + 1] += (data[from + other] + (data[to + other] - data[from + other]) * between) * right;
            position += speed;
        }
        if (ends && left < Silence && right < Silence) samples = null;
    }

    /// <summary>
    /// The clock runs a little ahead of the speakers, so what is nearly over rings out. Everything else was stopped.
    /// </summary>
    private void End()
    {
        const float ahead = 0.2f;
        if (samples!.Data is not { } data)
        {
            if (loops) samples = null; // a short sound rather comes late than never
            return;
        }
        bool isNearlyOver = !loops && data.Length / samples.Channels - position < ahead * speed * Samples.PerSecond;
        if (!isNearlyOver) (leftGoal, rightGoal, ends) = (0, 0, true);
    }
}
