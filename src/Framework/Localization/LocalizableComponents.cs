using Quillmark.DebugUtility;
using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>Keeps the element beside it in the player's language.</summary>
public abstract class AbstractLocalizableComponent<TComponent> : AbstractGameEventBaseComponent where TComponent : Component
{
    public string key = "";

    /// <summary>From 1 on, it also hears of languages that are announced to this group alone.</summary>
    public int group = -1;

    /// <summary>By default after the parts of the game that work out texts for others.</summary>
    public int order = 1000;

    private TComponent? component;
    private object?[]? formatValueArrayCache;

    public string Key => UseExternalKey ? ExternalKey! : key;

    public bool UseExternalKey => !string.IsNullOrEmpty(ExternalKey);

    /// <summary>A key from elsewhere, which comes before the authored one.</summary>
    protected virtual string? ExternalKey => null;

    /// <summary>How many values the text takes. That stays so.</summary>
    protected virtual int FormatValueArrayLength => 0;

    /// <summary>All keys that there are, to choose from.</summary>
    public static string[] GetAvailableLocalizationKeys()
    {
        string[] availableKeys = new string[Localization.Count];
        Localization.CopyAvailableLocalizationKeys(availableKeys);
        return availableKeys;
    }

    public override void ForceRefresh() => LocalizeComponent(GetLocalizedText(Key, Localization.Language));

    protected virtual void UpdateFormatValueArray(object?[] values) { }

    /// <summary>Puts a finished text into the element.</summary>
    protected abstract void LocalizeComponent(TComponent component, string text);

    /// <summary>Already the first picture shows the text.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        if (!IsStarted) ForceRefresh();
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<LocalizationLanguageChanged>(OnLocalizationLanguageChanged, order: order);
        if (group >= 1) SubscribeGameEvent<LocalizationLanguageChanged>(OnLocalizationLanguageChanged, group, order);
    }

    private void OnLocalizationLanguageChanged(LocalizationLanguageChanged data) =>
        LocalizeComponent(GetLocalizedText(Key, data.language));

    private string GetLocalizedText(string key, SystemLanguage language)
    {
        string text = Localization.Get(key, language);
        return FormatValueArrayLength > 0 ? Localization.Main.Format(key, text, GetFormatValueArray(), gameObject) : text;
    }

    private object?[] GetFormatValueArray()
    {
        formatValueArrayCache ??= new object?[FormatValueArrayLength];
        UpdateFormatValueArray(formatValueArrayCache);
        return formatValueArrayCache;
    }

    private void LocalizeComponent(string text)
    {
        component ??= gameObject.Get<TComponent>();
        if (component is not null) LocalizeComponent(component, text);
        else
            LocalizationSettings.Instance?.LogAssertionFormat(
                "{0} Not Found => gameObject:{1}", typeof(TComponent).Name, gameObject.InstanceID);
    }
}

public abstract class AbstractLocalizableText : AbstractLocalizableComponent<Label>
{
    /// <summary>The keys of texts that stand directly before and after.</summary>
    public string prefix = "", suffix = "";

    /// <summary>Each language names its font under the key.</summary>
    public bool swapFont;
    public string fontKey = "";

    protected override void LocalizeComponent(Label component, string text)
    {
        if (prefix != "") text = Localization.Get(prefix) + text;
        if (suffix != "") text += Localization.Get(suffix);
        UpdateLabelText(component, text);
        if (swapFont) UpdateLabelFont(component, Localization.Get(fontKey));
    }

    protected abstract void UpdateLabelText(Label label, string localizedText);

    protected abstract void UpdateLabelFont(Label label, string fontResourcePath);
}

/// <summary>For texts that may carry tags.</summary>
public abstract class AbstractLocalizableRichText : AbstractLocalizableText
{
    protected override void UpdateLabelText(Label label, string localizedText) => label.UpdateText(localizedText);

    protected override void UpdateLabelFont(Label label, string fontResourcePath) => label.UpdateFont(fontResourcePath);
}

/// <summary>For texts that are shown as they are written.</summary>
public abstract class AbstractLocalizablePlainText : AbstractLocalizableText
{
    protected override void UpdateLabelText(Label label, string localizedText) => PlainTextExtensions.UpdateText(label, localizedText);

    protected override void UpdateLabelFont(Label label, string fontResourcePath) =>
        PlainTextExtensions.UpdateFont(label, fontResourcePath);
}

/// <summary>Fills the label beside it: <c>new LocalizableRichText("Shop.Price", it.To(offer => offer.PriceValue))</c></summary>
public sealed class LocalizableRichText(Binding<string>? source = null, params Binding[] values) : AbstractLocalizableRichText
{
    private readonly Binding[] parts = source is null ? values : [source, .. values];

    protected override string? ExternalKey => source?.Value;

    protected override int FormatValueArrayLength => values.Length;

    protected override void UpdateFormatValueArray(object?[] formatValues)
    {
        for (int i = 0; i < values.Length; i++) formatValues[i] = values[i].AnyValue;
    }

    protected override void SubscribeGameEvents()
    {
        base.SubscribeGameEvents();
        foreach (Binding part in parts) part.Changed += ForceRefresh;
    }

    protected override void UnsubscribeGameEvents()
    {
        base.UnsubscribeGameEvents();
        foreach (Binding part in parts) part.Changed -= ForceRefresh;
    }
}

public sealed class LocalizablePlainText : AbstractLocalizablePlainText;

/// <summary>Shows the picture that each language names under the key.</summary>
public sealed class LocalizablePlainImage : AbstractLocalizableComponent<Image>
{
    protected override void LocalizeComponent(Image component, string text) => component.UpdateSprite(text);
}
