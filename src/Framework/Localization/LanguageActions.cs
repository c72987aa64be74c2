using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

// What buttons do about the language.

public sealed class SetCurrentLocalizationLanguageAction : AbstractGameObjectInvokerAsset
{
    /// <summary>The game's default when it is left out.</summary>
    public SystemLanguage? desiredLanguage;

    public override void Invoke(GameObject entryPoint) => GameEvent.Broadcast(
        entryPoint.Get<IGameEventBroadcaster>(),
        new SetCurrentLocalizationLanguage(desiredLanguage ?? Localization.DefaultLanguage));
}

public sealed class SetNextLocalizationLanguageAction : AbstractGameObjectInvokerAsset
{
    public override void Invoke(GameObject entryPoint) => Localization.SetNextLocalizationLanguage();
}

public sealed class SetPreviousLocalizationLanguageAction : AbstractGameObjectInvokerAsset
{
    public override void Invoke(GameObject entryPoint) => Localization.SetPreviousLocalizationLanguage();
}

public sealed class ResetCurrentLocalizationLanguageAction : AbstractGameObjectInvokerAsset
{
    public override void Invoke(GameObject entryPoint) =>
        GameEvent.Broadcast(entryPoint.Get<IGameEventBroadcaster>(), new ResetCurrentLocalizationLanguage());
}
