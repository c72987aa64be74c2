namespace Skirmora.Tests.Game;

using static Assets;

public static class TestSounds
{
    public static readonly SoundManner Ping = Sound("Ping", isLoop: false), Hum = Sound("Hum", isLoop: true);
    public static readonly SoundManner Lobby = Sound("Lobby"), Won = Sound("Won");
    public static readonly SoundManner Humans = Sound("Humans"), Hurry = Sound("Hurry");

    /// <summary>Knows only what zombies hear in a match, and how a victory sounds.</summary>
    public static readonly GameModeData Concert = Define<GameModeData>("Concert", it => it.IngameMusic = new()
    {
        midgameContexts = new() { [TestRaces.Zombie] = new(Lobby, Lobby) },
        victory = Won,
    });

    private static SoundManner Sound(string name, bool isLoop = true)
    {
        Define<SoundClip>(name, it => it.recordings = [new("Sounds/Toast.ogg")]);
        return Define<SoundManner>(name, it => (it.audioClipName, it.isLoop) = (name, isLoop));
    }
}

public sealed class SoundTests : RecordTest
{
    private const float FadeTime = 0.5f;

    private static string? Music => SOUND.I.Bgm?.Name;

    [OneTimeSetUp]
    public void Open() => Assets.Open(typeof(TestSounds));

    [SetUp]
    public void Silence()
    {
        SoundSettings.I.OutgameMusic = new() { contexts = { [GameMusicContext.Lobby] = TestSounds.Lobby } };
        SoundSettings.I.IngameMusic = new()
        {
            midgameContexts = new() { [TestRaces.Human] = new(TestSounds.Humans, TestSounds.Hurry) },
        };
        SOUND.I.StopAllSFX();
        SOUND.I.StopBgm();
        Loop.Step(FadeTime * 2);
    }

    [Test]
    public void Music_fades_out_before_the_next_piece_fades_in()
    {
        SOUND.I.PlayBGM(TestSounds.Lobby, 1);
        Loop.Step(FadeTime * 1.2f);
        Assert.That((Music, SOUND.I.BgmVolume), Is.EqualTo(("Lobby", 1)));

        SOUND.I.PlayBGM(TestSounds.Humans, 0.5f);
        Loop.Step(FadeTime / 2);
        Assert.That(Music, Is.EqualTo("Lobby"));
        Assert.That(SOUND.I.BgmVolume, Is.EqualTo(0.5f).Within(0.05f));

        Loop.Step(FadeTime * 1.2f);
        Assert.That((Music, SOUND.I.BgmVolume), Is.EqualTo(("Humans", 0.5f)));
    }

    [Test]
    public void Music_that_is_wanted_back_while_it_fades_just_goes_on()
    {
        SOUND.I.PlayBGM(TestSounds.Lobby, 1);
        Loop.Step(FadeTime * 1.2f);
        SOUND.I.StopBgm();
        Loop.Step(FadeTime / 2);
        SOUND.I.PlayBGM(TestSounds.Lobby, 1);
        Loop.Step(FadeTime / 4);

        Assert.That(Music, Is.EqualTo("Lobby"));
        Assert.That(SOUND.I.BgmVolume, Is.EqualTo(0.75f).Within(0.05f));
    }

    [TestCase(GameMusicContext.Lobby, "Lobby")]
    [TestCase(GameMusicContext.IngamePhaseNormal, "Humans")] // the mode has no music for humans, the settings have
    [TestCase(GameMusicContext.IngamePhaseSpurt, "Hurry")]
    [TestCase(GameMusicContext.IngameVictory, "Won")]
    [TestCase(GameMusicContext.IngameDefeat, null)]
    [TestCase(GameMusicContext.Title, null)]
    public void Each_moment_has_its_music(GameMusicContext moment, string? expected)
    {
        GameEvent.Broadcast(new PlayGameMusic(TestSounds.Concert, moment));
        Loop.Step(FadeTime);

        Assert.That(Music, Is.EqualTo(expected));
    }

    [Test]
    public void A_warning_says_what_music_is_missing()
    {
        CharacterRaceData mine = DataHub.Account.ActiveCharacter.Data.profile.race;
        Assert.That(WarningFor(null), Is.Empty);
        Assert.That(WarningFor(new()), Does.Contain("Ingame Music Not Found."));
        Assert.That(WarningFor(new() { midgameContexts = [] }), Does.Contain("Race-Matching Music Not Found."));
        Assert.That(
            WarningFor(new() { midgameContexts = new() { [mine] = new(TestSounds.Humans, null) } }),
            Does.Contain("Phase-Matching Music Not Found."));

        static string WarningFor(IngameMusicData? music)
        {
            string heard = "";
            void Hear(string message, string trace, LogType type) => heard += message;
            SoundSettings.I.IngameMusic = music;
            Log.Written += Hear;
            TestSounds.Concert.PlayGameMusic(GameMusicContext.IngamePhaseSpurt);
            Log.Written -= Hear;
            return heard;
        }
    }

    [Test]
    public void Any_number_of_sounds_play_at_once_and_sources_are_used_again()
    {
        SoundPlay[] first = [.. Enumerable.Range(0, 9).Select(_ => SOUND.I.PlaySFX(TestSounds.Ping))];
        Assert.That(first.Select(it => it.source).Distinct().Count(), Is.EqualTo(9));
        Loop.Step(1);
        Assert.That(first.Any(it => it.IsPlaying), Is.False);

        SoundPlay later = SOUND.I.PlaySFX(TestSounds.Hum);
        Assert.That(first.Select(it => it.source), Has.Some.SameAs(later.source));

        // A status effect that ends late stops its own sound, which is long over, and not the one that took its place.
        foreach (SoundPlay it in first) it.Stop();
        Assert.That(later.IsPlaying, Is.True);
    }

    [Test]
    public void A_sound_comes_from_where_its_object_was()
    {
        GameObject cat = new GameObject("Cat").Enter();
        cat.transform.Position = new(3, 0, 4);

        AudioSource source = SOUND.I.PlaySFX(TestSounds.Ping, cat).source!;

        Assert.That((source.transform.Position, source.spatialBlend), Is.EqualTo((new Vector3(3, 0, 4), 1f)));
        Assert.That(SOUND.I.PlaySFX(TestSounds.Ping).source!.spatialBlend, Is.Zero);
    }

    [Test]
    public void The_player_hears_from_where_the_camera_looks()
    {
        GameObject camera = new GameObject(new Camera()).Enter();
        camera.transform.Place(new(3, 10, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 4)); // half down, along +z
        _ = SOUND.I;
        Loop.Step(0.1f);

        Assert.That(Vector3.Distance(AudioListener.Current!.transform.Position, new(3, 0, 10)), Is.LessThan(0.01f));
        camera.Destroy();
    }

    [Test]
    public void The_player_decides_what_is_heard_and_how_loud()
    {
        PreferenceInstance preference = DataHub.Preference;
        preference.SoundVolume = 0.5f;
        Assert.That(SOUND.I.PlaySFX(TestSounds.Ping).source!.volume, Is.EqualTo(0.5f));

        preference.PlaySound = false;
        Assert.That(SOUND.I.PlaySFX(TestSounds.Ping).IsPlaying, Is.False);

        SOUND.I.PlayBGM(TestSounds.Won, 1);
        Loop.Step(FadeTime * 2);
        preference.PlayMusic = false;
        Loop.Step(FadeTime * 1.2f);
        Assert.That(Music, Is.Null);
    }
}
