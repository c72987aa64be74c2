namespace Skirmora.Game;

/// <summary>What players, matches and chests ask of the account.</summary>
public sealed partial class AccountInstance
{
    public void UpdateNickname(string nickname) => BroadcastGameEvent(new RequestAccountNicknameUpdate(this, nickname));

    public void PlayActiveGameMode() => ActiveGameMode.RequestPlay();

    public void SelectActiveCharacter(CharacterInstance character)
    {
        ActiveCharacter = character;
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

        SubscribeGameEvent<ConfirmCharacterUnlock>(_ => SetRosterHasUpdates(true));
        SubscribeGameEvent<CharacterLevelPurchasabled>(_ => SetRosterHasUpdates(true));
        SubscribeGameEvent<RosterWindowOpened>(_ => SetRosterHasUpdates(false));

        SubscribeGameEvent<IngameCharacterKillReceiveComplete>(
            it => it.caster.IsMyPlayer && Count(of => of.KillCount, it.target));
        SubscribeGameEvent<IngameCharacterDieReceiveComplete>(
            it => it.target.IsMyPlayer && it.caster is { } killer && Count(of => of.DeathCount, killer));

        SubscribeGameEvent<DirectedLoginResult>(OnDirectedLoginResult);
        SubscribeGameEvent<GameSceneLoaded>(OnGameSceneLoaded);
        SubscribeGameEvent<GameSessionDispose>(OnGameSessionDispose);
    }

    private bool OnDirectedLoginResult(DirectedLoginResult login)
    {
        BroadcastGameEvent(new GetUserDataRequest());
        return true;
    }

    private bool OnRequestNicknameUpdate(RequestAccountNicknameUpdate request)
    {
        string from = Nickname;
        Nickname = request.nickname;
        BroadcastGameEvent(new ConfirmAccountNicknameUpdate(this, from, Nickname));
        return true;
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
        if (request.character.IsUnlocked) SelectActiveCharacter(request.character);
        else ShowMessage(request.character.Data.decoration.notAvailableKey);
        return request.character.IsUnlocked;
    }

    private bool OnRequestGameModeSelect(RequestGameModeSelect request)
    {
        if (request.gameMode.IsUnlocked) SelectActiveGameMode(request.gameMode);
        else ShowMessage(request.gameMode.Data.decoration.notAvailableKey);
        return request.gameMode.IsUnlocked;
    }

    private bool OnCharacterScoreChanged(CharacterScoreChanged change)
    {
        Score = DataHub.Characters.Sum(it => it.Score);
        if (Score > ScoreMax) ScoreMax = Score;
        return true;
    }

    private bool OnChestUnpackContents(ChestUnpackContents chest)
    {
        foreach (ChestUnpackContent content in chest.chestUnpackData)
            if (ChestContentSettings.I.Find(it => it.Name == content.assetName) is { } gift)
                GoOnAfter(() => gift.Give(content.contentValue));
            else Debug.LogWarning($"{chest.chestID} held {content}, which the content has no more.");
        return true;
    }

    private static bool Count(Func<GameCounter, RaceCounter> deed, CharacterControl other)
    {
        GameCounter.Add(deed, other.data.profile.race);
        return true;
    }

    private bool SetRosterHasUpdates(bool value)
    {
        RosterHasUpdates = value;
        return true;
    }

    private bool OnGameSceneLoaded(GameSceneLoaded scene)
    {
        GameCounter.Add(it => it.PlayCount, ActiveCharacter.Data.profile.race);
        if (ActiveGameMode.IsConsumableTutorialMode) TutorialModePlayed = true;
        return true;
    }

    /// <summary>After the tutorial comes the real thing.</summary>
    private bool OnGameSessionDispose(GameSessionDispose end)
    {
        GameModeInstance? next = DataHub.GameModes.Find(GameModeSettings.I.DefaultGameMode);
        if (end.session.GameMode.IsTutorialMode && next is not null) SelectActiveGameMode(next);
        return true;
    }
}
