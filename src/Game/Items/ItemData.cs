namespace Skirmora.Game;

/// <summary>What a bundle or a kiosk gives.</summary>
public abstract class ItemData : Asset, IStringIdentity
{
    public ItemDecorationData decoration = new();

    public string ID => Name;
    public string? Preview => decoration.iconSprite;

    /// <param name="amount">How much of it is in the bundle.</param>
    public abstract void Apply(CharacterControl character, int amount);
}

public sealed class ItemDecorationData
{
    public string nameKey = "", descriptionKey = "";
    public string? iconSprite;
}

/// <summary>Money for the kiosks. It lasts as long as the match.</summary>
public sealed class CoinItemData : ItemData
{
    /// <summary>How it is named and pictured, and what to say when there is too little of it.</summary>
    public CurrencyData property = null!;

    public override void Apply(CharacterControl character, int amount) => character.Inventory.SetItemAmount(ID, amount);
}

public sealed class HealItemData : ItemData
{
    /// <summary>Health, for each unit in the bundle.</summary>
    public int value;

    public override void Apply(CharacterControl character, int amount) =>
        CharacterInteract.SendHeal(character, character.ViewID, Heal.Item, amount * value);
}

/// <summary>An item that lies in the arena.</summary>
public sealed class ItemBundleData : Asset, IStringIdentity
{
    public ItemData item = null!;
    public int value = 1;

    /// <summary>In seconds; below 0 it stays for good.</summary>
    public float lifetime;

    /// <summary>In degrees a second.</summary>
    public float rotationSpeed;

    public ItemDecorationData decoration = new();
    public Template playModel = null!;
    public Template? particle;
    public SoundManner? getSoundManner;

    public string ID => Name;
    public string? Preview => decoration.iconSprite;

    /// <summary>Everybody sees and hears it; only the character's owner gives it.</summary>
    public void Apply(CharacterControl character, Vector3 position)
    {
        character.ShowPickUp(particle, getSoundManner, position);
        if (character.IsMine) item.Apply(character, value);
    }
}

/// <summary>Every bundle that can be dropped.</summary>
public sealed class ItemBundleSettings : AbstractDataHubAssetSettings<ItemBundleSettings, ItemBundleData>
{
    /// <summary>Seconds from one new bundle to the next.</summary>
    public float instantiateInterval = 0.1f;
}
