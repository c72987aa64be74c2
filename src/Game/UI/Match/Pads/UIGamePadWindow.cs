namespace Skirmora.Game.UI;

public readonly record struct OpenGamePadWindow(Template Prefab) : IUICanvasRegistry;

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
        if (!concerned.Property.Identity.IsMyPlayer) return false;
        Control = now;
        return true;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Input.MouseAim = Aim;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Input.MouseAim = null;
    }

    /// <summary>From the character to whatever stands under the mouse. People point at bodies, not at feet.</summary>
    private Vector2 Aim(Vector2 mouse)
    {
        const float ChestHeight = 0.8f;
        if (!Control.Exists() || Camera.Main is not { } camera) return default;
        Vector2 place = mouse / Screen.Canvas;
        Vector3 way = camera.ViewportToWorld(new(place.X, 1 - place.Y), ChestHeight) - Control.transform.Position;
        return new(way.X, -way.Z);
    }
}
