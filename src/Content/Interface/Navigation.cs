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
}

public sealed class FirstFocus : Component
{
    protected override void OnEnable() => gameObject.GetAbove<Canvas>()!.Focus ??= gameObject.Need<Selectable>();
}

public sealed class BackKey : Component
{
    public required AbstractGameObjectInvokerAsset action;

    protected override void OnCreate() => gameObject.GetAbove<Canvas>()!.Back += () => action.Invoke(gameObject);
}
