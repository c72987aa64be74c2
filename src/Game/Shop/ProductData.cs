namespace Skirmora.Game;

/// <summary>What a store sells for real money.</summary>
public sealed class ProductData : Asset, IStringIdentity
{
    public enum Category { CurrencyAdd = 1, CurrencyRandom = 2, CharacterUnlock = 3, GameModeUnlock = 4 }

    public Category category = Category.CurrencyAdd;

    // One of them, by category.
    public CurrencyData? currencyContent;
    public int currencyAmount;
    public CharacterData? character;
    public GameModeData? gameMode;

    public string ID => Name;

    /// <summary>In the plain form in which stores know it.</summary>
    public ProductStruct ToStruct() => category switch
    {
        Category.CharacterUnlock => new(ID, (int)category, character!.ID, 1),
        Category.GameModeUnlock => new(ID, (int)category, gameMode!.ID, 1),
        _ => new(ID, (int)category, currencyContent!.ID, currencyAmount),
    };
}

public readonly record struct ProductStruct(string productID, int productCategory, string contentID, int contentAmount);
