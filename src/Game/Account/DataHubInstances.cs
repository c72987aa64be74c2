using System.Collections.ObjectModel;

namespace Skirmora.Game;

/// <summary>One record for each asset of a list, in its order.</summary>
public sealed class DataHubInstances<TInstance, TData>(IEnumerable<TData> data, Func<TData, TInstance> create)
    : ReadOnlyCollection<TInstance>([.. data.Select(create)]), IReadOnlyListExtra<TInstance>
    where TInstance : AbstractDataHubInstance<TData>
    where TData : AbstractDataHubAsset
{
    public TInstance Get(TData data) =>
        Find(data) ?? throw new KeyNotFoundException($"{data} is in no list of the content.");

    public TInstance Get(string id) =>
        Find(id) ?? throw new KeyNotFoundException($"{id} is in no list of the content.");

    public TInstance? Find(TData? data)
    {
        foreach (TInstance it in this)
            if (it.Data == data) return it;
        return null;
    }

    public TInstance? Find(string id)
    {
        foreach (TInstance it in this)
            if (it.ID == id) return it;
        return null;
    }
}

/// <summary>Records that stand out among those of their kind. The content says which.</summary>
public static class DataHubInstancesExtensions
{
    extension(DataHubInstances<CharacterInstance, CharacterData> _)
    {
        /// <summary>Pays for levels.</summary>
        public CurrencyInstance? OutGamePromotionCurrency =>
            DataHub.Currencies.Find(CharacterOutgamePromotionTable.I.promotionCurrency);
    }

    extension(DataHubInstances<TalentInstance, TalentData> _)
    {
        public CurrencyInstance? UnlockCurrency => DataHub.Currencies.Find(TalentSettings.I.currencyForUnlock);

        /// <summary>Pays for the levels of talents.</summary>
        public CurrencyInstance? PromotionCurrency => DataHub.Currencies.Find(TalentSettings.I.currencyForPromotion);
    }

    extension(DataHubInstances<ShopItemInstance, ShopItemData> items)
    {
        /// <summary>What can be bought without going to the shop.</summary>
        public ShopItemInstance? InstantPurchaseInstance => items.Find(ShopSettings.I.instantPurchaseData);
    }
}
