namespace Skirmora.Game;

/// <summary>
/// A rule of a match. All matches of a mode share it, one after the other: so it keeps what it remembers in the match's own table,
/// and hears what it hears through the session.
/// </summary>
public abstract class AbstractGameMechanic : Asset, IGameMusicDataHolder
{
    public OutgameMusicData? outgameMusicOverride;
    public IngameMusicData? ingameMusicOverride;

    public OutgameMusicData? OutgameMusic => outgameMusicOverride;
    public IngameMusicData? IngameMusic => ingameMusicOverride;
    public IGameMusicDataHolder? GameMusicFallback => DataHub.Account.ActiveGameMode.Data;

    /// <summary>The match that is being played.</summary>
    protected static GameSession Session =>
        GameSession.Instance ?? throw new InvalidOperationException($"{GameSession.Message_Session_NotInitialized}.");

    /// <summary>Missing while the player is out.</summary>
    protected static CharacterControl? LocalPlayerControl => Manager_Game.I.Characters.MyCharacter;

    /// <summary>The player has pressed Play; there is no room yet.</summary>
    public virtual void OnGameSessionLoaded(GameSession session) { }

    /// <summary>The player is in the room.</summary>
    public virtual void SubscribeGameEvents(GameSession session) { }

    /// <summary>The arena stands.</summary>
    public virtual void OnSceneLoaded(GameSession session) { }

    /// <summary>The match is over, however far it came. Called several times; subscriptions go by themselves.</summary>
    public virtual void UnsubscribeGameEvents(GameSession session) { }
}

/// <summary>The mechanics of one kind that a mode has. None of them can keep the others from their turn.</summary>
public interface IGameMechanicCollection
{
    void OnGameSessionLoaded(GameSession session);
    void Subscribe(GameSession session);
    void OnSceneLoaded(GameSession session);
    void Unsubscribe(GameSession session);
}

public abstract class AbstractGameMechanicCollection<TCollection, TMechanic>
    : AbstractReadOnlyEngineObjectListAsset<TCollection, TMechanic>, IGameMechanicCollection
    where TCollection : AbstractGameMechanicCollection<TCollection, TMechanic>
    where TMechanic : AbstractGameMechanic
{
    public void OnGameSessionLoaded(GameSession session) => Each(session, static (it, session) => it.OnGameSessionLoaded(session));

    public void Subscribe(GameSession session) => Each(session, static (it, session) => it.SubscribeGameEvents(session));

    public void OnSceneLoaded(GameSession session) => Each(session, static (it, session) => it.OnSceneLoaded(session));

    public void Unsubscribe(GameSession session) => Each(session, static (it, session) => it.UnsubscribeGameEvents(session));

    private void Each(GameSession session, Action<TMechanic, GameSession> call)
    {
        foreach (TMechanic it in Database)
            try { call(it, session); }
            catch (Exception error) { Log.Exception(error, it); }
    }
}

/// <summary>What decides a match.</summary>
public sealed class GameModeMainQuestData : AbstractGameMechanicCollection<GameModeMainQuestData, AbstractSessionHandler>;

/// <summary>What it pays.</summary>
public sealed class GameModeRewardData : AbstractGameMechanicCollection<GameModeRewardData, AbstractGameModeRewardHandler>;

/// <summary>What happens in it.</summary>
public sealed class GameModeRuleData : AbstractGameMechanicCollection<GameModeRuleData, AbstractSegmentHandler>;

/// <summary>What keys it knows.</summary>
public sealed class GameModeHotkeyData : AbstractGameMechanicCollection<GameModeHotkeyData, AbstractGameModeHotkeyHandler>;
