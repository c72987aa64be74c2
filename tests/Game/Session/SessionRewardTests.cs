/*
 * Checks when rewards requested through the session context reach the wallet. Request buffers an
 * amount until the segment ends unless told to pay at once, and the test drives the segment by
 * broadcasting its reset and finish events. Amounts are compared with values read beforehand,
 * since wallet and total need not start at zero.
 */
namespace Skirmora.Tests.Game;

public sealed class SessionRewardTests
{
    private static readonly AbstractGameModeRewardHandler handler =
        new AccountLevel_EnqueueReward { Name = "Test", rewardCurrency = TestMoney.Gold, rewardAmount = 1, rewardMessageKey = "Reward" };

    private static GameSessionContext Context => GameSession.Context;

    [Test]
    public void Rewards_wait_for_the_end_of_the_segment_and_are_lost_without_it()
    {
        DataHub.Dispose();
        Preferences.DeleteAll();
        DataHub.Initialize();
        GameEvent.Broadcast<IngameSegmentReset>();
        CurrencyInstance gold = DataHub.Currencies.Find(TestMoney.Gold)!;
        int before = gold.Amount, earned = Context.RewardTotal.Sum(it => it.Amount);

        // The reset that follows drops the buffered 99, so it appears in none of the sums below.
        Request(99);
        GameEvent.Broadcast<IngameSegmentReset>();
        Request(10);
        Request(5);
        Request(1, RewardData.Context.Instant);
        Request(2, RewardData.Context.Instant);
        Assert.That((gold.Amount, Context.RewardsAtOnce.Single().Amount), Is.EqualTo((before + 3, 3)));

        GameEvent.Broadcast<IngameSegmentFinish>();
        // 3 paid at once plus the buffered 10 and 5 make 18.
        Assert.That(gold.Amount, Is.EqualTo(before + 18));
        Assert.That(Context.RewardCollection.Select(it => it.Amount), Is.EqualTo(new[] { 10, 5 }));

        Request(7);
        GameEvent.Broadcast<IngameSegmentFinish>();
        Assert.That(Context.RewardCollection.Select(it => it.Amount), Is.EqualTo(new[] { 7 }));
        // 10 + 5 + 7 = 22: the total adds up finished segments, while RewardCollection holds just
        // the latest and the instant 3 is left out.
        Assert.That(Context.RewardTotal.Single().Amount, Is.EqualTo(earned + 22));
    }

    private static void Request(int amount, RewardData.Context when = RewardData.Context.SegmentBuffer) =>
        Context.RequestReward(handler, new RewardData(handler, amount) with { rewardContext = when });
}
