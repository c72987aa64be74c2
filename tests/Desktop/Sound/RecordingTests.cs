using Skirmora.Content;
using Skirmora.Content.Synthesis;
using Skirmora.Desktop;

namespace Skirmora.Tests.Desktop.Sound;

/// <summary>Listens to every sound file of the game.</summary>
public sealed class RecordingTests
{
    [OneTimeSetUp]
    public void Open() => Assets.Open(typeof(Sounds));

    [Test]
    public void Every_sound_has_its_files_and_every_file_its_sound()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "Sounds");
        Assert.That(Directory.GetFiles(folder).Select(Path.GetFileName), Is.EquivalentTo(Recipe.All.SelectMany(it => it.Files)));
    }

    [Test]
    public void Effects_are_about_as_loud_as_each_other_and_begin_and_end_softly()
    {
        Assert.Multiple(() =>
        {
            foreach (string file in Recipe.All.Where(it => !it.IsLoop).SelectMany(it => it.Files))
            {
                Wave[] channels = Load(file);
                Assert.That(Loudness.Loudest(0.1f, channels), Is.InRange(-25, -14), file);
                Assert.That(MathF.Abs(channels[0].Samples[0]), Is.LessThan(0.1f), file);
                Assert.That(MathF.Abs(channels[0].Samples[^1]), Is.LessThan(0.02f), file);
            }
        });
    }

    [Test]
    public void Music_is_evenly_loud_and_nobody_hears_where_it_begins_again()
    {
        Assert.Multiple(() =>
        {
            foreach (string file in Recipe.All.Where(it => it.IsLoop).SelectMany(it => it.Files))
            {
                Wave[] channels = Load(file);
                Assert.That(Loudness.Average(channels), Is.InRange(-25, -19), file);
                Assert.That(Loudness.Loudest(3, channels), Is.LessThan(-14), file);
                foreach (float[] samples in channels.Select(channel => channel.Samples))
                {
                    float usual = Math.Max(LargestStep(samples[..4000]), LargestStep(samples[^4000..]));
                    Assert.That(MathF.Abs(samples[0] - samples[^1]), Is.LessThanOrEqualTo(usual), file);
                }
            }
        });
    }

    private static float LargestStep(float[] samples) =>
        samples.Skip(1).Zip(samples, (now, before) => MathF.Abs(now - before)).Max();

    private static Wave[] Load(string file)
    {
        var recording = new Recording($"Sounds/{file}");
        var samples = new Samples(recording);
        Assert.That(() => samples.Unpacked == samples.Data?.Length, Is.True.After(60000, 1), file);

        short[] data = samples.Data!;
        float seconds = (float)data.Length / samples.Channels / Wave.Rate;
        Assert.That(recording.Length, Is.EqualTo(seconds).Within(0.001f), file);
        Assert.That(data.Max(it => Math.Abs((int)it)), Is.LessThan(short.MaxValue), $"{file} is cut off at the top");
        return
        [
            .. Enumerable.Range(0, samples.Channels).Select(channel =>
                new Wave([.. data.Where((_, i) => i % samples.Channels == channel).Select(it => it / 32768f)])),
        ];
    }
}
