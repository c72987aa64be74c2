/*
 * Checks how purchases, gifts, milestones and chests change the player's records. Most tests
 * broadcast an event or call a request on a record, then compare wallets, unlocks and messages.
 * The figures rest on a start with 50 gold and a cage that costs 40, so one purchase leaves 10.
 * Restart stands between saving and loading where a test checks what is remembered.
 */
namespace Skirmora.Tests.Game;

public sealed class RewardTests : RecordTest
{
    private static ShopItemInstance Cage => DataHub.ShopItems.Get(TestRewards.Cage);

    [Test]
    public void What_the_shop_sells_is_paid_once_and_then_delivered()
    {
        int? left = null;
        // The wallet is read at the moment the contents are handed out, which shows that payment
        // comes before delivery.
        Listen<ChestUnpackContents>(_ => left = Gold.Amount);
        Cage.RequestPurchase();

        Assert.That((Biter.IsUnlocked, Gold.Amount, left), Is.EqualTo((true, 10, 10)));
    }

    [Test]
    public void Whatever_was_paid_is_delivered_whoever_confirmed_it()
    {
        // The confirmation is sent without RequestPurchase before it, and the price is taken all
        // the same: payment hangs on this event, not on the request.
        GameEvent.Broadcast(new ConfirmShopItemPurchase(Cage));

        Assert.That((Biter.IsUnlocked, Gold.Amount), Is.EqualTo((true, 10)));
    }

    [Test]
    public void Nobody_pays_for_an_empty_chest()
    {
        // Once the character is unlocked, the cage has nothing left to give, so buying it must not
        // cost anything.
        Biter.RequestUnlock();

        Cage.RequestPurchase();
        DataHub.ShopItems.Get(TestRewards.Circle).RequestPurchase();

        Assert.That(Gold.Amount, Is.EqualTo(50));
    }

    [Test]
    public void Nothing_is_sold_for_too_little_or_for_money_that_nobody_has()
    {
        // One less than the price of 40.
        Gold.Amount = 39;

        Cage.RequestPurchase();
        DataHub.ShopItems.Get(TestRewards.Strange).RequestPurchase();

        Assert.That((Biter.IsUnlocked, Gold.Amount), Is.EqualTo((false, 39)));
        // Two purchases are refused, but only one of them leaves a message.
        Assert.That(Messages, Is.EqualTo(new[] { "No Gold" }));
    }

    [TestCase(long.MinValue)]
    [TestCase(0)]
    public void A_purchase_from_within_a_purchase_is_no_gift(long order)
    {
        Gold.Amount = 1000;
        // The listener asks for the same cage while its purchase is still being handled. The two
        // orders place it differently among the listeners, and either way 1000 - 40 = 960 shows a
        // single payment.
        Listen<ConfirmShopItemPurchase>(_ => Cage.RequestPurchase(), order);

        Cage.RequestPurchase();

        Assert.That((Biter.IsUnlocked, Gold.Amount), Is.EqualTo((true, 960)));
    }

    [TestCase(true, 1)]
    [TestCase(false, 0)]
    public void A_gift_says_what_it_is(bool isVerbose, int messages)
    {
        GameEvent.Broadcast(new CurrencyInjectionData(Gold, 7, isVerbose));

        Assert.That((Gold.Amount, Messages.Count), Is.EqualTo((57, messages)));
    }

    /// <summary>
    /// The sum is held between 0 and int.MaxValue: 5 - 100 ends at 0, and int.MaxValue - 5 + 100
    /// stops at the top instead of wrapping round to a negative number.
    /// </summary>
    [TestCase(int.MaxValue, 1, int.MaxValue)]
    [TestCase(int.MaxValue - 5, 100, int.MaxValue)]
    [TestCase(5, -100, 0)]
    [TestCase(0, int.MinValue, 0)]
    public void Wallets_neither_run_over_nor_into_debt(int amount, int reward, int expected)
    {
        CurrencyInstance dust = DataHub.Currencies.Get(TestMoney.Dust);
        dust.Amount = amount;

        GameEvent.Broadcast(new RewardData(RewardData.Context.Instant, "Kill", 0, "Dust", reward, ""));

        Assert.That(dust.Amount, Is.EqualTo(expected));
    }

    [Test]
    public void Goals_are_achieved_one_after_the_other_and_claimed_once()
    {
        List<string> achieved = [], hints = [];
        Listen<MilestoneItemAchieved>(it => achieved.Add(it.instance.ID));
        Listen<OneshotMessageData>(it => hints.Add(it.messageKey));

        // One jump to 250 passes two goals at once. Both are reported, the later one first, but
        // only Goal2 gives a hint, so the player is not told twice.
        GameEvent.Broadcast(new RequestCharacterScoreUpdate(Slugger, 250));

        Assert.That(achieved, Is.EqualTo(new[] { "Goal2", "Goal1" }));
        Assert.That(hints, Is.EqualTo(new[] { "Milestone.Goal2.OneshotTooltip" }));
        Assert.That(Account.ActiveMilestoneItem?.ID, Is.EqualTo("Goal3"));
        // Progress towards Goal3 does not count from zero: 200 of the 250 points lie before it,
        // which leaves 50 of 300.
        Assert.That(DataHub.Milestones[2].ConditionNormal, Is.EqualTo(50 / 300f));

        // The first claim pays 7 gold, the second finds the goal already consumed and the third
        // has not been achieved. Goal2 is never claimed, so it is the one still available at the
        // end.
        foreach (int goal in new[] { 0, 0, 2 }) DataHub.Milestones[goal].RequestConsume();

        Assert.That(Gold.Amount, Is.EqualTo(57));
        Assert.That(Messages, Is.EqualTo(new[] { "Milestone.Message.AlreadyConsumed", "Milestone.Message.NotAchieved" }));
        Assert.That(Account.AvailableMilestoneItem?.ID, Is.EqualTo("Goal2"));
    }

    [Test]
    public void Who_had_reached_all_goals_goes_on_when_there_is_a_new_one()
    {
        GameEvent.Broadcast(new RequestCharacterScoreUpdate(Slugger, 250));
        Preferences.SetInt("Goal3.IsActive", 0); // as if it had not been there

        // Loading must find the next goal to work on even though none is stored as active, and
        // give it the score reached so far.
        Restart();

        Assert.That(Account.ActiveMilestoneItem?.ID, Is.EqualTo("Goal3"));
        Assert.That(DataHub.Milestones[2].ConditionCurrent, Is.EqualTo(250));
    }

    [Test]
    public void Whoever_shows_the_next_goal_hears_of_each_change()
    {
        List<string?> seen = [];
        // Subscribes to the one property, and the handler reads the value anew at each change. The
        // last entry is what a view would show.
        Account.To(it => it.AvailableMilestoneItem).Changed += () => seen.Add(Account.AvailableMilestoneItem?.ID);

        GameEvent.Broadcast(new RequestCharacterScoreUpdate(Slugger, 100));
        Assert.That(seen[^1], Is.EqualTo("Goal1"));

        DataHub.Milestones[0].RequestConsume();
        // The only achieved goal is claimed, so nothing is available and listeners must hear of
        // that too.
        Assert.That(seen[^1], Is.Null);
    }

    [Test]
    public void What_was_in_a_chest_is_remembered()
    {
        MilestoneItemInstance goal = DataHub.Milestones[0];
        // Before the claim the stored text is there already, with both fields null.
        Assert.That(Preferences.GetString("Goal1.ConsumeContents"), Is.EqualTo("{\"chestID\":null,\"chestUnpackData\":null}"));

        GameEvent.Broadcast(new RequestCharacterScoreUpdate(Slugger, 100));
        goal.RequestConsume();
        Assert.That(Scenes.Find<Bound<ChestContext>>()!.Record!.UnpackedContents.Single().ValueText, Is.EqualTo("+7"));

        Restart();

        // The amount comes from what was saved at the claim, so a chest can be shown again with
        // the contents it really had.
        Assert.That(goal.ConsumeContents!.Value.chestUnpackData.Single().contentValue, Is.EqualTo(7));
    }

    [Test]
    public void A_gift_is_what_its_kind_and_its_name_say_however_it_looks()
    {
        // Each entry has an asset name, a kind, an ID and an amount. The first looks like coins
        // but unlocks a character, the second adds 4 to 15 brains, and the third has a kind that
        // gives nothing, so gold stays at 50.
        GameEvent.Broadcast(new ChestUnpackContents(TestChests.Purse.ID,
        [
            new("Coins", "CharacterUnlock", TestCast.Biter.ID, 1), new("Coins", "CurrencyAdd", TestMoney.Brains.ID, 4),
            new("FreeBiter", "Surprise", TestMoney.Gold.ID, 9),
        ]));

        Assert.That((Biter.IsUnlocked, Brains.Amount, Gold.Amount), Is.EqualTo((true, 19, 50)));
        // The window lists all three by their asset names, also the one that gave nothing.
        Assert.That(Scenes.Find<Bound<ChestContext>>()!.Record!.UnpackedContents.Select(it => it.AssetName),
            Is.EqualTo(new[] { "Coins", "Coins", "FreeBiter" }));
    }

    [Test]
    public void A_chest_is_claimed_once_also_when_its_window_is_broken()
    {
        GameEvent.Broadcast(new RequestCharacterScoreUpdate(Slugger, 100));
        // The exception must not come out of RequestConsume, or the test would end there. The goal
        // still counts as claimed, so the second call adds nothing to 50 + 7.
        Listen<ChestUnpackContents>(_ => throw new InvalidOperationException("The window is broken."));

        DataHub.Milestones[0].RequestConsume();
        DataHub.Milestones[0].RequestConsume();

        Assert.That(Gold.Amount, Is.EqualTo(57));
    }

    [Test]
    public void Products_say_what_they_give_and_how_much()
    {
        var coins = new ProductData { Name = "Handful", currencyContent = TestMoney.Gold, currencyAmount = 5 };
        var somebody = new ProductData
        {
            Name = "Friend", category = ProductData.Category.CharacterUnlock, character = Biter.Data,
            currencyAmount = 5
        };

        Assert.That(coins.ToStruct(), Is.EqualTo(new ProductStruct("Handful", 1, "Gold", 5)));
        // A character counts as one piece, so the currencyAmount of 5 is ignored here.
        Assert.That(somebody.ToStruct(), Is.EqualTo(new ProductStruct("Friend", 3, Biter.ID, 1)));
    }

    [Test]
    public void Only_the_last_step_of_a_season_can_be_taken_again()
    {
        ChestData purse = TestChests.Purse;
        // With two steps, the first is taken once and the second, being the last, stays
        // repeatable.
        var season = new BattlePassItemInstance(new() { Name = "Spring", rewards = [new(purse, purse), new(purse, purse)] });

        Assert.That(season.Rewards.Select(it => (it.IndexPlusOne, it.IsRepeatable)), Is.EqualTo(new[] { (1, false), (2, true) }));
        // A new season stands at a step whose chest is the purse, and 7 is the most that purse
        // promises.
        Assert.That(season.CurrentReward.BasicChest.PreviewValueMax, Is.EqualTo(7));
    }
}
