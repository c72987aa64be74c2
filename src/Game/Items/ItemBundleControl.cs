namespace Skirmora.Game;

/// <summary>Something that lies in the arena until somebody picks it up, or its time is over.</summary>
public sealed class ItemBundleControl : AbstractGameEventBaseComponent
{
    public required ItemBundleData data;

    private bool isTaken;

    public ItemBundlePhotonView PhotonView => field ??= gameObject.Need<ItemBundlePhotonView>();

    /// <summary>By this all clients know the bundle.</summary>
    public string ViewID => PhotonView.ViewID;

    /// <summary>Once it was taken, nobody else on this client gets it, whatever the owner still says.</summary>
    public bool IsActive { get => PhotonView.IsActive && !isTaken; set => PhotonView.IsActive = value; }

    /// <summary>
    /// Seconds that are left; below 0 it stays for good. Each client counts for itself, and never more than a second away from what
    /// the owner says.
    /// </summary>
    public float Lifetime
    {
        get => PhotonView.Lifetime is { } known ? field = Math.Clamp(field, known - 1f, known + 1f) : field;
        set
        {
            field = value;
            if (value < PhotonView.Lifetime) PhotonView.Lifetime = (int)MathF.Floor(value);
        }
    }

    /// <summary>It is to be seen. Each client finds out for itself, so nothing stays because a master has left.</summary>
    internal bool IsLasting => PhotonView.Lifetime is null || IsActive && Lifetime != 0;

    /// <summary>It leaves the arena with its last clip, for everybody.</summary>
    public void DestroyEvent()
    {
        Deinitialize();
        Destroy();
    }

    /// <summary>Only the owner's copy can; others try until it is gone.</summary>
    public void Destroy() => PhotonView.DestroyPhotonView();

    public void Initialize()
    {
        IsActive = true;
        PhotonView.Lifetime = (int)MathF.Floor(data.lifetime);
        Lifetime = data.lifetime;
    }

    public void Deinitialize()
    {
        isTaken = true;
        IsActive = false;
        PhotonView.Lifetime = 0;
        Lifetime = 0;
    }

    protected override void OnCreate()
    {
        gameObject.SetParent(Containers.ItemBundles);
        Lifetime = data.lifetime;
    }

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
        if (IsActive && Lifetime > 0) Lifetime = Math.Max(Lifetime - Time.Delta, 0);
    }

    protected override void SubscribeGameEvents() =>
        SubscribeGameEvent<IngameItemDestroyReceive>(it => IsActive && this.Is(it.bundleViewID), _ => DestroyEvent());
}

/// <summary>What every client knows about a bundle.</summary>
public sealed class ItemBundlePhotonView : ObjectPhotonView
{
    public bool IsActive { get => Int00 > 0; set => Int00 = value ? 1 : 0; }

    /// <summary>In whole seconds. Null until the owner has spoken.</summary>
    public int? Lifetime { get => Int01 == int.MinValue ? null : Int01; set => Int01 = value!.Value; }

    protected override void Begin() => gameObject.Need<ItemBundleControl>().Initialize();
}

/// <summary>What is seen of a bundle. It comes with the state "Create", turns during "Idle" and goes with "Destroy".</summary>
public sealed class ItemBundleAnimatorHelper : Component
{
    /// <summary>For clips.</summary>
    public float Size { set => transform.LocalScale = new(value); }

    public bool IsActive { get => Animator.GetBool("Active Switch"); private set => Animator.SetBool("Active Switch", value); }

    private Animator Animator => field ??= gameObject.Need<Animator>();
    private ItemBundleControl Control => field ??= gameObject.GetAbove<ItemBundleControl>()!;

    public bool CurrentAnimatorStateIsName(string name) => Animator.GetState().Name == name;

    /// <summary>The last clip is over.</summary>
    public void Destroy() => Control.DestroyEvent();

    protected override void OnFrame()
    {
        IsActive = Control.IsLasting;
        if (!CurrentAnimatorStateIsName("Create")) transform.Turn(Control.data.rotationSpeed * Time.Delta);
    }
}

public static class ItemBundleExtension
{
    public static bool Is([NotNullWhen(true)] this ItemBundleControl? it, ItemBundleControl? other) => it is not null && it == other;

    /// <summary>An empty id is nobody's.</summary>
    public static bool Is([NotNullWhen(true)] this ItemBundleControl? it, string viewID) =>
        it is not null && viewID != "" && it.ViewID == viewID;
}
