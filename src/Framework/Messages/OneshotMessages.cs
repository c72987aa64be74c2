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

    public override void ForceRefresh()
    {
        bool isWaiting = Preferences.HasKey(scopeName);
        if (isWaiting) label.Text = Localization.Get(Preferences.GetString(scopeName));
        pivot.SetActive(isWaiting);
    }

    public void OnClick()
    {
        Preferences.Delete(scopeName);
        ForceRefresh();
    }

    protected override void SubscribeGameEvents() => SubscribeGameEvent<OneshotMessageData>(it =>
    {
        if (it.scopeName != scopeName) return false;
        Preferences.SetString(scopeName, it.messageKey);
        ForceRefresh();
        return true;
    });
}

/// <summary>Stands on the screen that a message leads to: whoever gets there needs no notice any more.</summary>
public sealed class OneshotMessageDisposer : Component
{
    public required string scopeName;

    protected override void OnEnable() => Preferences.Delete(scopeName);
}
