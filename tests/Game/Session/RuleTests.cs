namespace Skirmora.Tests.Game;

public sealed class RuleTests
{
    private static readonly GameSessionActionTargetData
        players = new() { includeLocalPlayer = true, includeOtherPlayers = true, includePseudoPlayers = true },
        creeps = new() { includeCreeps = true };

    private TestMatch match = null!;

    private static bool IsWaiting => Scenes.Find<SimpleTimerInterface>() is not null;

    [TearDown]
    public void End() => match.Dispose();

    [Test]
    public void Kills_and_deaths_count_for_whoever_they_happen_to()
    {
        match = new(
            new IngameCharacterKill_Score { rewardAmount = [new(creeps, 1), new(players, 10)] },
            new IngameCharacterDie_Score { penaltyAmount = -4 });
        CharacterControl one = match.Bring(TestCast.Biter), other = match.Bring(TestCast.Biter);
        match.Kill(one);
        match.Kill(match.Bring(TestCast.Pedestrian));
        match.Kill(match.Me, killer: other);

        string ranking = string.Join(", ", GameSession.Context.Leaderboard.Ranking
            .Select(it => $"{it.Stat.LeaderboardIndex} {it.Identity.Kind} {it.Stat.LeaderboardScore}"));
        Assert.That(ranking, Is.EqualTo("0 PseudoPlayer 10, 1 LocalPlayer 7, 2 PseudoPlayer 0"));

        CharacterControl newcomer = ProjectUtilities.SceneObject.InstantiateCharacter(TestCast.Biter, default, Quaternion.Identity)!;
        Assert.That(newcomer.Property.Pilot!.Stat.LeaderboardIndex, Is.EqualTo(3), "whoever comes is the last of his equals");
    }

    [Test]
    public void With_equal_points_the_player_stands_before_the_computers()
    {
        match = new();
        match.Bring(TestCast.Biter).LeaderboardScore = match.Me.LeaderboardScore = 50;
        Assert.That(Manager_Game.I.MyPilot!.Stat.LeaderboardIndex, Is.Zero);
    }

    private sealed class Farewell : AbstractSessionHandler
    {
        public void Say() => Cheer();
    }

    [Test]
    public void Nobody_cheers_in_the_place_of_a_player_who_is_out()
    {
        var quest = new Farewell();
        match = new(quest);
        CharacterControl biter = match.Bring(TestCast.Biter);
        match.Me.Destroy();
        match.Step(.1f);
        quest.Say();
        Assert.That((Manager_Game.I.Characters.MyCharacter, biter.State), Is.EqualTo(((CharacterControl?)null, State.Alive)));
    }

    [Test]
    public void The_player_keeps_count_of_his_own_fights_only()
    {
        match = new();
        CharacterControl biter = match.Bring(TestCast.Biter), other = match.Bring(TestCast.Biter);
        match.Kill(match.Bring(TestCast.Pedestrian));
        match.Kill(other);
        match.Kill(match.Bring(TestCast.Slugger), killer: biter);
        Assert.That(match.Me.KillCount, Is.EqualTo(1), "pedestrians are no knock-outs");
        match.Kill(match.Me, killer: biter);

        GameCounter mine = DataHub.Account.ActiveCharacter.Race.Counter;
        Assert.That((mine.KillCount.Total, mine.KillCount.Zombie, mine.DeathCount.Zombie), Is.EqualTo((2, 1, 1)));
    }

    [Test]
    public void Players_of_a_race_carry_a_charm_while_they_hide()
    {
        match = new(new IngameCharacterBush_Charm { race = TestRaces.Zombie, charm = TestCharms.StunShort });
        CharacterControl zombie = match.Bring(TestCast.Biter), pedestrian = match.Bring(TestCast.Pedestrian);
        foreach (CharacterControl it in (CharacterControl[])[match.Me, zombie, pedestrian])
            GameEvent.Broadcast(new IngameCharacterBushSet(it, 1));
        GameEvent.Broadcast(new IngameCharacterBushSet(zombie, 2));
        Assert.That((Charms(match.Me), Charms(zombie), Charms(pedestrian)), Is.EqualTo((0, 1, 0)));

        GameEvent.Broadcast(new IngameCharacterBushSet(zombie, 0));
        Assert.That(Charms(zombie), Is.Zero);
    }

    [Test]
    public void Characters_begin_as_the_mode_says()
    {
        match = new(
            new IngameCharacterInitialize_Charm { charm = TestCharms.StunShort },
            new IngameCharacterInitialize_SetSelfHealState { target = creeps, baseline = .3f });
        CharacterControl bot = match.Bring(TestCast.Biter), pedestrian = match.Bring(TestCast.Pedestrian);
        Assert.That((Charms(match.Me), Charms(bot), Charms(pedestrian)), Is.EqualTo((1, 1, 0)));
        Assert.That(
            (bot.Components.NodeCanvas.HealthMinimumLine, pedestrian.Components.NodeCanvas.HealthMinimumLine), Is.EqualTo((0f, .3f)));
    }

    [TestCase(10, 1, "Purse Purse Purse Small Small Small Small Small Small")]
    [TestCase(10, 4, "Purse Purse Purse Small Small")] // the last one may be too much
    [TestCase(10, 0, "Purse Purse Purse")] // and nothing is worth nothing for ever
    public void Whoever_dies_loses_large_things_first(int big, int small, string lost)
    {
        match = new(new IngameItemInstantiate_CharacterDie
        {
            bundleBig = new() { Name = "Purse", value = big }, bundleSmall = new() { Name = "Small", value = small },
            playerAmount = 25, levelFactor = 1.2f,
        });
        CharacterControl rich = match.Bring(TestCast.Biter);
        rich.Level = 3;
        match.Note<IngameItemCreateRequest>(it => it.bundleID);
        match.Kill(rich);
        Assert.That(match.Heard, Is.EqualTo(lost));
        if (small == 0) Assert.That(match.Errors.Single(), Does.Contain("Small is worth nothing"));
        match.Errors.Clear();
    }

    [Test]
    public void Bundles_come_one_by_one_until_enough_of_them_lie_about()
    {
        match = new(new IngameItemInstantiate_FixedPeriod { bundle = TestItems.Purse, maxCount = 2, interval = 1 });
        match.Note<IngameItemCreateRequest>(it => it.bundleID);
        match.Kill(match.Me); // he would pick them up
        match.Step(5);
        Assert.That(match.Heard, Is.EqualTo("Purse Purse"));

        Manager_Game.I.Bundles[0].DestroyEvent();
        match.Step(1.2f);
        Assert.That(match.Heard, Is.EqualTo("Purse"));
    }

    [Test]
    public void Bundles_asked_for_at_once_come_in_turn_and_a_later_one_takes_the_first_free_place()
    {
        match = new();
        match.Note<IngameItemEnableComplete>(it => it.bundle.transform.Position.X);
        for (int x = -8; x < -5; x++) Ask(x);
        match.Step(.05f);
        Assert.That(match.Heard, Is.EqualTo("-8"));

        Ask(-5);
        match.Step(1);
        Assert.That(match.Heard, Is.EqualTo("-5 -7 -6"));

        static void Ask(int x) => GameEvent.Broadcast(new IngameItemCreateRequest(TestItems.Purse.ID, new(x, 0, -8)));
    }

    [Test]
    public void Who_dies_comes_back_once_whether_he_waits_or_pays()
    {
        match = new(new IngameCharacterDie_Wait { waitTime = 1, intermissionWindowPrefab = TestClocks.Countdown });
        match.Note<IngameCharacterInitializationComplete>(_ => "back");
        match.Kill(match.Me);
        match.Step(0.9f);
        Assert.That(match.Heard, Is.Empty);
        Assert.That(IsWaiting);
        match.Step(0.5f);
        Assert.That((match.Heard, IsWaiting), Is.EqualTo(("back", false)));

        match.Kill(match.Me);
        match.Step(0.5f);
        GameSession.Context.RewardedContinue.Request();
        GameEvent.Broadcast<SegmentHandler_CharacterCreateRequest>(); // a nervous finger
        match.Step(1);
        Assert.That((match.Heard, IsWaiting), Is.EqualTo(("back", false)));
        Assert.That(Manager_Game.I.Characters.All.Count(it => it.IsAlive), Is.EqualTo(1));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void When_the_time_is_up_only_the_player_is_out(bool isThere)
    {
        match = new(new SessionOver_Timeout
        {
            timerDuration = 3, playerKillTimeReward = 2, isGameClear = false, questWindowPrefab = TestClocks.Clock,
        });
        match.Note<ConfirmGameOver>(_ => "over");
        match.Note<IngameTimeBonus>(it => $"+{it.amount}");
        CharacterControl bot = match.Bring(TestCast.Biter), me = match.Me;
        match.Kill(match.Bring(TestCast.Biter));
        match.Step(4);
        Assert.That(match.Heard, Is.EqualTo("+2"));

        if (!isThere) me.Destroy();
        match.Step(1.2f);
        Assert.That((match.Heard, Scenes.Find<UIGameTimerWindow>()), Is.EqualTo(("over", (UIGameTimerWindow?)null)));
        Assert.That((me.State, bot.State), Is.EqualTo((isThere ? State.Disappointed : State.Alive, State.Alive)));
    }

    [Test]
    public void A_quest_counts_down_and_is_won()
    {
        match = new(new SessionClear_CharacterKill { requiredKillCount = 3, announcementOnComplete = new() });
        match.Note<AnnouncementData>(it => it.data.Last());
        match.Note<ConfirmGameClear>(_ => "won");
        for (int i = 0; i < 3; i++) match.Kill(match.Bring(TestCast.Biter));

        Assert.That(match.Heard, Is.EqualTo($"2 1 {DataHub.Account.Nickname} won"));
        Assert.That(match.Me.State, Is.EqualTo(State.Cheering));
    }

    [Test]
    public void Who_fells_two_with_the_last_blow_still_reads_all_that_he_has_earned()
    {
        match = new(
            new SessionClear_CharacterKill { requiredKillCount = 2, announcementOnComplete = new() },
            Pay(new IngameCharacterKill_Reward { Name = "Kills", eventCountLimit = -1 }));
        match.Note<ConfirmGameClear>(_ => "won");
        CharacterControl[] others = [match.Bring(TestCast.Biter), match.Bring(TestCast.Biter), match.Bring(TestCast.Biter)];
        foreach (CharacterControl it in others) match.Kill(it);

        Assert.That((match.Heard, Lines), Is.EqualTo(("won", "Kills Kills")));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Who_is_done_is_named_in_his_colour(bool isNamed)
    {
        match = new(new IngameCharacterGraduate_Announce { target = isNamed ? players : creeps });
        match.Note<AnnouncementData>(it => string.Join(' ', it.data.Skip(1)));
        CharacterControl bot = match.Bring(TestCast.Biter);
        match.Kill(bot);
        Assert.That(match.Heard, Is.EqualTo(isNamed ? $"FFFFFFFF {bot.Property.Pilot!.Identity.Nickname}" : ""));
    }

    [TestCase(1, 25, "Purse Purse Purse Purse Purse")]
    [TestCase(3, 25, "Purse Purse Purse Purse Purse Purse Purse HealthPack")] // worth 36 by now
    [TestCase(1, 3, "HealthPack")]
    [TestCase(1, 0, "")]
    public void The_fallen_lose_big_bundles_first(int level, int amount, string expected)
    {
        match = new(new IngameItemInstantiate_CharacterDie
        {
            bundleSmall = TestItems.HealthPack, bundleBig = TestItems.Purse, playerAmount = amount, levelFactor = 1.2f,
        });
        match.Note<IngameItemCreateReceive>(it => it.bundleID);
        CharacterControl victim = match.Bring(TestCast.Biter);
        victim.Level = level;
        match.Kill(victim);

        Assert.That(match.Heard, Is.EqualTo(expected));
    }

    [Test]
    public void Rewards_are_paid_when_the_segment_is_over_and_to_nobody_who_leaves()
    {
        match = new(
            new SessionOver_CharacterDie { isGameClear = false }, new IngameCharacterKill_Score { rewardAmount = [new(players, 10)] },
            Pay(new IngameCharacterKill_Reward { Name = "Kills", eventCountLimit = 2 }),
            Pay(new FlushRewardBuffer_EnqueueLeaderboardIndexReward
            {
                Name = "Place", rewardOverrideTable = new() { [0] = 50, [1] = 20 }, formatIndex = true,
            }),
            Pay(new FlushRewardBuffer_EnqueueLeaderboardIndexBonusReward { Name = "Bonus", requiredIndexMin = 1, requiredIndexMax = 9 }),
            Pay(new FlushRewardBuffer_EnqueueSerialLeaderboardIndexReward { Name = "Again", requiredIndexMax = 2 }));
        match.Note<CurrencyAmountChanged>(it => it.toAmount - it.fromAmount);
        CharacterControl killer = match.Bring(TestCast.Biter);
        GameEvent.Broadcast<IngameSegmentReset>();
        for (int i = 0; i < 3; i++) match.Kill(match.Bring(TestCast.Biter));
        match.Kill(match.Me, killer);
        Assert.That(match.Heard, Is.Empty);

        GameEvent.Broadcast<IngameSegmentFinish>();
        Assert.That(match.Heard, Is.EqualTo("3 3 50"));
        Assert.That(Lines, Is.EqualTo("Kills Kills Place"));
        Assert.That(GameSession.Context.RewardTotal.Single().Amount, Is.EqualTo(56));

        GameEvent.Broadcast<IngameSegmentReset>();
        GameEvent.Broadcast<IngameSegmentStart>();
        GameSession.Context.RequestLocalPlayerSpawn();
        match.Step(1);
        match.Kill(match.Bring(TestCast.Biter));
        GameEvent.Broadcast<IngameSegmentFinish>();
        Assert.That(Lines.Split(' '), Is.EquivalentTo(new[] { "Kills", "Place", "Again" }));

        GameEvent.Broadcast<IngameSegmentReset>();
        match.Kill(match.Bring(TestCast.Biter), killer: match.Bring(TestCast.Biter));
        Assert.That(GameSession.Context.RewardCollectionBuffer, Has.Count.EqualTo(1));
        Assert.That(match.Heard.Split(' '), Is.EquivalentTo(new[] { "3", "50", "3" }));
        DataHub.Account.ActiveGameMode.RequestExit();
        match.Step(1);
        Assert.That(match.Heard, Is.Empty);
    }

    [TestCase(10, "")]
    [TestCase(70, "Again")]
    public void Who_is_ahead_is_paid_for_it_again_only_if_he_was_ahead_of_all_before(int score, string paid)
    {
        match = new(Rounds(playTime: 3), Pay(new FlushRewardBuffer_EnqueueSerialLeaderboardIndexReward { Name = "Again" }));
        (match.Bring(TestCast.Biter).LeaderboardScore, match.Me.LeaderboardScore) = (50, score);
        while (Manager_Game.I.IsActive) match.Step(.1f);
        Manager_Game.I.Pilots.Last().Deinitialize(); // who leaves in the pause has been ahead all the same
        while (!Manager_Game.I.IsActive) match.Step(.1f);
        while (Manager_Game.I.IsActive) match.Step(.1f);
        Assert.That(Lines, Is.EqualTo(paid));
    }

    [Test]
    public void Who_falls_has_left_but_not_who_was_there_when_the_round_ended()
    {
        match = new(Rounds(playTime: 5), new IngameCharacterExit_Announce());
        match.Note<AnnouncementData>(_ => "left");
        match.Bring(TestCast.Biter);
        match.Bring(TestCast.Biter).Destroy();
        while (Manager_Game.I.IsActive) match.Step(.1f);
        while (!Manager_Game.I.IsActive) match.Step(.1f);
        Assert.That(match.Heard, Is.EqualTo("left"));
    }

    [TestCase(20, 30)]
    [TestCase(5, 7)] // a half goes to the even neighbour
    [TestCase(7, 11)]
    public void Kills_are_worth_more_in_the_spurt(int amount, int score)
    {
        match = new(
            new IngameCharacterKill_Score { rewardAmount = [new(players, amount)] },
            new SegmentLifecycle_Repetitive
            {
                playTime = 9, spurtTime = 9, loadingTime = 9, spurtPhaseScoreFactor = 1.5f,
                gameTimerPrefab = TestClocks.Clock, intermissionWindowPrefab = TestClocks.Countdown,
            });
        match.Step(1);
        match.Kill(match.Bring(TestCast.Biter));
        Assert.That(match.Me.LeaderboardScore, Is.EqualTo(score));
    }

    [Test]
    public void Each_player_of_the_computers_has_a_place_as_long_as_there_is_one()
    {
        match = new();
        GameSessionSlotCollectionContext slots = GameSession.Context.Slots;
        match.Note<PilotSlotUnassigned>(it => it.slot.SlotIndex);
        CharacterData[] others = [TestCast.Biter, TestCast.Biter, TestCast.Biter, TestCast.Biter, TestCast.Pedestrian];
        CharacterControl[] all = [match.Me, .. others.Select(match.Bring)];
        Assert.That(string.Join(' ', all.Select(Place)), Is.EqualTo("0 1 2 3 - -"));

        Pilot second = all[2].Property.Pilot!;
        all[2].gameObject.Destroy();
        match.Step(.1f);
        Assert.That((match.Heard, slots.FindSlot(second) is null, slots.FindEmptyBotSlot()?.SlotIndex), Is.EqualTo(("2", true, (int?)2)));

        string Place(CharacterControl it) => slots.FindSlot(it.Property.Pilot!) is { } slot ? $"{slot.SlotIndex}" : "-";
    }

    [Test]
    public void Music_follows_defeat_and_comeback()
    {
        match = new(
            new IngameCharacterDie_Wait { waitTime = 1, intermissionWindowPrefab = TestClocks.Countdown },
            new SessionOver_Timeout { timerDuration = 100, spurtDuration = 99 });
        match.Note<PlayGameMusic>(it => it.context);
        match.Step(2);
        match.Kill(match.Me);
        match.Step(1.5f);
        Assert.That(match.Heard, Is.EqualTo("IngamePhaseSpurt IngameDefeat IngamePhaseSpurt"));
    }

    [TestCase(false, 0, "IngamePhaseSpurt IngameVictory")]
    [TestCase(true, 0, "")]
    [TestCase(true, 100, "IngameVictory")] // nobody has overtaken him
    public void A_round_ends_well_for_who_still_stands_or_has_won(bool hasFallen, int score, string expected)
    {
        match = new(Rounds(playTime: 4, spurtTime: 1));
        CharacterControl other = match.Bring(TestCast.Biter);
        (match.Me.LeaderboardScore, other.LeaderboardScore) = (score, 50);
        if (hasFallen) match.Kill(match.Me, killer: other);
        match.Note<PlayGameMusic>(it => it.context);
        while (Manager_Game.I.IsActive) match.Step(.1f);
        Assert.That(match.Heard, Is.EqualTo(expected));

        while (!Manager_Game.I.IsActive) match.Step(.1f);
        while (hasFallen && Manager_Game.I.IsActive) match.Step(.1f); // he looks on, and has won nothing in this one
        while (!Manager_Game.I.IsActive) match.Step(.1f);
        match.Step(.5f);
        Assert.That(match.Heard == "", Is.EqualTo(hasFallen), "a defeat lasts until the next life");
        GameEvent.Broadcast<SegmentHandler_CharacterCreateRequest>();
        match.Step(.5f);
        Assert.That(match.Heard == "", Is.EqualTo(!hasFallen));
    }

    [TestCase(.5f, true)]
    [TestCase(2.5f, false)]
    public void Who_asks_for_the_next_round_when_it_has_just_begun_is_in_it(float late, bool isIn)
    {
        match = new(Rounds(playTime: 4));
        match.Kill(match.Me, killer: match.Bring(TestCast.Biter));
        while (Manager_Game.I.IsActive) match.Step(.1f);
        while (!Manager_Game.I.IsActive) match.Step(.1f);
        match.Step(late);
        GameEvent.Broadcast<SegmentHandler_NextSegmentRequest>();
        match.Step(.5f);
        Assert.That(Manager_Game.I.IsFallen, Is.Not.EqualTo(isIn));
    }

    [Test]
    public void Music_that_is_switched_on_again_is_that_of_the_match()
    {
        match = new(new SessionOver_Timeout { timerDuration = 100, spurtDuration = 99 });
        _ = SOUND.I;
        DataHub.Preference.PlayMusic = false;
        match.Step(2);
        match.Note<PlayGameMusic>(it => it.context);
        DataHub.Preference.PlayMusic = true;
        Assert.That(match.Heard, Is.EqualTo("IngamePhaseSpurt"));
    }

    [Test]
    public void Every_segment_begins_afresh()
    {
        List<string> heard = [];
        var ear = new GameEventSubscriptions();
        ear.Add<IngameSegmentReset>(_ => heard.Add("reset"));
        ear.Add<IngameSegmentStart>(_ => heard.Add("start"));
        ear.Add<IngameSegmentFinish>(_ => heard.Add("finish"));
        match = new(Rounds(playTime: 2, loadingTime: 2));
        // Segments begin at whole seconds of the room's clock, which has run since whichever test came first.
        for (int i = 0; i < 50 && heard.Count < 5; i++) match.Step(.1f);
        ear.Drop();
        Assert.That(string.Join(' ', heard), Is.EqualTo("reset start finish reset start"));
    }

    [Test]
    public void A_segment_without_time_ends_too_and_there_is_never_more_than_one_clock()
    {
        var rule = Rounds(playTime: 9);
        match = new(rule);
        rule.playTime = 0;
        match.Note<IngameSegmentStart>(_ => "start");
        match.Note<IngameSegmentFinish>(_ => "finish");
        for (int i = 0; i < 300; i++)
        {
            match.Step(1 / 60f);
            Assert.That(Scenes.FindAll<UIGameTimerWindow>().Count + Scenes.FindAll<SimpleTimerInterface>().Count, Is.EqualTo(1));
        }
        Assert.That(match.Heard, Does.StartWith("start finish start finish").Or.StartWith("finish start finish start"));
    }

    private static string Lines => string.Join(' ', GameSession.Context.RewardCollection.Select(it => it.RewardID));

    private static SegmentLifecycle_Repetitive Rounds(int playTime, int loadingTime = 1, int spurtTime = 60) => new()
    {
        playTime = playTime, loadingTime = loadingTime, spurtTime = spurtTime,
        gameTimerPrefab = TestClocks.Clock, intermissionWindowPrefab = TestClocks.Countdown,
    };

    private static AbstractGameModeRewardHandler Pay(AbstractGameModeRewardHandler it)
    {
        it.rewardContext = RewardData.Context.SegmentBuffer;
        (it.rewardCurrency, it.rewardAmount, it.rewardMessageKey) = (TestMoney.Gold, 3, "Reward");
        return it;
    }

    private static int Charms(CharacterControl it) => it.Charms.All.Count;
}
