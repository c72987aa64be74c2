namespace Skirmora.Game;

public readonly record struct OpenGamePadWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;

/// <summary>The controls on the screen. They act while the player has a character to control.</summary>
public sealed class UIGamePadWindow : AbstractUICanvas<UIGamePadWindow, OpenGamePadWindow>, IInitializable
{
    public override bool IsFullscreen => false;

    public CharacterControl? Control { get; set; }

    public bool HasControl => Control is not null;

    /// <summary>There is nothing left to do: it works from its first frame on.</summary>
    void IInitializable.Initialize() { }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterInitializationBegin>(it => Take(it.control, it.control));
        SubscribeGameEvent<IngameCharacterDeinitializationBegin>(it => Take(it.control, null));
    }

    private bool Take(CharacterControl concerned, CharacterControl? now)
    {
        if (!concerned.IsMyPlayer) return false;
        Control = now;
        if (HasControl) RewiredInputController.Refresh();
        return true;
    }
}
