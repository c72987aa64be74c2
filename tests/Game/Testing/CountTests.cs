/*
 * Checks two labels that testers see: how many characters of a race live and how many bundles of
 * an item lie about. The test fills a scene, compares the texts, takes away one of each and
 * compares again.
 */
namespace Skirmora.Tests.Game;

public sealed class CountTests
{
    [Test]
    public void Testers_see_who_lives_and_what_lies_about()
    {
        var scene = new TestScene();
        Label zombies = new(), coins = new();
        new GameObject(
            new GameObject(new Area(), zombies), new GameObject(new Area(), coins),
            new UIIngameCharacterCount { counter = zombies, race = Race.Zombie },
            new UIIngameItemBundleCount { counter = coins, item = TestItems.Change }).Enter();
        Assert.That(coins.Text, Is.Empty);

        scene.Spawn(TestCast.Slugger);
        scene.SpawnBot(TestCast.Biter, at: new(5, 0, 0));
        CharacterControl fallen = scene.SpawnBot(TestCast.Biter, at: new(8, 0, 0));
        scene.Create(TestItems.PurseModel, at: new(-8, 0, 0));
        GameObject second = scene.Create(TestItems.PurseModel, at: new(-8, 0, 5));
        scene.Create(TestItems.HealthPackModel, at: new(-8, 0, 8));
        scene.Step(.5f);
        // Slugger and the health pack are there to be left out. Bots count under Player, not under
        // NPC.
        Assert.That((zombies.Text, coins.Text), Is.EqualTo(("Zombie: Player: 2 | NPC: 0", "Purse: 2")));

        // The death is only announced by the event, while the purse really goes; both counts have
        // to drop.
        GameEvent.Broadcast(new IngameCharacterExit(fallen, State.Dead));
        second.Destroy();
        scene.Step(3);
        Assert.That((zombies.Text, coins.Text), Is.EqualTo(("Zombie: Player: 1 | NPC: 0", "Purse: 1")));
    }
}
