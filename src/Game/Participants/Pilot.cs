namespace Skirmora.Game;

/// <summary>
/// A participant of the match: a player, a pseudo player or a creep. It outlives its characters, and everybody who keeps
/// a list of participants follows its events.
/// </summary>
public sealed class Pilot
{
    public Pilot() => Stat = new(this);

    /// <summary>The same for all lives of a player; of the computer's it is the character's.</summary>
    public string UUID { get; private set; } = "";

    /// <summary>Missing for the computer's.</summary>
    public Player? Player { get; private set; }

    /// <summary>Whom it drives now.</summary>
    public CharacterProperty? Character { get; private set; }

    public PilotIdentity Identity { get; } = new();

    public PilotStat Stat { get; }

    public GameSessionSlotContext? Slot
    {
        get;
        set
        {
            field = value;
            Identity.Color = value?.SlotColorAvailable ?? PilotIdentity.UnavailableColor;
            Identity.SlotIndex = value?.SlotIndex ?? -1;
        }
    }

    /// <summary>Its segment is over, and it leaves with that, whenever its character does.</summary>
    public bool IsRetired { get; internal set; }

    public string ViewID => Character?.Network.ViewID ?? "";

    public void Initialize(Player player)
    {
        GameEvent.Broadcast(new IngamePilotInitializationBegin(this));
        Player = player;
        UUID = player.UserID;
        Identity.Initialize(player);
        Stat.Initialize(player);
        GameEvent.Broadcast(new IngamePilotInitializationComplete(this));
    }

    public void Initialize(Character character, bool isCreep, string nickname)
    {
        GameEvent.Broadcast(new IngamePilotInitializationBegin(this));
        Player = null;
        Identity.Initialize(character, isCreep, nickname);
        Stat.Initialize();
        GameEvent.Broadcast(new IngamePilotInitializationComplete(this));
    }

    /// <summary>Keeps the slot, which its owner takes back, and the id, by which others still know it.</summary>
    public void Deinitialize()
    {
        GameEvent.Broadcast(new IngamePilotDeinitializationBegin(this));
        Player = null;
        Identity.Deinitialize();
        Stat.Initialize();
        GameEvent.Broadcast(new IngamePilotDeinitializationComplete(this));
    }

    public void Activate(CharacterProperty character)
    {
        GameEvent.Broadcast(new IngamePilotActivationBegin(this));
        Character = character;
        UUID = Player?.UserID ?? ViewID;
        GameEvent.Broadcast(new IngamePilotActivationComplete(this));
    }

    public void Deactivate()
    {
        GameEvent.Broadcast(new IngamePilotDeactivationBegin(this));
        Character = null;
        GameEvent.Broadcast(new IngamePilotDeactivationComplete(this));
    }

    /// <summary>Another segment begins.</summary>
    public void Reset() => Stat.Reset();
}
