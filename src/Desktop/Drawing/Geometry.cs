using System.Runtime.InteropServices;
using Raylib_cs;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Triangles on the graphics card, in one of two layouts.</summary>
internal sealed unsafe class Geometry : IDisposable
{
    private const int FloatType = 0x1406, ShortType = 0x1402, ByteType = 0x1401;
    private const uint Position = 0, Normal = 2, Color = 3;

    private readonly uint layout = Rlgl.LoadVertexArray();
    private readonly uint corners, triangles;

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
        Rlgl.EnableVertexArray(layout);
        (corners, triangles) = Upload<LitCorner>(packed, mesh.Triangles);
        Attribute(Position, 3, FloatType, false, sizeof(LitCorner), 0);
        Attribute(Normal, 4, ShortType, true, sizeof(LitCorner), 12);
        Attribute(Color, 4, ByteType, true, sizeof(LitCorner), 20);
        Rlgl.DisableVertexArray();
        Count = mesh.Triangles.Length;
    }

    /// <summary>For whatever has its light in its colours.</summary>
    public Geometry(ReadOnlySpan<BrushCorner> corners, ReadOnlySpan<ushort> triangles, bool changes = false)
    {
        Rlgl.EnableVertexArray(layout);
        (this.corners, this.triangles) = Upload(corners, triangles, changes);
        StartAt(0);
        Rlgl.DisableVertexArray();
        Count = triangles.Length;
    }

    /// <summary>The number of indexes, three for each triangle.</summary>
    public int Count { get; }

    /// <summary>From the mesh's own origin to its farthest corner.</summary>
    public float Radius { get; }

    public void Draw() => Draw(0, Count);

    public void Draw(int first, int count)
    {
        Rlgl.EnableVertexArray(layout);
        Rlgl.DrawVertexArrayElements(first, count, null);
    }

    /// <summary>Replaces the beginning of what was uploaded.</summary>
    public void Change(ReadOnlySpan<BrushCorner> newCorners, ReadOnlySpan<ushort> newTriangles)
    {
        fixed (void* first = newCorners) Rlgl.UpdateVertexBuffer(corners, first, newCorners.Length * sizeof(BrushCorner), 0);
        Rlgl.EnableVertexArray(layout);
        fixed (void* first = newTriangles)
            Rlgl.UpdateVertexBufferElements(triangles, first, newTriangles.Length * sizeof(ushort), 0);
    }

    /// <summary>Indexes have 16 bits: the next ones count from this corner on.</summary>
    public void CountFrom(int corner)
    {
        Rlgl.EnableVertexArray(layout);
        Rlgl.EnableVertexBuffer(corners);
        StartAt(corner);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(layout);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(triangles);
    }

    private static (uint, uint) Upload<T>(ReadOnlySpan<T> corners, ReadOnlySpan<ushort> triangles, bool changes = false)
        where T : unmanaged
    {
        fixed (void* cornerData = corners, triangleData = triangles)
            return (
                Rlgl.LoadVertexBuffer(cornerData, corners.Length * sizeof(T), changes),
                Rlgl.LoadVertexBufferElement(triangleData, triangles.Length * sizeof(ushort), changes));
    }

    private static void StartAt(int corner)
    {
        Attribute(Position, 3, FloatType, false, sizeof(BrushCorner), corner * sizeof(BrushCorner));
        Attribute(Color, 4, ByteType, true, sizeof(BrushCorner), corner * sizeof(BrushCorner) + 12);
    }

    private static void Attribute(uint place, int parts, int type, bool isShare, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(place, parts, type, isShare, stride, offset);
        Rlgl.EnableVertexAttribute(place);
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
