using System.Runtime.InteropServices;

namespace Skirmora.Engine;

/// <summary>
/// What a canvas last showed. On a canvas of its own it can fade out long after the real thing is gone, and there is nothing
/// in it to press.
/// </summary>
/// <param name="part">Keeps only this object and what lies on it.</param>
public sealed class Afterimage(Canvas canvas, GameObject? part = null) : Component
{
    private readonly Drawn[] picture = [.. canvas.Drawn.ToArray().Where(it => part is null || IsOn(it.Graphic.gameObject, part))];

    internal void AddTo(List<Drawn> drawn, in Matrix3x2 matrix, float alpha)
    {
        int first = drawn.Count;
        drawn.AddRange(picture);
        foreach (ref Drawn it in CollectionsMarshal.AsSpan(drawn)[first..])
            it = it with { Matrix = it.Matrix * matrix, Alpha = it.Alpha * alpha };
    }

    private static bool IsOn(GameObject? it, GameObject part)
    {
        while (it is not null && it != part) it = it.Parent;
        return it is not null;
    }
}
