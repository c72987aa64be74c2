using System.Runtime.InteropServices;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>
/// The colours of a quad from top to bottom. They are multiplied by their opacity on the way to the graphics card, so quads
/// that cover and quads that only add light share a batch.
/// </summary>
internal readonly record struct Shade(Gradient Color, float Alpha = 1, bool IsLight = false)
{
    public uint At(float depth)
    {
        Color color = Color.Top == Color.Bottom ? Color.Top : Color.At(depth);
        float alpha = color.A * Alpha;
        return new Color(color.R * alpha, color.G * alpha, color.B * alpha, IsLight ? 0 : alpha).Pack();
    }

    /// <summary>In the colour of a tag, if there is one.</summary>
    public Shade In(Color? color) => color is { } it ? this with { Color = it } : this;
}

/// <summary>Collects the quads of a frame and draws them in as few calls as there are textures and clips in turn.</summary>
internal sealed unsafe partial class Quads : IDisposable
{
    /// <summary>As many as 16 bits can count the corners of.</summary>
    private const int Capacity = 1 << 14;

    private readonly Corner[] corners = new Corner[4 * Capacity];
    private readonly List<Run> runs = [];
    private readonly Shader shader = new("flat", "flat"), plain = new("flat", "flat", "PLAIN");
    private readonly Uniform windowSize, picture, plainWindowSize;
    private readonly int layout = Gl.New(Gl.GenVertexArrays), cornerBuffer, triangleBuffer;
    private int count;

    public Quads()
    {
        (windowSize, picture, plainWindowSize) = (shader["windowSize"u8], shader["picture"u8], plain["windowSize"u8]);
        var triangles = new ushort[6 * Capacity];
        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < triangles.Length; i++) triangles[i] = (ushort)(i / 6 * 4 + order[i % 6]);

        Gl.BindVertexArray(layout);
        cornerBuffer = Gl.Upload(Gl.ARRAY_BUFFER, null, corners.Length * sizeof(Corner), changes: true);
        fixed (void* first = triangles)
            triangleBuffer = Gl.Upload(Gl.ELEMENT_ARRAY_BUFFER, first, triangles.Length * sizeof(ushort), changes: false);
        Attribute(0, 2, Gl.FLOAT, false, 0);
        Attribute(1, 2, Gl.FLOAT, false, 8);
        Attribute(2, 4, Gl.UNSIGNED_BYTE, true, 16);
        Gl.BindVertexArray(0);
        if (!GraphicsChip.IsThere) sheet.Begin((int)Sheet.Width, (int)Sheet.Height);
    }

    /// <summary>Carries the following corners to their place in the window.</summary>
    public Matrix3x2 Matrix { get; set; } = Matrix3x2.Identity;

    public int Count => count;

    public void Clear()
    {
        count = 0;
        runs.Clear();
        items.Clear();
    }

    /// <summary>For the following quads.</summary>
    /// <param name="isOpaque">They hide whatever is behind them, which is cheaper.</param>
    /// <param name="isAlive">The texture shows something else than in the frame before.</param>
    public void Use(int texture, Rect clip, bool isOpaque = false, bool isAlive = false)
    {
        var run = new Run(texture, clip, isOpaque, isAlive, count);
        if (runs.Count == 0 || runs[^1] with { First = count } != run) runs.Add(run);
    }

    public void Add(Sprite sprite, Rect rect, uint top, uint bottom)
    {
        if (count == Capacity) return;
        float right = sprite.X + sprite.Width, lower = sprite.Y + sprite.Height;
        Span<Corner> quad = corners.AsSpan(4 * count++, 4);
        if (Matrix.IsIdentity)
        {
            quad[0] = new(new(rect.X, rect.Y), new(sprite.X, sprite.Y), top);
            quad[1] = new(new(rect.X, rect.Bottom), new(sprite.X, lower), bottom);
            quad[2] = new(new(rect.Right, rect.Bottom), new(right, lower), bottom);
            quad[3] = new(new(rect.Right, rect.Y), new(right, sprite.Y), top);
            return;
        }
        quad[0] = new(Vector2.Transform(new(rect.X, rect.Y), Matrix), new(sprite.X, sprite.Y), top);
        quad[1] = new(Vector2.Transform(new(rect.X, rect.Bottom), Matrix), new(sprite.X, lower), bottom);
        quad[2] = new(Vector2.Transform(new(rect.Right, rect.Bottom), Matrix), new(right, lower), bottom);
        quad[3] = new(Vector2.Transform(new(rect.Right, rect.Y), Matrix), new(right, sprite.Y), top);
    }

    public void Add(Sprite sprite, Rect rect, in Shade shade) => Add(sprite, rect, shade.At(0), shade.At(1));

    /// <summary>
    /// An area without a picture. Half of a pixel's price is its texture, but this takes a call of its own: for large ones.
    /// </summary>
    public void Fill(Rect rect, in Shade shade)
    {
        Run pictures = runs[^1];
        runs.Add(pictures with { Texture = 0, First = count });
        Add(default, rect, shade);
        runs.Add(pictures with { First = count });
    }

    /// <summary>Any four corners in turn, each with its point of the texture.</summary>
    public void Add(ReadOnlySpan<Vector2> places, ReadOnlySpan<Vector2> sources, uint color)
    {
        if (count == Capacity) return;
        Span<Corner> quad = corners.AsSpan(4 * count++, 4);
        for (int i = 0; i < 4; i++) quad[i] = new(Vector2.Transform(places[i], Matrix), sources[i], color);
    }

    /// <param name="size">Of the window, in the units that quads and clips came in.</param>
    /// <param name="isAlone">Nobody else draws on the window, which is black underneath.</param>
    public void Draw(Vector2 size, bool isAlone)
    {
        Vector2 pixels = new Vector2(Screen.Width, Screen.Height) / size;
        var area = new Rect(0, 0, size.X, size.Y);
        if (isAlone && GraphicsChip.KeepsPicture)
        {
            ForgetStills();
            area = FindChanges(size, pixels).Overlap(area);
        }
        else
        {
            ForgetChanges();
            if (!GraphicsChip.IsThere && pixels == Vector2.One) MergeStills(area);
        }
        if (area.Width <= 0 || area.Height <= 0) return;
        Gl.Disable(Gl.DEPTH_TEST);
        Gl.Disable(Gl.CULL_FACE);
        Gl.Enable(Gl.BLEND);
        Gl.BlendFunc(Gl.ONE, Gl.ONE_MINUS_SRC_ALPHA);
        Gl.Enable(Gl.SCISSOR_TEST);
        if (isAlone)
        {
            Clip(area, size.Y, pixels);
            Target.Clear(Color.Black);
        }
        plain.Use();
        plainWindowSize.Set(size);
        shader.Use();
        windowSize.Set(size);
        Upload(corners.AsSpan(0, 4 * count));
        Gl.BindVertexArray(layout);
        for (int i = 0; i < runs.Count; i++)
        {
            Run run = runs[i];
            int end = i + 1 < runs.Count ? runs[i + 1].First : count;
            Rect clip = run.Clip.Overlap(area);
            if (end == run.First || clip.Width <= 0 || clip.Height <= 0) continue;
            Clip(clip, size.Y, pixels);
            if (run.Texture == 0) plain.Use();
            else picture.Set(0, run.Texture);
            if (run.IsOpaque) Gl.Disable(Gl.BLEND);
            Draw(run.First, end - run.First);
            if (run.IsOpaque) Gl.Enable(Gl.BLEND);
            if (run.Texture == 0) shader.Use();
        }
        PaintStills(size);
        Gl.Disable(Gl.SCISSOR_TEST);
    }

    public void Dispose()
    {
        sheet.Dispose();
        Gl.Free(Gl.DeleteVertexArrays, layout);
        Gl.Free(Gl.DeleteBuffers, cornerBuffer);
        Gl.Free(Gl.DeleteBuffers, triangleBuffer);
        shader.Dispose();
        plain.Dispose();
    }

    private void Upload(ReadOnlySpan<Corner> quads)
    {
        Gl.BindBuffer(Gl.ARRAY_BUFFER, cornerBuffer);
        fixed (void* first = quads) Gl.BufferSubData(Gl.ARRAY_BUFFER, 0, quads.Length * sizeof(Corner), first);
    }

    private static void Draw(int first, int count) =>
        Gl.DrawElements(Gl.TRIANGLES, 6 * count, Gl.UNSIGNED_SHORT, (ushort*)null + 6 * first);

    private static void Clip(Rect clip, float height, Vector2 pixels, Vector2 shift = default)
    {
        Vector2 from = Vector2.Round(new Vector2(clip.X, height - clip.Bottom) * pixels) + shift;
        Vector2 to = Vector2.Round(new Vector2(clip.Right, height - clip.Y) * pixels) + shift;
        Gl.Scissor((int)from.X, (int)from.Y, (int)(to.X - from.X), (int)(to.Y - from.Y));
    }

    private static void Attribute(int place, int parts, int type, bool isShare, int offset)
    {
        Gl.VertexAttribPointer(place, parts, type, isShare ? 1 : 0, sizeof(Corner), (void*)offset);
        Gl.EnableVertexAttribArray(place);
    }

    private readonly record struct Run(int Texture, Rect Clip, bool IsOpaque, bool IsAlive, int First);

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Corner(Vector2 Place, Vector2 Source, uint Color);
}
