/*
 * Opens the unpack window on a chest with a given number of things and checks, by stepping time
 * and clicking skip, when the window goes away. Open fills the chest directly, so no purchase or
 * wallet is involved.
 */
namespace Skirmora.Tests.Game;

public sealed class ChestWindowTests : RecordTest
{
    private UIChestUnpackWindow window = null!;

    private bool IsThere => window.Exists();

    /// <summary>
    /// The curious one clicks after 0.2 seconds, the other lets 1.1 seconds pass. Both must then
    /// find the window open and need the same clicks to close it.
    /// </summary>
    [TestCase(true)]
    [TestCase(false)]
    public void A_chest_shows_one_thing_after_the_other_also_to_who_cannot_wait(bool isCurious)
    {
        window = Open(2);
        if (isCurious)
        {
            Loop.Step(.2f);
            window.SkipButtonClicked();
        }
        else Loop.Step(1.1f);
        Assert.That(window.IsOpen);

        window.SkipButtonClicked();
        Loop.Step(1.5f);
        Assert.That(IsThere, "a click too early takes nothing away, and nobody clicks by himself");
        window.SkipButtonClicked();
        Loop.Step(1);
        Assert.That(IsThere, "the second thing wants to be seen");
        window.SkipButtonClicked();
        Loop.Step(.1f);
        Assert.That(IsThere, Is.False);
    }

    [Test]
    public void Nobody_looks_into_an_empty_chest()
    {
        // With no contents the window closes by itself, without a click.
        window = Open(0);
        Loop.Step(.1f);
        Assert.That(IsThere, Is.False);
    }

    private static UIChestUnpackWindow Open(int things)
    {
        var chest = new ChestContext(TestChests.Purse);
        for (int i = 0; i < things; i++) chest.UnpackedContents.Add(new(TestChests.Coins, new("Coins", "", "", 7)));
        return UIChestUnpackWindow.Instantiate(TestChests.Purse.unpackWindowPrefab, chest);
    }
}
