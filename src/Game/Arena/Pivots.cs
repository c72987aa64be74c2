namespace Skirmora.Game;

/// <summary>Marks a place in an arena. The master brings what belongs there, and everybody gets it.</summary>
public sealed class Pivot_Bush : Component
{
    public required BushData bushData;

    protected override void OnStart() =>
        ProjectUtilities.SceneObject.InstantitateBush(bushData, transform.Position, transform.Rotation);
}

/// <inheritdoc cref="Pivot_Bush"/>
public sealed class Pivot_Kiosk : Component
{
    public required KioskData kioskData;

    protected override void OnStart() =>
        ProjectUtilities.SceneObject.InstantitateKiosk(kioskData, transform.Position, transform.Rotation);
}
