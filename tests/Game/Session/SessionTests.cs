/*
 * Plays matches in a row through TestMatch and checks what ends with each of them: the properties
 * of the session and the right to leave it. Disposing a TestMatch waits until its session is gone,
 * so the next one in the same test starts with a new GameSession. The last test checks that an
 * exit button works only in the build modes it lists.
 */
namespace Skirmora.Tests.Game;

/// <summary>One match after the other on the same machine.</summary>
public sealed class SessionTests
{
    [Test]
    public void A_match_remembers_nothing_of_the_one_before()
    {
        using (new TestMatch())
        {
            GameSession session = GameSession.Instance!;
            Assert.That(session.GetProperty("Kills", 7), Is.EqualTo(7));
            session.SetProperty("Kills", 3);
            // A stored null counts as a value, so the read below gives null and not the fallback
            // "Bo".
            session.SetProperty<string?>("Name", null);
            Assert.That((session.GetProperty("Kills", 7), session.GetProperty("Name", "Bo")), Is.EqualTo((3, (string?)null)));
            // The fallback sets the type that is read: 3 was stored as an int, and asking for a
            // float throws instead of converting.
            Assert.That(() => session.GetProperty("Kills", 7f), Throws.TypeOf<InvalidCastException>());

            session.SetProperty("Kills", 2.5f); // another type takes the place of the first
            session.SetProperty("Name", "Cy");
            Assert.That((session.GetProperty("Kills", 0f), session.GetProperty<object>("Name", "Bo")), Is.EqualTo((2.5f, (object)"Cy")));
        }
        using (new TestMatch()) Assert.That(GameSession.Instance!.GetProperty("Kills", 7), Is.EqualTo(7));
    }

    [Test]
    public void A_match_is_left_once_however_often_one_presses()
    {
        GameSession first;
        using (new TestMatch())
        {
            first = GameSession.Instance!;
            Assert.That(GameEvent.Broadcast(new RequestActiveGameSessionExit(first)), Is.EqualTo(1));
            Assert.That(GameEvent.Broadcast(new RequestActiveGameSessionExit(first)), Is.Zero, "it takes a moment");
        }
        Assert.That(GameEvent.Broadcast(new RequestActiveGameSessionExit(first)), Is.Zero);
        // The request names its session, so one that is kept from the first match finds nobody to
        // answer it in the second.
        using (new TestMatch()) Assert.That(GameEvent.Broadcast(new RequestActiveGameSessionExit(first)), Is.Zero);
    }

    [TestCase(BuildMode.Alpha, false)]
    [TestCase(BuildMode.Release, true)]
    public void Some_ways_out_are_only_for_some_builds(BuildMode mode, bool isOpen)
    {
        using var match = new TestMatch();
        match.Note<ConfirmActiveGameSessionExit>(_ => "out");
        new ExitButton { availableBuildModes = [mode] }.OnClick();
        Assert.That(match.Heard, Is.EqualTo(isOpen ? "out" : ""));
    }
}
