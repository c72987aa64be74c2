namespace Skirmora.Game.Match;

/// <summary>Knows everybody and everything in the arena. Each arena has its own.</summary>
public sealed class Manager_Game : AbstractGameEventBaseComponent
{
    private static Manager_Game? instance;

    public static Manager_Game I => instance.Exists() ? instance : instance = Scenes.Find<Manager_Game>() ?? Create();

    public Manager_Game_Characters Characters { get; } = new();

    /// <summary>Everybody who takes part, whether alive or waiting.</summary>
    public List<Pilot> Pilots { get; } = [];

    public List<ItemBundleControl> Bundles { get; } = [];

    public Data_Player PlayerData { get; } = new();

    private static Manager_Game Create() => new GameObject("Manager Game", new Manager_Game()).Enter().Need<Manager_Game>();

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterEnableComplete>(it => Characters.Add(it.control));
        SubscribeGameEvent<IngameCharacterDisableBegin>(it => Characters.Remove(it.control));
        SubscribeGameEvent<IngamePilotInitializationComplete>(it => Add(Pilots, it.pilot));
        SubscribeGameEvent<IngamePilotDeinitializationBegin>(it => Pilots.Remove(it.pilot));
        SubscribeGameEvent<IngameItemEnableComplete>(it => Add(Bundles, it.bundle));
        SubscribeGameEvent<IngameItemDisableBegin>(it => Bundles.Remove(it.bundle));

        static bool Add<T>(List<T> list, T item)
        {
            list.Add(item);
            return true;
        }
    }
}
