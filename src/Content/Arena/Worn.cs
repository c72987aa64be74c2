namespace Skirmora.Content;

/// <summary>What bare feet know of the ground: all that zombies see of an arena without a sound.</summary>
internal static class Worn
{
    private const float Height = .012f;

    public static readonly Color Groove = Color.Hex("#6B5A8C").WithAlpha(.34f);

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
