namespace Skirmora.Tests.Game;

/// <summary>How content finds its way in a scene.</summary>
public sealed class SceneHelperTests
{
    [Test]
    public void Somebody_appears_only_where_nothing_stands_or_hangs()
    {
        var scene = new TestScene();
        scene.Wall(new(-10, 5, 0), new(20, 1, 40)); // a high roof over one half
        scene.Wall(new(10, -50, 10), new(20, 1, 20)); // and a cellar deep below a quarter

        for (int i = 0; i < 200; i++)
            Assert.That(
                ProjectUtilities.Game.RandomPosition(), Is.Not.Zero.And.Matches<Vector3>(it => it is { X: > -.5f, Y: 0, Z: < .5f }));
        for (int i = 0; i < 50; i++)
        {
            Vector3 near = ProjectUtilities.Game.StirredPosition(new(3, 2.5f, -3), 2);
            Assert.That(Vector3.Distance(near, new(3, 0, -3)), Is.LessThan(2.01f));
        }
        Assert.That(GameSceneFloor.ValidatePoint(new(-3, 0, -3), GameSceneFloor.ObstacleLayerMask), Is.False);
    }

    [Test]
    public void Where_the_floors_are_full_somebody_appears_beside_them()
    {
        var scene = new TestScene();
        GameSceneFloor.Buffer.Single().boxes[0].size = new(2, 1, 2);
        scene.Wall(new(0, 1, 0), new(4, 2, 4));

        for (int i = 0; i < 5; i++) Assert.That(ProjectUtilities.Game.RandomPosition().Length(), Is.InRange(2, 4));
    }

    [Test]
    public void A_group_counts_those_who_are_active_and_once_each()
    {
        new TestScene();
        const int Group = 77;
        List<GameObject> members = [.. Enumerable.Range(0, 3).Select(_ => new GameObject(new ActiveSelfCache { group = Group }).Enter())];
        members[0].Need<ActiveSelfCache>().Register();
        Assert.That(ActiveSelfCache.CountOf(Group), Is.EqualTo(3));

        foreach (GameObject it in ActiveSelfCache.GetGroupGameObjects(Group)!) it.SetActive(false);
        Assert.That((ActiveSelfCache.CountOf(Group), ActiveSelfCache.ContainsKey(Group)), Is.EqualTo((0, true)));
        Assert.That(ActiveSelfCache.GetGroupGameObjects(Group + 1), Is.Null);
    }

    [Test]
    public void The_dead_leave_their_group_though_they_still_lie_there()
    {
        var scene = new TestScene();
        CharacterControl slugger = scene.Spawn(TestCast.Slugger);
        slugger.gameObject.Add(new ActiveSelfCache { group = 78 });
        scene.Step();
        Assert.That(ActiveSelfCache.CountOf(78), Is.EqualTo(1));

        slugger.State = State.Dead;
        Assert.That((ActiveSelfCache.CountOf(78), slugger.Exists()), Is.EqualTo((0, true)));
    }

    [Test]
    public void A_path_leads_back_to_its_object()
    {
        new TestScene();
        GameObject crate = new("Crate"), props = new("Props", crate), other = new GameObject("Crate").Enter();
        new GameObject("World", props).Enter();

        Assert.That(crate.ToHierarchyPath(), Is.EqualTo("/World/Props/Crate/"));
        Assert.That(GameObjectReferenceMethodExtensions.ToGameObjectInHierarchyPath(crate.ToHierarchyPath()), Is.SameAs(crate));
        Assert.That(GameObjectReferenceMethodExtensions.ToGameObjectInHierarchyPath("Props/Crate"), Is.SameAs(crate));
        Assert.That(GameObjectReferenceMethodExtensions.ToGameObjectInHierarchyPath("/Props/Crate"), Is.Null, "that isn't at the top");
        Assert.That(GameObjectReferenceMethodExtensions.ToGameObjectInName("Anywhere/Crate"), Is.SameAs(other));
        Assert.Throws<InvalidOperationException>(() => PositionReferenceMethod.GameObjectName.ToPosition(null, "", "Nowhere", default));
        Assert.That(PositionReferenceMethod.DirectedByGameMode.ToPosition(crate, "", "", Vector3.One), Is.EqualTo(Vector3.One));
    }

    [Test]
    public void Views_are_bound_to_what_was_released_longest_ago()
    {
        var scene = new TestScene();
        var purse = scene.Create(TestItems.PurseModel).Need<ItemBundleControl>();
        var pool = new Manager_Game_Pool.PropertyPool<ItemBundleProperty>(2);
        ItemBundleProperty first = Take(), second = Take(), third = Take();
        Assert.That(first, Is.Not.SameAs(second).And.Not.SameAs(third));

        second.Bundle = null;
        scene.Step();
        first.Bundle = null;
        Assert.That((Take(), Take()), Is.EqualTo((second, first)));

        ItemBundleProperty Take()
        {
            ItemBundleProperty it = pool.GetPooledProperty();
            it.Bundle = purse;
            return it;
        }
    }
}
