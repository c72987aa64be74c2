/*
 * Checks that sounds play, end and stop by the time that the loop has stepped through. The playing
 * tests share one short clip on a fresh source, and ask either the source or the SoundPlay handle
 * that Play returns.
 */
namespace Skirmora.Tests.Engine.Sound;

/// <summary>There is no sound card here, and it makes no difference.</summary>
public sealed class AudioSourceTests
{
    /// <summary>Lasts a little over half a second.</summary>
    private readonly SoundClip bell = new() { Name = "Bell", recordings = [new("Sounds/Toast.ogg")] };

    private AudioSource source = null!;

    [SetUp]
    public void Create()
    {
        source = new AudioSource { clip = bell };
        new GameObject(source).Enter();
    }

    /// <summary>
    /// The clip must last longer than 0.5 and less than 0.7 seconds; pitch 2 halves that to between
    /// 0.25 and 0.35, hence 0.2 and 0.4.
    /// </summary>
    [TestCase(1, 0.5f, true)]
    [TestCase(1, 0.7f, false)]
    [TestCase(2, 0.2f, true)]
    [TestCase(2, 0.4f, false)] // an octave up, and over in half the time
    public void A_sound_ends_by_the_clock(float pitch, float after, bool stillPlays)
    {
        source.Pitch = pitch;
        source.Play();
        Loop.Step(after);

        Assert.That(source.IsPlaying, Is.EqualTo(stillPlays));
    }

    [Test]
    public void A_loop_plays_until_it_is_stopped_or_its_object_goes()
    {
        source.isLoop = true;
        SoundPlay play = source.Play();
        Loop.Step(5);
        Assert.That(play.IsPlaying, Is.True);

        source.gameObject.Destroy();
        Loop.Step(0.1f);
        Assert.That(play.IsPlaying, Is.False);
    }

    [Test]
    public void Who_stops_an_old_sound_leaves_the_next_one_alone()
    {
        // Both handles come from the same source, so stopping must go by the handle and not by the
        // source.
        SoundPlay first = source.Play(), second = source.Play();

        first.Stop();

        Assert.That((first.IsPlaying, second.IsPlaying), Is.EqualTo((false, true)));
    }

    [Test]
    public void A_sound_with_several_recordings_never_repeats_one_at_once()
    {
        var steps = new SoundClip { recordings = [new("1"), new("2"), new("3")] };
        Recording? last = null;
        for (int i = 0; i < 50; i++)
        {
            // Fifty draws from three recordings would all but certainly bring a repeat if the
            // choice were purely random.
            Recording? next = steps.Next();
            Assert.That(next, Is.Not.Null.And.Not.SameAs(last));
            last = next;
        }
    }
}
