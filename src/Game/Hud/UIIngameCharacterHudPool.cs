namespace Skirmora.Game;

/// <summary>Gives every participant of the match something to hang over the head, for as long as he takes part.</summary>
public sealed class UIIngameCharacterHudPool : AbstractGameObjectPool<UICharacterHud, Pilot>, IGameEventSubscriber
{
    public HudRoom room = new();

    private readonly GameEventSubscriptions subscriptions;

    /// <summary>The mode's.</summary>
    private Template prefab = null!;
    private int hudCount;

    public UIIngameCharacterHudPool() => subscriptions = new(this);

    /// <summary>One for everybody who may come, so that none is made in the middle of a fight.</summary>
    public override int Count => hudCount;

    public override GameObject Container => gameObject;

    protected override void OnCreate()
    {
        GameModeData mode = GameSession.CurrentMode;
        prefab = mode.characterHudPrefab ?? throw new InvalidOperationException($"{mode.Name} has no {nameof(mode.characterHudPrefab)}.");
        SceneBalanceData? balance = GameSession.Instance?.ActiveScene?.balance;
        hudCount = mode.slot.MaxPlayerCount + (balance?.pseudoPlayerCount ?? 0) + (balance?.creepCount ?? 0);
        subscriptions.Add<IngamePilotActivationComplete>(it => Show(it.pilot));
        subscriptions.Add<IngamePilotDeinitializationBegin>(it => Hide(it.pilot));
    }

    protected override void OnStart()
    {
        base.OnStart();
        foreach (Pilot it in Manager_Game.I.Pilots)
            if (it.Character is not null) Show(it);
    }

    protected override void OnLateFrame() => room.Arrange();

    protected override void OnDestroy() => subscriptions.Drop();

    protected override UICharacterHud Allocate() => Instantiate(prefab);

    protected override Template GetPrefab(string id, Pilot data) => prefab;

    protected override void OnGet(UICharacterHud item, string id, Pilot data)
    {
        item.Initialize(data);
        room.Add(item);
    }

    protected override void OnRecycle(UICharacterHud item)
    {
        item.Dispose();
        room.Remove(item);
    }

    private bool Show(Pilot pilot)
    {
        if (Exists(pilot.UUID)) return false;
        Get(pilot.UUID, pilot);
        return true;
    }

    private bool Hide(Pilot pilot)
    {
        if (!Exists(pilot.UUID)) return false;
        Recycle(pilot.UUID);
        return true;
    }
}
