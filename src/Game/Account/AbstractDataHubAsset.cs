namespace Skirmora.Game;

/// <summary>Something of which the player keeps a record.</summary>
public abstract class AbstractDataHubAsset : Asset, IStringIdentity
{
    public string ID => Name;

    /// <summary>Under this the player's saves know one value. Neither the name nor the suffix may ever change.</summary>
    public string UserDataKey(string suffix) => $"{Name}.{suffix}";
}

/// <summary>All assets of one kind, in the order in which players see them.</summary>
public abstract class AbstractDataHubAssetSettings<TSettings, TItem>
    : AbstractReadOnlyEngineObjectListAutoSingletonAsset<TSettings, TItem>
    where TSettings : AbstractDataHubAssetSettings<TSettings, TItem>, new()
    where TItem : Asset;
