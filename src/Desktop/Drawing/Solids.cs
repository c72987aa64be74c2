using Raylib_cs;
using Skirmora.Engine;
using Material = Skirmora.Engine.Material;
using Mesh = Skirmora.Engine.Mesh;

namespace Skirmora.Desktop;

/// <summary>Draws figures and whatever else moves, and their shadows.</summary>
internal sealed class Solids : IDisposable
{
    private const float ShadowReach = 1.5f, ForemostPlace = .94f;

    private readonly Shelf<Mesh, Geometry> geometries = new(static mesh => new Geometry(mesh));
    private readonly StillShader still = new();
    private readonly SolidShader[] shaders;
    private readonly SolidShader[] chequered =
        [new("lit", option: "CHEQUERED"), new("silhouette", option: "CHEQUERED"), new("plain", option: "CHEQUERED")];
    private readonly Vector4[] bones = new Vector4[3 * Skeleton.BoneCount];
    private SolidShader? inUse;

    public Solids() => shaders = [new("lit"), new("silhouette"), new("plain"), new("shadow", "shadow"), still];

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

    /// <summary>Flat on the floor, into a mask.</summary>
    /// <returns>Where in the picture it lies: x and y run from -1 to 1.</returns>
    public Rect DrawShadow(in Lens lens, Renderer it)
    {
        Mesh mesh = it is FigureRenderer figure ? figure.figure[Detail.Shadow] : ((MeshRenderer)it).mesh;
        foreach (Material material in it.materials)
            if (material.shading == Shading.Shadow && Draw(lens, it, mesh, material)) return FindShadow(lens, mesh, material);
        return default;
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

    /// <summary>For the thing that was drawn last.</summary>
    private Rect FindShadow(in Lens lens, Mesh mesh, Material material)
    {
        Vector4 way = material.GetVector(Material.ShadowDirection);
        float floor = material.GetFloat(Material.ShadowHeight);
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (Geometry.Box box in geometries[mesh].Boxes)
            for (int corner = 0; corner < 8; corner++)
            {
                var at = new Vector4(
                    (corner & 1) == 0 ? box.Least.X : box.Most.X, (corner & 2) == 0 ? box.Least.Y : box.Most.Y,
                    (corner & 4) == 0 ? box.Least.Z : box.Most.Z, 1);
                var place = new Vector4(
                    Vector4.Dot(at, bones[3 * box.Bone]), Vector4.Dot(at, bones[3 * box.Bone + 1]),
                    Vector4.Dot(at, bones[3 * box.Bone + 2]), 1);
                place -= way * (MathF.Max(place.Y - floor, 0) / way.Y);
                place = Vector4.Transform(place, lens.ViewProjection);
                Vector2 seen = new Vector2(place.X, place.Y) / place.W;
                (least, most) = (Vector2.Min(least, seen), Vector2.Max(most, seen));
            }
        return new(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

    /// <summary>First its depth alone, so that it doesn't show through itself.</summary>
    private void DrawFading(in Lens lens, FigureRenderer figure)
    {
        Rlgl.ColorMask(false, false, false, false);
        Draw(lens, figure, figure.Mesh, figure.Material);
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableColorBlend();
        Draw(lens, figure, figure.Mesh, figure.Material);
        Rlgl.DisableColorBlend();
    }

    /// <returns>False when it is out of sight.</returns>
    private bool Draw(in Lens lens, Renderer it, Mesh mesh, Material material)
    {
        Geometry geometry = geometries[mesh];
        Matrix4x4 place = it.transform.Matrix;
        float radius = geometry.Radius * MathF.Max(it.transform.Scale.X, it.transform.Scale.Y);
        if (!lens.Sees(place.Translation, radius + ShadowReach)) return false;

        var figure = it as FigureRenderer;
        SolidShader shader = (it is MeshRenderer { isSeeThrough: true } ? chequered : shaders)[(int)material.shading];
        if (inUse != shader) (inUse = shader).Use(lens);
        shader.Set(lens, material, place.Translation, figure?.fade ?? 1, figure?.flash ?? 0);
        // Nearer and smaller by the same part, it covers the same pixels.
        if (figure is { isForemost: true } && material.shading != Shading.Shadow)
            place *= Matrix4x4.CreateScale(ForemostPlace, lens.Eye);
        shader.Place(PlaceBones(figure, place));
        geometry.Draw();
        return true;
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
