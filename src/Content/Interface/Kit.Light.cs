namespace Skirmora.Content.Interface;

/// <summary>Light that lies over a picture.</summary>
public static partial class Kit
{
    public static GameObject Shine(float size, Color color) =>
        Layers(new Disc { Color = color, IsLight = true, Inset = size * .25f, Blur = size * .2f }).Sized(size, size);

    /// <summary>Beams that fall out of a point, between two turns clockwise from the top.</summary>
    public static GameObject Beams(int count, float from, float to, float radius, Color color)
    {
        var beams = new Disc[count];
        for (int i = 0; i < count; i++)
        {
            // Uneven ones look like light; even ones look like a wheel.
            float middle = float.Lerp(from, to, (i + .5f + .3f * MathF.Sin(i * 2.4f)) / count);
            float half = (to - from) / count * (.22f + .2f * MathF.Sin(i * 5.1f));
            beams[i] = new()
            {
                Color = color.WithAlpha(color.A * (.65f + .35f * MathF.Sin(i * 3.7f))), IsLight = true,
                Inset = radius * .5f, Blur = radius * .26f, From = middle - half, To = middle + half,
            };
        }
        return Layers([.. beams, new Drifting()]).Sized(2 * radius, 2 * radius);
    }

    /// <summary>Specks of light that float around a point, between two distances.</summary>
    public static GameObject Sparks(int count, float nearest, float farthest, Color color)
    {
        var sparks = new GameObject[count];
        for (int i = 0; i < count; i++)
        {
            // The golden angle never puts two in a line.
            (float sin, float cos) = MathF.SinCos(i * 2.4f);
            float distance = float.Lerp(nearest, farthest, (i * .618f) % 1), size = 3 + i % 3;
            sparks[i] = Layers(new Disc { Color = color.WithAlpha(.35f + i % 4 * .15f), IsLight = true })
                .At(Anchors.Middle, sin * distance, cos * distance).Sized(size, size);
        }
        return Layers([.. sparks, new Drifting()]).Sized(2 * farthest, 2 * farthest);
    }
}

/// <summary>Turns so slowly that one only feels it.</summary>
public sealed class Drifting : Component
{
    private const float Speed = 4;

    protected override void OnFrame()
    {
        Area area = gameObject.Need<Area>();
        area.Angle = (area.Angle + Speed * Time.UnscaledDelta) % 360;
    }
}
