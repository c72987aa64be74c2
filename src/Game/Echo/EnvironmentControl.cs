namespace Skirmora.Game;

/// <summary>
/// Gives each player the arena of the own race. Humans see what stands below this object; zombies see none of it, and learn
/// where it is from sound.
/// </summary>
public sealed class EnvironmentControl : Component
{
    protected override void OnStart()
    {
        bool isZombie = DataHub.Account.ActiveCharacter.Data.profile.race.IsZombieRace;
        foreach (Renderer it in gameObject.AllBelow<Renderer>(includeInactive: true))
            if (it.gameObject.IsLayer(Layer.Obstacle) || it.gameObject.IsLayer(Layer.Floor)) it.gameObject.SetActive(!isZombie);
            else if (it.gameObject.IsLayer(Layer.Echo)) it.gameObject.SetActive(isZombie);

        foreach (Camera it in Camera.All)
            if (it.targetTexture is null) it.ambience = isZombie ? Ambience.Hunt : Ambience.Night;
    }
}
