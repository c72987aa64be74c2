namespace Quillmark;

/// <summary>Gives the walkable ground, as it is now, to the mesh renderer beside it.</summary>
public sealed class NavMeshRenderer : Component
{
    private static readonly Color color = new(.2f, .9f, .5f, 1);

    protected override void OnStart()
    {
        (List<Vector3> vertices, List<int> triangles) = Navigation.Triangulate();
        gameObject.Need<MeshRenderer>().mesh = new(
            [.. vertices.Select(static it => new Vertex(it, Vector3.UnitY, color))],
            [.. triangles.Select(static it => checked((ushort)it))]);
    }
}
