namespace Skirmora.Tests.Game;

/// <summary>Two bushes of a metre across that overlap in the middle.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class BushTests
{
    private static readonly Vector3 outside = new(-5, 0, 0), left = new(-.9f, 0, 0), middle = default, right = new(.9f, 0, 0);

    private readonly TestScene scene = new();
    private readonly CharacterControl me, ann, bob;
    private readonly List<string> told = [];

    public BushTests()
    {
        me = scene.Spawn(TestCast.Slugger, at: outside);
        ann = scene.SpawnBot(TestCast.Biter, at: outside);
        bob = scene.SpawnBot(TestCast.Biter, at: outside);
        scene.Step(.1f);
        scene.Listen<IngameCharacterBushSet>(
            it => told.Add($"{(it.control == me ? "me" : it.control == ann ? "ann" : "bob")} {it.stateIndex}"));
        foreach (float x in (float[])[-.4f, .4f])
        {
            var bush = new GameObject(
                new BushControl { data = new() }, new BushPhotonView(), new SphereCollider { radius = .6f, isTrigger = true });
            bush.transform.Position = new(x, 0, 0);
            bush.Enter();
        }
    }

    [Test]
    public void Others_are_hidden_until_the_player_shares_their_bush()
    {
        Assert.That(Go(bob, left), Is.EqualTo("bob 1"));
        Assert.That(Go(ann, left), Is.EqualTo("ann 1"));
        Assert.That(Go(me, left), Is.EqualTo("me 2, bob 2, ann 2"), "in the order in which they came");
        Assert.That(Go(me, outside), Is.EqualTo("me 0, bob 1, ann 1"));
        Assert.That(Go(ann, outside), Is.EqualTo("ann 0"));
    }

    [Test]
    public void Between_two_bushes_nobody_comes_out()
    {
        Go(ann, left);
        Assert.That(Go(ann, middle) + Go(ann, right), Is.Empty);
        Assert.That(Go(me, right), Is.EqualTo("me 2, ann 2"));
        Assert.That(Go(me, middle), Is.Empty);
        Assert.That(Go(me, left), Is.EqualTo("ann 1"), "she is in the other one");
        Assert.That(Go(me, outside), Is.EqualTo("me 0"));
    }

    [Test]
    public void Who_dies_in_a_bush_sees_nobody_there_any_more()
    {
        Go(ann, left);
        Go(me, left);
        GameEvent.Broadcast(new IngameCharacterDieRequest(me.ViewID, me.ViewID, ""));
        scene.Step(.1f);
        Assert.That(told[^1], Is.EqualTo("ann 1"));
    }

    [Test]
    public void Nobody_stays_hidden_in_a_bush_that_is_gone()
    {
        Go(ann, left);
        Go(me, left);
        Containers.Bushes.Children[0].Destroy();
        Assert.That(Go(bob, outside), Is.EqualTo("me 0, ann 0"));
    }

    private string Go(CharacterControl who, Vector3 to)
    {
        told.Clear();
        who.Components.NavMesh.Warp(to);
        scene.Step(.2f);
        return string.Join(", ", told);
    }
}
