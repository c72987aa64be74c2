namespace Skirmora.Tests.Game;

public sealed class CharacterRecordTests : RecordTest
{
    [TestCase(10, 50, 1, 0, 0, null)]
    [TestCase(15, 60, 1, 5, 10, null)]
    [TestCase(9, 50, 0, 9, 50, "No Points")]
    [TestCase(10, 49, 0, 10, 49, "No Gold")]
    public void A_level_costs_points_and_money(int points, int gold, int level, int pointsLeft, int goldLeft, string? message)
    {
        Give(points, gold);

        Slugger.RequestLevelUp();

        Assert.That((Slugger.Level, Slugger.Point, Gold.Amount), Is.EqualTo((level, pointsLeft, goldLeft)));
        Assert.That(Messages, Is.EqualTo(message is null ? [] : new[] { message }));
    }

    [Test]
    public void Nobody_levels_up_locked_or_beyond_the_end()
    {
        GameEvent.Broadcast(new CharacterLevelInjectionData(Slugger, 99));
        Slugger.RequestLevelUp();
        Biter.RequestLevelUp();

        Assert.That((Slugger.Level, Biter.Level), Is.EqualTo((2, 0)));
        Assert.That(Messages, Is.EqualTo(new[] { "Message.Character.MaxLevel", "Message.Character.NotAvailable" }));
    }

    [Test]
    public void A_level_is_given_and_paid_whoever_fails_to_listen()
    {
        Give(10, 50);
        Listen<CharacterPointChanged>(_ => throw new InvalidOperationException("A window is broken."));
        Listen<CharacterOutGameLevelChanged>(_ => throw new InvalidOperationException("A window is broken."));
        Listen<CurrencyAmountChanged>(_ => throw new InvalidOperationException("A window is broken."));

        Slugger.RequestLevelUp();

        Assert.That((Slugger.Level, Slugger.Point, Gold.Amount), Is.EqualTo((1, 0, 0)));
    }

    [Test]
    public void A_score_brings_ranks_in_their_order()
    {
        List<string> heard = [];
        Listen<CharacterScoreIncreased>(_ => heard.Add("score up"));
        Listen<CharacterScoreDecreased>(_ => heard.Add("score down"));
        Listen<CharacterScoreChanged>(_ => heard.Add("score"));
        Listen<CharacterRankIncreased>(_ => heard.Add("rank up"));
        Listen<CharacterRankDecreased>(_ => heard.Add("rank down"));
        Listen<CharacterRankChanged>(_ => heard.Add("rank"));
        Listen<CharacterRankMaxChanged>(_ => heard.Add("best rank"));

        foreach (int amount in new[] { 150, -200, -1 }) GameEvent.Broadcast(new RequestCharacterScoreUpdate(Slugger, amount));

        Assert.That(heard, Is.EqualTo(new[]
            { "score up", "score", "rank up", "rank", "best rank", "score down", "score", "rank down", "rank" }));
        Assert.That((Slugger.Score, Slugger.Rank, Slugger.RankMax), Is.EqualTo((0, 0, 1)));
    }

    [Test]
    public void A_level_that_has_become_affordable_is_announced_once()
    {
        int count = 0;
        Listen<CharacterLevelPurchasabled>(_ => count++);

        Give(10, 50);
        Gold.Amount = 60;

        Assert.That(count, Is.EqualTo(1));
        Assert.That(Account.RosterHasUpdates);
    }

    [Test]
    public void An_unlocked_character_has_a_badge_until_it_is_looked_at()
    {
        Biter.RequestUnlock();
        Assert.That(Biter is { IsUnlocked: true, HasUpdates: true });

        GameEvent.Broadcast(new CharacterWindowOpened(Biter));
        Assert.That(Biter.HasUpdates, Is.False);
    }

    private static void Give(int points, int gold)
    {
        Gold.Amount = gold;
        GameEvent.Broadcast(new CharacterPointInjectionData(Slugger, points, verbose: false));
    }
}
