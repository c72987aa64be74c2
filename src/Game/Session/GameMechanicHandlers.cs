namespace Skirmora.Game;

/// <summary>A main quest: once it is done, the match is won or lost.</summary>
public abstract class AbstractSessionHandler : AbstractGameMechanic
{
    public bool isGameClear = true;

    protected void Complete(GameSession session)
    {
        BeforeQuestCompleteRoutine(session);
        if (isGameClear) GameEvent.Broadcast(new RequestGameClear(session));
        else GameEvent.Broadcast(new RequestGameOver(session));
        AfterQuestCompleteRoutine(session);
    }

    protected virtual void BeforeQuestCompleteRoutine(GameSession session) { }

    protected virtual void AfterQuestCompleteRoutine(GameSession session) { }
}

/// <summary>A main quest that follows one event.</summary>
public abstract class AbstractSessionHandler<TEvent> : AbstractSessionHandler
{
    public override void SubscribeGameEvents(GameSession session) => session.SubscribeGameEvent<TEvent>(it =>
    {
        if (!ValidateQuestEvent(session, it)) return false;
        Complete(session);
        return true;
    });

    /// <summary>Whether this was what the quest asks for.</summary>
    protected abstract bool ValidateQuestEvent(GameSession session, TEvent data);
}

/// <summary>Something that happens in the course of a match.</summary>
public abstract class AbstractSegmentHandler : AbstractGameMechanic;

/// <summary>A rule that answers one event.</summary>
public abstract class AbstractSegmentHandler<TEvent> : AbstractSegmentHandler
{
    /// <summary>Lower runs earlier.</summary>
    public long eventOrder;

    public override void SubscribeGameEvents(GameSession session) => session.SubscribeGameEvent<TEvent>(it =>
    {
        if (!ValidateRuleEvent(session, it)) return false;
        ExecuteRuleAction(session, it);
        return true;
    }, order: eventOrder);

    protected abstract bool ValidateRuleEvent(GameSession session, TEvent data);

    protected abstract void ExecuteRuleAction(GameSession session, TEvent data);
}
