namespace Skirmora.Content;

/// <summary>What arenas have for everybody to use.</summary>
public static class Landmarks
{
    public static readonly Template Bush = new("BushModel", static () =>
        new GameObject(
            new BushControl { data = Items.Bush }, new BushPhotonView(), ArenaKit.Bush(1.2f), ArenaKit.Fireflies(),
            new SphereCollider { center = new(0, .5f, 0), radius = .75f, isTrigger = true })
        { Layer = (int)Layer.Bush });
}
