namespace Skirmora.Game;

/// <summary>What players, matches and chests ask of the account.</summary>
public sealed partial class AccountInstance
{
    public void UpdateNickname(string nickname) => BroadcastGameEvent(new RequestAccountNicknameUpdate(this, nickname));

    public void PlayActiveGameMode() => ActiveGameMode.RequestPlay();

    /// <param name="isForNow">However the game ends, its next start brings back who was chosen before.</param>
    public void SelectActiveCharacter(CharacterInstance character, bool isForNow = false)
    {
        string before = ActiveCharacterID;
        ActiveCharacter = character;
        if (isForNow) Preferences.SetString(Key("ActiveCharacterID"), before);
        BroadcastGameEvent(new ConfirmCharacterSelect(character));
    }

    /// <summary>A story is played with its hero.</summary>
    public void SelectActiveGameMode(GameModeInstance gameMode)
    {
        ActiveGameMode = gameMode;
        BroadcastGameEvent(new ConfirmGameModeSelect(gameMode));
        if (gameMode.Protagonist is { } protagonist) SelectActiveCharacter(protagonist);
    }

    public override void SubscribeGameEvents()
    {
        SubscribeGameEvent<RequestAccountNicknameUpdate>(OnRequestNicknameUpdate, order: Turn.Records);
        SubscribeGameEvent<RequestAccountPointAdd>(OnRequestPointAdd, order: Turn.Records);
        SubscribeGameEvent<RequestCharacterSelect>(OnRequestCharacterSelect, order: Turn.Records);
        SubscribeGameEvent<RequestGameModeSelect>(OnRequestGameModeSelect, order: Turn.Records);
        SubscribeGameEvent<ChestUnpackContents>(OnChestUnpackContents, order: Turn.Records);
        SubscribeGameEvent<CharacterScoreChanged>(OnCharacterScoreChanged, order: Turn.Records);

        SubscribeGameEvent<ConfirmCharacterUnlock>(_ => RosterHasUpdates = true);
        SubscribeGameEvent<CharacterLevelPurchasabled>(_ => RosterHasUpdates = true);
        SubscribeGameEvent<RosterWindowOpened>(_ => { RosterHasUpdates = false; });

        SubscribeGameEvent<IngameCharacterKillReceiveComplete>(
            it => it.caster.IsMyPlayer && Count(of => of.KillCount, it.target));
        SubscribeGameEvent<IngameCharacterDieReceiveComplete>(
            it => it.target.IsMyPlayer && it.caster is { } killer && Count(of => of.DeathCount, killer));

        SubscribeGameEvent<IngameKioskItemSelectionResult>(
            it => it.character.IsMyPlayer && Count(of => of.KioskUsageCount, it.character));

        SubscribeGameEvent<DirectedLoginResult>(_ => { BroadcastGameEvent(new GetUserDataRequest()); });
        SubscribeGameEvent<GameSceneLoaded>(OnGameSceneLoaded);
        SubscribeGameEvent<GameSessionDispose>(OnGameSessionDispose);

        // What the account shows of the goals follows them.
        foreach (MilestoneItemInstance it in DataHub.Milestones) Follow(it);
    }

    private void OnRequestNicknameUpdate(RequestAccountNicknameUpdate request)
    {
        string from = Nickname;
        Nickname = request.nickname;
        BroadcastGameEvent(new ConfirmAccountNicknameUpdate(this, from, Nickname));
    }

    private bool OnRequestPointAdd(RequestAccountPointAdd request)
    {
        if (IsMaximumLevel) return false;

        int from = Exp, fromLevel = Level;
        int to = (int)Math.Clamp((long)from + request.amount, 0, ExpLimit);
        if (to == from) return true;

        Exp = to;
        BroadcastGameEvent(new AccountPointChanged(this, from, to));
        if (Level != fromLevel) BroadcastGameEvent(new AccountLevelChanged(this, fromLevel, Level));
        return true;
    }

    private bool OnRequestCharacterSelect(RequestCharacterSelect request)
    {
        if (!request.character.IsUnlocked)
        {
            ShowMessage(request.character.Data.decoration.notAvailableKey);
            return false;
        }
        SelectActiveCharacter(request.character);
        if (request.returnToLobby) GoOnAfter(() => OpenLobbyWindow());
        return true;
    }

    private bool OnRequestGameModeSelect(RequestGameModeSelect request)
    {
        if (!request.gameMode.IsUnlocked)
        {
            ShowMessage(request.gameMode.Data.decoration.notAvailableKey);
            return false;
        }
        SelectActiveGameMode(request.gameMode);
        if (request.returnToLobby) GoOnAfter(() => OpenLobbyWindow());
        return true;
    }

    private void OnCharacterScoreChanged(CharacterScoreChanged change)
    {
        Score = DataHub.Characters.Sum(it => it.Score);
        ScoreMax = Score;
    }

    /// <summary>All is given before the chest is seen to open.</summary>
    private void OnChestUnpackContents(ChestUnpackContents chest)
    {
        List<ChestUnpackContentContext> given = [];
        foreach (ChestUnpackContent content in chest.chestUnpackData)
        {
            GoOnAfter(() => Give(content));
            if (ChestContentSettings.I.Find(it => it.Name == content.assetName) is { } look) given.Add(new(look, content));
            else Debug.LogWarning($"{chest.chestID} held {content}, and nothing says how that looks.");
        }
        GoOnAfter(() => Show(chest.chestID, given));
    }

    /// <summary>What is of no kind known here is only shown.</summary>
    private static void Give(ChestUnpackContent it)
    {
        switch (it.contentTypeID)
        {
            case ChestContentData_CurrencyAdd.TypeID:
                GameEvent.Broadcast(new CurrencyInjectionData(DataHub.Currencies.Get(it.contentID), it.contentValue, verbose: false));
                break;
            case ChestContentData_CharacterPointAdd.TypeID:
                GameEvent.Broadcast(new CharacterPointInjectionData(DataHub.Characters.Get(it.contentID), it.contentValue, verbose: false));
                break;
            case ChestContentData_CharacterUnlock.TypeID:
                GameEvent.Broadcast(new RequestCharacterUnlock(DataHub.Characters.Get(it.contentID), verbose: false));
                break;
        }
    }

    private static void Show(string chestID, List<ChestUnpackContentContext> given)
    {
        if (ChestSettings.I.Find(it => it.ID == chestID) is not { unpackWindowPrefab: { } window } data) return;

        var chest = new ChestContext(data, $"{Guid.NewGuid()}");
        foreach (ChestUnpackContentContext it in given) chest.UnpackedContents.Add(it);
        UIChestUnpackWindow.Instantiate(window, chest);
    }

    private static bool Count(Func<GameCounter, RaceCounter> deed, CharacterControl other)
    {
        GameCounter.Add(deed, other.data.profile.race);
        return true;
    }

    private void OnGameSceneLoaded(GameSceneLoaded scene)
    {
        GameCounter.Add(it => it.PlayCount, ActiveCharacter.Data.profile.race);
        if (ActiveGameMode.IsConsumableTutorialMode) TutorialModePlayed = true;
    }

    /// <summary>After the tutorial comes the real thing, but not for whom it never began.</summary>
    private void OnGameSessionDispose(GameSessionDispose end)
    {
        if (end.session.GameMode.IsTutorialMode && TutorialModePlayed) SelectActiveGameMode(DefaultGameMode);
    }
}
