using static Skirmora.Game.AnnouncementCategory;

namespace Skirmora.Content;

/// <summary>What happens in the matches, for the modes to choose from.</summary>
public static class Rules
{
    private static readonly SegmentLifecycle_Default wholeMatch = Define<SegmentLifecycle_Default>(_ => { });

    private static readonly AbstractSegmentHandler[] news =
    [
        // With the colour of its place.
        Define<IngameCharacterEnter_Announce>(it => Announce(it, AnnouncementCategory.Log).eventOrder = long.MaxValue),
        Define<IngameCharacterExit_Announce>(it => Announce(it, AnnouncementCategory.Log)),
        Define<IngameCharacterKill_Announce>(it => Announce(it, Headline)),
        Spree(2), Spree(3), Spree(5), Spree(8),
    ];

    private static readonly AbstractSegmentHandler[] scores =
    [
        Define<IngameCharacterKill_Score>(it => it.rewardAmount = [new(Who.Players, 100), new(Who.Anybody, 10)]),
        Define<IngameCharacterDie_Score>(it => it.penaltyAmount = -50),
    ];

    private static readonly AbstractSegmentHandler[] loot =
    [
        Define<IngameItemInstantiate_CharacterDie>(it =>
        {
            (it.bundleSmall, it.bundleBig) = (Items.SmallChange, Items.Purse);
            (it.playerAmount, it.humanPedestrianAmount, it.zombiePedestrianAmount) = (30, 10, 10);
            (it.levelFactor, it.positionFactor) = (1.15f, 1.6f);
        }),
        Define<IngameItemInstantiate_FixedPeriod>(it => (it.bundle, it.maxCount, it.interval) = (Items.SoupBowl, 6, 9)),
    ];

    private static readonly AbstractSegmentHandler[] protection =
    [
        Define<MinimapBeacon_DefaultSetup>(it => it.targetCategories = [MapMarks.Kiosk]),
        Define<IngameCharacterInitialize_Charm>(it => it.charm = Charms.Untouchable),
        Define<IngameCharacterBush_Charm>(it => (it.race, it.charm) = (Races.Human, Charms.Resting)),
    ];

    /// <summary>Three minutes, a breath, and again.</summary>
    public static readonly SegmentLifecycle_Repetitive Round = Define<SegmentLifecycle_Repetitive>(it =>
    {
        (it.playTime, it.loadingTime, it.spurtTime) = (180, 12, 30);
        it.spurtPhaseScoreFactor = 1.5f;
        (it.gameTimerPrefab, it.intermissionWindowPrefab) = (Clocks.Window, Pauses.BetweenRounds);
    });

    public static readonly GameModeRuleData Rounds = Define<GameModeRuleData>("Rounds", it => it.Database =
    [
        Round,
        // Whoever falls is out, so nobody waits too long.
        Define<IngameCharacterInitialize_SetSelfHealState>(it => (it.target, it.baseline) = (new() { includePseudoPlayers = true }, .4f)),
        .. protection, .. scores, .. loot, .. news,
    ]);

    /// <summary>One long round, and nobody stays down.</summary>
    public static readonly GameModeRuleData OneRound = Define<GameModeRuleData>("OneRound", it => it.Database =
        [wholeMatch, Define<IngameCharacterDie_Wait>(it => Pause(it, 5)), .. protection, .. scores, .. loot, .. news]);

    /// <summary>Nobody counts.</summary>
    public static readonly GameModeRuleData Practice = Define<GameModeRuleData>("Practice", it => it.Database =
        [wholeMatch, Define<IngameCharacterDie_Wait>("ShortBreak", it => Pause(it, 2)), .. protection, .. loot]);

    /// <summary>Whoever falls is out, unless he pays.</summary>
    public static readonly GameModeMainQuestData StayUp = Define<GameModeMainQuestData>("StayUp", it => it.Database =
        [Define<SessionOver_CharacterDie>(end => end.isGameClear = false)]);

    public static readonly SessionOver_Timeout TrainLeaves = Define<SessionOver_Timeout>(end =>
    {
        end.isGameClear = false;
        end.questWindowPrefab = Clocks.Window;
        (end.timerDuration, end.spurtDuration) = (110, 20);
        (end.playerKillTimeReward, end.creepKillTimeReward) = (15, 3);
    });

    /// <summary>What a seat takes.</summary>
    public static readonly SessionClear_CharacterKill KnockOuts = Define<SessionClear_CharacterKill>(end =>
    {
        (end.requiredKillCount, end.questWindowPrefab) = (7, Goals.KnockOuts);
        end.announcementOnComplete = Define<IngameCharacterGraduate_Announce>(it =>
        {
            Announce(it, Headline);
            it.target = Who.LocalPlayer;
        });
    });

    /// <summary>So many before the time is up.</summary>
    public static readonly GameModeMainQuestData CatchTheTrain =
        Define<GameModeMainQuestData>("CatchTheTrain", it => it.Database = [TrainLeaves, KnockOuts]);

    /// <summary>Nobody knows the street who hasn't heard it.</summary>
    public static readonly SessionClear_Lessons School = Define<SessionClear_Lessons>("School", it =>
    {
        it.otherSide = Cast.Biter;
        it.lessons =
        [
            new(Race.Human, Exercise.Walk, 10, "Lesson.Walk") { isTold = true },
            new(Race.Human, Exercise.Hit, 3, "Lesson.Hit") { isTold = true },
            new(Race.Human, Exercise.KnockOut, 1, "Lesson.KnockOut"), new(Race.Human, Exercise.Read, 3, "Lesson.OtherSide"),
            new(Race.Zombie, Exercise.StandStill, 5, "Lesson.Listen") { isTold = true },
            new(Race.Zombie, Exercise.Reveal, 1, "Lesson.Roar"),
            new(Race.Zombie, Exercise.Hit, 3, "Lesson.Hunt"),
        ];
    });

    public static readonly GameModeMainQuestData FirstLessons =
        Define<GameModeMainQuestData>("FirstLessons", it => it.Database = [School]);

    /// <summary>What the mode pays to whoever stays to the end.</summary>
    private static readonly AbstractGameModeRewardHandler finish =
        Define<FlushRewardBuffer_EnqueueLeaderboardIndexBonusReward>("Finish", it =>
        {
            Buffer(it, null, 0, "Reward.Finish", order: 6);
            it.useGameModeRewardCurrency = it.useGameModeRewardAmount = true;
            (it.requiredIndexMax, it.isForSurvivors) = (int.MaxValue, true);
        });

    /// <summary>They stand beside the bars of the result, which tell how it came to them.</summary>
    public static readonly AbstractGameModeRewardHandler
        NewLevel = Define<AccountLevel_EnqueueReward>(it => AtOnce(it, Money.Diamonds, 5, "Reward.AccountLevel", order: 1)),
        NewRank = Define<CharacterRankMax_EnqueueReward>(it => AtOnce(it, Money.Brains, 3, "Reward.Rank", order: 2));

    /// <summary>Also to whoever has fallen, if he waits for the end.</summary>
    public static readonly FlushRewardBuffer_EnqueueLeaderboardIndexReward ForPlace =
        Define<FlushRewardBuffer_EnqueueLeaderboardIndexReward>(it =>
        {
            Buffer(it, Money.Coins, 20, "Reward.Place", order: 4);
            (it.rewardOverrideTable, it.formatIndex) = (new() { [0] = 70, [1] = 50, [2] = 35, [3] = 20, [4] = 15 }, true);
        });

    /// <summary>Most are out before the end, or miss their train: they keep what they have won until then.</summary>
    private static readonly AbstractGameModeRewardHandler[] deeds =
    [
        NewLevel, NewRank,
        Define<IngameCharacterKill_Reward>(it =>
        {
            AtOnce(it, Money.Coins, 20, "Reward.KnockOuts", order: 3);
            (it.targetKiller, it.rewardAmountFilters) = (Who.LocalPlayer, [new(Who.OtherPlayers, 20)]);
            it.eventCountLimit = -1;
        }),
        ForPlace, finish,
    ];

    public static readonly GameModeRewardData FixedPay = Define<GameModeRewardData>("FixedPay", it => it.Database = [finish]);

    public static readonly GameModeRewardData Pay = Define<GameModeRewardData>("Pay", it => it.Database = [.. deeds]);

    /// <summary>Where one round follows the other.</summary>
    public static readonly GameModeRewardData PayForRounds = Define<GameModeRewardData>("PayForRounds", it => it.Database =
    [
        .. deeds,
        Define<FlushRewardBuffer_EnqueueSerialLeaderboardIndexReward>(again =>
        {
            Buffer(again, Money.Coins, 40, "Reward.TopAgain", order: 5);
            again.requiredIndexMax = 2;
        }),
    ]);

    private static void Pause(IngameCharacterDie_Wait it, float seconds) =>
        (it.waitTime, it.intermissionWindowPrefab) = (seconds, Pauses.AfterDeath);

    private static IngameCharacterSerialKill_Announce Spree(int kills) =>
        Define<IngameCharacterSerialKill_Announce>($"Spree.{kills}", it =>
        {
            it.targetVictim = Who.Players;
            it.fromKillCount = it.toKillCount = kills;
            it.announcement = new(Tagline, $"Rule.KillingSpree.Announcement.{kills:D3}");
        });

    private static AbstractAnnounceRule<T> Announce<T>(AbstractAnnounceRule<T> it, AnnouncementCategory place)
    {
        it.announcement = it.announcement with { category = place };
        return it;
    }

    private static void AtOnce(AbstractGameModeRewardHandler it, CurrencyData currency, int amount, string message, int order)
    {
        Buffer(it, currency, amount, message, order);
        it.rewardContext = RewardData.Context.Instant;
    }

    private static void Buffer(AbstractGameModeRewardHandler it, CurrencyData? currency, int amount, string message, int order)
    {
        it.rewardContext = RewardData.Context.SegmentBuffer;
        (it.rewardCurrency, it.rewardAmount, it.rewardMessageKey, it.rewardOrder) = (currency, amount, message, order);
    }
}

/// <summary>Whom a rule is about.</summary>
internal static class Who
{
    public static GameSessionActionTargetData LocalPlayer => new() { includeLocalPlayer = true };

    public static GameSessionActionTargetData OtherPlayers => new() { includeOtherPlayers = true, includePseudoPlayers = true };

    public static GameSessionActionTargetData Players =>
        new() { includeLocalPlayer = true, includeOtherPlayers = true, includePseudoPlayers = true };

    /// <summary>But the player himself.</summary>
    public static GameSessionActionTargetData Anybody =>
        new() { includeOtherPlayers = true, includePseudoPlayers = true, includeCreeps = true };
}
