namespace Skirmora.Game;

public readonly record struct OpenGameHudWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;

/// <summary>What the player sees of a match besides the arena.</summary>
public sealed class UIGameHudWindow : AbstractUICanvas<UIGameHudWindow, OpenGameHudWindow>, IInitializable
{
    public override bool IsFullscreen => false;

    /// <summary>Its parts watch the match by themselves.</summary>
    void IInitializable.Initialize() { }
}
