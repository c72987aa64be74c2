using System.Runtime.CompilerServices;

namespace Skirmora.Game;

/// <summary>
/// What a match has brought so far. The records change and save themselves; this only counts, for the rules and for what
/// the player sees. It stays as it is when the match ends, and the next match clears it.
/// </summary>
public sealed partial class GameSessionContext : Observable, IGameEventSubscriber, IGameEventBroadcaster
{
    private readonly GameEventSubscriptions events;

    public GameSessionContext()
    {
        events = new(this);

        // Before the characters handle a death, and after everybody has.
        Hear<IngameCharacterKillReceive>(OnKill, order: Turn.Records);
        Hear<IngameCharacterDieReceive>(OnDeath, order: Turn.Records);
        Hear<IngameCharacterKillReceiveComplete>(OnKillComplete, order: Turn.Last);
        Hear<IngameCharacterDieReceiveComplete>(OnDeathComplete, order: Turn.Last);

        Follow<AccountPointChanged>(it => AccountExpBuffer += it.toPoint - it.fromPoint);
        Follow<AccountLevelChanged>(it => AccountLevelBuffer += it.toLevel - it.fromLevel);
        Follow<CharacterScoreChanged>(it => CharacterScoreBuffer += it.toScore - it.fromScore);
        Follow<CharacterRankChanged>(it => CharacterRankBuffer += it.toRank - it.fromRank);
        Follow<CharacterRankMaxChanged>(it => CharacterRankMaxBuffer += it.toRankMax - it.fromRankMax);
        SubscribeSegmentEvents();
        events.Add<AnnouncementData>(Trace);
    }

    public GameSession? GameSession { get; private set => Set(ref field, value); }
    public GameModeInstance? GameMode { get; private set => Set(ref field, value); }

    public GameSessionSlotCollectionContext Slots { get; } = new();

    public GameSessionLeaderboard Leaderboard { get; } = new();

    /// <summary>What the local player's character has done in this match.</summary>
    public int KillCount { get; set => Count(ref field, value, static (from, to) => new GameSessionKillCountUpdate(from, to)); }
    public int DeathCount { get; set => Count(ref field, value, static (from, to) => new GameSessionDeathCountUpdate(from, to)); }

    /// <summary>What the player had when the segment began.</summary>
    public int AccountExpBackup { get; private set => Set(ref field, value); }
    public int AccountLevelBackup { get; private set => Set(ref field, value); }
    public int CharacterScoreBackup { get; private set => Set(ref field, value); }
    public int CharacterRankBackup { get; private set => Set(ref field, value); }
    public int CharacterRankMaxBackup { get; private set => Set(ref field, value); }

    /// <summary>What the player has won since, or lost.</summary>
    public int AccountExpBuffer { get; set => Count(ref field, value, (a, b) => new GameSessionAccountPointBufferUpdate(a, b)); }
    public int AccountLevelBuffer { get; set => Count(ref field, value, (a, b) => new GameSessionAccountLevelBufferUpdate(a, b)); }
    public int CharacterScoreBuffer { get; set => Count(ref field, value, (a, b) => new GameSessionCharacterScoreBufferUpdate(a, b)); }
    public int CharacterRankBuffer { get; set => Count(ref field, value, (a, b) => new GameSessionCharacterRankBufferUpdate(a, b)); }
    public int CharacterRankMaxBuffer { get; set => Count(ref field, value, (a, b) => new GameSessionCharacterRankMaxBufferUpdate(a, b)); }

    /// <summary>What the rules remember of this match; see <see cref="GameSession.GetProperty"/>. Only this client knows it.</summary>
    public Dictionary<object, IStrongBox> Hashtable { get; } = [];

    private GameModeData? Rules => GameSession.IsInitialized ? GameMode?.Data : null;

    /// <summary>Another match begins.</summary>
    internal void Initialize(GameSession session)
    {
        (GameSession, GameMode) = (session, session.GameMode);
        KillCount = 0;
        DeathCount = 0;
        ResetSessionBuffer();
        ResetRewardBuffer();
        RewardCollection.Clear();
        RewardTotal.Clear();
        Hashtable.Clear();
        ResetContinues();
        foreach (IGameSessionChildContext it in (IGameSessionChildContext[])[Slots, Leaderboard]) it.Initialize(session);
    }

    private void ResetSessionBuffer()
    {
        AccountInstance account = DataHub.Account;
        CharacterInstance character = account.ActiveCharacter;
        (AccountExpBackup, AccountExpBuffer) = (account.Exp, 0);
        (AccountLevelBackup, AccountLevelBuffer) = (account.Level, 0);
        (CharacterScoreBackup, CharacterScoreBuffer) = (character.Score, 0);
        (CharacterRankBackup, CharacterRankBuffer) = (character.Rank, 0);
        (CharacterRankMaxBackup, CharacterRankMaxBuffer) = (character.RankMax, 0);
    }

    /// <summary>Tells the rules too, also when the value is what it was.</summary>
    private void Count<TEvent>(ref int field, int value, Func<int, int, TEvent> change, [CallerMemberName] string name = "")
    {
        int from = field;
        Set(ref field, value, name);
        GameEvent.Broadcast(this, change(from, value));
    }

    private void Hear<TEvent>(Func<GameModeData, TEvent, bool> act, long order) =>
        events.Add<TEvent>(it => Rules is { } rules && act(rules, it), order: order);

    private void Follow<TEvent>(Action<TEvent> act) =>
        events.Add(_ => Rules is not null, act, order: Turn.Last);

    private static bool OnKill(GameModeData rules, IngameCharacterKillReceive it)
    {
        Manager_Game_Characters all = Manager_Game.I.Characters;
        if (all[it.casterViewID] is not { Property.Identity: { IsMyPlayer: true, LocalSample: { } record } } killer) return false;
        if (all[it.targetViewID] is not { } victim) return false;

        if (Accepts(rules.accountPointGainTarget, victim) && victim.ExperienceForKiller is not 0 and var experience)
            GameEvent.Broadcast(new RequestAccountPointAdd(DataHub.Account, experience));
        if (Accepts(rules.characterScoreTradeTarget, victim))
            GameEvent.Broadcast(new RequestCharacterScoreUpdate(record, CharacterRankTable.I.GetKillingScore(killer, victim)));
        return true;
    }

    private static bool OnDeath(GameModeData rules, IngameCharacterDieReceive it)
    {
        Manager_Game_Characters all = Manager_Game.I.Characters;
        if (all[it.targetViewID] is not { Property.Identity: { IsMyPlayer: true, LocalSample: { } record } } victim) return false;
        if (all[it.casterViewID] is not { } killer) return false;

        if (Accepts(rules.characterScoreTradeTarget, killer))
            GameEvent.Broadcast(new RequestCharacterScoreUpdate(record, -CharacterRankTable.I.GetDyingScore(killer, victim)));
        return true;
    }

    private bool OnKillComplete(GameModeData rules, IngameCharacterKillReceiveComplete it)
    {
        if (!it.caster.IsMyPlayer) return false;
        if (Accepts(rules.killCountTarget, it.target)) KillCount++;
        return true;
    }

    private bool OnDeathComplete(GameModeData rules, IngameCharacterDieReceiveComplete it)
    {
        if (!it.target.IsMyPlayer) return false;
        if (Accepts(rules.deathCountTarget, it.caster)) DeathCount++;
        return true;
    }

    private static bool Trace(AnnouncementData it)
    {
        if (AnnouncementSettings.I.debugMode) Debug.Log(it.ToString());
        return AnnouncementSettings.I.debugMode;
    }

    /// <summary>A killer may have left, and then counts for nobody.</summary>
    private static bool Accepts(GameSessionActionTargetData? target, CharacterControl? other) =>
        target is not null && other is not null && target.Validate(other.Property.Identity.Kind);
}

/// <summary>A part of what there is to show of a match.</summary>
public interface IGameSessionChildContext
{
    /// <summary>Another match begins.</summary>
    void Initialize(GameSession session);
}
