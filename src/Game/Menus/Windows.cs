namespace Skirmora.Game;

// What each window is opened with.
public readonly record struct OpenLobbyWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenAccountWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenAccountNicknameWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenRosterWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenCharacterWindow(CharacterInstance character, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenSkillWindow(SkillInstance skill, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenGameModeWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenSettingsWindow(Template Prefab) : IUICanvasRegistry;

public sealed class UILobbyWindow : AbstractUICanvas<UILobbyWindow, OpenLobbyWindow>
{
    public override bool IsFullscreen => true;
}

public sealed class UIAccountWindow : AbstractUICanvas<UIAccountWindow, OpenAccountWindow>
{
    public override bool IsFullscreen => true;
}

public sealed class UIGameModeWindow : AbstractUICanvas<UIGameModeWindow, OpenGameModeWindow>
{
    public override bool IsFullscreen => true;
}

public sealed class UISettingsWindow : AbstractUICanvas<UISettingsWindow, OpenSettingsWindow>
{
    public override bool IsFullscreen => false;
}

/// <summary>Closes itself when the player has a new name.</summary>
public sealed class UIAccountNicknameWindow : AbstractUICanvas<UIAccountNicknameWindow, OpenAccountNicknameWindow>
{
    public override bool IsFullscreen => false;

    protected override void SubscribeGameEvents() => SubscribeGameEvent<ConfirmAccountNicknameUpdate>(_ =>
    {
        Dispose();
        return true;
    });
}

public sealed class UISkillWindow : AbstractUICanvas<UISkillWindow, OpenSkillWindow>
{
    /// <summary>What the window is about.</summary>
    public required Bound<SkillInstance> skill;

    public override bool IsFullscreen => false;

    protected override void OnCreate()
    {
        skill.Record = Registry.skill;
        base.OnCreate();
    }
}
