namespace Skirmora.Game;

/// <summary>Something that lies in the arena until somebody picks it up.</summary>
public sealed class ItemBundleControl : AbstractGameEventBaseComponent
{
    public required ItemBundleData data;

    private bool isTaken;
    private float age;

    public ItemBundlePhotonView PhotonView => field ??= gameObject.Need<ItemBundlePhotonView>();

    /// <summary>Once it was taken, nobody else on this client gets it, whatever the owner still says.</summary>
    public bool IsActive => PhotonView.IsActive && !isTaken;

    protected override void OnEnable()
    {
        BroadcastGameEvent(new IngameItemEnableBegin(this));
        base.OnEnable();
        BroadcastGameEvent(new IngameItemEnableComplete(this));
    }

    protected override void OnDisable()
    {
        BroadcastGameEvent(new IngameItemDisableBegin(this));
        base.OnDisable();
        BroadcastGameEvent(new IngameItemDisableComplete(this));
    }

    protected override void OnFrame()
    {
        age += Time.Delta;
        transform.Turn(data.rotationSpeed * Time.Delta);
        if (data.lifetime >= 0 && age > data.lifetime && PhotonView.IsMine && IsActive) Take();
    }

    protected override void SubscribeGameEvents() =>
        SubscribeGameEvent<IngameItemDestroyReceive>(it => IsActive && it.bundleViewID == PhotonView.ViewID && Take());

    private bool Take()
    {
        isTaken = true;
        PhotonView.IsActive = false;
        PhotonView.DestroyPhotonView();
        return true;
    }
}

/// <summary>What every client knows about a bundle.</summary>
public sealed class ItemBundlePhotonView : ObjectPhotonView
{
    public bool IsActive { get => Int00 > 0; set => Int00 = value ? 1 : 0; }

    protected override void Begin() => IsActive = true;
}
