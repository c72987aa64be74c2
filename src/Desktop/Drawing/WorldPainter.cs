using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Draws what each camera sees: the floor with its shadows, what stands on it, and then whatever is see-through.</summary>
internal sealed unsafe class WorldPainter : IDisposable
{
    private readonly Solids solids = new();
    private readonly Scenery scenery = new();
    private readonly Effects effects = new(), background = new();
    private readonly Screens screens = new();
    private readonly Target soft = new(), sharp = new();
    private readonly Shelf<RenderTexture, Target> textures = new(static _ => new Target());

    private readonly List<Renderer> moving = [], fading = [], shaded = [];
    private readonly List<FloorRenderer> floors = [];
    private int frame;

    /// <summary>Costs little on a graphics chip, and too much without one.</summary>
    public bool SmoothsEdges { get; set; }

    /// <inheritdoc cref="Scenery.IsHurried"/>
    public bool IsHurried { set => scenery.IsHurried = value; }

    /// <summary>What a camera drew into its texture, for the interface.</summary>
    public Texture? PictureOf(RenderTexture texture) => textures[texture].Picture;

    /// <param name="isHidden">Something flat will lie over all of the window.</param>
    public void Draw(bool isHidden)
    {
        if (IsLightSeen) scenery.Update(isHidden);
        Begin();
        frame++;
        DrawCameras(intoTextures: true); // when the interface shows them, the processor's other cores are done with them
        if (!isHidden) DrawCameras(intoTextures: false);
        Target.BeginWindow();
        solids.Tidy();
        textures.Tidy();
    }

    /// <summary>What one camera sees, at once, whatever the frame is doing. Its texture is free afterwards.</summary>
    public void Photograph(Camera camera, void* pixels)
    {
        RenderTexture texture = camera.targetTexture!;
        Begin();
        Draw(new Lens(camera));
        Gl.ReadPixels(0, 0, texture.Width, texture.Height, Gl.RGBA, Gl.UNSIGNED_BYTE, pixels);
        Target.BeginWindow();
        textures.Drop(texture);
    }

    private void DrawCameras(bool intoTextures)
    {
        for (int i = 0; i < Camera.All.Count; i++)
            if (Camera.All[i] is var it && it.targetTexture is not null == intoTextures && !HasPicture(it)) Draw(new Lens(it));
    }

    /// <summary>From a frame before, which is good enough.</summary>
    private bool HasPicture(Camera it) => !GraphicsChip.IsThere && frame % it.framesPerPicture != 0
        && it.targetTexture is { } texture && PictureOf(texture) is not null;

    private static bool IsLightSeen
    {
        get
        {
            for (int i = 0; i < Camera.All.Count; i++)
                if (Camera.All[i].ambience.Scenery is null) return true;
            return false;
        }
    }

    private static void Begin()
    {
        Gl.Disable(Gl.BLEND);
        Gl.Enable(Gl.DEPTH_TEST);
        Gl.Enable(Gl.CULL_FACE);
    }

    public void Dispose()
    {
        solids.Dispose();
        scenery.Dispose();
        effects.Dispose();
        background.Dispose();
        screens.Dispose();
        textures.Dispose();
        foreach (Target target in (ReadOnlySpan<Target>)[soft, sharp]) target.Dispose();
    }

    private void Draw(in Lens lens)
    {
        Sort(lens);
        Camera camera = lens.Camera;
        int width = camera.targetTexture?.Width ?? Screen.Width, height = camera.targetTexture?.Height ?? Screen.Height;
        if (moving.Find(static it => it.Material.shading == Shading.Still) is { } scenery) solids.CastShadows(scenery, moving);
        bool hasBackground = background.IsWaiting;
        if (hasBackground) DrawBackground(lens, width, height);

        bool isSmooth = SmoothsEdges && camera.targetTexture is null && !camera.isOverlay;
        if (camera.targetTexture is { } texture) textures[texture].Begin(width, height, camera.ambience.Background);
        else if (isSmooth) sharp.Begin(width, height, camera.ambience.Background);
        else
        {
            Target.BeginWindow();
            if (!camera.isOverlay) Target.Clear(camera.ambience.Background);
        }
        if (hasBackground) screens.Copy(soft.Picture!);

        DrawWorld(lens);
        if (!isSmooth) return;
        Target.BeginWindow();
        screens.Smooth(sharp.Picture!);
    }

    private void DrawWorld(in Lens lens)
    {
        foreach (FloorRenderer floor in floors) DrawFloor(lens, floor);
        if (floors.Count > 0) GraphicsChip.Begin(); // other cores draw the floor while this one prepares the rest
        scenery.Draw(lens);
        foreach (Renderer it in moving) solids.Draw(lens, it);
        solids.End();
        foreach (Renderer it in fading) solids.Draw(lens, it);
        solids.End();
        effects.Draw(lens, lens.Camera.targetTexture is null && !lens.Camera.isOverlay ? DrawnLines.All : null);
    }

    /// <summary>Nothing else is there yet that could hide a shadow or be hidden by it.</summary>
    private void DrawFloor(in Lens lens, FloorRenderer it)
    {
        if (scenery.DrawFloor(lens, it) is not { } floor) return;
        Gl.Disable(Gl.DEPTH_TEST);
        foreach (Renderer thing in shaded) solids.DrawShadow(lens, thing, floor);
        solids.End();
        Gl.Enable(Gl.DEPTH_TEST);
    }

    private void DrawBackground(in Lens lens, int width, int height)
    {
        int coarseness = GraphicsChip.IsThere ? 2 : 4; // nobody sees the difference, but the processor feels it
        soft.Begin(width / coarseness, height / coarseness, lens.Camera.ambience.Background);
        background.Draw(lens);
        GraphicsChip.Finish(); // later, whatever lies in the window would be waited for as well
    }

    private void Sort(in Lens lens)
    {
        moving.Clear();
        fading.Clear();
        shaded.Clear();
        floors.Clear();
        bool hasBakedLight = lens.Camera.ambience.Scenery is null;
        for (int i = 0; i < Renderer.All.Count; i++)
        {
            Renderer it = Renderer.All[i];
            if (!lens.Camera.Sees(it.gameObject) || it.gameObject.IsLeaving) continue;
            switch (it)
            {
                case MeshRenderer { isStatic: true } mesh when hasBakedLight && scenery.TryShow(lens, mesh):
                    break;
                case FloorRenderer floor:
                    floors.Add(floor);
                    break;
                case FigureRenderer { fade: < 1 } figure:
                    if (figure.fade > 0) fading.Add(it);
                    break;
                case FigureRenderer or MeshRenderer:
                    moving.Add(it);
                    if (it.materials.Length > 1) shaded.Add(it);
                    break;
                case EffectRenderer { alpha: <= 0 }:
                    break; // even an empty background would cost as much as the whole window
                case EffectRenderer { isBackground: true }:
                    background.Add(it);
                    break;
                default:
                    effects.Add(it);
                    break;
            }
        }
    }
}
