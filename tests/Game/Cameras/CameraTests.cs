namespace Skirmora.Tests.Game;

[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class CameraTests
{
    private readonly Camera camera = new() { fieldOfView = 24 };
    private TestScene scene = null!;
    private GameCameraMain rig = null!;

    [SetUp]
    public void Begin()
    {
        scene = new();
        rig = new GameObject(
            new GameCameraMain { cameraGroup = 3, reach = new(10) },
            new GameObject(camera, new GameCameraNode_SceneObjects())).Enter().Need<GameCameraMain>();
    }

    [Test]
    public void It_keeps_up_with_the_player_and_stops_before_the_walls()
    {
        CharacterControl me = scene.Spawn(TestCast.Slugger, at: new(-8, 0, 2));
        scene.SpawnBot(TestCast.Biter, at: new(5, 0, 5));
        scene.Step();
        Assert.That(DistanceTo(me), Is.LessThan(.5f));

        (me.transform.Yaw, me.Components.Animator.Speed) = (90, 1);
        for (int i = 0; i < 120; i++)
        {
            scene.Step();
            Assert.That(DistanceTo(me), Is.LessThan(1.2f));
        }
        scene.Step(4);
        Assert.That(rig.transform.Position.X, Is.EqualTo(10));
    }

    [Test]
    public void It_jumps_with_the_player_only()
    {
        CharacterControl me = scene.Spawn(TestCast.Slugger), other = scene.SpawnBot(TestCast.Biter);
        scene.Step(.5f);
        GameEvent.Broadcast(new IngameCharacterWarp(other, new(5, 0, 5)));
        Assert.That(DistanceTo(me), Is.LessThan(.5f));
        GameEvent.Broadcast(new IngameCharacterWarp(me, new(-5, 0, -5)));
        Assert.That(rig.transform.Position, Is.EqualTo(new Vector3(-5, 0, -5)));
    }

    [Test]
    public void A_wider_view_stays_as_wide_as_it_was_made_and_goes_back()
    {
        rig.fieldOfViewOverride = 2;
        scene.Step(1);
        Assert.That((rig.FieldOfView, rig.fieldOfViewOverride), Is.EqualTo((26f, 2f)));
        rig.FieldOfView = 30;
        scene.Step(1);
        Assert.That((rig.FieldOfView, rig.fieldOfViewOverride), Is.EqualTo((30f, 6f)));
        rig.fieldOfViewOverride = 0;
        scene.Step();
        Assert.That(rig.FieldOfView, Is.EqualTo(24));
    }

    [Test]
    public void Requests_concern_one_group_of_cameras()
    {
        Assert.That(GameEvent.Broadcast(new GameCameraLayerChangeRequest(4, 1)), Is.Zero);
        Assert.That(GameEvent.Broadcast(new GameCameraLayerChangeRequest(3, 5)), Is.EqualTo(1));
        Assert.That(camera.cullingMask, Is.EqualTo(5));
        Assert.That(GameEvent.Broadcast(new GameCameraStateResetRequest(3)), Is.Zero, "it has no animator");
    }

    private float DistanceTo(CharacterControl it) => Vector3.Distance(rig.transform.Position, it.transform.Position);
}
