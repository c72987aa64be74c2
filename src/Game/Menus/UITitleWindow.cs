namespace Skirmora.Game;

public readonly record struct OpenTitleWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;

/// <summary>Any key leads on.</summary>
public sealed class UITitleWindow : AbstractUICanvas<UITitleWindow, OpenTitleWindow>
{
    private bool isLeaving;

    public override bool IsFullscreen => true;

    public void GoOn()
    {
        if (isLeaving) return;
        isLeaving = true;
        DataHub.Account.LoadLobbyScene();
    }

    /// <summary>A pointer has other places to go to, so it has to find the button.</summary>
    protected override void OnFrame()
    {
        if (EventSystem.Window?.gameObject == gameObject && Input.AnyDown && Input.LastUsed is ControllerKind.Keyboard or ControllerKind.Gamepad) GoOn();
    }
}
