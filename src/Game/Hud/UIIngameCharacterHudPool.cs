namespace Skirmora.Game;

/// <summary>Gives everybody whose name the mode shows something to hang over the head. The local player's own is always there.</summary>
public sealed class UIIngameCharacterHudPool : AbstractGameObjectPool<UICharacterHud, Pilot>, IGameEventSubscriber
{
    public required Template prefab;
    public required UICharacterHud localPlayerHud;

    /// <inheritdoc cref="UICharacterHud.cover"/>
    public Area? cover;

    /// <summary>What each needs for itself, in units of the canvas.</summary>
    private const float Width = 96, Height = 36, OwnHeight = 44;

    /// <summary>Two who stand side by side don't trade places with every step.</summary>
    private const float Patience = 12;

    /// <summary>From the front to the back.</summary>
    private readonly List<UICharacterHud> shown = [];

    private readonly GameEventSubscriptions subscriptions;

    public UIIngameCharacterHudPool() => subscriptions = new(this);

    /// <summary>One for every place of the match, so that none is made in the middle of a fight.</summary>
    public override int Count => GameSession.Instance?.GameMode.Data.slot.MaxPlayerCount ?? 0;

    public override GameObject Container => gameObject;

    protected override void OnCreate()
    {
        subscriptions.Add<IngamePilotActivationComplete>(it => Show(it.pilot));
        subscriptions.Add<IngamePilotDeinitializationBegin>(it => Hide(it.pilot));
    }

    protected override void OnStart()
    {
        base.OnStart();
        foreach (Pilot it in Manager_Game.I.Pilots)
            if (it.Character is not null) Show(it);
    }

    protected override void OnLateFrame()
    {
        for (int i = 1; i < shown.Count; i++)
            for (int j = i; j > 0 && shown[j].Place.Y > shown[j - 1].Place.Y + Patience; j--)
                (shown[j], shown[j - 1]) = (shown[j - 1], shown[j]);
        for (int i = 0; i < shown.Count; i++) shown[i].Lift = FindRoom(i);
    }

    protected override void OnDestroy() => subscriptions.Drop();

    protected override UICharacterHud Allocate() => Instantiate(prefab);

    protected override Template GetPrefab(string id, Pilot data) => prefab;

    protected override void OnGet(UICharacterHud item, string id, Pilot data)
    {
        item.cover = cover;
        item.Initialize(data);
        shown.Add(item);
    }

    protected override void OnRecycle(UICharacterHud item)
    {
        item.Dispose();
        shown.Remove(item);
    }

    /// <summary>Above the player's own, and above all that hang in front of it.</summary>
    private float FindRoom(int index)
    {
        UICharacterHud it = shown[index];
        float lift = 0;
        for (int i = -1; i < index; i++)
        {
            UICharacterHud other = i < 0 ? localPlayerHud : shown[i];
            if (!other.IsVisible || MathF.Abs(other.Place.X - it.Place.X) >= Width) continue;
            float height = i < 0 ? OwnHeight : Height, needed = it.Place.Y - other.Place.Y + other.Lift + height;
            if (needed <= lift || needed >= lift + height + Height) continue;
            lift = needed;
            i = -2; // there may be somebody else up there
        }
        return lift;
    }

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
