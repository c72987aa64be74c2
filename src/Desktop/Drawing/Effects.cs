using System.Runtime.InteropServices;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Draws everything that isn't solid: all of it from one buffer, in as few calls as the blending allows.</summary>
internal sealed unsafe class Effects : IDisposable
{
    private const int Capacity = 1 << 17;

    private static readonly Comparison<Renderer> BackToFront = static (a, b) =>
        a.sortingOrder != b.sortingOrder ? a.sortingOrder.CompareTo(b.sortingOrder)
        : BlendOf(a) != BlendOf(b) ? BlendOf(a) - BlendOf(b)
        : a.Turn.CompareTo(b.Turn);

    private readonly Shader shader = new("colored", "colored");
    private readonly Uniform viewProjection;
    private readonly Geometry buffer = new(new BrushCorner[Capacity], new ushort[3 * Capacity], changes: true);
    private readonly List<Renderer> waiting = [];
    private readonly List<BrushCorner> corners = new(Capacity);
    private readonly List<ushort> triangles = new(3 * Capacity);
    private readonly List<Batch> batches = [];
    private readonly Brush brush = new();

    public Effects() => viewProjection = shader["viewProjection"u8];

    public bool IsWaiting => waiting.Count > 0;

    public void Add(Renderer it) => waiting.Add(it);

    /// <summary>Draws what was added, and forgets it.</summary>
    public void Draw(in Lens lens, IReadOnlyList<DrawnLine>? lines = null)
    {
        if (waiting.Count == 0 && lines is not { Count: > 0 }) return;
        waiting.Sort(BackToFront);
        foreach (Renderer it in waiting) Collect(lens, it);
        if (lines is not null)
        {
            Collect(lens, lines, isCovered: true);
            Collect(lens, lines, isCovered: false);
        }
        if (batches.Count > 0) DrawBatches(lens);
        waiting.Clear();
        corners.Clear();
        triangles.Clear();
        batches.Clear();
    }

    public void Dispose()
    {
        shader.Dispose();
        buffer.Dispose();
    }

    private void DrawBatches(in Lens lens)
    {
        buffer.Change(CollectionsMarshal.AsSpan(corners), CollectionsMarshal.AsSpan(triangles));
        Gl.Enable(Gl.BLEND);
        Gl.DepthMask(0);
        Gl.Disable(Gl.CULL_FACE);
        shader.Use();
        viewProjection.Set(lens.ViewProjection);
        for (int i = 0; i < batches.Count; i++)
        {
            Batch batch = batches[i];
            int end = i + 1 < batches.Count ? batches[i + 1].FirstIndex : triangles.Count;
            Gl.BlendFunc(Gl.SRC_ALPHA, batch.Blend == Blend.Add ? Gl.ONE : Gl.ONE_MINUS_SRC_ALPHA);
            buffer.CountFrom(batch.FirstCorner);
            if (!batch.IsCovered) Gl.Disable(Gl.DEPTH_TEST);
            buffer.Draw(batch.FirstIndex, end - batch.FirstIndex);
            if (!batch.IsCovered) Gl.Enable(Gl.DEPTH_TEST);
        }
        Gl.Enable(Gl.CULL_FACE);
        Gl.DepthMask(1);
        Gl.Disable(Gl.BLEND);
    }

    private static Blend BlendOf(Renderer it) => it switch
    {
        EffectRenderer effect => effect.blend,
        SpriteRenderer sprite => sprite.blend,
        LineRenderer line => line.blend,
        ParticleSystem particles => particles.blend,
        _ => Blend.Add,
    };

    private void Collect(in Lens lens, Renderer it)
    {
        brush.Clear();
        switch (it)
        {
            case EffectRenderer effect:
                Billboards.Picture(brush, lens, effect.Brush, effect.transform.Matrix, Color.White.WithAlpha(effect.alpha));
                break;
            case GlowRenderer glow:
                Billboards.Glow(brush, lens, glow.transform.Position, glow.size / 2, glow.color);
                break;
            case SpriteRenderer sprite:
                Billboards.Sprite(brush, lens, sprite);
                break;
            case LineRenderer line:
                Billboards.Line(brush, lens, line);
                break;
            case ParticleSystem particles:
                Billboards.Particles(brush, lens, particles);
                break;
        }
        Append(brush, BlendOf(it));
    }

    private void Collect(in Lens lens, IReadOnlyList<DrawnLine> lines, bool isCovered)
    {
        brush.Clear();
        foreach (DrawnLine it in lines)
            if (it.IsCovered == isCovered) Billboards.Line(brush, lens, it);
        Append(brush, Blend.Cover, isCovered);
    }

    private void Append(Brush it, Blend blend, bool isCovered = true)
    {
        if (it.IsEmpty || corners.Count + it.Corners.Length > Capacity || triangles.Count + it.Triangles.Length > 3 * Capacity)
            return;
        if (batches.Count == 0 || batches[^1].Blend != blend || batches[^1].IsCovered != isCovered
            || corners.Count - batches[^1].FirstCorner + it.Corners.Length > ushort.MaxValue)
            batches.Add(new(blend, isCovered, corners.Count, triangles.Count));

        int offset = corners.Count - batches[^1].FirstCorner;
        foreach (ushort index in it.Triangles) triangles.Add((ushort)(index + offset));
        corners.AddRange(it.Corners);
    }

    private readonly record struct Batch(Blend Blend, bool IsCovered, int FirstCorner, int FirstIndex);
}
