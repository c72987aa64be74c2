namespace Skirmora.Game;

/// <summary>Marks a place in an arena. The master brings what belongs there, and everybody gets it.</summary>
public abstract class Pivot : Component
{
    /// <summary>Where all things of this kind stand.</summary>
    protected abstract GameObject Container { get; }

    /// <returns>Null where this client may not.</returns>
    protected abstract Component? Bring();

    /// <summary>The first master may have gone before he came to it, so the next one looks whether it is there.</summary>
    protected override void OnFrame()
    {
        if (OnlineService.Realtime.LocalPlayer.IsMaster && (IsTaken() || Bring() is not null)) Enabled = false;
    }

    private bool IsTaken()
    {
        foreach (GameObject it in Container.Children)
            if (Vector3.DistanceSquared(it.transform.Position, transform.Position) < .01f) return true;
        return false;
    }
}

public sealed class Pivot_Bush : Pivot
{
    public required BushData bushData;

    protected override GameObject Container => Containers.Bushes;

    protected override Component? Bring() =>
        ProjectUtilities.SceneObject.InstantitateBush(bushData, transform.Position, transform.Rotation);
}

public sealed class Pivot_Kiosk : Pivot
{
    public required KioskData kioskData;

    protected override GameObject Container => Containers.Kiosks;

    protected override Component? Bring() =>
        ProjectUtilities.SceneObject.InstantitateKiosk(kioskData, transform.Position, transform.Rotation);
}
