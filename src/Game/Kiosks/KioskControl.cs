namespace Skirmora.Game;

/// <summary>
/// A shop in the arena. Its owner opens and closes it for everybody; what it offers, and to whom, each client's <see cref="data"/>
/// says for its own player.
/// </summary>
public sealed class KioskControl : AbstractGameEventBaseComponent
{
    public required KioskData data;

    /// <summary>Counts while it is closed.</summary>
    public SimpleTimerInterface? timer;

    private KioskRendererHelper[] Renderers => field ??= [.. gameObject.AllBelow<KioskRendererHelper>(includeInactive: true)];

    public KioskPhotonView PhotonView => field ??= gameObject.Need<KioskPhotonView>();

    /// <summary>By this all clients know the kiosk.</summary>
    public string ViewID => PhotonView.ViewID;

    /// <summary>What this client's player may buy. A place may be empty.</summary>
    public KioskItemData?[] KioskItems { get; private set; } = [];

    // All clients share these. A write counts only on the owner's.
    public bool IsActive { get => PhotonView.IsActive; set => PhotonView.IsActive = value; }
    public bool IsOpen { get => PhotonView.IsOpen; set => PhotonView.IsOpen = value; }

    /// <summary>When it closed, in whole seconds of the room's clock.</summary>
    public double Timestamp { get => PhotonView.Timestamp; set => PhotonView.Timestamp = value; }

    /// <summary>Seconds since it closed.</summary>
    public float ElapsedTime => (float)(OnlineService.Realtime.ServerTime - Timestamp);
    public float TimerDuration => data.cooltime;

    /// <summary>On this client only; the owner opens it for everybody with <see cref="IsOpen"/>.</summary>
    public void OpenKiosk()
    {
        Show(state: 1);
        try { data.PrepareItems(this); }
        catch (InvalidOperationException error)
        {
            Log.Exception(error, this); // it has nothing for this player, but is open for everybody else
            return;
        }
        BroadcastGameEvent(new IngameKioskOpen(this));
    }

    /// <inheritdoc cref="OpenKiosk"/>
    public void CloseKiosk()
    {
        Timestamp = OnlineService.Realtime.ServerTime;
        Show(state: 0);
        data.DiscardItems(this);
        BroadcastGameEvent(new IngameKioskClose(this));
    }

    protected override void OnCreate() => gameObject.SetParent(Containers.Kiosks);

    protected override void OnEnable()
    {
        BroadcastGameEvent(new IngameKioskEnableBegin(this));
        KioskItems = new KioskItemData?[data.capacity];
        base.OnEnable();
        BroadcastGameEvent(new IngameKioskEnableComplete(this));
    }

    protected override void OnStart()
    {
        if (TimerDuration > 0) timer?.Initialize(TimerDuration);
    }

    protected override void OnDisable()
    {
        BroadcastGameEvent(new IngameKioskDisableBegin(this));
        base.OnDisable();
        BroadcastGameEvent(new IngameKioskDisableComplete(this));
    }

    protected override void OnFrame()
    {
        if (IsOpen) IsOpen = !data.IsEmpty(this);
        else if (ElapsedTime >= TimerDuration) IsOpen = true;
        else timer?.Update(ElapsedTime);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IsOpen || other.GetCharacter() is not { } character) return;
        data.TriggerEnter(character, this);
        BroadcastGameEvent(new IngameKioskCharacterEnter(character, this));
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (IsOpen && other.GetCharacter() is { } character) BroadcastGameEvent(new IngameKioskCharacterExit(character, this));
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameKioskItemSelectionRequest>(it => this.Is(it.kiosk), it =>
            BroadcastGameEvent(new IngameCharacterKioskItemPurchaseRequest(it.character, this, it.kioskItem)));
        SubscribeGameEvent<IngameKioskItemSelectionResult>(it => this.Is(it.kiosk), _ =>
            BroadcastGameEvent(new IngameKioskDeactivationRequest(ViewID)));
        SubscribeGameEvent<IngameCharacterKioskItemPurchaseConfirm>(it => this.Is(it.kiosk), it =>
            BroadcastGameEvent(new IngameKioskItemSelectionResult(this, it.kioskItem, it.control)));
        SubscribeGameEvent<IngameCharacterKioskItemPurchaseAbort>(it => this.Is(it.kiosk), _ => { });
        SubscribeGameEvent<IngameKioskActivationReceive>(it => this.Is(it.kioskViewID), _ => IsOpen = true);
        SubscribeGameEvent<IngameKioskDeactivationReceive>(it => this.Is(it.kioskViewID), _ => IsOpen = false);
    }

    private void Show(int state)
    {
        foreach (KioskRendererHelper it in Renderers) it.gameObject.SetActive(it.state == state);
    }
}

/// <summary>What every client knows about a kiosk.</summary>
public sealed class KioskPhotonView : ObjectPhotonView
{
    private KioskControl Control => field ??= gameObject.Need<KioskControl>();

    public bool IsActive { get => Int00 > 0; set => Int00 = value ? 1 : 0; }
    public bool IsOpen { get => Int01 > 0; set => Int01 = value ? 1 : 0; }
    public double Timestamp { get => Math.Max(Int02, 0); set => Int02 = (int)value; }

    protected override void Begin()
    {
        IsActive = true; // first, because whoever hears that it opens may ask
        IsOpen = true;
    }

    protected override void OnValueChange_Int01(int value)
    {
        if (value > 0) Control.OpenKiosk();
        else Control.CloseKiosk();
    }
}

/// <summary>What is seen of a kiosk in one of its states: 1 while it is open, 0 while it is closed.</summary>
public sealed class KioskRendererHelper : Component
{
    public required int state;
}

public static class KioskExtension
{
    public static bool Is([NotNullWhen(true)] this KioskControl? it, KioskControl? other) => it is not null && it == other;

    /// <summary>An empty id is nobody's.</summary>
    public static bool Is([NotNullWhen(true)] this KioskControl? it, string viewID) =>
        it is not null && viewID != "" && it.ViewID == viewID;
}
