namespace Quillmark.SimplePlayFab;

/// <summary>What travels to the backend and back, as text.</summary>
public static class PlayFabJsonUtility
{
    public const string LogHeader = nameof(PlayFabJsonUtility);

    public static string SerializeObject<TObject>(TObject value) => BackendJson.Write(value);

    public static TObject? DeserializeObject<TObject>(string text) => BackendJson.Read<TObject>(text);

    /// <summary>The same result, as another type of event.</summary>
    public static TResult As<TResult>(this BackendResult result) where TResult : BackendResult
    {
        TResult copy = DeserializeObject<TResult>(SerializeObject(result))!;
        (copy.Request, copy.CustomData) = (result.Request, result.CustomData);
        return copy;
    }

    /// <summary>All that the lists can sell, as the backend takes it in. For those who set one up.</summary>
    public static string GetPlayFabCatalogFile(IEnumerable<IPlayFabCatalogItemTypeContainer> containers)
    {
        string version = PlayFabSession.Settings.CatalogVersion;
        PlayFabCatalogItem[] items =
            [.. containers.SelectMany(it => it.ToPlayFabCatalogItemTypeCollection()).Select(it => it.GetPlayFabCatalogItem())];
        foreach (PlayFabCatalogItem it in items) it.CatalogVersion = version;

        string header = $"[{Application.ProductName}.Catalog]";
        Log.Info(string.Join('\n',
            [.. items.Select(it => $"{header} Item added => {it.ItemId}"), $"{header} Saved {items.Length} of {items.Length} items."]));
        return SerializeObject(new PlayFabCatalog { CatalogVersion = version, Catalog = [.. items] });
    }

    public static string GetPlayFabCurrencyFile(IEnumerable<IPlayFabCurrencyTypeContainer> containers)
    {
        PlayFabCurrency[] all = [.. containers.SelectMany(it => it.ToPlayFabCurrencyTypeCollection()).Select(it => it.ToPlayFabCurrency())];
        foreach (PlayFabCurrency it in all) Log.Info($"[{LogHeader}.Currency] Item added => {it.CurrencyCode}");
        Log.Info($"[{LogHeader}.Currency] Saved {all.Length} of {all.Length} items.");
        return SerializeObject(all);
    }
}

/// <summary>The notes on a catalogue's item: a map, written as text.</summary>
public static class PlayFabCustomDataUtility
{
    public static object ToPlayFabCustomData(Dictionary<string, string> data) => PlayFabJsonUtility.SerializeObject(data);

    public static Dictionary<string, string> ToDictionary(object customData) =>
        PlayFabJsonUtility.DeserializeObject<Dictionary<string, string>>(
            customData as string ?? PlayFabJsonUtility.SerializeObject(customData)) ?? [];
}
