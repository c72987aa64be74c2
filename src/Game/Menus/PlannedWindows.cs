namespace Skirmora.Game;

// Screens that the menus will have one day. No button leads to them yet.
public readonly record struct OpenBattlePassWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenAchievementWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenCreditWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenLeaderboardWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenPostboxWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenShopWindow(Template Prefab) : IUICanvasRegistry;

// Ways that nobody asks for yet: each scene is loaded by whoever ends the one before it.
public readonly record struct RequestLoadCutscene(int buildIndex);
public readonly record struct RequestLoadLobbyScene;
public readonly record struct RequestLoadTitleScene;

/// <summary>A window that takes the whole screen and leaves everything else to its content.</summary>
public abstract class FullscreenWindow<TCanvas, TCanvasRegistry> : AbstractUICanvas<TCanvas, TCanvasRegistry>
    where TCanvas : FullscreenWindow<TCanvas, TCanvasRegistry>
    where TCanvasRegistry : struct, IUICanvasRegistry
{
    public sealed override bool IsFullscreen => true;
}

public sealed class UIBattlePassWindow : FullscreenWindow<UIBattlePassWindow, OpenBattlePassWindow>;
public sealed class UIAchievementWindow : FullscreenWindow<UIAchievementWindow, OpenAchievementWindow>;
public sealed class UICreditWindow : FullscreenWindow<UICreditWindow, OpenCreditWindow>;
public sealed class UILeaderboardWindow : FullscreenWindow<UILeaderboardWindow, OpenLeaderboardWindow>;
public sealed class UIPostboxWindow : FullscreenWindow<UIPostboxWindow, OpenPostboxWindow>;
public sealed class UIShopWindow : FullscreenWindow<UIShopWindow, OpenShopWindow>;
