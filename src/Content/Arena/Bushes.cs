namespace Skirmora.Content;

/// <summary>Where anybody may hide.</summary>
public static class Bushes
{
    private static readonly Template model = new("BushModel", static () =>
        new GameObject(
            new BushControl { data = Thicket! }, new BushPhotonView(), ArenaKit.Thicket(), ArenaKit.Fireflies(),
            new SphereCollider { center = new(0, .5f, 0), radius = .75f, isTrigger = true })
        { Layer = (int)Layer.Bush });

    public static readonly BushData Thicket = Define<BushData>("Bush", it => it.playModel = model);

    public static readonly BushSettings All = Define<BushSettings>(it => it.Database = [Thicket]);
}
