using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>
/// Builds a mesh from solids: turned profiles, limbs, bevelled boxes and flat plates. Each is darker at its bottom,
/// which stands in for contact shade.
/// </summary>
/// <example><code>
/// Mesh mushroom = new Shape()
///     .Paint(Hex("#F2EFE6")).Rod(top: new(0, .4f, 0), bottom: default, .1f, .12f)
///     .Paint(Hex("#E4572E")).Ball(new(0, .4f, 0), new(.3f), from: 0)
///     .ToMesh();
/// </code></example>
public sealed partial class Shape
{
    public const float UsualBottomShade = .8f;

    private readonly List<Vertex> vertices = [];
    private readonly List<ushort> triangles = [];
    private Matrix4x4 origin = Matrix4x4.Identity, place, normalPlace;
    private Bone bone;
    private Color color = Color.White;
    private bool glows;

    /// <summary>Factor for the number of sides of round solids: the same model, finer or coarser.</summary>
    public float Roundness { get; init; } = 1;

    /// <summary>Brightness at the bottom of the following solids; their top has 1.</summary>
    public float BottomShade { get; set; } = UsualBottomShade;

    public IReadOnlyList<Vertex> Vertices => vertices;

    public IReadOnlyList<ushort> Triangles => triangles;

    public Mesh ToMesh() => new([.. vertices], [.. triangles]);

    /// <summary>Good for shadows only: corners at one place become one, whatever their normals and colours.</summary>
    public Mesh ToSilhouette()
    {
        var places = new Dictionary<(Vector3, byte), ushort>();
        var corners = new List<Vertex>();
        ushort[] merged = [.. vertices.Select(Merge)];
        IEnumerable<ushort[]> faces = triangles.Select(index => merged[index]).Chunk(3);
        return new([.. corners], [.. faces.Where(it => it.Distinct().Count() == 3).SelectMany(it => it)]);

        ushort Merge(Vertex it)
        {
            // To the millimetre, because the two ends of a ring differ by a hair.
            (Vector3, byte) place = (Vector3.Round(it.Position * 1000), it.Bone);
            if (places.TryAdd(place, (ushort)corners.Count)) corners.Add(it);
            return places[place];
        }
    }

    /// <summary>The following solids move with this bone and take their coordinates from this point.</summary>
    public Shape Attach(Bone to, Vector3 from = default)
    {
        bone = to;
        return From(Space.Move(from));
    }

    public Shape From(Matrix4x4 newOrigin)
    {
        origin = newOrigin;
        return this;
    }

    public Shape Paint(Color newColor) => Paint(newColor, glows: false);

    public Shape Glow(Color newColor) => Paint(newColor, glows: true);

    private Shape Paint(Color newColor, bool glows)
    {
        (color, this.glows) = (newColor, glows);
        return this;
    }

    public Shape Add(Shape other)
    {
        int offset = vertices.Count;
        vertices.AddRange(other.vertices);
        foreach (ushort index in other.triangles) triangles.Add(checked((ushort)(index + offset)));
        return this;
    }

    /// <summary>Adds a copy in which each triangle is flat: one normal, one colour.</summary>
    public Shape AddFaceted(Shape other)
    {
        for (int i = 0; i < other.triangles.Count; i += 3)
        {
            Vertex a = other.vertices[other.triangles[i]];
            Vertex b = other.vertices[other.triangles[i + 1]];
            Vertex c = other.vertices[other.triangles[i + 2]];
            Vector3 normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            if (normal.LengthSquared() < 1e-12f) continue;

            normal = Vector3.Normalize(normal);
            Color mean = Color.Lerp(Color.Lerp(a.Color, b.Color, .5f), c.Color, 1 / 3f);
            foreach (Vertex corner in (ReadOnlySpan<Vertex>)[a, b, c])
            {
                triangles.Add(checked((ushort)vertices.Count));
                vertices.Add(corner with { Normal = normal, Color = mean });
            }
        }
        return this;
    }

    private void Place(Matrix4x4 at)
    {
        place = at * origin;
        Matrix4x4 linear = place;
        linear.Translation = default;
        Matrix4x4.Invert(linear, out Matrix4x4 inverse);
        normalPlace = Matrix4x4.Transpose(inverse);
    }

    [MethodImpl(CompiledCode.FastAtOnce)]
    private int AddVertex(Vector3 position, Vector3 normal, float brightness = 1)
    {
        vertices.Add(new(
            Vector3.Transform(position, place),
            Vector3.Normalize(Vector3.TransformNormal(normal, normalPlace)),
            glows ? color : color * brightness,
            (byte)bone,
            glows));
        return vertices.Count - 1;
    }

    private void AddQuad(int a, int b, int c, int d)
    {
        AddTriangle(a, b, c);
        AddTriangle(a, c, d);
    }

    /// <summary>Takes the corners in any order: the normals say which side is the front.</summary>
    [MethodImpl(CompiledCode.FastAtOnce)]
    private void AddTriangle(int a, int b, int c)
    {
        Vertex first = vertices[a], second = vertices[b], third = vertices[c];
        Vector3 front = Vector3.Cross(second.Position - first.Position, third.Position - first.Position);
        if (Vector3.Dot(front, first.Normal + second.Normal + third.Normal) < 0) (b, c) = (c, b);
        triangles.Add(checked((ushort)a));
        triangles.Add(checked((ushort)b));
        triangles.Add(checked((ushort)c));
    }
}
