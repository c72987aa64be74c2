namespace Skirmora.Game;

/// <summary>
/// Segment after segment, with a pause between two, at the same time for everybody in the room: the master says when, and the
/// clock is the server's.
/// </summary>
public sealed class SegmentLifecycle_Repetitive : AbstractSegmentHandler, IGameTimerController
{
    /// <summary>In seconds. The spurt is the last part of the play time.</summary>
    public int playTime, loadingTime, spurtTime = 60;

    /// <summary>What a kill is worth in the spurt.</summary>
    public float spurtPhaseScoreFactor = 1;

    /// <summary>Everybody plays the next segment too. Otherwise only who has asked for it.</summary>
    public bool bringsEverybodyBack;

    // Begun anew by each match.
    private Manager_GamePhoton? room;
    private bool isFirst, isSpurtPhase, isCharacterCreateRequested;

    public float ElapsedTime => (float)(OnlineService.Realtime.ServerTime - Timestamp);
    public float TimerDuration => IsActive ? playTime : loadingTime;
    public bool IsActiveTimer => IsActive;

    // All clients share these two; only the master's writes count.
    private bool IsActive => room is { Int00: > 0 };
    private int Timestamp => room?.Int01 ?? int.MinValue;

    private bool IsSpurtDue => playTime > 0 && spurtTime > 0 && ElapsedTime > 0 && playTime - ElapsedTime <= spurtTime;

    public override void SubscribeGameEvents(GameSession session)
    {
        session.SubscribeGameEvent<SegmentHandler_CharacterCreateRequest>(_ => isCharacterCreateRequested = Manager_Game.I.IsMyCharacterOut);
        session.SubscribeGameEvent<LeaderboardKillingScoreFilter, int>(AddSpurtBonus);
        session.OnGameSessionUpdate += Update;
    }

    public override void OnSceneLoaded(GameSession session)
    {
        (isFirst, isSpurtPhase, isCharacterCreateRequested) = (true, false, false);
        room = Scenes.Find<Manager_GamePhoton>()!;
        room.ValueChangeEvent_Int01 += OnTimestampChange;
    }

    public override void UnsubscribeGameEvents(GameSession session)
    {
        session.OnGameSessionUpdate -= Update;
        if (room is not null) room.ValueChangeEvent_Int01 -= OnTimestampChange;
        room = null;
    }

    private void Update()
    {
        if (IsActive)
        {
            if (isCharacterCreateRequested && Manager_Game.I.IsActive)
            {
                isCharacterCreateRequested = false;
                GameEvent.Broadcast<IngameGameCharacterCreate>();
            }
            if (isSpurtPhase != IsSpurtDue) ChangePhase();
        }
        if (room is { IsMine: true } && ElapsedTime > TimerDuration) (room.Int00, room.Int01) = (IsActive ? 0 : 1, (int)OnlineService.Realtime.ServerTime);
    }

    /// <summary>The master has begun something. The time comes last, so by now both numbers are the new ones.</summary>
    private void OnTimestampChange(int timestamp)
    {
        GameSessionContext context = GameSession.Context;
        (context.Timer, context.Intermission) = IsActive ? (this, null) : ((IGameTimerController?)null, this);
        if (IsActive) StartSegment();
        else FinishSegment();
        isFirst = false;
        FirebaseUtility.LogEvent($"GameMode.{GameSession.Instance!.GameMode.ID}.Segment.{(IsActive ? "Start" : "End")}");
    }

    private void StartSegment()
    {
        if (isFirst || bringsEverybodyBack) isCharacterCreateRequested = true;
        if (!isFirst) GameEvent.Broadcast<IngameSegmentReset>(); // who comes late would forget what the others have achieved
        GameEvent.Broadcast<IngameSegmentStart>();
        ChangePhase();
    }

    private void FinishSegment()
    {
        GameEvent.Broadcast(new IngameCharacterExit(State.Cheering));
        GameEvent.Broadcast<IngameSegmentFinish>();
        GameEvent.Broadcast(new PlayGameMusic(this, GameMusicContext.IngameVictory));
    }

    private void ChangePhase()
    {
        isSpurtPhase = IsSpurtDue;
        this.PlaySelectiveIngameBackgroundMusic(isSpurtPhase);
        GameEvent.Broadcast(new IngameGameSegmentChangePhase(isSpurtPhase));
    }

    private bool AddSpurtBonus(LeaderboardKillingScoreFilter it, out int bonus)
    {
        bonus = (int)MathF.Round((spurtPhaseScoreFactor - 1) * it.scoreAdd);
        return isSpurtPhase && it.data.caster.IsMine;
    }
}
