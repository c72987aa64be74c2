namespace Skirmora.Game;

/// <summary>One place of a match, and whoever has it.</summary>
public sealed class GameSessionSlotContext(SlotDataCategory category, int index) : Observable
{
    public int SlotIndex { get; } = index;

    /// <summary>In its row.</summary>
    public int SlotCount { get; } = category.Count;
    public bool IsLocalPlayerSlot { get; } = index == category.localPlayerIndex;

    /// <summary>While somebody has it, and while nobody does.</summary>
    public Color SlotColorAvailable { get; } = category[index];
    public Color SlotColorUnavailable { get; } = category.unavailableColor;
    public Color SlotBackgroundColorAvailable { get; } = category.GetBackground(category[index]);
    public Color SlotBackgroundColorUnavailable { get; } = category.GetBackground(category.unavailableColor);

    public Color IconColorAvailable { get; set => Set(ref field, value); } = Color.White;
    public Color IconColorUnavailable { get; set => Set(ref field, value); } = Color.White;

    public Pilot? Pilot
    {
        get;
        internal set
        {
            field = value;
            AnnounceAll();
        }
    }

    public bool IsOccupied => Pilot is not null;

    /// <summary>Somebody has it, and lives.</summary>
    public bool IsLive => Pilot?.Character is { Owner.IsAlive: true };

    /// <summary>A player of the computer's makes room for a real one.</summary>
    public bool IsVisible { get; internal set => Set(ref field, value); } = true;

    /// <summary>For who shows it.</summary>
    public bool IsRevealed { get; set => Set(ref field, value); }

    public string UserID => Pilot?.Character?.Network.Owner?.UserID ?? "";
    public string ViewID => Pilot?.ViewID ?? "";
    public string? PortraitSpriteAvailable => Pilot?.Identity.LocalSample?.decoration.iconSpriteAvailable;
    public string? PortraitSpriteUnavailable => Pilot?.Identity.LocalSample?.decoration.iconSpriteUnavailable;

    /// <summary>Announced when the character hits somebody, and when it is hit; true only meanwhile.</summary>
    public bool AttackTrigger { get; private set => Set(ref field, value); }
    public bool DamageTrigger { get; private set => Set(ref field, value); }

    internal void Refresh() => AnnounceAll();

    internal void PulseAttack() => AttackTrigger = !(AttackTrigger = true);

    internal void PulseDamage() => DamageTrigger = !(DamageTrigger = true);
}
