using Quillmark.DebugUtility;
using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>A text by its key, with values in it. It follows the player's language, the key and the values.</summary>
public sealed class LocalizedBinding(Binding<string> key, params Binding[] values) : Binding<string>, IGameEventSubscriber
{
    /// <summary>After the parts of the game that work out texts for others.</summary>
    private const long Order = 1000;

    private IGameEventSubscription? subscription;

    public string Key => key.Value;

    public override string Value
    {
        get
        {
            string text = Localization.Get(Key);
            return values.Length == 0 ? text : Localization.Format(Key, text, [.. values.Select(it => it.AnyValue)]);
        }
    }

    protected override void StartListening()
    {
        subscription = GameEvent.Subscribe<LocalizationLanguageChanged>(this, OnLanguageChanged, order: Order);
        key.Changed += SignalChange;
        foreach (Binding value in values) value.Changed += SignalChange;
    }

    protected override void StopListening()
    {
        subscription?.Unsubscribe();
        key.Changed -= SignalChange;
        foreach (Binding value in values) value.Changed -= SignalChange;
    }

    private bool OnLanguageChanged(LocalizationLanguageChanged it)
    {
        SignalChange();
        return true;
    }
}

/// <summary>Fills the label beside it: <c>new LocalizableText("Shop.Price", it.To(offer => offer.Price))</c></summary>
public sealed class LocalizableText(Binding<string> key, params Binding[] values)
    : Setter<string>(new LocalizedBinding(key, values))
{
    protected override void Apply(string value)
    {
        if (gameObject.Get<Label>() is { } label) label.Text = value;
        else LocalizationSettings.I.LogError("There is no label for its text.", gameObject);
    }
}

/// <summary>Shows the picture that the player's language names under the key.</summary>
public sealed class LocalizableImage(string key) : Setter<string>(new LocalizedBinding(key))
{
    protected override void Apply(string value)
    {
        if (gameObject.Get<Image>() is { } image) image.Sprite = value;
        else LocalizationSettings.I.LogError("There is no image for its picture.", gameObject);
    }
}
