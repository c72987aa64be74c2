namespace Quillmark;

public static class DictionaryExtensions
{
    /// <summary>A missing key is added, with nothing as its value.</summary>
    public static TValue? GetValue<TKey, TValue>(this IDictionary<TKey, TValue?> dictionary, TKey key)
    {
        if (!dictionary.TryGetValue(key, out TValue? value)) dictionary.Add(key, value = default);
        return value;
    }

    public static TValue SetValue<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, TValue value) =>
        dictionary[key] = value;

    public static TSum Sum<TKey, TValue, TSum>(
        this IReadOnlyDictionary<TKey, TValue> collection, Func<TKey, TValue, TSum, TSum> sumFunction) =>
        collection.Aggregate(default(TSum)!, (total, it) => sumFunction(it.Key, it.Value, total));

    /// <summary>The first pair that matches.</summary>
    public static KeyValuePair<TKey, TValue> Find<TKey, TValue>(
        this IReadOnlyDictionary<TKey, TValue> dictionary, Func<KeyValuePair<TKey, TValue>, bool> match,
        KeyValuePair<TKey, TValue> defaultValue = default) => dictionary.FirstOrDefault(match, defaultValue);

    public static TKey FindKey<TKey, TValue>(
        this IReadOnlyDictionary<TKey, TValue> dictionary, Func<KeyValuePair<TKey, TValue>, bool> match,
        TKey defaultValue) => dictionary.Find(match, new(defaultValue, default!)).Key;

    public static TValue FindValue<TKey, TValue>(
        this IReadOnlyDictionary<TKey, TValue> dictionary, Func<KeyValuePair<TKey, TValue>, bool> match,
        TValue defaultValue) => dictionary.Find(match, new(default!, defaultValue)).Value;

    public static bool KeyExists<TKey, TValue>(
        this IReadOnlyDictionary<TKey, TValue> dictionary, Func<KeyValuePair<TKey, TValue>, bool> match) =>
        dictionary.Any(match);

    public static bool ValueExists<TKey, TValue>(
        this IReadOnlyDictionary<TKey, TValue> dictionary, Func<KeyValuePair<TKey, TValue>, bool> match) =>
        dictionary.Any(match);

    public static bool TrueForAll<TKey, TValue>(
        this IReadOnlyDictionary<TKey, TValue> dictionary, Func<KeyValuePair<TKey, TValue>, bool> match) =>
        dictionary.All(match);

    public static Dictionary<TKey2, TValue2> ConvertAll<TKey1, TValue1, TKey2, TValue2>(
        this IReadOnlyDictionary<TKey1, TValue1> dictionary,
        Func<TKey1, TKey2> keyConverter, Func<TValue1, TValue2> valueConverter) where TKey2 : notnull =>
        dictionary.ToDictionary(it => keyConverter(it.Key), it => valueConverter(it.Value));
}
