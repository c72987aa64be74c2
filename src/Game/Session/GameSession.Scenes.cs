namespace Skirmora.Game;

// Into the arena, and out again.
public sealed partial class GameSession
{
    /// <summary>The master chooses the arena, and everybody else follows.</summary>
    internal void LoadGameScene()
    {
        if (!OnlineService.Realtime.LocalPlayer.IsMaster) return;
        int buildIndex = PickScene(Tier).BuildIndex;
        OnlineService.Realtime.Scene.LoadScene(buildIndex);
        Debug.Log($"Loading Game Scene => BuildIndex: [{buildIndex}]");
    }

    /// <summary>One of the arenas for characters as strong as these.</summary>
    public SceneReferenceRegistry PickScene(CharacterTierData tier) =>
        GameMode.Data.tierBaseSceneOverrides.GetValueOrDefault(tier, GameMode.Data.availableScenes).PickItem();

    /// <summary>
    /// Leaves the room, the lobby or the connection, whichever the player is in. What that leads to calls this again,
    /// until nothing is left but the way back to the lobby, or on to the next mode.
    /// </summary>
    public void Dispose()
    {
        if (Instance != this || Application.IsQuitting) return;

        IsLeaving = true;
        Scenes.Loaded -= OnGameSceneLoaded;
        UnsubscribeGameMechanics();
        UnsubscribeGameEvents();
        SOUND.Instance?.StopAllSFX();
        GoOnAfter(() => BroadcastGameEvent(new GameSessionDispose(this)));

        RealtimeClient client = OnlineService.Realtime;
        if (client.IsInRoom) client.LeaveRoom();
        else if (client.IsInLobby) client.LeaveLobby();
        else if (client.State != ClientState.Disconnected) client.Disconnect();
        else End();
    }

    /// <summary>Ends the match against the player's will. He reads why when the next scene stands, not behind a cover.</summary>
    internal void GiveUp(string reason)
    {
        if (Instance != this) return;
        Scenes.Loaded += Explain;
        Dispose();

        void Explain(Scene scene, SceneLoadMode mode)
        {
            Scenes.Loaded -= Explain;
            GameEvent.Broadcast(new SystemMessageRequest(reason));
        }
    }

    private void OnGameSceneLoaded(Scene scene, SceneLoadMode mode)
    {
        // The way back from the match before may still lead through the lobby.
        if (SceneSettings.I.Find(it => it.reference == scene) is not { } arena) return;
        if (OnlineService.Realtime.CurrentRoom is not { } room) return;

        Scenes.Loaded -= OnGameSceneLoaded;
        ActiveTier = CharacterTierSettings.I.Find(it => room.Properties.GetValueOrDefault(RoomTier) is int tier && it.Index == tier);
        ActiveScene = arena;
        GoOnAfter(() => CreateStartingGameObjectByCharacterRace(DataHub.Account.ActiveCharacter.Data.profile.race));
        GoOnAfter(CreateStartingGameObject);
        GoOnAfter(() => BroadcastGameEvent(new GameSceneLoaded(scene, mode)));
        foreach (IGameMechanicCollection it in Mechanics) it.OnSceneLoaded(this);
        BroadcastGameEvent(new DestroySceneLoader(null));
        IsSceneLoaded = true;
        if (OnlineService.Realtime.AreOthersApart) TellOfOthers();
    }

    /// <summary>Friends with different builds would wait for each other. Behind the cover nobody reads it.</summary>
    internal void TellOfOthers()
    {
        if (IsSceneLoaded && !GameMode.IsSinglePlayMode) BroadcastGameEvent(new SystemMessageRequest("Message.Match.OtherVersion"));
    }

    private void CreateStartingGameObjectByCharacterRace(CharacterRaceData race)
    {
        if (!GameMode.Data.startingGameObjectsByCharacterRace.TryGetValue(race, out List<Template>? ofRace)) return;
        foreach (Template it in ofRace) it.Instantiate();
    }

    private void CreateStartingGameObject()
    {
        foreach (Template it in GameMode.Data.startingGameObjectsOnSessionStart)
            if (it.Instantiate().Get<IInitializable>() is { } waiting) waiting.Initialize();
    }

    /// <summary>Whoever fails to do his part must not leave the player behind a cover, or in a match without an end.</summary>
    private void GoOnAfter(Action step)
    {
        try { step(); }
        catch (Exception error) { Log.Exception(error, this); }
    }

    private void End()
    {
        BroadcastGameEvent(new DestroySceneLoader(null)); // the cover that has waited for the arena
        bool goesOn = NextGameMode is not null;
        SceneReferenceRegistry next = goesOn ? GameModeSettings.I.nextGameModeScene : GameModeSettings.I.lobbyScene;
        var cover = (NextGameMode ?? GameMode).Data.sceneLoaderPrefab.Instantiate().Need<UISceneLoader>();
        (cover.sceneBuildIndex, cover.IsSceneEnteringLoader, cover.staysWhenLoaded) = (next.BuildIndex, goesOn, goesOn);
        Instance = null;
        gameObject.Destroy();
    }
}

/// <summary>Knows that the match is there when the cover goes. Nobody asks for more yet.</summary>
public sealed class GameSessionDirectorControl : AbstractGameSessionChildComponent
{
    protected override void SubscribeGameEvents() => SubscribeGameEvent<DestroySceneLoader>(static _ => true, order: Turn.First);
}

/// <summary>Stands in the scene between two matches and begins the next one.</summary>
public sealed class NextGameModeLoader : Component
{
    public float yieldDuration = 0.2f;

    protected override void OnStart() => StartRoutine(Load());

    private IEnumerator Load()
    {
        yield return new Seconds(yieldDuration);
        GameSession.NextGameMode?.RequestSilentSelect();
        GameSession.NextGameMode?.RequestPlay();
    }
}
