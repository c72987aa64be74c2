namespace Quillmark.SimplePlayFab;

/// <summary>An asset that a backend's catalogue can offer.</summary>
public interface IPlayFabCatalogItemType
{
    PlayFabCatalogItem GetPlayFabCatalogItem();
}

public interface IPlayFabCatalogItemTypeContainer
{
    List<IPlayFabCatalogItemType> ToPlayFabCatalogItemTypeCollection();
}

/// <summary>An asset that a backend can keep as money.</summary>
public interface IPlayFabCurrencyType
{
    PlayFabCurrency ToPlayFabCurrency();
}

public interface IPlayFabCurrencyTypeContainer
{
    List<IPlayFabCurrencyType> ToPlayFabCurrencyTypeCollection();
}

/// <summary>A backend reads all of this by its names.</summary>
public sealed class PlayFabCatalog
{
    public string CatalogVersion = "";
    public List<PlayFabCatalogItem> Catalog = [];
}

public sealed class PlayFabCatalogItem
{
    public string CatalogVersion = "", ItemId = "", ItemClass = "", DisplayName = "", Description = "";
    public Dictionary<string, int>? VirtualCurrencyPrices, RealCurrencyPrices;
    public string[]? Tags;
    public bool IsLimitedEdition;
    public int InitialLimitedEditionCount;

    /// <summary>JSON.</summary>
    public string? CustomData;
    public PlayFabCatalogItemConsumableInfo? Consumable;
    public PlayFabCatalogItemContainerInfo? Container;
    public PlayFabCatalogItemBundleInfo? Bundle;
    public bool CanBecomeCharacter, IsStackable, IsTradable;
    public string? ItemImageUrl;
}

public sealed class PlayFabCatalogItemConsumableInfo
{
    public int UsageCount, UsagePeriod;
    public string? UsagePeriodGroup;
}

public sealed class PlayFabCatalogItemContainerInfo
{
    public string? KeyItemId;
    public string[]? ItemContents, ResultTableContents;
    public Dictionary<string, int>? VirtualCurrencyContents;
}

public sealed class PlayFabCatalogItemBundleInfo
{
    public string[]? BundledItems, BundledResultTables;
    public Dictionary<string, int>? BundledVirtualCurrencies;
}

public sealed class PlayFabCatalogItemDropTable;
public sealed class PlayFabCatalogItemStore;

public sealed class PlayFabCurrency
{
    public string CurrencyCode = "", DisplayName = "";
    public int InitialDeposit, RechargeRate, RechargeMax;
    public string? CurrencyCodeFull;
    public object? GameManagerClassMetadata;
}
