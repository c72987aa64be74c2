namespace Skirmora.Game;

/// <summary>Players of a race carry a charm for as long as they hide in a bush.</summary>
public sealed class IngameCharacterBush_Charm : AbstractSegmentHandler<IngameCharacterBushSet>
{
    public CharacterRaceData race = null!;

    /// <summary>Leaving the bush takes it away, whoever else may have given it.</summary>
    public CharmData charm = null!;

    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterBushSet data) =>
        data.control is { IsMine: true, Property.Identity.IsPlayer: true } it && it.data.profile.race == race;

    protected override void ExecuteRuleAction(GameSession session, IngameCharacterBushSet data)
    {
        if (data.stateIndex < 1) CharacterInteract.DeinitializeCharm(data.control, data.control.ViewID, charm.ID);
        else CharacterInteract.InitializeCharm(data.control, data.control.ViewID, charm.ToInfo());
    }
}

/// <summary>Every player begins each life with a charm.</summary>
public sealed class IngameCharacterInitialize_Charm : AbstractSegmentHandler<IngameCharacterInitializationComplete>
{
    public CharmData charm = null!;

    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterInitializationComplete data) =>
        data.control is { IsMine: true, Property.Identity.IsPlayer: true };

    protected override void ExecuteRuleAction(GameSession session, IngameCharacterInitializationComplete data) =>
        CharacterInteract.InitializeCharm(data.control, data.control.ViewID, charm.ToInfo());
}

/// <summary>Says when the computer's characters look for something that heals.</summary>
public sealed class IngameCharacterInitialize_SetSelfHealState : AbstractSegmentHandler<IngameCharacterInitializationComplete>
{
    /// <summary>Null: everybody.</summary>
    public GameSessionActionTargetData? target;

    /// <summary>The part of their health below which they do.</summary>
    public float baseline;

    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterInitializationComplete data) =>
        target?.Validate(data.control.Property.Identity.Kind) != false;

    protected override void ExecuteRuleAction(GameSession session, IngameCharacterInitializationComplete data) =>
        data.control.Components.NodeCanvas.HealthMinimumLine = baseline;
}

/// <summary>For modes that name it. Each camera knows by itself what its race sees.</summary>
public sealed class SwitchRenderFeatureByRaceRule : AbstractSegmentHandler;
