namespace Skirmora.Game;

// What a character does with the things of the arena, and they with it.
public sealed partial class CharacterControl
{
    /// <summary>It has got something; only this client shows it.</summary>
    internal void ShowPickUp(Template? effect, SoundManner? sound, Vector3 position)
    {
        if (effect is not null)
            BroadcastGameEvent(
                new IngameEffectGenerationRequest(effect.Name, position + new Vector3(0, 1.5f, 0), isLocal: true));
        PlaySound(sound);
    }

    /// <summary>Picks up what it walks over, and what it stood on before either of the two could do anything.</summary>
    internal void TriggerStayEvent(Collider other)
    {
        if (other.gameObject is not { Layer: (int)Layer.Switch, Tag: nameof(Tag.Item) }) return;
        if (!IsMine || !IsAlive || !Property.Identity.CanUseItem) return;
        if (other.gameObject.GetAbove<ItemBundleControl>() is not { IsActive: true } bundle) return;
        BroadcastGameEvent(new IngameCharacterItemGet(this, bundle));
        BroadcastGameEvent(new IngameItemDestroyRequest(bundle.ViewID));
        bundle.Deinitialize(); // whoever is leaving the match has no room any more that would do it
    }

    private void SubscribeWorldEvents()
    {
        Hear<IngameCharacterWarp>(it => this.Is(it.control), it => Components.NavMesh.Warp(it.position));
        Hear<IngameCharacterTeleport>(it => this.Is(it.control), it => Components.NavMesh.Warp(it.position));
        Hear<IngameCharacterIdentify>(it => this.Is(it.controlViewID), it => Components.Renderer.Reveal(it.duration));
        Hear<IngameCharacterBushSet>(it => this.Is(it.control), it => Components.Renderer.SetBush(it.stateIndex));
        Hear<IngameCharmInitializationReceive>(
            it => this.Is(it.targetViewID), it => Charms.CharmInitialize(it.casterViewID, it.info));
        Hear<IngameCharmDeinitializationReceive>(
            it => this.Is(it.targetViewID), it => Charms.CharmDeinitialize(it.identity, it.casterViewID));
        Hear<IngameCharacterItemGet>(it => this.Is(it.control), it =>
            it.bundleData.Apply(this, it.bundle.Exists() ? it.bundle.transform.Position : transform.Position));
        SubscribeGameEvent<IngameCharacterKioskItemPurchaseRequest>(
            it => IsAlive && this.Is(it.control) && OnCharacterKioskItemPurchaseRequest(it));
        Hear<IngameCharacterKioskItemPurchaseAbort>(it => this.Is(it.control), static _ => { }); // it has paid nothing
        Hear<IngameCharacterKioskItemPurchaseConfirm>(it => this.Is(it.control), it =>
        {
            Inventory.SetItemAmount(it.kioskItem.itemData.ID, -it.kioskItem.price);
            Inventory.ApplyKioskItem(it.kioskItem);
        });
    }

    /// <returns>False when it has too little.</returns>
    private bool OnCharacterKioskItemPurchaseRequest(IngameCharacterKioskItemPurchaseRequest it)
    {
        CoinItemData money = it.kioskItem.itemData;
        bool canPay = Inventory.GetItemAmount(money.ID) >= it.kioskItem.price;
        if (canPay) BroadcastGameEvent(new IngameCharacterKioskItemPurchaseConfirm(this, it.kiosk, it.kioskItem));
        else BroadcastGameEvent(new SystemMessageRequest(money.property.decoration.messageKey_NotEnough, []));
        return canPay;
    }
}
