namespace Skirmora.Game;

public readonly record struct OpenGameMinimapWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;

/// <summary>Shows humans what lies around them. It always has the shape of the screen; zombies have none.</summary>
public sealed class UIGameMinimapWindow : AbstractUICanvas<UIGameMinimapWindow, OpenGameMinimapWindow>, IInitializable
{
    /// <summary>Has a <see cref="GameCameraMinimap"/>.</summary>
    public required Template minimapCameraPrefab;

    public required RawImage renderImage;

    /// <summary>The picture is as high as this one.</summary>
    public required RenderTexture renderTexture;

    public override bool IsFullscreen => false;

    /// <summary>There is nothing to do before the player comes.</summary>
    void IInitializable.Initialize() { }

    protected override void SubscribeGameEvents() => SubscribeGameEvent<IngameCharacterInitializationBegin>(it => Begin(it.control));

    private bool Begin(CharacterControl control)
    {
        if (!control.IsMyPlayer) return false;
        if (control.data.profile.race.IsZombieRace)
        {
            Dispose();
            return false;
        }
        RenderTexture texture = renderImage.Texture = new(0, renderTexture.Height);
        Fit(texture);
        if (!GameCameraMinimap.Instance.Exists()) minimapCameraPrefab.Instantiate();
        BroadcastGameEvent(new RequestMinimapInitialization(texture));
        return true;
    }

    protected override void OnLateFrame()
    {
        if (renderImage.Texture is { } texture) Fit(texture);
    }

    private void Fit(RenderTexture texture)
    {
        float aspect = (float)Screen.Width / Screen.Height;
        int width = (int)(aspect * texture.Height);
        if (texture.Width == width) return;
        texture.Resize(width, texture.Height);
        Area area = renderImage.Area;
        area.Size = new(aspect * area.Size.Y, area.Size.Y);
    }
}

/// <summary>Sees nothing but the map. It rests until somebody has a picture for it; the one before is free then.</summary>
public sealed class GameCameraMinimap : AbstractGameCameraSingleton<GameCameraMinimap>
{
    public required Camera camera;

    protected override void SubscribeGameEvents()
    {
        base.SubscribeGameEvents();
        SubscribeGameEvent<RequestMinimapInitialization>(it =>
        {
            camera.targetTexture = it.texture;
            camera.Enabled = true;
        });
        camera.Enabled = false;
    }

    protected override void OnDestroy()
    {
        camera.targetTexture = null;
        base.OnDestroy();
    }
}
