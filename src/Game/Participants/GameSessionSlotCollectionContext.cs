namespace Skirmora.Game;

/// <summary>
/// The places of a match, one colour each, in two rows: real players sit in one, the computer's in the other. Pedestrians
/// have none.
/// </summary>
public sealed class GameSessionSlotCollectionContext : IGameEventSubscriber, IGameSessionChildContext
{
    private readonly GameEventSubscriptions events;
    private GameModeSlotData data = new();

    public GameSessionSlotCollectionContext()
    {
        events = new(this);
        Hear<IngamePilotInitializationComplete>(it => Assign(it.pilot), it => it.pilot.Identity.Kind);
        Hear<IngamePilotDeinitializationBegin>(it => Release(it.pilot));
        Hear<IngameCharacterInitializationComplete>(it => Refresh(it.control), it => it.control.Property.Identity.Kind);
        Hear<IngameCharacterDeinitializationBegin>(it => Refresh(it.control));
        Hear<IngameCharacterDamageReceiveComplete>(it =>
        {
            SlotOf(it.casterViewID)?.PulseAttack();
            SlotOf(it.targetViewID)?.PulseDamage();
        });
    }

    public ObservableList<GameSessionSlotContext> Players { get; } = new();

    public ObservableList<GameSessionSlotContext> PseudoPlayers { get; } = new();

    /// <summary>Others' players rather sit where no player of the computer's has to make room.</summary>
    public GameSessionSlotContext? FindEmptyPlayerSlot() =>
        Players.Find(it => IsFree(it) && !PseudoPlayers[it.SlotIndex].IsOccupied) ?? Players.Find(IsFree);

    public GameSessionSlotContext? FindEmptyBotSlot() => PseudoPlayers.Find(IsFree);

    public GameSessionSlotContext? FindPlayerSlot(Pilot pilot) => Players.Find(it => it.Pilot == pilot);

    public GameSessionSlotContext? FindBotSlot(Pilot pilot) => PseudoPlayers.Find(it => it.Pilot == pilot);

    /// <summary>Where this participant may sit. A pedestrian stands.</summary>
    public GameSessionSlotContext? FindEmptySlot(Pilot pilot) => pilot.Identity.Kind switch
    {
        Participant.LocalPlayer => Players.Find(it => it.IsLocalPlayerSlot),
        Participant.OtherPlayer => FindEmptyPlayerSlot(),
        Participant.PseudoPlayer => FindEmptyBotSlot(),
        _ => null,
    };

    /// <summary>Where he does.</summary>
    public GameSessionSlotContext? FindSlot(Pilot pilot) => pilot.Identity switch
    {
        { IsUserPlayer: true } => FindPlayerSlot(pilot),
        { IsPseudoPlayer: true } => FindBotSlot(pilot),
        _ => null,
    };

    public void Initialize(GameSession session)
    {
        data = session.GameMode.Data.slot;
        foreach (ObservableList<GameSessionSlotContext> row in new[] { Players, PseudoPlayers })
        {
            row.Clear();
            for (int i = 0; i < data.MaxPlayerCount; i++) row.Add(new(data.category!, i));
        }
    }

    private static GameSessionSlotContext? SlotOf(string viewID) => Manager_Game.I.Characters[viewID]?.Property.Pilot?.Slot;

    /// <summary>After everybody else, who still knows the participant without its place, or with the one it had.</summary>
    /// <param name="who">Those without a right to a place don't concern it.</param>
    private void Hear<TEvent>(Action<TEvent> act, Func<TEvent, Participant>? who = null) =>
        events.Add(it => GameSession.IsInitialized && (who is null || data.slotTargets.Validate(who(it))), act, order: Turn.Last);

    private void Assign(Pilot pilot)
    {
        if (FindEmptySlot(pilot) is not { } slot) return;

        slot.Pilot = pilot;
        pilot.Slot = slot;
        if (pilot.Identity.IsUserPlayer) PseudoPlayers[slot.SlotIndex].IsVisible = false;
        GameEvent.Broadcast(new PilotSlotAssigned(slot, pilot));
    }

    private void Release(Pilot pilot)
    {
        if (FindSlot(pilot) is not { } slot) return;

        slot.Pilot = null;
        pilot.Slot = null;
        if (pilot.Identity.IsUserPlayer) PseudoPlayers[slot.SlotIndex].IsVisible = true;
        GameEvent.Broadcast(new PilotSlotUnassigned(slot, pilot));
    }

    private static void Refresh(CharacterControl character) => character.Property.Pilot?.Slot?.Refresh();

    private static bool IsFree(GameSessionSlotContext it) => it is { IsOccupied: false, IsLocalPlayerSlot: false };
}
