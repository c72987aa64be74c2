namespace Skirmora.Content.Interface;

/// <summary>How keys find their way through a window.</summary>
public static class Navigation
{
    /// <summary>Has the focus when its window opens.</summary>
    public static GameObject First(this GameObject it)
    {
        it.Add(new FirstFocus());
        return it;
    }

    /// <summary>What happens when the player wants to leave the window.</summary>
    public static GameObject OnBack(this GameObject it, AbstractGameObjectInvokerAsset action)
    {
        it.Add(new BackKey { action = action });
        return it;
    }

    /// <summary>A key that does something in this window, wherever the focus is.</summary>
    public static GameObject OnKey(this GameObject it, string key, AbstractGameObjectInvokerAsset action)
    {
        it.Add(new ShortCut { key = key, action = action });
        return it;
    }

    /// <summary>
    /// For a window or panel that opens in the middle of a fight: nobody presses anything there by accident. Goes on its outermost
    /// object.
    /// </summary>
    public static GameObject Guarded(this GameObject it)
    {
        PressGuard guard = it.Add(new PressGuard());
        Kit.When(Binding.Watch(() => guard.IsPressedInVain), isInVain => isInVain
            ? Kit.Toast("hand", Theme.Amber, Kit.Text("Window.LetGo")).Passes(Passage.Fade) : Kit.Layers())
            .At(Anchors.Bottom, 0, 10).SetParent(it, keepPlace: false);
        return it;
    }

    /// <summary>The key went down, and it was meant for the window that this stands in.</summary>
    public static bool HearsKey(this GameObject it, string key) =>
        EventSystem.Keys.GetButtonDown(key) && EventSystem.Window?.gameObject == it.Root && InputField.Edited is null;
}

public sealed class FirstFocus : Component
{
    protected override void OnEnable() => gameObject.GetAbove<Canvas>()!.Focus ??= gameObject.Need<Selectable>();
}

public sealed class ShortCut : Component
{
    public required string key;
    public required AbstractGameObjectInvokerAsset action;

    protected override void OnFrame()
    {
        if (gameObject.HearsKey(key)) action.Invoke(gameObject);
    }
}

public sealed class BackKey : Component
{
    public required AbstractGameObjectInvokerAsset action;

    protected override void OnCreate() => gameObject.GetAbove<Canvas>()!.Back += () => action.Invoke(gameObject);
}
