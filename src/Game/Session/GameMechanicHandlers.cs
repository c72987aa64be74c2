namespace Skirmora.Game;

/// <summary>Waits for something that the player achieves or suffers, and then goes through three steps.</summary>
public abstract class AbstractHandler : AbstractGameMechanic
{
    protected virtual void BeforeQuestComplete(GameSession session) { }

    protected virtual void QuestComplete(GameSession session) { }

    protected virtual void AfterQuestComplete(GameSession session) { }

    protected void OnHandlerActionComplete(GameSession session)
    {
        BeforeQuestComplete(session);
        QuestComplete(session);
        AfterQuestComplete(session);
    }
}

/// <summary>A main quest: once it is done, the match is won or lost.</summary>
public abstract class AbstractSessionHandler : AbstractHandler
{
    public bool isGameClear = true;

    /// <summary>Somebody has the last word.</summary>
    public DialogueTree? dialogueTreeAsset;

    /// <summary>Before the end is announced, and right after it.</summary>
    protected virtual void BeforeQuestCompleteRoutine(GameSession session) { }
    protected virtual void QuestCompleteRoutine(GameSession session) { }
    protected virtual void AfterQuestCompleteRoutine(GameSession session) { }

    protected sealed override void BeforeQuestComplete(GameSession session) => BeforeQuestCompleteRoutine(session);

    protected sealed override void QuestComplete(GameSession session)
    {
        if (isGameClear) GameEvent.Broadcast(new RequestGameClear(session));
        else GameEvent.Broadcast(new RequestGameOver(session));
        QuestCompleteRoutine(session);
    }

    protected sealed override void AfterQuestComplete(GameSession session)
    {
        if (dialogueTreeAsset is not null && DialogueSettings.Instance?.defaultPrefab is { } window)
        {
            UIDialogue.ClearInstanceQueue();
            UIDialogue.DisposeInstance();
            UIDialogue.Initialize(new(dialogueTreeAsset, DataHub.Account.ActiveCharacter.GetDialogueActor(), OnDialogueComplete), window);
        }
        AfterQuestCompleteRoutine(session);
    }

    /// <summary>Hears whether it was said to the end.</summary>
    protected virtual void OnDialogueComplete(bool isComplete) { }

    /// <summary>The segment ends well for the player, while others may go on: all that was earned is paid, and the player cheers.</summary>
    protected void Cheer(AnnouncementData? news = null)
    {
        GameEvent.Broadcast(new IngameSegmentFinish(isForMeAlone: true));
        if (news is { } words) GameEvent.Broadcast(words);
        if (LocalPlayerControl is { } me) GameEvent.Broadcast(new IngameCharacterExit(me, State.Cheering)); // nobody would mean everybody
        GameEvent.Broadcast(new PlayGameMusic(this, GameMusicContext.IngameVictory));
    }
}

/// <summary>A main quest that follows one event.</summary>
public abstract class AbstractSessionHandler<TEvent> : AbstractSessionHandler
{
    public override void SubscribeGameEvents(GameSession session) => session.SubscribeGameEvent<TEvent>(OnMainQuestEvent);

    /// <summary>Whether this was what the quest asks for.</summary>
    protected abstract bool ValidateQuestEvent(GameSession session, TEvent data);

    private bool OnMainQuestEvent(TEvent data)
    {
        GameSession session = Session;
        if (!ValidateQuestEvent(session, data)) return false;
        OnHandlerActionComplete(session);
        return true;
    }
}

/// <summary>Something that happens in the course of a match.</summary>
public abstract class AbstractSegmentHandler : AbstractGameMechanic;

/// <summary>A rule that answers one event.</summary>
public abstract class AbstractSegmentHandler<TEvent> : AbstractSegmentHandler
{
    /// <summary>Lower runs earlier.</summary>
    public long eventOrder;

    public override void SubscribeGameEvents(GameSession session) =>
        session.SubscribeGameEvent<TEvent>(OnRuleEvent, order: eventOrder);

    protected abstract bool ValidateRuleEvent(GameSession session, TEvent data);

    protected abstract void ExecuteRuleAction(GameSession session, TEvent data);

    private bool OnRuleEvent(TEvent data)
    {
        GameSession session = Session;
        if (!ValidateRuleEvent(session, data)) return false;
        ExecuteRuleAction(session, data);
        return true;
    }
}
