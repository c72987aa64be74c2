namespace Skirmora.Game;

public readonly record struct OpenTitleWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;

/// <summary>Any key leads on.</summary>
public sealed class UITitleWindow : AbstractUICanvas<UITitleWindow, OpenTitleWindow>, IPointerClick
{
    private bool isLeaving;

    public override bool IsFullscreen => true;

    public void GoOn()
    {
        if (isLeaving) return;
        isLeaving = true;
        DataHub.Account.LoadLobbyScene();
    }

    /// <summary>A finger has no keys, so it may press anywhere.</summary>
    public void OnPointerClick(PointerEvent it)
    {
        if (it.IsTouch) GoOn();
    }

    /// <summary>A mouse has other places to go to, so it has to find the button.</summary>
    protected override void OnFrame()
    {
        if (EventSystem.Window?.gameObject == gameObject && EventSystem.AnyDown && Input.LastUsed is ControllerKind.Keyboard or ControllerKind.Gamepad) GoOn();
    }
}
