namespace Skirmora.Game;

/// <summary>The whole match is one segment. Whoever falls may ask to come back.</summary>
public sealed class SegmentLifecycle_Default : AbstractSegmentHandler<SegmentHandler_CharacterCreateRequest>
{
    public override void OnSceneLoaded(GameSession session)
    {
        GameEvent.Broadcast<IngameSegmentStart>();
        GameEvent.Broadcast<IngameGameCharacterCreate>();
    }

    protected override bool ValidateRuleEvent(GameSession session, SegmentHandler_CharacterCreateRequest data) =>
        Manager_Game.I is { IsMyMatchOpen: true, IsMyCharacterOut: true };

    protected override void ExecuteRuleAction(GameSession session, SegmentHandler_CharacterCreateRequest data) =>
        GameEvent.Broadcast<IngameGameCharacterCreate>();
}
