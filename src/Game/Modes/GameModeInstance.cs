namespace Skirmora.Game;

public sealed class GameModeInstance(GameModeData data) : AbstractDataHubInstance<GameModeData>(data)
{
    public GameCounter Counter { get; } = new(data);

    public bool IsUnlocked { get; private set => SetUserData(ref field, Key("IsUnlocked"), value); }

    public bool IsStoryMode => Data.isStoryMode;

    /// <summary>Whose story it is.</summary>
    public CharacterInstance? Protagonist => DataHub.Characters.Find(Data.protagonist);

    public bool ClearReplayEnabled => true;
    public bool ClearRewardEnabled => Data.clearRewardCurrency is not null;
    public CurrencyInstance? ClearRewardCurrency => DataHub.Currencies.Find(Data.clearRewardCurrency);
    public int ClearRewardAmount => Data.clearRewardAmount;

    /// <summary>Limits below 0 mean without end.</summary>
    public bool GlobalContinueEnabled => Data.globalContinueEnabled;
    public int GlobalContinueCountLimit => Data.globalContinueCountLimit;

    public bool PrepaidContinueEnabled =>
        Data.prepaidContinueEnabled && Data.prepaidContinueChargeCurrency is not null && Data.prepaidContinueChargeAmount > 0;
    public int PrepaidContinueCountLimit => PrepaidContinueEnabled ? Data.prepaidContinueCountLimit : 0;
    public CurrencyInstance? PrepaidContinueChargeCurrency =>
        DataHub.Currencies.Find(Data.prepaidContinueChargeCurrency);
    public int PrepaidContinueChargeAmount => PrepaidContinueEnabled ? Data.prepaidContinueChargeAmount : 0;

    public bool PurchasedContinueEnabled =>
        Data.purchasedContinueEnabled && Data.purchasedContinueChargeCurrency is not null
        && Data.purchasedContinueChargeAmount > 0;
    public int PurchasedContinueCountLimit => PurchasedContinueEnabled ? Data.purchasedContinueCountLimit : 0;
    public CurrencyInstance? PurchasedContinueChargeCurrency =>
        DataHub.Currencies.Find(Data.purchasedContinueChargeCurrency);
    public int PurchasedContinueChargeAmount => PurchasedContinueEnabled ? Data.purchasedContinueChargeAmount : 0;

    public bool RewardedContinueEnabled => Data.rewardedContinueEnabled;
    public int RewardedContinueCountLimit => RewardedContinueEnabled ? Data.rewardedContinueCountLimit : 0;

    public bool IsTutorialMode => GameModeSettings.I.TutorialGameMode == Data;

    /// <summary>The tutorial, as long as the player has never been in it.</summary>
    public bool IsConsumableTutorialMode => IsTutorialMode && !DataHub.Account.TutorialModePlayed;

    /// <summary>Beginners play by themselves, whatever the mode.</summary>
    public bool IsTrainingMode => DataHub.Account is { ActiveCharacter.Tier.isTrainingTier: true } account
        && account.Level <= AccountSettings.I.trainingLevelMax;

    public bool IsSinglePlayMode => IsConsumableTutorialMode || IsTrainingMode || Data.slot.MaxPlayerCount == 1;

    public void RequestSelect() => BroadcastGameEvent(new RequestGameModeSelect(this, returnToLobby: true));
    public void RequestSilentSelect() => BroadcastGameEvent(new RequestGameModeSelect(this, returnToLobby: false));

    /// <summary>Begins a match, unless one is running.</summary>
    public void RequestPlay()
    {
        if (!GameSession.IsInitialized) BroadcastGameEvent(new RequestActiveGameSessionEnter(this));
    }

    /// <summary>Leaves the running match, whichever mode it is in.</summary>
    public void RequestExit()
    {
        if (GameSession.IsInitialized) BroadcastGameEvent(new RequestActiveGameSessionExit(GameSession.Instance));
    }

    /// <summary>Leaves the running match and goes on with this mode.</summary>
    public void ReserveAsNextGameMode()
    {
        if (!GameSession.IsInitialized) return;
        GameSession.NextGameMode = this;
        RequestExit();
    }

    public override void InitializeReadWriteProperties()
    {
        IsUnlocked = GetUserData(Key("IsUnlocked"), Data.isUnlocked);
        Counter.Load();
    }

    public override void SubscribeGameEvents()
    {
        SubscribeGameEvent<RequestGameModeUnlock>(it => it.gameMode == this, _ => IsUnlocked = true);
        SubscribeGameEvent<RequestActiveGameSessionEnter>(OnRequestEnter);
        SubscribeGameEvent<RequestActiveGameSessionExit>(OnRequestExit);
    }

    public override string ToString() =>
        $"({ID}, Singleplay:{IsSinglePlayMode}, Tutorial:{IsConsumableTutorialMode}, Training:{IsTrainingMode})";

    private bool OnRequestEnter(RequestActiveGameSessionEnter request)
    {
        if (request.gameMode != this || GameSession.IsInitialized) return false;

        // After another match, the cover from there is still up.
        if (GameSession.NextGameMode is null)
        {
            var cover = Data.sceneLoaderPrefab.Instantiate().Need<UISceneLoader>();
            (cover.sceneBuildIndex, cover.sceneLoadMode, cover.IsSceneEnteringLoader) = (-1, SceneLoadMode.Additive, true);
        }
        GameSession.Initialize(this);
        return true;
    }

    private bool OnRequestExit(RequestActiveGameSessionExit request)
    {
        if (request.session is not { IsLeaving: false } session
            || session != GameSession.Instance || session.GameMode != this) return false;
        BroadcastGameEvent(new ConfirmActiveGameSessionExit(session));
        return true;
    }
}
