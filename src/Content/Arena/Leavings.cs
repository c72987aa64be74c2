using System.Runtime.CompilerServices;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>
/// What people, cars and seasons have left on the floor. Each takes the colour of the ground and gives it back as it is now.
/// Places are in metres, from the middle of the thing.
/// </summary>
internal static class Leavings
{
    private static readonly Color Chalk = Hex("#CFC8BA"), Iron = Hex("#4A5160"), Rubber = Hex("#3A404C"), Warning = Hex("#B39352");
    private static readonly Color[] Petals = [Hex("#D9D3C3"), Hex("#CFAE55")];
    private static readonly Color[] Autumn = [Hex("#B9803F"), Hex("#8E9448"), Hex("#C4A052"), Hex("#9A5F3C")];

    /// <summary>Blown together here and there.</summary>
    [MethodImpl(CompiledCode.FastAtOnce)]
    public static Color Leaves(Color ground, float x, float z)
    {
        const float Cell = .55f;
        int column = (int)MathF.Floor(x / Cell), row = (int)MathF.Floor(z / Cell);
        float chance = SmoothStep(.55f, .9f, Paving.Patch(x, z, 3.7f)) * .4f + .012f, number = Paving.Noise(column + 71, row);
        if (number > chance) return ground;

        float turn = Paving.Noise(column, row + 29) * MathF.Tau;
        (float sin, float cos) = MathF.SinCos(turn);
        Vector2 from = new(x / Cell - column - .3f - .4f * Paving.Noise(column, row), z / Cell - row - .5f);
        float along = (from.X * cos + from.Y * sin) * Cell / .085f, across = (from.Y * cos - from.X * sin) * Cell / .042f;
        if (along * along + MathF.Abs(across) > 1) return ground;
        return Autumn[(int)(turn * 10) % Autumn.Length] * (MathF.Abs(across) < .16f ? .8f : 1);
    }

    /// <summary>In small groups, between tufts that nobody has mown.</summary>
    [MethodImpl(CompiledCode.FastAtOnce)]
    public static Color Flowers(Color ground, float x, float z)
    {
        const float Cell = .3f;
        int column = (int)MathF.Floor(x / Cell), row = (int)MathF.Floor(z / Cell);
        float number = Paving.Noise(column, row + 53);
        Vector2 from = Cell * new Vector2(x / Cell - column - .3f - .4f * number, z / Cell - row - .5f);
        if (number > .9f && Paving.Patch(x, z + 20, 2.2f) > .6f)
            return from.Length() is var radius && radius < .05f ? (radius < .02f ? Petals[1] : Petals[column & 1]) : ground;

        // Three blades that lean apart.
        float up = -from.Y / .11f, aside = MathF.Abs(from.X);
        bool isBlade =
            number < .3f && up is > 0 and < 1 && (aside < .012f * (1.2f - up) || MathF.Abs(aside - .05f * up) < .012f * (1.2f - up));
        return isBlade ? ground * 1.2f : ground;
    }

    /// <summary>Someone has drawn it before it got dark.</summary>
    public static Color Hopscotch(Color ground, Vector2 from)
    {
        const float Size = .52f, Line = .022f;
        ReadOnlySpan<int> rows = [1, 1, 2, 1, 2, 1];
        float row = from.Y / Size + rows.Length / 2f;
        if (row < 0 || row >= rows.Length) return ground;

        float column = from.X / Size + rows[(int)row] / 2f;
        if (column < -Line || column > rows[(int)row] + Line) return ground;
        bool isLine = MathF.Min(MathF.Abs(row - MathF.Round(row)), MathF.Abs(column - MathF.Round(column))) * Size < Line;
        bool isRubbedOff = Paving.Noise((int)(from.X * 45), (int)(from.Y * 45)) < .3f;
        return isLine && !isRubbedOff ? Lerp(ground, Chalk, .7f) : ground;
    }

    public static Color Manhole(Color ground, Vector2 from)
    {
        const float Radius = .42f;
        float radius = from.Length();
        if (radius > Radius) return ground;
        bool isRaised = radius > Radius - .06f || (MathF.Abs(from.X * 9 % 1) < .55f && MathF.Abs(from.Y * 9 % 1) < .55f);
        return isRaised ? Iron : Iron * .72f;
    }

    /// <summary>Two wheels that came around a bend too fast.</summary>
    /// <param name="from">From the middle of the bend.</param>
    public static Color Skid(Color ground, Vector2 from, float bend, float begin, float end)
    {
        const float Track = 1.4f, Width = .11f;
        float angle = MathF.Atan2(from.X, from.Y), aside = MathF.Abs(MathF.Abs(from.Length() - bend) - Track / 2);
        if (aside > Width || angle < begin || angle > end) return ground;
        return Lerp(ground, Rubber, .65f * SmoothStep(begin, end, angle) * (1 - SmoothStep(.6f * Width, Width, aside)));
    }

    /// <summary>Tells feet where a platform ends.</summary>
    public static Color Studs(Color ground, float along, float across)
    {
        const float Pitch = .11f;
        float x = along / Pitch - MathF.Round(along / Pitch), z = across / Pitch - MathF.Round(across / Pitch);
        return Lerp(ground, Warning, .6f) * (x * x + z * z < .09f ? 1.12f : .9f);
    }
}
