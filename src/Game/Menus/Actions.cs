namespace Skirmora.Game;

/// <summary>Something that a button does.</summary>
public sealed class MenuAction(Action<GameObject> act) : AbstractGameObjectInvokerAsset
{
    /// <summary>For a button that stands somewhere below a record of that kind.</summary>
    public static MenuAction On<T>(Action<T> act) where T : class => On<T>((_, record) => act(record));

    public static MenuAction On<T>(Action<GameObject, T> act) where T : class => new(from =>
        act(from, from.Record<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name} stands above {from.Name}.")));

    public override void Invoke(GameObject entryPoint) => act(entryPoint);
}

/// <summary>What the buttons of the menus do.</summary>
public static class Actions
{
    // Ways
    public static readonly MenuAction
        EnterLobby = new(from => from.GetAbove<UITitleWindow>()!.GoOn()),
        OpenLobby = new(from => DataHub.Account.OpenLobbyWindow(from)),
        OpenAccount = new(from => DataHub.Account.OpenAccountWindow(from)),
        OpenAccountNickname = new(from => UIAccountNicknameWindow.Open(new(from, AccountSettings.I.accountNicknameWindowPrefab))),
        OpenRoster = new(from => DataHub.Account.OpenRosterWindow(from)),
        OpenGameModes = new(from => DataHub.Account.OpenGameModeWindow(from)),
        OpenShop = new(from => UIShopWindow.Open(new(from, ShopSettings.I.shopWindowPrefab))),
        OpenSettings = new(from => DataHub.Account.OpenSettingsWindow(from)),
        OpenSkill = MenuAction.On<SkillInstance>((from, it) => it.OpenSkillWindow(from.Record<CharacterInstance>())),
        OpenCharacter = MenuAction.On<CharacterInstance>((from, it) => it.OpenCharacterWindow(from)),
        OpenTechtree = MenuAction.On<CharacterInstance>(it => it.OpenTechtreeWindow()),
        OpenOwnTalents = new(_ => DataHub.Account.ActiveCharacter.OpenTechtreeWindow()),
        OpenTalentsOfSkill = MenuAction.On<CharacterInstance>((from, it) =>
        {
            from.GetAbove<AbstractUICanvas>()!.Dispose(); // it would lie below the tree for ever
            it.OpenTechtreeWindow();
        }),
        OpenTalent = MenuAction.On<TalentInstance>(it => it.OpenTalentWindow()),
        OpenMilestones = new(from => DataHub.Account.OpenMilestoneWindow(
            DataHub.Account.AvailableMilestoneItem ?? DataHub.Account.ActiveMilestoneItem, from)),
        GoBack = new(from => from.GetAbove<IFullscreenWindow>()!.GoBack()),
        Close = new(from => from.GetAbove<AbstractUICanvas>()!.Dispose());

    /// <summary>Says so.</summary>
    public static readonly MenuAction UnderConstruction = new(_ => TellUnderConstruction());

    // There is no tooltip yet that answers.
    public static readonly MenuAction
        ToggleCurrencyTooltip = new(_ => GameEvent.Broadcast(new ToggleCurrencyTooltip())),
        ToggleCharacterLevelTooltip = ToggleCurrencyTooltip, ToggleCharacterRankTooltip = ToggleCurrencyTooltip;

    /// <summary>For a control that is no use before the login: it wakes up by itself.</summary>
    public static readonly MenuAction WaitPlayFabLogin = new(from =>
    {
        if (from.Get<Selectable>() is { } control) control.StartRoutine(WaitForLogin(control));
    });

    /// <summary>There is no splash screen that would have to be started.</summary>
    public static readonly MenuAction StartSplashManager = new(_ => { });

    // Characters and modes. Whoever is refused goes to the lobby, too.
    public static readonly MenuAction
        ShowInRoster = MenuAction.On<CharacterInstance>((from, it) => from.GetAbove<UIRosterWindow>()!.Show(it)),
        SelectCharacter = MenuAction.On<CharacterInstance>(it =>
        {
            it.RequestSelect();
            if (!it.IsUnlocked) DataHub.Account.OpenLobbyWindow();
        }),
        LevelUpCharacter = MenuAction.On<CharacterInstance>(it => it.RequestLevelUp()),
        UnlockTalent = MenuAction.On<TalentInstance>(it => it.RequestUnlock()),
        LevelUpTalent = MenuAction.On<TalentInstance>(it => it.RequestLevelUp()),
        ConsumeMilestone = MenuAction.On<MilestoneItemInstance>(it => it.RequestConsume()),
        NextCharacter = new(_ => MoveAmongCharacters(+1)),
        PreviousCharacter = new(_ => MoveAmongCharacters(-1)),
        SelectGameMode = MenuAction.On<GameModeInstance>(it =>
        {
            it.RequestSelect();
            if (!it.IsUnlocked) DataHub.Account.OpenLobbyWindow();
        }),
        // Whoever goes through a chest by key mustn't buy the next one with the same key.
        Buy = MenuAction.On<ShopItemInstance>((from, it) =>
        {
            if (it.IsPurchasable) from.GetAbove<Canvas>()?.Focus = null;
            it.RequestPurchase();
        }),
        UnlockSeasonStep = MenuAction.On<BattlePassItemInstance>(it => it.RequestUnlock()),
        BuySeason = MenuAction.On<BattlePassItemInstance>(it => it.RequestPurchase()),
        OpenBasicChest = MenuAction.On<BattlePassRewardInstance>(it => it.RequestOpenBasicChest()),
        OpenAdvancedChest = MenuAction.On<BattlePassRewardInstance>(it => it.RequestOpenAdvancedChest()),
        TestCurrency = new(from => TestGifts.TestCurrency(from.Record<CurrencyInstance>()?.Data ?? from.Record<CurrencyData>()));

    // The player and the program
    public static readonly MenuAction
        CopyLoginKey = new(_ => CopyKey()),
        NextLanguage = new(_ => DataHub.Preference.SetNextLanguage()),
        SendFeedback = new(_ => DataHub.Preference.SendFeedback()),
        ClearUserData = new(_ => DataHub.Preference.ClearUserData()),
        Quit = new(_ => Application.Quit());

    // Matches
    public static readonly MenuAction
        Play = new(_ => DataHub.Account.PlayActiveGameMode()),
        PlayGameMode = new(from => GameEvent.Broadcast(new RequestActiveGameSessionEnter(from.Record<GameModeInstance>()))),
        LeaveMatch = InMatch(_ => new RequestActiveGameSessionExit(GameSession.Instance)),
        PlayAgain = new(_ => DataHub.Account.ActiveGameMode.ReserveAsNextGameMode()),
        Replay = InMatch(from => new RequestActiveGameSessionReplay(from)),
        PlayNextRound = InMatch(_ => new SegmentHandler_NextSegmentRequest()),
        ContinueForFree = InMatch(from => new RequestActiveGameSessionFreeContinue(from)),
        ContinueForMoney = InMatch(from => new RequestActiveGameSessionPaidContinue(from));

    /// <summary>A name has to be one.</summary>
    public static void Rename(string nickname)
    {
        if (nickname.Trim() is { Length: > 0 } name) DataHub.Account.UpdateNickname(name);
        else GameEvent.Broadcast(new SystemMessageRequest("Account.Rename.Empty"));
    }

    /// <summary>Says that something isn't there yet, in its own words and its own place.</summary>
    public static MenuAction PrintUnderConstruction(Template prefab, string customMessage = "") => new(_ =>
        UISystemMessage.Initialize(new(customMessage is "" ? UISettings.I.UnderConstructionKey : customMessage), prefab));

    private static IEnumerator WaitForLogin(Selectable control)
    {
        control.Interactable = false;
        while (!PlayFabSession.IsClientLoggedIn()) yield return null;
        control.Interactable = true;
    }

    private static MenuAction InMatch<TEvent>(Func<GameObject, TEvent> request) => new(from =>
    {
        if (GameSession.IsInitialized) GameEvent.Broadcast(request(from));
    });

    private static void TellUnderConstruction() =>
        GameEvent.Broadcast(new SystemMessageRequest(UISettings.I.UnderConstructionKey));

    /// <summary>Nobody else may see it, so it goes from hand to hand without appearing on the screen.</summary>
    private static void CopyKey()
    {
        Clipboard.Write(PlayFabSession.CustomID);
        GameEvent.Broadcast(new SystemMessageRequest("Account.CopyKey.Done"));
    }

    /// <summary>To the next one that the player has.</summary>
    private static void MoveAmongCharacters(int step)
    {
        CharacterInstance[] own = [.. DataHub.Characters.Where(it => it.IsUnlocked && !it.Data.isCreep)];
        int now = Array.IndexOf(own, DataHub.Account.ActiveCharacter);
        own[own.Length.ToRotaryValue(now + step)].RequestSilentSelect();
    }
}
