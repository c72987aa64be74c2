using Quillmark.DebugUtility;

namespace Quillmark.UISystem;

/// <summary>Keeps the element beside it in the player's language.</summary>
public abstract class AbstractLocalizableComponent<TComponent>(LocalizedBinding text) : Component
    where TComponent : Component
{
    /// <summary>Puts a finished text into the element.</summary>
    protected abstract void LocalizeComponent(TComponent component, string text);

    protected override void OnEnable()
    {
        text.Reader = gameObject;
        text.Changed += Refresh;
        Refresh();
    }

    protected override void OnDisable() => text.Changed -= Refresh;

    private void Refresh()
    {
        if (gameObject.Get<TComponent>() is { } component) LocalizeComponent(component, text.Value);
        else
            LocalizationSettings.Instance?.LogAssertionFormat(
                "{0} Not Found => gameObject:{1}", typeof(TComponent).Name, gameObject.InstanceID);
    }
}

/// <summary>Fills the label beside it: <c>new LocalizableRichText("Shop.Price", it.To(offer => offer.Price))</c></summary>
public sealed class LocalizableRichText(LocalizedBinding text) : AbstractLocalizableComponent<Label>(text)
{
    /// <summary>The keys of texts that stand directly before and after.</summary>
    public string prefix = "", suffix = "";

    /// <summary>Each language names its font under the key.</summary>
    public bool swapFont;
    public string fontKey = "";

    public LocalizableRichText(Binding<string> key, params Binding[] values) : this(new LocalizedBinding(key, values)) { }

    protected override void LocalizeComponent(Label component, string text)
    {
        if (prefix != "") text = Localization.Get(prefix) + text;
        if (suffix != "") text += Localization.Get(suffix);
        component.UpdateText(text);
        if (swapFont) component.UpdateFont(Localization.Get(fontKey));
    }
}

/// <summary>Shows the picture that each language names under the key.</summary>
public sealed class LocalizablePlainImage(string key) : AbstractLocalizableComponent<Image>(new(key))
{
    protected override void LocalizeComponent(Image component, string text) => component.UpdateSprite(text);
}
