namespace Skirmora.Content;

/// <summary>What all arenas have, whatever else stands in them.</summary>
public static class Arena
{
    /// <summary>How far the ground goes on beyond the walls, into the dark.</summary>
    private const float Margin = 8;

    /// <summary>Between the walls and the street around them.</summary>
    private const float Pavement = 1.5f;

    /// <summary>By night it looks like the nothing behind it.</summary>
    private static readonly Color dark = new(.16f, .126f, .14f);

    /// <summary>First all that stands there, then the camera, then what is always to be heard.</summary>
    /// <param name="size">Between the outer walls, in x and z; the middle lies at the origin.</param>
    /// <param name="floor">The colour of the ground at a place, as if it were fully lit.</param>
    public static GameObject[] Build(Vector2 size, Func<float, float, Color> floor, params GameObject[] things) =>
    [
        new("Environment", new EnvironmentControl(),
            new GameObject("Floors", Floor(size, floor)),
            new GameObject("Scenery", [.. things]),
            new GameObject("Outskirts", [.. Outskirts(size / 2)]),
            new GameObject("Border",
                Front(size.X, size.Y / 2), Side(size.X, 0, -size.Y / 2), Side(size.Y, size.X / 2, 0, 90),
                Side(size.Y, -size.X / 2, 0, 90))),
        Moon(),
        new("Plan", new StreetPlan { size = size }),
        Cameras.Following(size),
        new("Night", new SoundAgent { soundManner = Sounds.Night, stopOnDisable = true }),
    ];

    /// <summary>Figures throw their shadows the same way as everything that was lit beforehand.</summary>
    private static GameObject Moon()
    {
        Vector3 way = -Ambience.KeyDirection;
        return new("Moon", new PlanarShadowController { targetMaterials = [Material.Shadow] })
        {
            transform = { LocalRotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), MathF.Asin(-way.Y), 0) },
        };
    }

    /// <summary>
    /// Puts mere models of the bushes and kiosks into an environment that nobody plays in. In a match its master client creates the real
    /// ones.
    /// </summary>
    public static GameObject Furnish(GameObject environment)
    {
        foreach (Pivot_Bush it in environment.AllBelow<Pivot_Bush>()) Put(ArenaKit.Thicket(), it);
        foreach (Pivot_Kiosk it in environment.AllBelow<Pivot_Kiosk>())
            Put(it.kioskData == Kiosks.NightKiosk ? ArenaKit.Kiosk() : ArenaKit.Machine(isOpen: true), it);
        return environment;

        static void Put(GameObject model, Component pivot)
        {
            pivot.Enabled = false;
            model.SetParent(pivot.gameObject, keepPlace: false);
        }
    }

    /// <summary>Where the player begins, in modes that name it.</summary>
    public static GameObject Start(string name, float x, float z, float yaw) =>
        new GameObject(name) { Layer = (int)Layer.Editor }.At(x, z, yaw);

    /// <summary>A bush to hide in.</summary>
    public static GameObject Thicket(float x, float z) =>
        new GameObject("Bush Place", new Pivot_Bush { bushData = Bushes.Thicket }).At(x, z);

    /// <summary>Its counter is in the way from the start, so that ways lead around it.</summary>
    public static GameObject Shop(KioskData data, float x, float z, float yaw = 0) =>
        new GameObject(
            "Kiosk Place", new Pivot_Kiosk { kioskData = data }, new BoxCollider { center = new(0, .7f, 0), size = new(2.4f, 2.4f, 1.3f) })
        { Layer = (int)Layer.Kiosk }.At(x, z, yaw);

    /// <summary>A machine for those who don't want to talk. It stands behind the place that it is for.</summary>
    public static GameObject Machine(float x, float z, float yaw = 0) =>
        new GameObject("Machine Place", new Pivot_Kiosk { kioskData = Kiosks.VendingMachine },
        new BoxCollider { center = new(0, .6f, -1), size = new(1.2f, 2.2f, .8f) })
        { Layer = (int)Layer.Kiosk }.At(x, z, yaw);

    /// <summary>Zombies stand on it all the same, so what is seen of it is an object of its own.</summary>
    private static GameObject Floor(Vector2 size, Func<float, float, Color> paint)
    {
        var picture = new FloorRenderer
        {
            size = size + new Vector2(2 * Margin),
            paint = (x, z) => DistanceOutside(size, x, z) is > 0 and var outside ? StreetAt(outside, x, z) : paint(x, z),
        };
        BoxCollider[] areas = Areas(size);
        var floor = new GameObject("Floor",
        [
            new BoxCollider { center = new(0, -.5f, 0), size = new(size.X, 1, size.Y) }, new GameObject("Floor Picture", picture),
            new GameSceneFloor { boxes = areas }, .. areas,
        ]);
        floor.SetLayer(Layer.Floor);
        return floor;
    }

    /// <summary>Where somebody may appear: all over the place, but not right at the outer walls.</summary>
    private static BoxCollider[] Areas(Vector2 size)
    {
        const float Margin = 1.5f, Spacing = 9;
        Vector2 inside = size - new Vector2(2 * Margin);
        int columns = (int)MathF.Round(inside.X / Spacing), rows = (int)MathF.Round(inside.Y / Spacing);
        Vector2 area = inside / new Vector2(columns, rows);
        return
        [
            .. from column in Enumerable.Range(0, columns)
               from row in Enumerable.Range(0, rows)
               let middle = (new Vector2(column + .5f, row + .5f) * area) - inside / 2
               select new BoxCollider { center = new(middle.X, 0, middle.Y), size = new(1.3f * area.X, 1, 1.3f * area.Y), Enabled = false },
        ];
    }

    /// <summary>Lamps and cars in the street all around, seen by whoever stands at a wall. Nothing high comes before the front.</summary>
    private static IEnumerable<GameObject> Outskirts(Vector2 corner)
    {
        const float Kerb = 1, Lane = 3.6f;
        foreach (int side in (int[])[-1, 1])
        {
            foreach (float along in (float[])[-1, -.35f, .4f, 1.02f])
                yield return ArenaKit.StreetLamp(7.4f).At(side * (corner.X + Kerb), along * corner.Y, 90 * side);
            yield return ArenaKit.Car().At(side * (corner.X + Lane), -.1f * corner.Y, 90 + 90 * side);
            foreach (int way in (int[])[-1, 1])
                yield return ArenaKit.Car().At(way * .62f * corner.X, side * (corner.Y + Lane), 90 * way);
        }
    }

    private static Color StreetAt(float distance, float x, float z) => Color.Lerp(
        distance < Pavement ? Paving.Slabs(x, z) : Paving.Street(distance - Pavement, float.MaxValue), dark,
        Space.SmoothStep(Pavement, Margin, distance));

    private static float DistanceOutside(Vector2 size, float x, float z) =>
        MathF.Max(MathF.Abs(x) - size.X / 2, MathF.Abs(z) - size.Y / 2);

    /// <summary>So low, and seen so far back from where it stops people, that it doesn't hide their legs from the camera.</summary>
    private static GameObject Front(float length, float z)
    {
        GameObject wall = ArenaKit.Wall(length, courses: 1).At(0, z);
        wall.Children[0].transform.LocalPosition = new(0, 0, .3f);
        return wall;
    }

    private static GameObject Side(float length, float x, float z, float yaw = 0) => ArenaKit.Wall(length).At(x, z, yaw);
}
