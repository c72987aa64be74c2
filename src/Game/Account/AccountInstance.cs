namespace Skirmora.Game;

/// <summary>The player: a name, a level, and what is chosen to be played next.</summary>
public sealed partial class AccountInstance(AccountData data) : AbstractDataHubInstance<AccountData>(data)
{
    private const string TutorialKey = "TutorialModePlayed";

    private int scoreMax;

    public GameCounter Counter { get; } = new(data);

    /// <summary>Tells this account from all others. It is not what the player logs in with.</summary>
    public string CustomID { get; private set => SetUserData(ref field, Key("CustomID"), value); } = "";
    public string Nickname { get; private set => SetUserData(ref field, Key("Nickname"), value); } = "";

    public int Exp { get; private set => SetUserData(ref field, Key("Exp"), value); }
    public int ExpLimit => ExpTableUtility.GetExpLimit(ExpTable);
    public int ExpRequired => ExpTableUtility.GetExpToLevelUp(ExpTable, Level);

    /// <summary>Where the level begins. At the highest one, nothing is counted any more.</summary>
    public int ExpBase => IsMaximumLevel ? 0 : ExpTableUtility.GetExpToLevelUp(ExpTable, Level - 1);
    public float ExpPercent => ExpTableUtility.GetExpNormal(ExpTable, Exp);
    public int Level => ExpTableUtility.GetLevel(ExpTable, Exp);

    /// <summary>As players read it. The records count levels and ranks from 0.</summary>
    public int LevelPlusOne => Level + 1;

    public int LevelLimit => ExpTableUtility.GetLevelLimit(ExpTable);
    public int LevelLimitPlusOne => LevelLimit + 1;
    public int LevelNext => Math.Min(Level + 1, LevelLimit);
    public int LevelNextPlusOne => LevelNext + 1;
    public bool IsMaximumLevel => Level >= LevelLimit;

    /// <summary>The sum over all characters.</summary>
    public int Score
    {
        get;
        private set
        {
            int from = field;
            Set(ref field, value);
            if (value == from) return;

            if (value > from) BroadcastGameEvent(new AccountScoreIncreased(this, from, value));
            else BroadcastGameEvent(new AccountScoreDecreased(this, from, value));
            BroadcastGameEvent(new AccountScoreChanged(this, from, value));
        }
    }

    /// <summary>The best it ever was, so it only rises. Milestones follow it.</summary>
    public int ScoreMax
    {
        get => scoreMax;
        private set
        {
            int from = scoreMax;
            if (value <= from) return;

            SetUserData(ref scoreMax, Key("ScoreMax"), value);
            BroadcastGameEvent(new AccountScoreMaxChanged(this, from, value));
        }
    }

    public CharacterInstance ActiveCharacter
    {
        get;
        private set => SetUserData(ref field, Key("ActiveCharacterID"), value);
    } = null!;

    /// <summary>Empty until the records are loaded, because texts may ask for it before.</summary>
    public string ActiveCharacterID => ActiveCharacter?.ID ?? "";

    public GameModeInstance ActiveGameMode
    {
        get;
        private set => SetUserData(ref field, Key("ActiveGameModeID"), value);
    } = null!;
    public string ActiveGameModeID => ActiveGameMode?.ID ?? "";

    /// <summary>Something new for the player to look at.</summary>
    public bool GameModeHasUpdates { get; private set => SetUserData(ref field, Key("GameModeHasUpdates"), value); }
    public bool RosterHasUpdates { get; private set => SetUserData(ref field, Key("RosterHasUpdates"), value); }
    public bool MilestoneHasUpdates { get; private set => SetUserData(ref field, Key("MilestoneHasUpdates"), value); }
    public bool BattlePassHasUpdates { get; private set => SetUserData(ref field, Key("BattlePassHasUpdates"), value); }
    public bool PostboxHasUpdates { get; private set => SetUserData(ref field, Key("PostboxHasUpdates"), value); }
    public bool ShopHasUpdates { get; private set => SetUserData(ref field, Key("ShopHasUpdates"), value); }

    public bool TutorialModePlayed { get; private set => SetUserData(ref field, TutorialKey, value); }

    /// <summary>The goal that is worked on, or the last one when all are achieved.</summary>
    public MilestoneItemInstance? ActiveMilestoneItem =>
        DataHub.Milestones.LastOrDefault(it => it.IsActive || it.IsAchieved);

    /// <summary>The first goal whose chest waits to be claimed.</summary>
    public MilestoneItemInstance? AvailableMilestoneItem =>
        DataHub.Milestones.FirstOrDefault(it => it is { IsAchieved: true, IsConsumed: false });
    public bool HasAvailableMilestoneItem => AvailableMilestoneItem is not null;

    /// <summary>Where the milestone window begins.</summary>
    public MilestoneItemInstance? FocusingMilestoneItem { get; set => Set(ref field, value); }

    /// <summary>The season that runs, and the one that has something to claim. Nobody sets them yet.</summary>
    public BattlePassItemInstance? ActiveBattlePassItem { get; set => Set(ref field, value); }
    public BattlePassItemInstance? AvailableBattlePassItem { get; set => Set(ref field, value); }

    /// <summary>What a new player begins with.</summary>
    public static CharacterInstance DefaultCharacter => DataHub.Characters.First(it => it.Data.IsGameDefault);
    public static GameModeInstance DefaultGameMode => DataHub.GameModes.Get(GameModeSettings.I.DefaultGameMode!);

    public bool IsStoryOnlyProject => AppSettings.I.BuildRevision == BuildRevision.Dunmarrow;
    public bool IsDeveloper => AppSettings.I.BuildMode != BuildMode.Release;

    private static int[] ExpTable => AccountPromotionTable.I.GetExpTable();

    public override void InitializeReadWriteProperties()
    {
        CustomID = Saved(Key("CustomID")) ?? Guid.NewGuid().ToString();
        Nickname = Saved(Key("Nickname")) ?? CharacterSettings.I.newPlayerNicknameSettings.GetNickname();
        Exp = GetUserData(Key("Exp"), 0);
        ScoreMax = GetUserData(Key("ScoreMax"), 0);
        GameModeHasUpdates = GetUserData(Key("GameModeHasUpdates"), false);
        RosterHasUpdates = GetUserData(Key("RosterHasUpdates"), false);
        MilestoneHasUpdates = GetUserData(Key("MilestoneHasUpdates"), false);
        BattlePassHasUpdates = GetUserData(Key("BattlePassHasUpdates"), false);
        PostboxHasUpdates = GetUserData(Key("PostboxHasUpdates"), false);
        ShopHasUpdates = GetUserData(Key("ShopHasUpdates"), false);
        TutorialModePlayed = GetUserData(TutorialKey, false);
        Counter.Load();

        static string? Saved(string key) => Preferences.HasKey(key) ? GetUserData(key, "") : null;
    }

    public override void InitializeReferenceProperties()
    {
        ActiveCharacter = Known(DataHub.Characters, Key("ActiveCharacterID")) ?? DefaultCharacter;
        ActiveGameMode = Known(DataHub.GameModes, Key("ActiveGameModeID")) ?? DefaultGameMode;

        // Whoever closed the window in the middle of the lessons has had them.
        if (ActiveGameMode.IsTutorialMode && TutorialModePlayed) ActiveGameMode = DefaultGameMode;
    }

    public override void InitializeReactiveProperties() => Score = DataHub.Characters.Sum(it => it.Score);

    public override void Dispose() =>
        (scoreMax, FocusingMilestoneItem, ActiveBattlePassItem, AvailableBattlePassItem) = (0, null, null, null);

    /// <summary>The saved record. Null when there is none, or the content has it no more.</summary>
    private static TInstance? Known<TInstance, TData>(DataHubInstances<TInstance, TData> records, string key)
        where TInstance : AbstractDataHubInstance<TData> where TData : AbstractDataHubAsset
    {
        string saved = GetUserData(key, "");
        TInstance? known = records.Find(saved);
        if (known is null && saved != "") Debug.LogWarning($"{key}: there is no {saved} any more.");
        return known;
    }
}
