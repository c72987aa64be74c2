namespace Skirmora.Game;

/// <param name="client">Who asked for the window.</param>
/// <param name="kioskItems">One for each slot, or none.</param>
public readonly record struct OpenGameKioskWindow(
    GameObject client, Template Prefab, CharacterControl player, KioskControl kiosk, KioskItemData?[] kioskItems) : IUICanvasRegistry
{
    public OpenGameKioskWindow(Template Prefab, CharacterControl character, KioskControl kiosk)
        : this(kiosk.gameObject, Prefab, character, kiosk, kiosk.KioskItems) { }
}

/// <summary>
/// What a kiosk offers to the local player. It buys nothing itself: it tells the kiosk what was picked. Whoever walks away, or has
/// bought something, sees it go.
/// </summary>
public sealed class UIGameKioskWindow : AbstractUICanvas<UIGameKioskWindow, OpenGameKioskWindow>
{
    public required UIGameKioskWindowItem[] itemSlots;

    /// <summary>Brings the slots in and out. Its last clip has to call <see cref="UIGameKioskItemContainer.OnExited"/>.</summary>
    public Animator? itemSlotAnimator;
    public string itemSlotEnterTrigger = "Enter", itemSlotExitTrigger = "Exit";

    /// <summary>The one that is open, if any.</summary>
    public static UIGameKioskWindow? Instance { get => field.Exists() ? field : null; private set; }

    public static bool HasInstance => Instance is not null;

    public override bool IsFullscreen => false;

    /// <summary>There is something that the player can pay.</summary>
    public bool IsWithinMeans
    {
        get
        {
            foreach (UIGameKioskWindowItem it in itemSlots)
                if (it is { KioskItem: not null, Shortage: <= 0 }) return true;
            return false;
        }
    }

    public int LowestPrice
    {
        get
        {
            int least = int.MaxValue;
            foreach (UIGameKioskWindowItem it in itemSlots) least = Math.Min(least, it.KioskItem?.price ?? least);
            return least;
        }
    }

    /// <summary>The player pays for what he has picked here, right now.</summary>
    internal bool IsSelling { get; private set; }

    protected override bool WillBeInitializedByEnable => false;

    public void SelectKioskItem(KioskItemData kioskItem)
    {
        IsSelling = true;
        BroadcastGameEvent(new IngameKioskItemSelectionRequest(Registry.player, Registry.kiosk, kioskItem));
        IsSelling = false;
    }

    /// <summary>The same by its place, from the left. An empty one offers nothing, nor does a window that is on its way out.</summary>
    public void SelectKioskItem(int index)
    {
        if (UIGamePadKioskInput.HasKiosk && itemSlots.ElementAtOrDefault(index)?.KioskItem is { } item) SelectKioskItem(item);
    }

    public override void ForceRefresh()
    {
        for (int i = 0; i < itemSlots.Length; i++)
            itemSlots[i].Initialize(this, Registry.player, Registry.kioskItems.ElementAtOrDefault(i));
        itemSlotAnimator?.SetTrigger(itemSlotEnterTrigger);
        UIGamePadKioskInput.SetKiosk(Registry.kiosk);
    }

    /// <summary>Nothing can be picked any more, and soon it is gone.</summary>
    public void DeactivateWindow()
    {
        foreach (UIGameKioskWindowItem it in itemSlots) it.SetInteractable(false);
        UIGamePadKioskInput.SetKiosk(null);
        if (itemSlotAnimator is null) Dispose();
        else itemSlotAnimator.SetTrigger(itemSlotExitTrigger);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ForceRefresh();
    }

    protected override void SubscribeGameEvents()
    {
        if (Instance is { IsDisposed: false } other) other.Dispose();
        Instance = this;
        SubscribeGameEvent<IngameCharacterDeinitializationBegin>(it => it.control.IsMyPlayer && Close());
        SubscribeGameEvent<IngameKioskCharacterExit>(it => it.control.IsMyPlayer && Close());
        SubscribeGameEvent<IngameKioskClose>(it => it.kiosk.Is(Registry.kiosk) && Close());
    }

    protected override void UnsubscribeGameEvents()
    {
        base.UnsubscribeGameEvents();
        if (Instance != this) return;
        Instance = null;
        UIGamePadKioskInput.SetKiosk(null);
    }

    private bool Close()
    {
        if (Instance != this || IsDisposed) return false;
        DeactivateWindow();
        return true;
    }
}

/// <summary>Stands beside the animator of a kiosk window's slots.</summary>
public sealed class UIGameKioskItemContainer : Component
{
    /// <summary>In the same frame, the window may already have made room for that of the next kiosk.</summary>
    public void OnExited()
    {
        if (gameObject.GetAbove<UIGameKioskWindow>() is { IsDisposed: false } window) window.Dispose();
    }
}

/// <summary>
/// An offer, with a look for who can pay it and another one for who can't. It changes with the player's money, and is away where
/// there is nothing to offer.
/// </summary>
public sealed class UIGameKioskWindowItem : AbstractGameEventBaseComponent
{
    public required UIGameKioskWindowItemComposition buttonOnPurchasable, buttonOnUnpurchasable;

    public UIGameKioskWindow? Parent { get; private set; }
    public CharacterControl? Player { get; private set; }
    public KioskItemData? KioskItem { get; private set; }

    /// <summary>What the player hasn't got yet.</summary>
    public int Shortage =>
        KioskItem is { } item && Player is { } player ? item.price - player.Inventory.GetItemAmount(item.itemData.ID) : 0;

    public void Initialize(UIGameKioskWindow parent, CharacterControl player, KioskItemData? kioskItem)
    {
        gameObject.SetActive(kioskItem is not null);
        if (kioskItem is null) return;
        Parent ??= parent;
        (Player, KioskItem) = (player, kioskItem);
        Describe(kioskItem);
        SetInteractable(true);
        Refresh();
    }

    public void Refresh()
    {
        if (Player is null) return;
        buttonOnPurchasable.SetActive(Shortage <= 0);
        buttonOnUnpurchasable.SetActive(Shortage > 0);
    }

    public void SetInteractable(bool flag) =>
        buttonOnPurchasable.selectButton.Interactable = buttonOnUnpurchasable.selectButton.Interactable = flag;

    public void OnClick()
    {
        if (KioskItem is { } item) Parent?.SelectKioskItem(item);
    }

    protected override void SubscribeGameEvents()
    {
        // After a purchase the kiosk closes: nothing turns dear on its way out.
        SubscribeGameEvent<IngameCharacterCurrencyChange>(it => it.control == Player && Parent is not { IsSelling: true }, _ => Refresh());
        SubscribeGameEvent<LocalizationLanguageChanged>(_ => KioskItem is not null, _ => Describe(KioskItem!));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        (Player, KioskItem) = (null, null);
    }

    private void Describe(KioskItemData kioskItem)
    {
        buttonOnPurchasable.Initialize(this, kioskItem);
        buttonOnUnpurchasable.Initialize(this, kioskItem);
    }
}

/// <summary>One look of an offer.</summary>
public sealed class UIGameKioskWindowItemComposition : Component
{
    public required Button selectButton;
    public Image? frameImage;
    public required Image iconImage;
    public required Label nameText, priceText;

    /// <summary>For a price that the player can't pay.</summary>
    public bool isDisabledContext;

    public UIGameKioskWindowItem? Parent { get; private set; }

    public void Initialize(UIGameKioskWindowItem parent, KioskItemData kioskItem)
    {
        Parent ??= parent;
        if (frameImage is not null) frameImage.Sprite = kioskItem.buttonFrameImage;
        iconImage.Sprite = kioskItem.buttonIconImage;
        nameText.Text = Localization.Get(kioskItem.NameKey);
        CurrencyDecorationData money = kioskItem.itemData.property.decoration;
        priceText.Text = $"<sprite name={money.inlineIconTexture}> {kioskItem.price}";
        priceText.Color = (isDisabledContext ? money.ColorContext.disabled : money.ColorContext.enabled).face.rgba;
    }

    public void SetActive(bool active) => selectButton.gameObject.SetActive(active);

    public void OnClick() => Parent?.OnClick();

    protected override void OnCreate() => selectButton.Clicked += _ => OnClick();
}
