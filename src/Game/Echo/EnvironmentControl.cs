namespace Skirmora.Game;

/// <summary>
/// Gives each player the arena of the own race. Humans see what stands below this object. Zombies see none of it, only what lies on
/// the layer of echoes; they learn from sound where the rest is.
/// </summary>
public sealed class EnvironmentControl : Component
{
    /// <summary>Where nobody sees them.</summary>
    private const float NoShadowHeight = -1;

    /// <summary>Once a zombie's, it stays so.</summary>
    public void Show(bool isZombie)
    {
        foreach (Renderer it in gameObject.AllBelow<Renderer>(includeInactive: true))
            if (it.gameObject.IsLayer(Layer.Echo)) ShowEcho(it.gameObject, isZombie);
            else if (isZombie && (it is ParticleSystem || it.gameObject.IsLayer(Layer.Floor))) it.gameObject.SetActive(false);
            else if (it.gameObject.IsLayer(Layer.Obstacle)) it.gameObject.SetActive(!isZombie);

        if (isZombie && LayFloor()) PlanarShadowController.Instance?.SetShadowHeight(NoShadowHeight);
        foreach (Camera it in Camera.All)
            if (it.targetTexture is null) it.ambience = isZombie ? Ambience.Hunt : Ambience.Night;
    }

    protected override void OnStart() => Show(DataHub.Account.ActiveCharacter.Data.profile.race.IsZombieRace);

    private static void ShowEcho(GameObject it, bool isZombie)
    {
        if (isZombie) it.transform.Position = it.transform.Position with { Y = 0 };
        it.SetActive(isZombie);
    }

    /// <returns>False when the arena has one of its own; then its shadows are its own affair, too.</returns>
    private static bool LayFloor()
    {
        Template floor = EchoSettings.I.floorPrefab;
        if (Scenes.Find(floor.Name) is not null || Scenes.Find("Floors") is not { } floors) return false;
        floor.Instantiate(floors);
        return true;
    }
}
