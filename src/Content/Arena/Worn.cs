namespace Skirmora.Content;

/// <summary>What bare feet know of the ground: the only things in an arena that zombies see without a sound.</summary>
internal static class Worn
{
    private const float Height = .012f;

    private static readonly Color Groove = Color.Hex("#6B5A8C").WithAlpha(.34f), Stud = Groove.WithAlpha(.2f);

    /// <summary>In even rows, so that one sees how fast one walks.</summary>
    public static GameObject Studs(Vector2 size)
    {
        const float Pitch = 2.6f, Size = .07f;
        var marks = Marks();
        float right = Pitch * MathF.Floor(size.X / 2 / Pitch), front = Pitch * MathF.Floor(size.Y / 2 / Pitch);
        Vector3 side = new(Size, 0, 0), ahead = new(0, 0, Size);
        for (float x = -right; x < size.X / 2; x += Pitch)
            for (float z = -front; z < size.Y / 2; z += Pitch)
            {
                Vector3 at = new(x, Height, z);
                bool isOnOrnament = at.Length() < Paving.OrnamentRadius;
                if (!isOnOrnament) marks.Brush.Quad(at - side, at - ahead, at + side, at + ahead, Stud, Stud, Stud, Stud);
            }
        return new("Studs", marks) { Layer = (int)Layer.Echo };
    }

    /// <summary>The grooves of the ornament in the middle.</summary>
    public static GameObject Ornament(int rays)
    {
        EffectRenderer marks = Marks();
        foreach (float radius in (float[])[3.4f, 2.28f]) marks.Brush.Ring(new(0, Height, 0), radius - .035f, radius + .035f, Groove);
        for (int i = 0; i < rays; i++)
        {
            Vector3 way = Space.Heading(i * 360f / rays), side = new Vector3(way.Z, 0, -way.X) * .05f, lift = new(0, Height, 0);
            Vector3 inner = way * 2.5f + lift, outer = way * 3.2f + lift;
            marks.Brush.Quad(inner - side, inner + side, outer + side, outer - side, Groove, Groove, Groove, Groove);
        }
        return new("Ornament", marks) { Layer = (int)Layer.Echo };
    }

    private static EffectRenderer Marks() => new() { sortingOrder = -2 };
}
