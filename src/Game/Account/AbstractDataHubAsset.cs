namespace Skirmora.Game;

/// <summary>Something of which the player keeps a record.</summary>
public abstract class AbstractDataHubAsset : Asset, IStringIdentity
{
    public string ID => Name;

    /// <summary>What kind of thing it is, such as "ActiveDashSkillData".</summary>
    public string GetClassName() => GetType().Name;

    /// <summary>The part of a catalogue's entry that is the same for whatever there is once. Its texts are Korean.</summary>
    protected PlayFabCatalogItem DescribeForCatalog(string nameKey, string tooltipKey) => new()
    {
        ItemId = Name,
        ItemClass = GetClassName(),
        DisplayName = Localization.Get(nameKey, SystemLanguage.Korean),
        Description = Localization.Get(tooltipKey, SystemLanguage.Korean),
        IsLimitedEdition = true,
        InitialLimitedEditionCount = 1,
    };

    /// <summary>Under this the player's saves know one value. Neither the name nor the suffix may ever change.</summary>
    public string UserDataKey(string suffix) => $"{Name}.{suffix}";

    /// <summary>The same for one of many, such as step 12 of a season: "Winter.012.IsOpen".</summary>
    public string UserDataKey(int index, string suffix) => UserDataKey($"{index:000}.{suffix}");
}

/// <summary>All assets of one kind, in the order in which players see them.</summary>
public abstract class AbstractDataHubAssetSettings<TSettings, TItem>
    : AbstractReadOnlyEngineObjectListAutoSingletonAsset<TSettings, TItem>, IPlayFabCatalogItemTypeContainer
    where TSettings : AbstractDataHubAssetSettings<TSettings, TItem>, new()
    where TItem : Asset
{
    public List<IPlayFabCatalogItemType> ToPlayFabCatalogItemTypeCollection() => [.. Database.OfType<IPlayFabCatalogItemType>()];
}
