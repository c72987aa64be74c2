namespace Skirmora.Services;

/// <summary>
/// What all players of a room know about an object: seven numbers, which only its owner writes. A derived view gives them
/// names.
/// </summary>
public abstract class ObjectPhotonView : Component
{
    private const float DestroyInterval = 0.5f;

    private bool isDisposable;
    private float disposeCheckTimer;

    /// <summary>Set before the object wakes. Without it, the object is nobody's.</summary>
    public NetworkObject? Network
    {
        get;
        set
        {
            field = value;
            ViewID = value?.ID.ToString(global::System.Globalization.CultureInfo.InvariantCulture) ?? "";
            if (value is not null) value.RegisterChanged = OnValueChange;
        }
    }

    public string ViewID { get; private set; } = "";

    public bool IsMine => Network is { IsMine: true };

    /// <summary>Whose it is; the room's own objects are nobody's.</summary>
    public Player? Owner => Network is { IsOfRoom: false } it ? it.Owner : null;

    // A write elsewhere changes nothing. int.MinValue means that nobody has written yet.
    public int Int00 { get => Get(0); set => Set(0, value); }
    public int Int01 { get => Get(1); set => Set(1, value); }
    public int Int02 { get => Get(2); set => Set(2, value); }
    public int Int03 { get => Get(3); set => Set(3, value); }
    public int Int04 { get => Get(4); set => Set(4, value); }
    public int Int05 { get => Get(5); set => Set(5, value); }
    public int Int06 { get => Get(6); set => Set(6, value); }

    /// <summary>Destroys the object for everybody. Who doesn't own it tries on until it does.</summary>
    public void DestroyPhotonView()
    {
        isDisposable = true;
        if (IsMine) Network!.Destroy();
    }

    /// <summary>
    /// The owner says how the object begins: as soon as it stands in the scene, so that the first values travel with it, and again
    /// later while the first number is unknown. So nothing stays unfinished when a master leaves.
    /// </summary>
    protected virtual void Begin() { }

    // Called on every client, on the owner's inside the write. Elsewhere the numbers that were written together are all there.
    protected virtual void OnValueChange_Int00(int value) { }
    protected virtual void OnValueChange_Int01(int value) { }
    protected virtual void OnValueChange_Int02(int value) { }
    protected virtual void OnValueChange_Int03(int value) { }
    protected virtual void OnValueChange_Int04(int value) { }
    protected virtual void OnValueChange_Int05(int value) { }
    protected virtual void OnValueChange_Int06(int value) { }

    protected override void OnStart() => BeginIfMine();

    protected override void OnFrame()
    {
        BeginIfMine(); // it may be mine since the last frame
        if (!isDisposable || (disposeCheckTimer += Time.Delta) < DestroyInterval) return;
        disposeCheckTimer -= DestroyInterval;
        DestroyPhotonView();
    }

    internal void BeginIfMine()
    {
        if (IsMine && Int00 == int.MinValue) Begin();
    }

    private int Get(int index) => Network?.Registers[index] ?? int.MinValue;

    private void Set(int index, int value)
    {
        if (!IsMine || Get(index) == value) return;
        Network!.Registers[index] = value;
        OnValueChange(index, value);
    }

    private void OnValueChange(int index, int value)
    {
        switch (index)
        {
            case 0: OnValueChange_Int00(value); break;
            case 1: OnValueChange_Int01(value); break;
            case 2: OnValueChange_Int02(value); break;
            case 3: OnValueChange_Int03(value); break;
            case 4: OnValueChange_Int04(value); break;
            case 5: OnValueChange_Int05(value); break;
            case 6: OnValueChange_Int06(value); break;
        }
    }
}
