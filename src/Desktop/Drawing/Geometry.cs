using System.Runtime.InteropServices;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Triangles on the graphics card, in one of two layouts.</summary>
internal sealed unsafe class Geometry : IDisposable
{
    private const int Position = 0, Normal = 2, Color = 3;

    private readonly int layout = Gl.New(Gl.GenVertexArrays);
    private readonly int corners, triangles;

    /// <summary>For whatever is lit while it moves.</summary>
    public Geometry(Engine.Mesh mesh)
    {
        var packed = new LitCorner[mesh.Vertices.Length];
        for (int i = 0; i < packed.Length; i++)
        {
            Vertex it = mesh.Vertices[i];
            packed[i] = new(it);
            Radius = MathF.Max(Radius, it.Position.Length());
        }
        Gl.BindVertexArray(layout);
        (corners, triangles) = Upload<LitCorner>(packed, mesh.Triangles);
        Attribute(Position, 3, Gl.FLOAT, false, sizeof(LitCorner), 0);
        Attribute(Normal, 4, Gl.SHORT, true, sizeof(LitCorner), 12);
        Attribute(Color, 4, Gl.UNSIGNED_BYTE, true, sizeof(LitCorner), 20);
        Gl.BindVertexArray(0);
        Count = mesh.Triangles.Length;
    }

    /// <summary>For whatever has its light in its colours.</summary>
    public Geometry(ReadOnlySpan<BrushCorner> corners, ReadOnlySpan<ushort> triangles, bool changes = false)
    {
        Gl.BindVertexArray(layout);
        (this.corners, this.triangles) = Upload(corners, triangles, changes);
        StartAt(0);
        Gl.BindVertexArray(0);
        Count = triangles.Length;
    }

    /// <summary>The number of indexes, three for each triangle.</summary>
    public int Count { get; }

    /// <summary>From the mesh's own origin to its farthest corner.</summary>
    public float Radius { get; }

    public void Draw() => Draw(0, Count);

    public void Draw(int first, int count)
    {
        Gl.BindVertexArray(layout);
        Gl.DrawElements(Gl.TRIANGLES, count, Gl.UNSIGNED_SHORT, (ushort*)null + first);
    }

    /// <summary>Replaces the beginning of what was uploaded.</summary>
    public void Change(ReadOnlySpan<BrushCorner> newCorners, ReadOnlySpan<ushort> newTriangles)
    {
        Gl.BindVertexArray(layout);
        Gl.BindBuffer(Gl.ARRAY_BUFFER, corners);
        fixed (void* first = newCorners) Gl.BufferSubData(Gl.ARRAY_BUFFER, 0, newCorners.Length * sizeof(BrushCorner), first);
        fixed (void* first = newTriangles) Gl.BufferSubData(Gl.ELEMENT_ARRAY_BUFFER, 0, newTriangles.Length * sizeof(ushort), first);
    }

    /// <summary>Indexes have 16 bits: the next ones count from this corner on.</summary>
    public void CountFrom(int corner)
    {
        Gl.BindVertexArray(layout);
        Gl.BindBuffer(Gl.ARRAY_BUFFER, corners);
        StartAt(corner);
    }

    public void Dispose()
    {
        Gl.Free(Gl.DeleteVertexArrays, layout);
        Gl.Free(Gl.DeleteBuffers, corners);
        Gl.Free(Gl.DeleteBuffers, triangles);
    }

    private static (int, int) Upload<T>(ReadOnlySpan<T> corners, ReadOnlySpan<ushort> triangles, bool changes = false)
        where T : unmanaged
    {
        fixed (void* cornerData = corners, triangleData = triangles)
            return (
                Gl.Upload(Gl.ARRAY_BUFFER, cornerData, corners.Length * sizeof(T), changes),
                Gl.Upload(Gl.ELEMENT_ARRAY_BUFFER, triangleData, triangles.Length * sizeof(ushort), changes));
    }

    private static void StartAt(int corner)
    {
        Attribute(Position, 3, Gl.FLOAT, false, sizeof(BrushCorner), corner * sizeof(BrushCorner));
        Attribute(Color, 4, Gl.UNSIGNED_BYTE, true, sizeof(BrushCorner), corner * sizeof(BrushCorner) + 12);
    }

    private static void Attribute(int place, int parts, int type, bool isShare, int stride, int offset)
    {
        Gl.VertexAttribPointer(place, parts, type, isShare ? 1 : 0, stride, (void*)offset);
        Gl.EnableVertexAttribArray(place);
    }

    /// <summary>The bone travels as the fourth part of the normal.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct LitCorner(in Vertex it)
    {
        private readonly Vector3 position = it.Position;
        private readonly short x = Short(it.Normal.X), y = Short(it.Normal.Y), z = Short(it.Normal.Z), bone = it.Bone;
        private readonly uint color = it.Color.WithAlpha(it.Glows ? 0 : 1).Pack();

        private static short Short(float value) => (short)(Math.Clamp(value, -1, 1) * short.MaxValue);
    }
}
