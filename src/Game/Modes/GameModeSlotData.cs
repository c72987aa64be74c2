namespace Skirmora.Game;

/// <summary>The places of a match.</summary>
public sealed class GameModeSlotData
{
    public SlotDataCategory? category;
    public GameSessionActionTargetData slotTargets = new();

    public int MaxPlayerCount => category?.Count ?? 0;
}

/// <summary>One colour for each player.</summary>
public sealed class SlotDataCategory : AbstractReadOnlyListAsset<SlotDataCategory, Color>
{
    /// <summary>Of a place that nobody has taken.</summary>
    public Color unavailableColor = new(0.5f, 0.5f, 0.5f);

    /// <summary>Backgrounds lie this far from the player's colour towards the base.</summary>
    public Color backgroundColorBase = Color.Black;
    public float backgroundColorFactor = 0.5f;

    /// <summary>The place that is kept for the local player.</summary>
    public int localPlayerIndex;

    public Color GetBackground(Color color) => Color.Lerp(color, backgroundColorBase, Math.Clamp(backgroundColorFactor, 0, 1));
}

/// <summary>Whom a rule concerns.</summary>
public sealed class GameSessionActionTargetData
{
    public bool includeLocalPlayer, includeOtherPlayers, includePseudoPlayers, includeCreeps;

    public bool Validate(Participant target) => target switch
    {
        Participant.LocalPlayer => includeLocalPlayer,
        Participant.OtherPlayer => includeOtherPlayers,
        Participant.PseudoPlayer => includePseudoPlayers,
        Participant.Creep => includeCreeps,
        _ => false,
    };
}
