namespace Skirmora.Engine;

/// <param name="Bone">The place in the skeleton of the one bone that moves this corner; 0 for what doesn't bend.</param>
/// <param name="Glows">Shines by itself, also in the dark.</param>
public readonly record struct Vertex(Vector3 Position, Vector3 Normal, Color Color, byte Bone = 0, bool Glows = false) : ICorner;

/// <summary>Triangles as plain data. The window's program uploads a mesh when it first draws it.</summary>
public sealed class Mesh(Vertex[] vertices, ushort[] triangles)
{
    public Vertex[] Vertices { get; } = vertices;

    /// <summary>Three indexes each, counter-clockwise seen from the front.</summary>
    public ushort[] Triangles { get; } = triangles;
}
