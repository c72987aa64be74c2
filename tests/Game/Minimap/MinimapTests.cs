using static Skirmora.Game.MinimapBeaconState;

namespace Skirmora.Tests.Game;

public sealed class MinimapTests
{
    private static readonly AnimatorController moves = new();

    private static readonly Template rig = new("Test Map Camera", () =>
    {
        var camera = new Camera();
        return new(camera, new GameCameraMinimap { camera = camera });
    });

    private TestMatch match = null!;

    [OneTimeSetUp]
    public void Prepare()
    {
        foreach (string state in (string[])["Start", "Default", "Hidden", "Visible", "Ping"])
            moves.Any.To(moves.State(state), moves.Trigger(state));
    }

    [SetUp]
    public void Begin() => match = new(new IngameCharacterDie_Wait { waitTime = 1, intermissionWindowPrefab = TestClocks.Countdown });

    [TearDown]
    public void End() => match.Dispose();

    [Test]
    public void A_kind_looks_as_the_last_one_says_who_has_a_say()
    {
        MinimapBeaconCategory kind = new() { initialState = Hidden, sortOrder = 3, sortDirection = new(0, .1f, 0), scaleFactor = 2 },
            other = new();
        GameObject mark = new GameObject("Mark") { transform = { LocalPosition = new(1, 0, 0) } }, beacon = Enter(mark);
        Assert.That(State(), Is.EqualTo("Hidden"));
        GameEvent.Broadcast(new GenericMinimapBeaconSetup(Visible, [kind]));
        GameEvent.Broadcast(new GenericMinimapBeaconOverride(Ping, [kind]));
        Assert.That(State(), Is.EqualTo("Ping"));
        GameEvent.Broadcast(new GenericMinimapBeaconOverride(Hidden, [other]));
        GameEvent.Broadcast(new GenericMinimapBeaconOverride(Default, [kind]));
        Assert.That(State(), Is.EqualTo("Visible"));
        GameEvent.Broadcast(new GenericMinimapBeaconSetup(Default, [kind]));
        GameEvent.Broadcast(new GenericMinimapBeaconOverride(Default, [kind]));
        Assert.That(State(), Is.EqualTo("Hidden"));
        GameEvent.Broadcast(new GenericMinimapBeaconOverride(Visible, [kind]));
        GameEvent.Broadcast(new GenericMinimapBeaconOverride(Default, [kind]));
        Assert.That(State(), Is.EqualTo("Hidden"), "both in one frame");

        beacon.Need<MinimapBeacon>().InitializeStateAndPosition();
        Assert.That((mark.transform.LocalPosition, mark.transform.LocalScale), Is.EqualTo((new Vector3(1, .3f, 0), new Vector3(2))),
            "it doesn't add up");
        beacon.Destroy();

        GameObject Enter(GameObject mark) =>
            new GameObject(new MinimapBeacon { category = kind }, new Animator { Controller = moves }, mark).Enter();

        string State()
        {
            match.Step(.1f);
            return beacon.Need<Animator>().GetState().Name;
        }
    }

    [Test]
    public void What_one_match_has_revealed_the_next_one_hides()
    {
        var kind = new MinimapBeaconCategory();
        GameEvent.Broadcast(new GenericMinimapBeaconOverride(Ping, [kind]));
        match.Dispose();
        Assert.That(GameSessionBeaconMonitor.GetState(kind), Is.EqualTo(Hidden));
        match = new();
        Assert.That(GameSessionBeaconMonitor.GetState(kind), Is.EqualTo(Hidden));
    }

    [Test]
    public void The_map_has_the_shape_of_the_screen_and_one_camera_for_all_lives()
    {
        var picture = new RawImage();
        GameObject window = new GameObject(
            new Canvas(), new UIGameMinimapWindow { minimapCameraPrefab = rig, renderImage = picture, renderTexture = new(1, 256) },
            new GameObject(new Area { Size = new(1, 100) }, picture)).Enter();
        Live();
        float aspect = (float)Screen.Width / Screen.Height;
        RenderTexture first = picture.Texture!;
        Assert.That((first.Width, first.Height, picture.Area.Size), Is.EqualTo(((int)(256 * aspect), 256, new Vector2(100 * aspect, 100))));
        GameCameraMinimap camera = GameCameraMinimap.Instance!;
        Live();
        Assert.That((GameCameraMinimap.Instance, camera.camera.Enabled), Is.EqualTo((camera, true)));
        Assert.That(camera.camera.targetTexture, Is.SameAs(picture.Texture).And.Not.SameAs(first));
        Screen.Resize(800, 800);
        match.Step(.1f);
        Screen.Resize(1280, 720);
        Assert.That((picture.Texture!.Width, picture.Area.Size.X), Is.EqualTo((256, 100f)), "it follows the window");
        window.Destroy();
        camera.gameObject.Destroy();

        void Live()
        {
            match.Kill(match.Me);
            match.Step(3);
        }
    }
}
