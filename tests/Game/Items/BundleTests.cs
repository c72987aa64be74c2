namespace Skirmora.Tests.Game;

/// <summary>How long things lie about.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class BundleTests
{
    private readonly TestScene scene = new();

    [TearDown]
    public void End() => TestItems.Purse.lifetime = 9;

    [Test]
    public void Others_are_told_the_whole_seconds_that_are_left()
    {
        ItemBundleControl purse = Drop(2.5f);
        List<int?> told = [purse.PhotonView.Lifetime];
        for (int i = 0; i < 170 && purse.Exists(); i++)
        {
            scene.Step();
            if (purse.PhotonView.Lifetime != told[^1]) told.Add(purse.PhotonView.Lifetime);
        }
        Assert.That((told, purse.Exists()), Is.EqualTo((new int?[] { 2, 1, 0 }, false)));
    }

    [Test]
    public void Nobody_counts_further_than_a_second_from_the_owner()
    {
        ItemBundleControl purse = Drop(30);
        purse.PhotonView.Int01 = 20;
        Assert.That(purse.Lifetime, Is.EqualTo(21));
        purse.PhotonView.Int01 = 25;
        Assert.That(purse.Lifetime, Is.EqualTo(24));
    }

    [TestCase(-1, 60, true)]
    [TestCase(0, .2f, false)]
    public void Some_stay_for_good_and_some_never_begin(float lifetime, float seconds, bool isThere)
    {
        ItemBundleControl purse = Drop(lifetime);
        scene.Step(seconds);
        Assert.That(purse.Exists(), Is.EqualTo(isThere));
    }

    [Test]
    public void Whoever_leaves_the_match_over_a_purse_gets_it_once()
    {
        int found = 0;
        scene.Listen<IngameCharacterItemGet>(_ => found++);
        CharacterControl me = scene.Spawn(TestCast.Slugger, at: new(6, 0, 0));
        Drop(9);
        scene.Step(.2f);
        OnlineService.Realtime.LeaveRoom();
        me.Components.NavMesh.Warp(default);
        scene.Step(.2f);
        Assert.That(found, Is.EqualTo(1));
    }

    private ItemBundleControl Drop(float lifetime)
    {
        TestItems.Purse.lifetime = lifetime;
        return scene.Create(TestItems.PurseModel).Need<ItemBundleControl>();
    }
}
