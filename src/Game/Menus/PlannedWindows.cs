namespace Skirmora.Game;

// Screens that the menus will have one day. No button leads to them yet.
public readonly record struct OpenAchievementWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenCreditWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenLeaderboardWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenPostboxWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;

public sealed class UIAchievementWindow : FullscreenWindow<UIAchievementWindow, OpenAchievementWindow>;
public sealed class UICreditWindow : FullscreenWindow<UICreditWindow, OpenCreditWindow>;
public sealed class UILeaderboardWindow : FullscreenWindow<UILeaderboardWindow, OpenLeaderboardWindow>;
public sealed class UIPostboxWindow : FullscreenWindow<UIPostboxWindow, OpenPostboxWindow>;

// These have no window at all: news in a match have a place on its screen, and a chest brings its own.
public readonly record struct OpenPlatformWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenGameAnnounceWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenChestUnpackWindow(GameObject? client, ChestContext chest) : IUICanvasRegistry
{
    public Template Prefab => chest.Data.unpackWindowPrefab;
}

// Nobody tells of these yet. A window announces itself from its creation to its end.
public readonly record struct AnyCanvasEnabled(GameObject gameObject, bool isFullscreen);
public readonly record struct AnyCanvasDisabled(string windowName);

// Ways that nobody asks for yet: each scene is loaded by whoever ends the one before it.
public readonly record struct RequestLoadCutscene(int buildIndex);
public readonly record struct RequestLoadLobbyScene;
public readonly record struct RequestLoadTitleScene;
