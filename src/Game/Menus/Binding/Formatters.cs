namespace Skirmora.Game;

/// <summary>Values that are worked out from others, for windows to follow.</summary>
public static class Formatters
{
    /// <summary>A text by its key, in the player's language. It takes values only if it has a place for the first.</summary>
    public static Binding<string> LocalizableStringFormatter(Binding<string> format, params Binding[] arguments)
    {
        var text = new LocalizedBinding(format.As(static key => key.Replace(@"\n", "\n"))) { Order = 0 };
        return new CombinedBinding<string>(() => text.Key == "" ? "" : Fill(text.Value), [text, .. arguments]);

        string Fill(string text)
        {
            if (arguments.Length == 0 || !text.Contains("{0")) return text;
            try { return string.Format(text, [.. arguments.Select(it => it.AnyValue)]); }
            catch (FormatException error)
            {
                Debug.LogError($"Exception formatting value: {error.Message}");
                return text;
            }
        }
    }

    /// <summary>
    /// An amount of real money, as a country writes it; by default, and for a country that nobody knows, as the player's own does.
    /// </summary>
    public static Binding<string> CurrencyStringFormatter(Binding<float> data, Binding<string>? cultureName = null)
    {
        cultureName ??= "";
        return new CombinedBinding<string>(() => data.Value.ToString("C",
            MoneyFormats.Find(cultureName.Value) ?? MoneyFormats.Find(Application.Locale) ?? MoneyFormats.Find("en")), data, cultureName);
    }

    public static Binding<bool> TrueForAllFormatter(params Binding<bool>[] arguments) => TrueForAllFormatter(arguments, debug: false);

    /// <param name="debug">Writes down what it read, and what came of it.</param>
    public static Binding<bool> TrueForAllFormatter(Binding<bool>[] arguments, bool debug) => Combine(arguments, true, debug);

    public static Binding<bool> TrueForAnyFormatter(params Binding<bool>[] arguments) => TrueForAnyFormatter(arguments, debug: false);

    /// <inheritdoc cref="TrueForAllFormatter(Binding{bool}[], bool)"/>
    public static Binding<bool> TrueForAnyFormatter(Binding<bool>[] arguments, bool debug) => Combine(arguments, false, debug);

    /// <summary>The place of one of several things around a point. The first stands above it, the others follow clockwise.</summary>
    public static Binding<Vector3> Vector3CircularDistributor(Binding<int>? itemIndex = null, Binding<int>? itemCount = null,
        Binding<float>? distance = null)
    {
        (itemIndex, itemCount, distance) = (itemIndex ?? 0, itemCount ?? 1, distance ?? 100f);
        return new CombinedBinding<Vector3>(() =>
        {
            (float sine, float cosine) = MathF.SinCos((float)itemIndex.Value / itemCount.Value * MathF.Tau);
            return new(distance.Value * sine, distance.Value * cosine, 0);
        }, itemIndex, itemCount, distance);
    }

    /// <summary>True while it is out of sight.</summary>
    public static Binding<bool> TransformVisibilityProvider(Transform target, bool debug = false) => Binding.Watch(() =>
    {
        bool isOut = Camera.Main?.WorldToViewport(target.Position) is { } seen && !(seen.X is >= 0 and <= 1 && seen.Y is >= 0 and <= 1);
        if (debug) Debug.Log($"Validating visibility for [Transform] {target.gameObject.Name} => {isOut}");
        return isOut;
    });

    /// <summary>Reads all of them, whatever the first ones say.</summary>
    private static CombinedBinding<bool> Combine(Binding<bool>[] arguments, bool isForAll, bool debug) => new(() =>
    {
        bool value = isForAll;
        for (int i = 0; i < arguments.Length; i++)
        {
            bool part = arguments[i].Value;
            if (debug) Debug.Log($"{i} => {part}");
            value = isForAll ? value & part : value | part;
        }
        if (debug) Debug.Log($"Value => {value}");
        return value;
    }, arguments);
}

/// <summary>What stands in an input field.</summary>
public sealed class RichInputFieldTextProvider(InputField input) : Binding<string>
{
    /// <summary>Not with every letter.</summary>
    public bool OnlyUpdateValueOnEndEdit { get; init; }

    public override string Value => input.Text;

    protected override void StartListening()
    {
        if (OnlyUpdateValueOnEndEdit) input.EndEdit += OnText;
        else input.ValueChanged += OnText;
    }

    protected override void StopListening()
    {
        input.EndEdit -= OnText;
        input.ValueChanged -= OnText;
    }

    private void OnText(string text) => SignalChange();
}
