namespace Skirmora.Game;

/// <summary>Everything that the player keeps. The records live as long as the program.</summary>
public static class DataHub
{
    public static PreferenceInstance Preference { get; } = new(PreferenceSettings.I[0]);
    public static DataHubInstances<GameModeInstance, GameModeData> GameModes { get; } =
        new(GameModeSettings.I, it => new(it));
    public static DataHubInstances<CurrencyInstance, CurrencyData> Currencies { get; } =
        new(CurrencySettings.I, it => new(it));
    public static DataHubInstances<CharacterRaceInstance, CharacterRaceData> Races { get; } =
        new(CharacterRaceSettings.I, it => new(it));
    public static DataHubInstances<TalentInstance, TalentData> Talents { get; } =
        new(TalentSettings.I, it => new(it));
    public static DataHubInstances<SkillInstance, SkillData> Skills { get; } =
        new(SkillSettings.I, it => new(it));
    public static DataHubInstances<CharacterInstance, CharacterData> Characters { get; } =
        new(CharacterSettings.I, it => new(it));
    public static AccountInstance Account { get; } = new(AccountSettings.I[0]);
    public static DataHubInstances<ShopItemInstance, ShopItemData> ShopItems { get; } =
        new(ShopSettings.I, it => new(it));
    public static DataHubInstances<MilestoneItemInstance, MilestoneItemData> Milestones { get; } =
        new(MilestoneSettings.I, it => new(it));
    public static DataHubInstances<BattlePassItemInstance, BattlePassItemData> BattlePasses { get; } =
        new(BattlePassSettings.I, it => new(it));

    /// <summary>In the order in which they take each step.</summary>
    private static readonly IDataHubInstance[] all =
    [
        Preference, .. GameModes, .. Currencies, .. Races, .. Talents, .. Skills, .. Characters, Account, .. ShopItems,
        .. Milestones, .. BattlePasses,
    ];

    /// <summary>What the player had is loaded, and the records listen.</summary>
    public static bool IsInitialized { get; private set; }

    public static void Initialize()
    {
        if (IsInitialized) return;

        FirebaseUtility.Initialize(() => new FirebaseMonitor(), DebugSettings.I);
        Debug.Log("DataHub Initialization Begin.");
        foreach (IDataHubInstance it in all) it.InitializeReadWriteProperties();
        foreach (IDataHubInstance it in all) it.InitializeReferenceProperties();
        foreach (IDataHubInstance it in all) it.InitializeReactiveProperties();
        foreach (IDataHubInstance it in all) it.SubscribeGameEvents();
        IsInitialized = true;
        Debug.Log("DataHub Initialization End.");
    }

    public static void Dispose()
    {
        FirebaseUtility.Dispose();
        Debug.Log("DataHub Deinitialization Begin.");
        foreach (IDataHubInstance it in all) it.UnsubscribeGameEvents();
        foreach (IDataHubInstance it in all) it.Dispose();
        IsInitialized = false;
        Debug.Log("DataHub Deinitialization End.");
    }

    /// <summary>
    /// Forgets everything that another version of the game has saved. Nobody calls this, because players keep what they
    /// have. It is here for a version that can't read older saves, and belongs before <see cref="Initialize"/>.
    /// </summary>
    public static void BeforeInitializeRoutine()
    {
        string saved = Preferences.GetString("AppVersion");
        if (saved == Application.Version) return;

        Debug.LogWarning(saved == ""
            ? "Application Version: Version Unavailable"
            : $"Application Version: Version Mismatch ({saved}(old) :: {Application.Version}(new))");
        Preferences.DeleteAll(except: OnlineService.IsKeyOfServer);
        Preferences.SetString("AppVersion", Application.Version);
        Debug.LogWarning("Application Version: PrefLedger reset complete.");
    }
}
