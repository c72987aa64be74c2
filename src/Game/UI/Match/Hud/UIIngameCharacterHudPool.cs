namespace Skirmora.Game.UI;

/// <summary>Gives everybody whose name the mode shows something to hang over the head. The local player's own is always there.</summary>
public sealed class UIIngameCharacterHudPool : AbstractGameObjectPool<UICharacterHud, Pilot>
{
    public required Template prefab;
    public required UICharacterHud localPlayerHud;

    /// <inheritdoc cref="UICharacterHud.cover"/>
    public Area? cover;

    private readonly GameEventSubscriptions subscriptions = new();

    /// <summary>One for every place of the match, so that none is made in the middle of a fight.</summary>
    public override int Count => GameSession.Instance?.GameMode.Data.slot.MaxPlayerCount ?? 0;

    public override GameObject Container => gameObject;

    protected override void OnCreate()
    {
        subscriptions.Add(GameEvent.Subscribe<IngamePilotActivationComplete>(this, it => Show(it.pilot)));
        subscriptions.Add(GameEvent.Subscribe<IngamePilotDeinitializationBegin>(this, it => Hide(it.pilot)));
    }

    protected override void OnStart()
    {
        base.OnStart();
        foreach (Pilot it in Manager_Game.I.Pilots)
            if (it.Character is not null) Show(it);
    }

    protected override void OnDestroy() => subscriptions.Drop();

    protected override UICharacterHud Allocate() => Instantiate(prefab);

    protected override Template GetPrefab(string id, Pilot data) => prefab;

    protected override void OnGet(UICharacterHud item, string id, Pilot data)
    {
        item.cover = cover;
        item.Initialize(data);
    }

    protected override void OnRecycle(UICharacterHud item) => item.Dispose();

    private bool Show(Pilot pilot)
    {
        if (DataHub.Account.ActiveGameMode.Data.characterHudNicknameTarget?.Validate(pilot.Identity.Kind) != true) return false;
        if (pilot.Identity.IsMyCharacter)
        {
            if (localPlayerHud.Pilot != pilot) localPlayerHud.Initialize(pilot);
            return true;
        }
        if (Exists(pilot.UUID)) return false;
        Get(pilot.UUID, pilot);
        return true;
    }

    private bool Hide(Pilot pilot)
    {
        if (localPlayerHud.Pilot == pilot) localPlayerHud.Dispose();
        else if (Exists(pilot.UUID)) Recycle(pilot.UUID);
        else return false;
        return true;
    }
}
