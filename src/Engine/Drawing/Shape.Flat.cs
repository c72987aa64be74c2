/*
 * Adds boxes, plates and leaves to the vertex and index lists that the shape collects. Each solid
 * first calls Place, which sets the transforms that AddVertex then applies. Corners may be listed
 * in either winding, because AddTriangle turns the triangle towards its normals. Indexes have 16
 * bits, and a shape that outgrows them throws an OverflowException.
 */
using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>Solids with flat faces.</summary>
public partial class Shape
{
    /// <summary>A box whose normals run over its bevelled edges, so the edges catch light.</summary>
    [MethodImpl(CompiledCode.FastAtOnce)]
    public Shape Box(Vector3 center, Vector3 size, float bevel = .03f, Matrix4x4? turn = null, float taper = 1)
    {
        // The left factor applies first, so the box turns around its own middle before it moves.
        Place((turn ?? Matrix4x4.Identity) * Space.Move(center));
        Vector3 half = size / 2;
        // The cap keeps the faces from vanishing: a side of .02 has a half of .01 and a bevel of
        // at most .009. With a bevel of 0 the edge quads and corner triangles are still added, but
        // have no area.
        bevel = Roundness < .5f ? 0 : MathF.Min(bevel, .9f * MathF.Min(half.X, MathF.Min(half.Y, half.Z)));

        // Every corner has one vertex per axis, which lies on the face across that axis.
        int first = vertices.Count;
        for (int corner = 0; corner < 8; corner++)
        {
            // The bits of the corner number choose the side: 1 for x, 2 for y, 4 for z. Corner 3
            // lies at +x, +y, -z.
            bool isTop = (corner & 2) != 0;
            Vector3 side = new((corner & 1) * 2 - 1, isTop ? 1 : -1, (corner >> 2) * 2 - 1);
            Vector3 inner = side * (half - new Vector3(bevel));
            for (int axis = 0; axis < 3; axis++)
            {
                Vector3 position = inner, normal = default;
                position[axis] = side[axis] * half[axis];
                normal[axis] = side[axis];
                if (isTop) position *= new Vector3(taper, 1, taper);
                AddVertex(position, normal, isTop ? 1 : BottomShade);
            }
        }

        for (int axis = 0; axis < 3; axis++)
        {
            // For axis 0 the steps are 1, 2 and 4, so the two faces take corners 0, 2, 6, 4 and 1,
            // 3, 7, 5: around the rim, as AddQuad needs.
            int u = (axis + 1) % 3, v = (axis + 2) % 3;
            int along = 1 << axis, stepU = 1 << u, stepV = 1 << v;
            foreach (int face in (ReadOnlySpan<int>)[0, along])
                AddQuad(At(face, axis), At(face + stepU, axis), At(face + stepU + stepV, axis), At(face + stepV, axis));
            foreach (int edge in (ReadOnlySpan<int>)[0, stepU, stepV, stepU + stepV])
                AddQuad(At(edge, u), At(edge + along, u), At(edge + along, v), At(edge, v));
        }
        for (int corner = 0; corner < 8; corner++) AddTriangle(At(corner, 0), At(corner, 1), At(corner, 2));
        return this;

        int At(int corner, int axis) => first + corner * 3 + axis;
    }

    /// <summary>An outline in x and y with a thickness along z. Its first point must see all the others.</summary>
    public Shape Plate(Matrix4x4 at, float thickness, params ReadOnlySpan<(float x, float y)> outline)
    {
        Place(at);
        float half = thickness / 2;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            int first = vertices.Count;
            foreach ((float x, float y) in outline) AddVertex(new(x, y, side * half), new(0, 0, side));
            for (int i = 1; i + 1 < outline.Length; i++) AddTriangle(first, first + i, first + i + 1);
        }

        // Positive for a counter-clockwise outline, so the rim's normals point outwards for either
        // order of points. The outline must enclose an area, since 0 would cancel the normals.
        float winding = MathF.Sign(SignedArea(outline));
        for (int i = 0; i < outline.Length; i++)
        {
            (float x, float y) = outline[i];
            (float nextX, float nextY) = outline[(i + 1) % outline.Length];
            Vector3 normal = new Vector3(nextY - y, x - nextX, 0) * winding;
            int first = AddVertex(new(x, y, -half), normal, .9f);
            AddVertex(new(nextX, nextY, -half), normal, .9f);
            AddVertex(new(nextX, nextY, half), normal, .9f);
            AddVertex(new(x, y, half), normal, .9f);
            AddQuad(first, first + 1, first + 2, first + 3);
        }
        return this;
    }

    /// <summary>A flat diamond that looks up, whatever its tilt, so that foliage stays evenly lit.</summary>
    public Shape Leaf(Matrix4x4 at, float length, float width)
    {
        Place(at);
        // Length and width count from the middle, so the leaf measures 1.8 lengths by 2 widths.
        int first = AddVertex(new(0, 0, length), Vector3.UnitY, 1.08f);
        AddVertex(new(width, 0, 0), new(.25f, 1, 0));
        AddVertex(new(0, 0, -.8f * length), Vector3.UnitY, .85f);
        AddVertex(new(-width, 0, 0), new(-.25f, 1, 0), .94f);
        AddQuad(first, first + 1, first + 2, first + 3);
        return this;
    }

    /// <summary>
    /// The unit square (0, 0), (1, 0), (1, 1), (0, 1) sums to 2 and gives 1; in reverse it gives
    /// -1.
    /// </summary>
    private static float SignedArea(ReadOnlySpan<(float x, float y)> outline)
    {
        float sum = 0;
        for (int i = 0; i < outline.Length; i++)
        {
            (float x, float y) = outline[i];
            (float nextX, float nextY) = outline[(i + 1) % outline.Length];
            sum += x * nextY - nextX * y;
        }
        return sum / 2;
    }
}
