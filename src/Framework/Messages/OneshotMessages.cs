using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>
/// Something that the player has to see once, even after a restart. A display of that scope has to be open to take it.
/// </summary>
public readonly record struct OneshotMessageData(string scopeName, string messageKey);

/// <summary>Shows the message that waits under its scope, until the player clicks it away.</summary>
public sealed class OneshotMessageDisplay : AbstractGameEventBaseComponent
{
    /// <summary>Also the message's place in the preferences, so nothing else may be kept under this name.</summary>
    public required string scopeName;
    public required GameObject pivot;
    public required Label label;

    /// <summary>Files a message, for the next display of the scope that opens.</summary>
    public static void Enqueue(string scopeName, string messageKey) => Preferences.SetString(scopeName, messageKey);

    public static void Dequeue(string scopeName) => Preferences.Delete(scopeName);

    public override void ForceRefresh()
    {
        string? text = Preferences.HasKey(scopeName) ? Localization.Get(Preferences.GetString(scopeName)) : null;
        Log.Info($"{scopeName} => {text ?? "NONE"}");
        if (text is not null) label.Text = text;
        pivot.SetActive(text is not null);
    }

    public void OnClick()
    {
        Dequeue(scopeName);
        ForceRefresh();
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<OneshotMessageData>(it => it.scopeName == scopeName, it =>
        {
            Enqueue(scopeName, it.messageKey);
            ForceRefresh();
        });
        SubscribeGameEvent<LocalizationLanguageChanged>(_ => ForceRefresh());
    }
}

/// <summary>Stands on the screen that a message leads to: whoever gets there needs no notice any more.</summary>
public sealed class OneshotMessageDisposer : Component
{
    public required string scopeName;

    protected override void OnEnable() => OneshotMessageDisplay.Dequeue(scopeName);
}
