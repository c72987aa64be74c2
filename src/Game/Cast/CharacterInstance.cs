/*
 * Holds the saved progress of one character and derives ranks, prices, limits and stats from it
 * with the promotion and rank tables. Setters share a pattern: clamp, stop if nothing changed,
 * save under a key of the character, then broadcast. Score drives Rank, and Rank drives RankMax;
 * unlocking, level and points each lead to a new check of whether the next level can be bought.
 * Loading runs through the same setters, so InitializeReadWriteProperties has to come before
 * InitializeReactiveProperties, which works out the rank from the loaded score.
 */
namespace Skirmora.Game;

/// <summary>How far the player has come with one character.</summary>
public sealed partial class CharacterInstance(CharacterData data) : AbstractDataHubInstance<CharacterData>(data), IDialogueActorContainer
{
    /// <summary>
    /// Setters compare a new value with these to decide whether anything changed. Writing to one
    /// directly skips the clamp, the save and the events, as Dispose does.
    /// </summary>
    private int level, point, score, rank, rankMax;

    public GameCounter Counter { get; } = new(data);

    /// <summary>Shows a badge until the player has looked at the character.</summary>
    public bool HasUpdates { get; private set => SetUserData(ref field, Key("HasUpdates"), value); }

    public bool IsUnlocked
    {
        get;
        private set
        {
            SetUserData(ref field, Key("IsUnlocked"), value);
            // A locked character can't buy levels, so opening it may make one purchasable at once.
            UpdateIsLevelUpPurchasable();
        }
    }

    public int Level
    {
        get => level;
        private set
        {
            // With a limit of 10, a value of 99 becomes 10 and -3 becomes 0.
            int from = level, to = Math.Clamp(value, 0, LevelLimit);
            if (to == from) return;

            // The field changes before the broadcast, so listeners that read Level already get the
            // new one.
            SetUserData(ref level, Key("Level"), to);
            BroadcastGameEvent(new CharacterOutGameLevelChanged(this, from, to));
            UpdateIsLevelUpPurchasable();
        }
    }

    /// <summary>Points are for levels, and only for this character's.</summary>
    public int Point
    {
        get => point;
        private set
        {
            int from = point, to = Math.Clamp(value, 0, PointLimit);
            if (to != from)
            {
                SetUserData(ref point, Key("Point"), to);
                BroadcastGameEvent(new CharacterPointChanged(this, from, to));
                UpdateIsLevelUpPurchasable();
            }
            Debug.LogFormat("[{0}] CP Changed: {1} => {2} = {3}/{4}", ID, from, to, point, PointLimit);
        }
    }

    public int Score
    {
        get => score;
        private set
        {
            int from = score, to = Math.Clamp(value, 0, ScoreLimit);
            if (to == from) return;

            SetUserData(ref score, Key("Score"), to);
            // Listeners to the score events still find the old Rank here, as it is only brought up
            // to date further down.
            if (to > from) BroadcastGameEvent(new CharacterScoreIncreased(this, from, to));
            else BroadcastGameEvent(new CharacterScoreDecreased(this, from, to));
            BroadcastGameEvent(new CharacterScoreChanged(this, from, to));
            // While the hub is still loading, the rank waits for InitializeReactiveProperties.
            if (DataHub.IsInitialized) Rank = CharacterRankTable.I.GetRank(to);
            Debug.LogFormat("[{0}] SC Changed: {1} => {2} = {3}/{4}", ID, from, to, score, ScoreLimit);
        }
    }

    /// <summary>Follows the score.</summary>
    public int Rank
    {
        get => rank;
        private set
        {
            int from = rank;
            if (value != from)
            {
                SetUserData(ref rank, Key("Rank"), value);
                if (value > from) BroadcastGameEvent(new CharacterRankIncreased(this, from, value));
                else BroadcastGameEvent(new CharacterRankDecreased(this, from, value));
                BroadcastGameEvent(new CharacterRankChanged(this, from, value));
            }
            // Stands outside of the condition, so a best rank that lags behind is caught up even
            // when the rank itself stays the same.
            RankMax = value;
        }
    }

    /// <summary>The best it ever was.</summary>
    public int RankMax
    {
        get => rankMax;
        private set
        {
            int from = rankMax, to = Math.Min(value, RankLimit);
            // Lower values are dropped, so falling from rank 5 to 3 leaves the best at 5.
            if (to <= from) return;

            SetUserData(ref rankMax, Key("RankMax"), to);
            BroadcastGameEvent(new CharacterRankMaxChanged(this, from, to));
        }
    }

    /// <summary>The story that was chosen last with this character.</summary>
    public GameModeInstance? ActiveStoryMode { get; private set => SetUserData(ref field, Key("ActiveStoryModeID"), value); }

    /// <summary>
    /// Worked out from other values, so it is set without a user data key and isn't read back when
    /// loading.
    /// </summary>
    public bool IsLevelUpPurchasable { get; private set => Set(ref field, value); }

    /// <inheritdoc cref="AccountInstance.LevelPlusOne"/>
    public int LevelPlusOne => Level + 1;
    public int LevelLimit => ExpTableUtility.GetLevelLimit(CharacterOutgamePromotionTable.I.GetExpTable());
    public int LevelLimitPlusOne => LevelLimit + 1;
    public bool IsMaximumLevel => Level == LevelLimit;
    /// <summary>
    /// At the last level this is the current level again, so whatever compares the two finds no
    /// difference.
    /// </summary>
    public int LevelNext => Math.Min(Level + 1, LevelLimit);
    public int LevelNextPlusOne => LevelNext + 1;
    /// <summary>
    /// Looks at points only. IsLevelUpPurchasable adds the money.
    /// </summary>
    public bool IsLevelUpAvailable => IsUnlocked && !IsMaximumLevel && Point >= PointRequiredMax;
    public CurrencyInstance? LevelUpCurrencyInstance => DataHub.Characters.OutGamePromotionCurrency;
    public int LevelUpCurrencyAmount => CharacterOutgamePromotionTable.I[Level].CurrencyAmount;

    public int PointLimit => ExpTableUtility.GetExpLimit(CharacterOutgamePromotionTable.I.GetExpTable());
    public int PointRequiredMin => 0;
    /// <summary>
    /// The row of the current level holds the price of leaving it, and LevelUpCurrencyAmount reads
    /// the same row.
    /// </summary>
    public int PointRequiredMax => CharacterOutgamePromotionTable.I[Level].PointAmount;

    /// <summary>Of what the next level takes. At the last level this may be no number at all.</summary>
    public float PointPercent => (float)Point / PointRequiredMax;

    /// <inheritdoc cref="AccountInstance.LevelPlusOne"/>
    public int RankPlusOne => Rank + 1;
    public int RankMaxPlusOne => RankMax + 1;
    public int RankLimit => ExpTableUtility.GetLevelLimit(CharacterRankTable.I.GetExpTable());
    public int RankLimitPlusOne => RankLimit + 1;
    public bool IsMaximumRank => Rank == RankLimit;
    public int RankNext => Math.Min(Rank + 1, RankLimit);
    public int RankNextPlusOne => RankNext + 1;
    public CharacterTierData? Tier => CharacterTierTable.I.GetTier(Rank);

    public int ScoreLimit => ExpTableUtility.GetExpLimit(CharacterRankTable.I.GetExpTable());

    /// <summary>Where the rank begins.</summary>
    public int ScoreBase => Rank == 0 ? 0 : CharacterRankTable.I[Rank - 1].scoreMax;
    /// <summary>
    /// A rank starts one point above the scoreMax of the rank before. If rank 0 ends at 99 and rank
    /// 1 at 249, rank 1 runs from 100 to 249, and a score of 150 gives a RankPercent of 50 / 149,
    /// about 0.34.
    /// </summary>
    public int ScoreRequiredMin => Rank == 0 ? 0 : CharacterRankTable.I[Rank - 1].scoreMax + 1;
    public int ScoreRequiredMax => CharacterRankTable.I[Rank].scoreMax;

    /// <summary>How much of the way to the next rank is done, from 0 to 1.</summary>
    public float RankPercent => IsMaximumRank ? 1
        : Math.Max(0, Score - ScoreRequiredMin) / (float)(ScoreRequiredMax - ScoreRequiredMin);

    public Data_Stats OutGameSpec => Data.ToOutgameSpec(Level);
    public Data_Stats OutGameSpecNext => Data.ToOutgameSpec(LevelNext);
    /// <summary>
    /// Both sides are rounded before they are subtracted. A stat of 100 with a factor of 0.1 is 121
    /// at level 2 and 133 at level 3, so the difference is 12.
    /// </summary>
    public Data_Stats OutGameSpecDiff => OutGameSpecNext - OutGameSpec;
    public CharacterSpeedTierData? DexTier =>
        CharacterOutgamePromotionTable.I.dexTiers.GetSpeedTierData(OutGameSpec.Dex, Data.dexTierOverride);
    public CharacterSpeedTierData? SpdTier =>
        CharacterOutgamePromotionTable.I.spdTiers.GetSpeedTierData(OutGameSpec.Spd, Data.spdTierOverride);

    public CharacterRaceInstance Race => DataHub.Races.Get(Data.profile.race);
    public IEnumerable<SkillInstance> Skills => Data.skills.Select(DataHub.Skills.Get);
    public SkillInstance? ActiveSkill => FindSkill(SkillSettings.I.categoryForCharacterActiveSkill);
    public SkillInstance? PassiveSkill => FindSkill(SkillSettings.I.categoryForCharacterPassiveSkill);
    public IEnumerable<GameModeInstance> AvailableStoryModes => Data.availableStoryModes.Select(DataHub.GameModes.Get);

    public override void InitializeReadWriteProperties()
    {
        HasUpdates = GetUserData(Key("HasUpdates"), false);
        IsUnlocked = GetUserData(Key("IsUnlocked"), Data.isUnlocked);
        // The level is loaded before the points, because each change of points checks the price of
        // the current level. Points loaded first would be measured against level 0 and could
        // announce a purchase that the real level doesn't allow.
        Level = GetUserData(Key("Level"), Data.initialLevel);
        Point = GetUserData(Key("Point"), 0);
        RankMax = GetUserData(Key("RankMax"), 0);
        Score = GetUserData(Key("Score"), 0);
        Counter.Load();
    }

    /// <summary>
    /// Finds another instance by its saved ID, so the game modes must be there by now.
    /// </summary>
    public override void InitializeReferenceProperties() =>
        ActiveStoryMode = DataHub.GameModes.Find(GetUserData(Key("ActiveStoryModeID"), ""));

    public override void InitializeReactiveProperties()
    {
        // The rank isn't read from the save. It climbs from 0 to its value here, so a loaded score
        // above the first rank broadcasts an increase.
        Rank = CharacterRankTable.I.GetRank(Score);
        UpdateIsLevelUpPurchasable();
    }

    /// <summary>Whatever is loaded next counts as new.</summary>
    public override void Dispose() => (level, point, score, rank, rankMax) = (0, 0, 0, 0, 0);

    public IDialogueActor? GetDialogueActor() => Data.GetDialogueActor();

    public IDialogueActor? FindDialogueActor(Predicate<IDialogueActor> match) => Data.FindDialogueActor(match);

    /// <summary>
    /// Takes the first match in the order of the character's skill list, or null if no skill has
    /// the category.
    /// </summary>
    private SkillInstance? FindSkill(SkillDataCategory category) =>
        Skills.FirstOrDefault(it => it.Data.category == category);

    private void UpdateIsLevelUpPurchasable()
    {
        bool wasPurchasable = IsLevelUpPurchasable;
        // Without a currency instance the comparison with true fails, so nothing counts as
        // purchasable.
        IsLevelUpPurchasable = IsLevelUpAvailable && LevelUpCurrencyInstance?.CanPay(LevelUpCurrencyAmount) is true;
        // Announces only the step from false to true. More money while the level is already
        // affordable stays silent, but after a spell of being too poor it is announced again.
        if (IsLevelUpPurchasable && !wasPurchasable) BroadcastGameEvent(new CharacterLevelPurchasabled(this));
    }
}
