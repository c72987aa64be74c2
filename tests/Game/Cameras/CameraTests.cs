namespace Skirmora.Tests.Game;

[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class CameraTests
{
    private readonly Camera camera = new() { fieldOfView = 24 }, second = new() { fieldOfView = 10 };
    private TestScene scene = null!;
    private GameCameraMain rig = null!;

    [SetUp]
    public void Begin()
    {
        scene = new();
        rig = new GameObject(
            new GameCameraMain { cameraGroup = 3, reach = new(10) },
            new GameObject(camera, new GameCameraNode_SceneObjects()), new GameObject(second, new GameCameraNode_Echo()))
                .Enter().Need<GameCameraMain>();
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
    public void It_feels_an_explosion_and_no_poison()
    {
        var jolt = new CameraJolt();
        new GameObject(jolt).Enter();
        CharacterControl me = scene.Spawn(TestCast.Slugger), enemy = scene.SpawnBot(TestCast.Biter, at: new(0, 0, 6));
        scene.Step(.1f);
        CharacterInteract.SendDamage(enemy, me.ViewID, Damage.Collateral, 1);
        scene.Step();
        Assert.That(jolt.transform.LocalPosition, Is.Not.EqualTo(Vector3.Zero));

        scene.Step(1);
        int health = me.Health;
        enemy.Charm(me, new BleedCharmData { duration = 3, damage = 30 });
        for (int i = 0; i < 90; i++)
        {
            scene.Step();
            Assert.That(jolt.transform.LocalPosition, Is.EqualTo(Vector3.Zero));
        }
        Assert.That(me.Health, Is.LessThan(health));
    }

    [Test]
    public void A_wider_view_stays_as_wide_as_it_was_made_and_goes_back()
    {
        scene.Step();
        Assert.That(second.fieldOfView, Is.EqualTo(10), "each has its own until somebody says otherwise");
        rig.fieldOfViewOverride = 2;
        scene.Step(1);
        Assert.That((rig.FieldOfView, rig.fieldOfViewOverride), Is.EqualTo((26f, 2f)));
        rig.FieldOfView = 30;
        scene.Step(1);
        Assert.That((rig.FieldOfView, rig.fieldOfViewOverride), Is.EqualTo((30f, 6f)));
        Assert.That(second.fieldOfView, Is.EqualTo(30));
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

    [Test]
    public void A_thing_gives_way_as_long_as_somebody_is_behind_it()
    {
        MeshRenderer whole = new() { mesh = new([], []) }, hollow = new() { mesh = whole.mesh };
        var behind = new GameCameraObstacle { targetTags = ["Guest"], renderers = [whole], alternates = [hollow] };
        new GameObject(whole, new GameObject(hollow), new GameObject(
            behind, new BoxCollider { size = new(4, 4, 4), isTrigger = true })
        { Layer = (int)Layer.ObstacleWatcher }).Enter();
        Assert.That(Seen(), Is.EqualTo((true, false)));

        GameObject[] guests = [.. Enumerable.Range(0, 2).Select(_ => Bring("Guest"))];
        Bring("Waiter");
        scene.Step(.1f);
        Assert.That((Seen(), behind.CollisionStack), Is.EqualTo(((false, true), 2)));
        guests[0].Destroy();
        scene.Step(.1f);
        Assert.That(Seen(), Is.EqualTo((false, true)));
        behind.Enabled = false;
        Assert.That(Seen(), Is.EqualTo((true, false)));
        behind.Enabled = true;
        guests[1].Destroy();
        scene.Step(.1f);
        Assert.That(behind.CollisionStack, Is.Zero);

        (bool, bool) Seen() => (whole.Enabled, hollow.Enabled);
        static GameObject Bring(string tag) => new GameObject(new BoxCollider()) { Layer = (int)Layer.Humanoid, Tag = tag }.Enter();
    }

    [Test]
    public void Shadows_follow_the_light_of_the_place()
    {
        Material asset = new(Material.Shadow), other = new();
        asset.SetFloat(Material.ShadowHeight, -1);
        MeshRenderer[] things = [.. Enumerable.Range(0, 2).Select(_ => new MeshRenderer { mesh = new([], []), materials = [asset] })];
        new GameObject(things[0], new SharedMaterialNode()).Enter();
        scene.Step();
        var sun = new PlanarShadowController
        {
            targetMaterials = [asset, other], shadowHeight = .5f,
            refreshShadowDirection = ShadowRefresh.OnUpdate
        };
        new GameObject(sun).Enter();
        new GameObject(things[1], new SharedMaterialNode()).Enter();
        scene.Step();
        Material copy = things[0].Material;
        Assert.That(copy, Is.SameAs(things[1].Material).And.Not.SameAs(asset));
        Assert.That((sun.TargetMaterials![0], copy.GetFloat(Material.ShadowHeight), other.Has(Material.ShadowHeight)),
            Is.EqualTo((copy, .5f, false)));

        sun.transform.Yaw = 90;
        scene.Step();
        Assert.That(copy.GetVector(Material.ShadowDirection).X, Is.EqualTo(1).Within(1e-5f));
        PlanarShadowController.Instance!.SetShadowHeight(-1);
        scene.Step();
        Assert.That(copy.GetFloat(Material.ShadowHeight), Is.EqualTo(-1));
    }

    private float DistanceTo(CharacterControl it) => Vector3.Distance(rig.transform.Position, it.transform.Position);
}
