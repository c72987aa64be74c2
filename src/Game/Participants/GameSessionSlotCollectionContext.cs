namespace Skirmora.Game;

/// <summary>
/// The places of a match, one colour each, in two rows: real players sit in one, the computer's in the other. Pedestrians
/// have none.
/// </summary>
public sealed class GameSessionSlotCollectionContext
{
    private GameModeSlotData data = new();

    public GameSessionSlotCollectionContext()
    {
        Hear<IngamePilotInitializationComplete>(it => data.slotTargets.Validate(it.pilot.Identity.Kind) && Assign(it.pilot));
        Hear<IngamePilotDeinitializationBegin>(it => Release(it.pilot));
        Hear<IngameCharacterInitializationComplete>(it => Refresh(it.control));
        Hear<IngameCharacterDeinitializationBegin>(it => Refresh(it.control));
        Hear<IngameCharacterDamageReceiveComplete>(it =>
        {
            SlotOf(it.casterViewID)?.PulseAttack();
            SlotOf(it.targetViewID)?.PulseDamage();
            return true;
        });
    }

    public ObservableList<GameSessionSlotContext> Players { get; } = new();

    public ObservableList<GameSessionSlotContext> PseudoPlayers { get; } = new();

    internal void Initialize(GameSession session)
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
    private void Hear<TEvent>(Predicate<TEvent> act) =>
        GameEvent.Subscribe<TEvent>(this, it => GameSession.IsInitialized && act(it), order: int.MaxValue);

    private bool Assign(Pilot pilot)
    {
        if (FindEmptySlot(pilot.Identity) is not { } slot) return true;

        slot.Pilot = pilot;
        pilot.Slot = slot;
        if (pilot.Identity.IsUserPlayer) PseudoPlayers[slot.SlotIndex].IsVisible = false;
        GameEvent.Broadcast(new PilotSlotAssigned(slot, pilot));
        return true;
    }

    private bool Release(Pilot pilot)
    {
        if (pilot.Slot is not { } slot || slot.Pilot != pilot) return true;

        slot.Pilot = null;
        pilot.Slot = null;
        if (pilot.Identity.IsUserPlayer) PseudoPlayers[slot.SlotIndex].IsVisible = true;
        GameEvent.Broadcast(new PilotSlotUnassigned(slot, pilot));
        return true;
    }

    private static bool Refresh(CharacterControl character)
    {
        character.Property.Pilot?.Slot?.Refresh();
        return true;
    }

    /// <summary>Others' players rather sit where no player of the computer's has to make room.</summary>
    private GameSessionSlotContext? FindEmptySlot(PilotIdentity who) => who.Kind switch
    {
        Participant.LocalPlayer => Players.Find(it => it.IsLocalPlayerSlot),
        Participant.OtherPlayer =>
            Players.Find(it => IsFree(it) && !PseudoPlayers[it.SlotIndex].IsOccupied) ?? Players.Find(IsFree),
        Participant.PseudoPlayer => PseudoPlayers.Find(IsFree),
        _ => null,
    };

    private static bool IsFree(GameSessionSlotContext it) => it is { IsOccupied: false, IsLocalPlayerSlot: false };
}
