using Skirmora.Content;

namespace Skirmora.Tests.Game;

/// <summary>What each player gets to see of the arena.</summary>
public sealed class SightTests
{
    [TestCase("Slugger", true)]
    [TestCase("Biter", false)]
    public void Humans_see_walls_and_zombies_only_run_into_them(string player, bool seesWalls)
    {
        var scene = new TestScene(Assets.Load<CharacterData>(player));
        GameObject wall = ArenaKit.Wall(3), bush = ArenaKit.Bush(1);
        new GameObject(new EnvironmentControl(), wall, bush).Enter();
        scene.Step();

        Assert.That((wall.Children[0].IsActive, bush.IsActive), Is.EqualTo((seesWalls, true)));
        Assert.That(Physics.Raycast(new(0, .5f, 3), -Vector3.UnitZ, 5, Layer.Obstacle.ToLayerMask()));
    }

    [Test]
    public void A_zombie_sees_the_ground_and_what_is_made_for_it_but_no_smoke()
    {
        var scene = new TestScene(TestCast.Biter);
        GameObject smoke = new(new ParticleSystem { loops = true }), groove = new(new EffectRenderer()) { Layer = (int)Layer.Echo };
        groove.transform.Position = new(3, 2.5f, 4);
        groove.SetActive(false);
        GameObject floors = new GameObject("Floors").Enter();
        new GameObject(new PlanarShadowController { targetMaterials = [Material.Shadow] }).Enter();
        new GameObject(new EnvironmentControl(), smoke, groove).Enter();
        new GameObject(new EnvironmentControl()).Enter();
        scene.Step();

        Assert.That((smoke.IsActive, groove.IsActive, groove.transform.Position), Is.EqualTo((false, true, new Vector3(3, 0, 4))));
        Assert.That(floors.Children.Select(it => it.Name), Is.EqualTo([EchoSettings.I.floorPrefab.Name]), "once");
        Assert.That(Material.Shadow.GetFloat(Material.ShadowHeight), Is.Negative, "nobody sees shadows there");

        Material.Shadow.SetFloat(Material.ShadowHeight, .5f);
        new GameObject(new EnvironmentControl()).Enter();
        scene.Step();
        Assert.That(Material.Shadow.GetFloat(Material.ShadowHeight), Is.EqualTo(.5f), "a floor that is there already keeps its shadows");
    }

    [TestCase("Slugger", true)]
    [TestCase("Biter", false)] // or a zombie would know that somebody hides there
    public void A_kiosk_gives_way_to_whom_the_player_sees_behind_it(string player, bool givesWay)
    {
        var scene = new TestScene(Assets.Load<CharacterData>(player));
        GameObject model = ArenaKit.Kiosk().Enter();
        MeshRenderer whole = model.Need<MeshRenderer>(), seeThrough = model.AllBelow<MeshRenderer>().First(it => it.isSeeThrough);
        CharacterControl human = scene.SpawnBot(TestCast.Slugger, at: new(0, 0, -1.4f));
        scene.Step(.2f);
        Assert.That((whole.Enabled, seeThrough.Enabled), Is.EqualTo((!givesWay, givesWay)));

        human.Components.NavMesh.Warp(new(0, 0, 3));
        scene.Step(.2f);
        Assert.That((whole.Enabled, seeThrough.Enabled), Is.EqualTo((true, false)));

        CharacterControl me = scene.Spawn(TestCast.Slugger, at: new(0, 0, -1.4f));
        scene.Step(.2f);
        Assert.That((whole.Enabled, seeThrough.Enabled), Is.EqualTo((false, true)), "nobody loses sight of himself");

        me.State = State.Dead;
        scene.Step(.2f);
        Assert.That((whole.Enabled, seeThrough.Enabled), Is.EqualTo((false, true)), "also when he falls");

        me.gameObject.Destroy();
        scene.Step(.2f);
        Assert.That((whole.Enabled, seeThrough.Enabled), Is.EqualTo((true, false)));

        me = scene.Spawn(TestCast.Slugger, at: new(0, 0, -1.4f));
        scene.Step(.2f);
        me.gameObject.Destroy();
        scene.Step(.2f);
        Assert.That((whole.Enabled, seeThrough.Enabled), Is.EqualTo((true, false)), "also when he has vanished alive");

        human.Components.NavMesh.Warp(new(0, 0, -1.4f));
        scene.Step(.2f);
        human.State = State.Dead;
        scene.Step(.2f);
        Assert.That((whole.Enabled, seeThrough.Enabled), Is.EqualTo((true, false)), "it shows nobody else's body");
    }

    [Test]
    public void A_zone_acts_once_and_for_the_right_one()
    {
        var scene = new TestScene();
        int entries = 0;
        var zone = new EventZone { validators = [new LocalPlayerValidator()], onTriggerEvent = () => entries++ };
        new GameObject(zone, new BoxCollider { size = new(2, 2, 2), isTrigger = true }).Enter();
        CharacterControl me = scene.Spawn(TestCast.Slugger, at: new(5, 0, 0)), other = scene.SpawnBot(TestCast.Slugger);
        scene.Step(.1f);
        Assert.That((entries, EventZone.Exists(it => it == zone)), Is.EqualTo((0, true)));

        foreach (int x in (int[])[0, 5, 0])
        {
            me.Components.NavMesh.Warp(new(x, 0, 0));
            scene.Step(.1f);
        }
        Assert.That((entries, EventZone.Exists(it => it == zone)), Is.EqualTo((1, false)));
    }
}
