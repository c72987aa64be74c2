using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Draws figures and whatever else moves, and their shadows.</summary>
internal sealed unsafe class Solids : IDisposable
{
    private const float ShadowReach = 1.5f, ForemostPlace = .94f;

    private readonly Shelf<Mesh, Geometry> geometries = new(static mesh => new Geometry(mesh));
    private readonly StillShader still = new();
    private readonly ShadowShader shadow = new();
    private readonly SolidShader[] shaders;
    private readonly SolidShader[] chequered =
        [new("lit", option: "CHEQUERED"), new("silhouette", option: "CHEQUERED"), new("plain", option: "CHEQUERED")];
    private readonly Vector4[] bones = new Vector4[3 * Skeleton.BoneCount];
    private SolidShader? inUse;

    public Solids() => shaders = [new("lit"), new("silhouette"), new("plain"), shadow, still];

    public void Draw(in Lens lens, Renderer it)
    {
        switch (it)
        {
            case FigureRenderer figure:
                if (figure.fade >= 1) Draw(lens, figure, figure.Mesh, figure.Material);
                else DrawFading(lens, figure);
                break;
            case MeshRenderer mesh:
                Draw(lens, mesh, mesh.mesh, lens.Camera.ambience.OutlineOf(mesh) ?? mesh.Material);
                break;
        }
    }

    /// <summary>Flat on a floor that has just been drawn.</summary>
    public void DrawShadow(in Lens lens, Renderer it, Floor floor)
    {
        shadow.Floor = floor;
        Mesh mesh = it is FigureRenderer figure ? figure.figure[Detail.Shadow] : ((MeshRenderer)it).mesh;
        foreach (Material material in it.materials)
            if (material.shading == Shading.Shadow) Draw(lens, it, mesh, material);
    }

    /// <summary>For still pictures: finds out what the key light reaches.</summary>
    public void CastShadows(Renderer scenery, List<Renderer> things)
    {
        Lens light = still.BeginShadows(scenery.transform.Position);
        foreach (Renderer it in things)
            Draw(light, it, it is FigureRenderer figure ? figure.Mesh : ((MeshRenderer)it).mesh, Material.Plain);
        End();
    }

    public void End() => inUse = null;

    public void Tidy() => geometries.Tidy();

    public void Dispose()
    {
        geometries.Dispose();
        foreach (SolidShader shader in shaders) shader.Dispose();
        foreach (SolidShader shader in chequered) shader.Dispose();
    }

    /// <summary>First its depth alone, so that it doesn't show through itself.</summary>
    private void DrawFading(in Lens lens, FigureRenderer figure)
    {
        Gl.ColorMask(0, 0, 0, 0);
        Draw(lens, figure, figure.Mesh, figure.Material);
        Gl.ColorMask(1, 1, 1, 1);
        Gl.Enable(Gl.BLEND);
        Gl.BlendFunc(Gl.SRC_ALPHA, Gl.ONE_MINUS_SRC_ALPHA);
        Draw(lens, figure, figure.Mesh, figure.Material);
        Gl.Disable(Gl.BLEND);
    }

    private void Draw(in Lens lens, Renderer it, Mesh mesh, Material material)
    {
        Geometry geometry = geometries[mesh];
        Matrix4x4 place = it.transform.Matrix;
        float radius = geometry.Radius * MathF.Max(it.transform.Scale.X, it.transform.Scale.Y);
        if (!lens.Sees(place.Translation, radius + ShadowReach)) return;

        var figure = it as FigureRenderer;
        SolidShader shader = (it is MeshRenderer { isSeeThrough: true } ? chequered : shaders)[(int)material.shading];
        if (inUse != shader) (inUse = shader).Use(lens);
        shader.Set(lens, material, place.Translation, figure?.fade ?? 1, figure?.flash ?? 0);
        // Nearer and smaller by the same part, it covers the same pixels.
        if (figure is { isForemost: true } && material.shading != Shading.Shadow)
            place *= Matrix4x4.CreateScale(ForemostPlace, lens.Eye);
        shader.Place(PlaceBones(figure, place));
        geometry.Draw();
    }

    /// <summary>Carries the bones into the world. The shader wants the columns, and the last one is always the same.</summary>
    private ReadOnlySpan<Vector4> PlaceBones(FigureRenderer? figure, in Matrix4x4 place)
    {
        int count = figure is null ? 1 : Skeleton.BoneCount;
        ReadOnlySpan<Matrix4x4> posed = figure is null ? default : figure.Bones;
        for (int i = 0; i < count; i++)
        {
            Matrix4x4 columns = Matrix4x4.Transpose(figure is null ? place : posed[i] * place);
            bones[3 * i] = new(columns.M11, columns.M12, columns.M13, columns.M14);
            bones[3 * i + 1] = new(columns.M21, columns.M22, columns.M23, columns.M24);
            bones[3 * i + 2] = new(columns.M31, columns.M32, columns.M33, columns.M34);
        }
        return bones.AsSpan(0, 3 * count);
    }
}
