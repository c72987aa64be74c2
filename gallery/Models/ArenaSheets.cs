using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>Arenas as the match camera sees them, and their pieces by the light of one lamp.</summary>
internal static class ArenaSheets
{
    public static readonly Template[] Templates =
    [
        Plan("NightMarket", NightMarket.Build), Plan("LastStop", LastStop.Build), Plan("BackYard", BackYard.Build),
        Plan("NightMarket-heard", NightMarket.Build, isHeard: true), Plan("LastStop-heard", LastStop.Build, isHeard: true),
        new("arenas/Plaza", () => new([Plaza.Scenery(), Plaza.Greenery(), Cameras.Above(default), .. Crowd()])),
        Piece("Wall", () => ArenaKit.Wall(4)),
        Piece("Crate", () => ArenaKit.Crate(1)),
        Piece("Barrier", ArenaKit.Barrier),
        Piece("Bench", ArenaKit.Bench),
        Piece("Car", ArenaKit.Car),
        Piece("Stand", () => ArenaKit.Stand(Palette.Vermilion)),
        Piece("Wagon", () => ArenaKit.Wagon(5, Palette.Blue, Palette.Gold), 16),
        Piece("Timber", () => ArenaKit.Timber()),
        Piece("Signal", () => ArenaKit.Signal(Palette.Danger)),
        Piece("Brazier", () => ArenaKit.Brazier()),
        Piece("Bush", () => ArenaKit.Thicket()),
        Piece("Kiosk", ArenaKit.Kiosk),
        Piece("Coin", () => Small(ItemModels.Coin), 5),
        Piece("Bundle", () => Small(ItemModels.Bundle), 5),
        Piece("Health pack", () => Small(ItemModels.HealthPack), 5),
    ];

    /// <summary>The whole arena at once, with its bushes and kiosks: as it is, or as a roar in its middle lets zombies see it.</summary>
    private static Template Plan(string name, Func<GameObject[]> build, bool isHeard = false) => new($"arenas/{name}", () =>
    {
        GameObject camera = Cameras.Above(default);
        camera.transform.Position *= 2.9f;
        (camera.Need<Camera>().visibleHeight, camera.Need<Camera>().farPlane) = (34, 140);
        var plan = new GameObject(camera, build().Single(it => it.Name == "Environment"));
        plan.GetBelow<EnvironmentControl>()!.Enabled = false;
        foreach (Renderer it in plan.AllBelow<Renderer>())
            if (it.gameObject.IsLayer(Layer.Echo) != isHeard && it.gameObject.Layer > 0) it.gameObject.SetActive(false);
        if (isHeard)
        {
            camera.Need<Camera>().ambience = Ambience.Hunt;
            new GameObject(new Hold(), new Noise { echo = Echoes.Roar, radius = 11 }).SetParent(plan);
        }
        return Arena.Furnish(plan);
    });

    private static Template Piece(string name, Func<GameObject> create, float fieldOfView = 12) =>
        new($"pieces/{name}", () => UnderALamp(create(), fieldOfView));

    private static GameObject UnderALamp(GameObject piece, float fieldOfView)
    {
        GameObject camera = Cameras.Above(new(0, .6f, 0));
        camera.Need<Camera>().fieldOfView = fieldOfView;
        var floor = new FloorRenderer { size = new(14, 11), paint = static (_, _) => Color.Hex("#747384") };
        return new(camera, new GameObject(floor), piece.At(0, 0, 25), ArenaKit.StreetLamp(6).At(-2.4f, -1.2f, 60));
    }

    private static GameObject Small(Mesh mesh) =>
        new(new MeshRenderer { mesh = mesh, materials = [Material.Lit, Material.Shadow] });

    /// <summary>Everybody, running or walking on the spot.</summary>
    private static IEnumerable<GameObject> Crowd()
    {
        int i = 0;
        foreach (Figure figure in (Figure[])[.. Figures.Humans, .. Figures.Zombies])
        {
            var animator = new Animator
            {
                Controller = Assets.Load<AnimatorController>(figure.Name)!,
                MoveInstead = static () => { },
            };
            animator.SetFloat("Speed", i % 3 / 2f);
            Vector3 place = Space.Heading(i * 360 / 13f) * (i % 2 == 0 ? 3.6f : 1.9f);
            yield return new GameObject(animator, new FigureRenderer { figure = figure, animator = animator })
                .At(.6f + 1.3f * place.X, .6f + place.Z, i * 77);
            i++;
        }
    }
}
