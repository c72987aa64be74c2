using Skirmora.Content;
using Skirmora.Desktop;

namespace Skirmora.Tests.Desktop.Sound;

public sealed class MixerTests
{
    private const int FrameLength = Samples.PerSecond / 60 * 2;

    private readonly Mixer mixer = new();

    [OneTimeSetUp]
    public void Open() => Assets.Open(typeof(Sounds));

    [SetUp]
    public void Empty()
    {
        foreach (GameObject it in Scenes.Roots.ToArray()) it.Destroy();
        Loop.Step(0.1f);
        Listen(frames: 60);
    }

    [Test]
    public void Music_that_stops_or_jumps_in_volume_never_clicks()
    {
        AudioSource music = Play("TitleMusic");
        float usual = LargestStep(Listen(frames: 60));

        music.volume = 0.2f;
        float[] quieter = Listen(frames: 10);
        music.Stop();
        float[] over = Listen(frames: 10);

        Assert.That(LargestStep([.. quieter, .. over]), Is.LessThanOrEqualTo(usual));
        Assert.That(over[^100..], Is.All.Zero);
    }

    [TestCase(0, 0.8f, 1.25f)]
    [TestCase(2, 0.7f, 1.25f)]
    [TestCase(5, 0.4f, 0.8f)]
    [TestCase(11, 0, 0)]
    public void The_farther_a_sound_the_quieter_it_is(float distance, float atLeast, float atMost)
    {
        new GameObject(new AudioListener()).Enter();
        AudioSource ticking = Play("Click");
        float before = Volume(Listen(frames: 60), ear: 1);

        ticking.spatialBlend = 1;
        ticking.transform.Position = new(-distance, 0, 0); // the right hand is at -x
        Listen(frames: 10);
        float[] heard = Listen(frames: 60);

        Assert.That(Volume(heard, ear: 1) / before, Is.InRange(atLeast, atMost + 0.001f));
        if (distance is > 0 and < 10) Assert.That(Volume(heard, ear: 0), Is.LessThan(Volume(heard, ear: 1) * 0.7f));
    }

    [Test]
    public void A_crowd_is_loud_and_never_rattles()
    {
        for (int i = 0; i < 40; i++) Play("Slam");

        float[] heard = Listen(frames: 60);

        Assert.That(heard.Max(MathF.Abs), Is.InRange(0.5f, 0.96f));
    }

    [Test]
    public void A_sound_that_is_mixed_ahead_of_the_clock_doesn_t_begin_again()
    {
        AudioSource click = Play("Click", isLoop: false);
        Listen(frames: 120);

        Assert.That(click.IsPlaying, "the clock stands still");
        Assert.That(Listen(frames: 60).Max(MathF.Abs), Is.Zero);
    }

    [Test]
    public void Music_that_catches_up_with_its_unpacking_never_clicks()
    {
        var music = new AudioSource { clip = Assets.Load<SoundClip>("TitleMusic"), isLoop = true };
        new GameObject(music).Enter();
        var samples = new Samples(new Recording("Sounds/TitleMusic.ogg"));
        var voice = new Voice();
        voice.Start(music.Play(), samples);
        Assert.That(() => samples.Data, Is.Not.Null.After(60000, 1));

        float largest = 0;
        float[] heard = new float[FrameLength];
        while (samples.Unpacked < samples.Data!.Length) // much faster than anybody listens
        {
            float[] before = heard[^2..];
            Array.Clear(heard);
            voice.AddTo(heard);
            largest = MathF.Max(largest, LargestStep([.. before, .. heard]));
        }

        Assert.That(largest, Is.LessThanOrEqualTo(LargestStep([.. samples.Data])));
    }

    [Test]
    public void Music_whose_file_is_gone_is_silent()
    {
        var gone = new Samples(new Recording("Sounds/Gone.ogg"));
        Assert.That(() => gone.Data, Is.Not.Null.After(60000, 1));

        var voice = new Voice();
        voice.Start(default, gone);
        float[] heard = new float[FrameLength];
        voice.AddTo(heard);
        Assert.That(heard, Is.All.Zero);
    }

    /// <summary>Returns when it is heard: files are unpacked in the background.</summary>
    private AudioSource Play(string clip, bool isLoop = true)
    {
        var source = new AudioSource { clip = Assets.Load<SoundClip>(clip), isLoop = isLoop };
        new GameObject(source).Enter();
        source.Play();
        Assert.That(() => Listen(frames: 1), Has.Some.Not.Zero.After(60000, 1));
        return source;
    }

    private float[] Listen(int frames)
    {
        float[] all = new float[frames * FrameLength];
        for (int i = 0; i < frames; i++)
        {
            mixer.Follow();
            mixer.Mix(all.AsSpan(i * FrameLength, FrameLength));
        }
        return all;
    }

    private static float Volume(float[] heard, int ear) => heard.Where((_, i) => i % 2 == ear).Average(MathF.Abs);

    private static float LargestStep(float[] heard) =>
        heard.Skip(2).Zip(heard, (now, before) => MathF.Abs(now - before)).Max();
}
