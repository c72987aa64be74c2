using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>
/// Everything that sounds, added up. The game's thread says once a frame what plays; the sound card's thread asks for
/// samples whenever it runs short, so a slow frame never tears the music.
/// </summary>
internal sealed class Mixer
{
    /// <summary>Louder than this and it would rattle.</summary>
    private const float Ceiling = 0.95f;

    /// <summary>A longer recording is forgotten once nobody plays it: a minute of music takes 10 MB.</summary>
    private const float ShortEnoughToKeep = 10;

    /// <summary>Steps come on top, so that no blow or shout has to wait for them.</summary>
    private const int Voices = 48 + Game.SOUND.MostSteps;

    private readonly Voice[] voices = [.. Enumerable.Range(0, Voices).Select(_ => new Voice())];
    private readonly Dictionary<Recording, Samples> shelf = [];
    private float level = 1;

    public (int, long) Sounds
    {
        get
        {
            Samples[] all = [.. shelf.Values.Union(voices.Select(static it => it.Samples).OfType<Samples>())];
            return (all.Length, all.Sum(static it => (it.Data?.Length ?? 0L) * sizeof(short)));
        }
    }

    /// <summary>Once a frame.</summary>
    public void Follow()
    {
        lock (voices)
        {
            foreach (Voice voice in voices) voice.Follow();
            for (int i = 0; i < AudioSource.All.Count; i++)
                if (AudioSource.All[i] is { Recording: { } recording } source) Start(source.Current, recording);
        }
    }

    /// <summary>Fills a stretch of sound, in which left and right take turns.</summary>
    public void Mix(Span<float> mix)
    {
        mix.Clear();
        lock (voices)
            foreach (Voice voice in voices) voice.AddTo(mix);

        foreach (ref float sample in mix)
        {
            sample *= level / short.MaxValue;
            // A loud moment turns everything down at once, and it comes back within a quarter of a second.
            if (MathF.Abs(sample) > Ceiling)
            {
                level *= Ceiling / MathF.Abs(sample);
                sample = MathF.CopySign(Ceiling, sample);
            }
            else level += (1 - level) * 0.0001f;
        }
    }

    private void Start(SoundPlay play, Recording recording)
    {
        Voice? free = null;
        foreach (Voice voice in voices)
            if (voice.Plays(play)) return;
            else if (voice.IsFree) free = voice;
        free?.Start(play, Take(recording));
    }

    private Samples Take(Recording recording)
    {
        if (shelf.TryGetValue(recording, out Samples? samples)) return samples;
        samples = new Samples(recording);
        if (recording.Length <= ShortEnoughToKeep) shelf.Add(recording, samples);
        return samples;
    }
}
