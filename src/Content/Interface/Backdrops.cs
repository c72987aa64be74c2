using static Skirmora.Engine.Space;

namespace Skirmora.Content.Interface;

/// <summary>What lies behind windows that fill the screen.</summary>
public static class Backdrops
{
    private static readonly Dictionary<Figure, Photo> fallen = [];

    /// <summary>The night street, out of focus.</summary>
    public static readonly Photo Street = new("Street", default, () => Studio.Place(
        Content.Street.Create(), Studio.Looking(new(.3f, 1.9f, 6.6f), new(.3f, 1.5f, 0), 42, Ambience.Studio)))
    { Blur = 3.2f, Shade = new(420, 120, 460, 220) };

    /// <summary>One street, and two ways to see it.</summary>
    public static readonly Photo Title = new("Title", default, () => Studio.Place(
        Content.Street.Create(
            Standing(Figures.Pip, 24).At(-1.55f, 2.3f)), TitleCamera(Ambience.Studio)))
    {
        Shade = new(0, 130, 0, 110), Seam = new(28, -108),
        Other = new("Title for zombies", default, () => Studio.Place(
            Standing(Figures.Brute, -17, Material.Silhouette(Palette.Acid, body: .14f, rim: .8f)).At(1.75f, 1.9f),
            Echoes().At(1.75f, 1.9f), TitleCamera(Ambience.Hunt))),
    };

    /// <summary>
    /// From how much further away than usual somebody on the ground is seen: in a narrow window, what lies beside him leaves him little
    /// room, and in a tall one everything is larger.
    /// </summary>
    public static float DistanceOfFallen
    {
        get
        {
            const float Widest = 380, Panels = 808, LeastRoom = 292;
            Vector2 window = Engine.Screen.Canvas;
            return Math.Max(1, Widest * window.Y / Engine.Screen.CanvasHeight / Math.Max(LeastRoom, window.X - Panels));
        }
    }

    /// <summary>Somebody on the ground, seen from above: the match is over.</summary>
    public static Photo Fallen(Figure figure)
    {
        var middle = new Vector3(-1.74f, 0, 1.3f); // of the figure with what it holds and the stars around its head
        if (!fallen.TryGetValue(figure, out Photo? photo))
            fallen.Add(figure, photo = new($"{figure.Name}.Fallen", default, () => Studio.Place(
                Content.Street.Create(Lying(figure).At(-1.9f, 1.7f, -30, height: .17f)),
                Studio.Looking(middle + DistanceOfFallen * new Vector3(0, 5.6f, 3.1f), middle, 32, Ambience.Studio)))
            { Shade = new(470, 200, 470, 120) });
        return photo;
    }

    private static GameObject TitleCamera(Ambience light) => Studio.Looking(new(0, 2, 9), new(0, 1.35f, 0), 27, light);

    private static GameObject Standing(Figure figure, float yaw, Material? material = null)
    {
        var model = new FigureRenderer { figure = figure, detail = Detail.Menu, materials = [material ?? Material.Lit] };
        model.Strike(Studio.IdleOf(figure).At(0) + figure.Presentation);
        return new(new GameObject(model) { transform = { LocalRotation = Transform.Turned(yaw) } });
    }

    private static GameObject Lying(Figure figure)
    {
        var model = new FigureRenderer { figure = figure, detail = Detail.Menu };
        Motion fall = Moods.Dead();
        model.Strike(fall.At(fall.Length));
        var it = new GameObject(model);
        Vector3 neck = PointAbove(0), up = PointAbove(1) - neck;
        // Half upright, so that neither the ground nor the head hides a part of the ring.
        Dizziness(neck + up * .8f + new Vector3(0, .22f, 0), up + Vector3.UnitY).SetParent(it);
        return it;

        Vector3 PointAbove(float height) => model.PointOn(Bone.Head, figure.Skeleton[Bone.Head] + new Vector3(0, height, 0));
    }

    /// <summary>Stars that turn around a head.</summary>
    private static GameObject Dizziness(Vector3 middle, Vector3 axis)
    {
        const float Radius = .24f;
        const int Stars = 5, Sides = 48;
        Vector3 across = Vector3.Normalize(Vector3.Cross(axis, Vector3.UnitY)), up = Vector3.Normalize(Vector3.Cross(across, axis));
        var line = new EffectRenderer();
        Span<LinePoint> ring = stackalloc LinePoint[Sides + 1];
        for (int i = 0; i <= Sides; i++) ring[i] = new(On(i * 360f / Sides));
        line.Brush.Band(ring, .012f, Palette.Gold, Palette.Gold);
        var it = new GameObject(line);
        for (int i = 0; i < Stars; i++)
            new GameObject(new MeshRenderer { mesh = ItemModels.Star, materials = [Material.Still] })
            {
                transform = { LocalPosition = On(i * 360f / Stars + 20), LocalScale = new(.45f) },
            }.SetParent(it);
        return it;

        Vector3 On(float angle) => middle + Radius * (MathF.Cos(angle * Radians) * across + MathF.Sin(angle * Radians) * up);
    }

    /// <summary>What a heavy step sounds like to somebody who sees sound.</summary>
    private static GameObject Echoes()
    {
        const int Sides = 64;
        var rings = new EffectRenderer();
        Span<LinePoint> ring = stackalloc LinePoint[Sides + 1];
        foreach (float radius in (ReadOnlySpan<float>)[1.1f, 1.9f, 2.9f, 4.1f, 5.5f])
        {
            for (int i = 0; i <= Sides; i++) ring[i] = new(Heading(i * 360f / Sides) * radius);
            Color color = Palette.EchoOfZombie.WithAlpha(.95f - radius / 9);
            rings.Brush.Band(ring, .34f, color.WithAlpha(color.A * .22f), color.WithAlpha(0));
            rings.Brush.Band(ring, .035f, color, color.WithAlpha(0));
        }
        return new(rings);
    }
}

public static partial class Kit
{
    /// <summary>A photo over the whole screen, as bright as asked for.</summary>
    public static GameObject Backdrop(Photo photo, float brightness = 1) =>
        Layers(new Backdrop { Photo = photo, Color = Color.White * brightness }).Fill();

    /// <summary>The game's name on the seam between the two worlds of <see cref="Backdrops.Title"/>.</summary>
    public static GameObject WordMark()
    {
        const float HalfGap = 13, Height = 128, Width = 1060;
        Vector2 seam = Backdrops.Title.Seam;
        float middle = float.Lerp(seam.X, seam.Y, Height / 720);
        return Layers(
            Seam(14, Theme.Cyan.WithAlpha(.12f)), Seam(7, Theme.Amber.WithAlpha(.25f)), Seam(3, Color.Hex("FFF2DB")),
            Layers(
                new Shrinking { width = Width },
                Half("SKIR", new(Color.Hex("FFE7B8"), Color.Hex("FF9F2A")), Color.Hex("1A0F08"), 12)
                    .At(Anchors.Top, -HalfGap).Pivoted(1, .5f),
                Sound(18), Sound(13), Sound(8),
                Half("MORA", new(Color.Hex("EFFFC2"), Color.Hex("A6E32E")), Color.Hex("05070A"), 0)
                    .At(Anchors.Top, HalfGap).Pivoted(0, .5f))
                .At(Anchors.Top, middle, Height).Sized(1, 1)).Fill();

        GameObject Sound(float distance)
        {
            GameObject it = Half("MORA", Color.Clear, Theme.Cyan.WithAlpha(.2f), 0);
            it.Need<Label>().Outline = distance;
            return it.At(Anchors.Top, HalfGap).Pivoted(0, .5f);
        }

        GameObject Seam(float width, Color color) => new GameObject(
            new Area(), new Stroke { From = new(seam.X, 0), To = new(seam.Y, 720), Width = width, Color = color }).At(Anchors.Top);

        static GameObject Half(string text, Gradient face, Color rim, float halo)
        {
            GameObject it = Plain(text).In(Theme.Heavy(156, face) with { Spacing = -2, Slant = .12f, Outline = 4 });
            (it.Need<Label>().OutlineColor, it.Need<Label>().Halo) = (rim, halo);
            return it;
        }
    }
}
