using Skirmora.Content.Interface;
using static Skirmora.Content.ArenaKit;
using static Skirmora.Content.Palette;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>
/// Houses with shops along a pavement at night, behind the menus. Z runs from the houses towards the camera. It is made
/// for photos, so it may be fine.
/// </summary>
public sealed class Street
{
    private const float HouseFront = -3.5f, Kerb = -1.5f, HalfLength = 12;

    private static readonly Color warmPane = Hex("#FFC66B"), shopLight = Hex("#FFD08A"), shopGlow = new(.29f, .16f, .06f);
    private static readonly Color earth = Hex("#8C4B36"), leaves = Hex("#4F8A4A");

    private static readonly House[] houses =
    [
        new(-9.8f, 4.6f, 5.2f, Hex("#8A5A66"), Hex("#E0D8CC"), Green, HasShop: false),
        new(-5.1f, 4.6f, 6.6f, Hex("#4C7B80"), Hex("#D8D2BE"), Vermilion, HasShop: true),
        new(-.5f, 4.4f, 5.6f, Hex("#A65B45"), Hex("#E8DCC6"), Blue, HasShop: true),
        new(4, 4.4f, 6.4f, Hex("#7D6B94"), Hex("#E0D8CC"), Amber, HasShop: false),
        new(8.6f, 4.6f, 5.4f, Hex("#A98A52"), Hex("#E8DCC6"), Green, HasShop: true),
    ];

    private static readonly Lazy<Mesh> mesh = new(() => new Street().Build());

    private readonly Random random = new(7);
    private readonly Shape shape = new();

    /// <summary>With whoever stands in it.</summary>
    public static GameObject Create(params ReadOnlySpan<GameObject> people)
    {
        var street = new GameObject(
            new GameObject(new MeshRenderer { mesh = mesh.Value }),
            StreetLamp(7).At(-3.25f, .1f, 90), StreetLamp(7).At(2.6f, -1.9f, 90),
            Crate(1).At(-4.7f, 1, 6), Crate(.8f).At(-4.5f, 2.15f, -12), Crate(.72f).At(-4.8f, 1.1f, 26, height: 1),
            Crate(1.05f).At(4.6f, .3f, -9), Crate(.9f).At(5.3f, 1.8f, 17));
        foreach (House it in houses)
            if (it.HasShop)
                new GameObject(new Light { color = shopGlow })
                    .At(it.Middle - .35f, HouseFront + 1.1f, height: 1.3f).SetParent(street);
        foreach (MeshRenderer it in street.AllBelow<MeshRenderer>())
            (it.isStatic, it.materials) = (false, [Material.Still]);
        // The lamps reach nobody: people keep the light of the studio, so that faces stay clear.
        foreach (Light it in street.AllBelow<Light>()) (it.isPassing, it.radius) = (true, .1f);
        foreach (LightBlocker it in street.AllBelow<LightBlocker>()) it.Enabled = false; // or a match lights its arena anew
        foreach (GameObject it in people)
        {
            it.SetParent(street);
            Spotlight(it.transform.LocalPosition with { Y = 0 }).SetParent(street);
        }
        return street;
    }

    /// <summary>Whom the picture is about stands in a pool of warm light.</summary>
    private static GameObject Spotlight(Vector3 place)
    {
        var pool = new EffectRenderer();
        pool.Brush.Pool(default, 2.2f, Amber.WithAlpha(.3f));
        return new(pool, Studio.Lamp()) { transform = { LocalPosition = place } };
    }

    private Mesh Build()
    {
        foreach (House house in houses) AddHouse(house);
        AddGround();
        AddBarrel(1.5f, -.6f, Vermilion);
        AddBarrel(3.7f, -.5f, Green);
        AddPlanter(-1.2f, -2);
        AddPlanter(5.4f, -2);
        AddHydrant(-1, -1);
        return shape.ToMesh();
    }

    private float Luck(float from, float to) => from + (to - from) * random.NextSingle();

    private void AddGround()
    {
        shape.From(Matrix4x4.Identity);
        shape.Paint(Hex("#38404A")).Box(new(0, -.06f, 3), new(2 * HalfLength, .1f, 12), .01f);
        AddSlabs(Hex("#5A6775"), 1, Kerb, 9, -.025f);
        AddSlabs(Hex("#9C8F7C"), .8f, HouseFront, Kerb, .095f);
        for (float x = -HalfLength; x < HalfLength; x += 1.5f)
            shape.Paint(Hex("#B9AD98")).Box(new(x + .75f, .05f, Kerb), new(1.46f, .17f, .2f), .03f);
    }

    private void AddSlabs(Color color, float size, float back, float front, float height)
    {
        const float Joint = .04f;
        for (float x = -HalfLength; x < HalfLength; x += size)
            for (float z = back; z < front - .1f; z += size)
                shape.Paint(color * Luck(.94f, 1.06f)).Box(
                    new(x + size / 2, height, z + size / 2), new(size - Joint, .05f, size - Joint), .008f);
    }

    private void AddHouse(House house)
    {
        Matrix4x4 place = Move(house.Middle, 0, HouseFront);
        shape.From(place).BottomShade = .62f;
        shape.Paint(house.Wall).Box(new(0, house.Height / 2, -1), new(house.Width, house.Height, 2), .05f);
        shape.BottomShade = Shape.UsualBottomShade;
        shape.Paint(house.Trim);
        shape.Box(new(0, house.Height + .06f, -.95f), new(house.Width + .24f, .2f, 2.2f), .04f);
        shape.Box(new(0, 2.25f, .03f), new(house.Width + .05f, .14f, .12f), .03f);
        shape.Box(new(0, .18f, .02f), new(house.Width + .03f, .36f, .1f), .03f);
        AddDoor(house);
        for (float y = 3; y < house.Height - .5f; y += 1.45f)
            for (int column = -1; column <= 1; column++) AddWindow(house, Move(column * house.Width / 3, y, 0) * place);
        if (house.HasShop) AddShop(house);
    }

    private void AddWindow(House house, Matrix4x4 place)
    {
        shape.From(place).Paint(house.Trim);
        shape.Box(new(0, 0, .03f), new(.82f, 1.02f, .1f), .02f);
        shape.Box(new(0, -.54f, .09f), new(.96f, .09f, .2f), .02f);
        shape.Box(new(0, 0, .1f), new(.05f, .84f, .03f), .01f);
        shape.Box(new(0, .08f, .1f), new(.64f, .05f, .03f), .01f);
        bool isLit = Luck(0, 1) < .55f;
        (isLit ? shape.Glow(warmPane) : shape.Paint(Hex("#2A4358"))).Box(new(0, 0, .06f), new(.64f, .84f, .07f), .01f);
        if (Luck(0, 1) < .45f) AddFlowers(house.Accent);
    }

    private void AddFlowers(Color color)
    {
        shape.Paint(earth).Box(new(0, -.42f, .2f), new(.7f, .16f, .16f), .02f);
        for (int i = -2; i <= 2; i++)
            shape.Paint(i % 2 == 0 ? leaves : color).Ball(new(i * .14f, -.31f, .21f), new(.1f, .09f, .09f), 8);
    }

    private void AddDoor(House house)
    {
        shape.From(Move(house.Middle + house.Width * .33f, 0, HouseFront));
        shape.Paint(Hex("#3A2A2A")).Box(new(0, 1.05f, .04f), new(.86f, 1.95f, .1f), .03f);
        shape.Paint(Hex(house.HasShop ? "#7A3B2A" : "#2E5A6B")).Box(new(0, 1.02f, .08f), new(.7f, 1.8f, .08f), .03f);
        shape.Glow(shopLight).Box(new(0, 1.5f, .11f), new(.42f, .5f, .05f), .02f);
    }

    private void AddShop(House house)
    {
        float middle = house.Middle - .35f, width = house.Width * .52f;
        shape.From(Move(middle, 0, HouseFront));
        shape.Glow(shopLight).Box(new(0, 1.2f, .03f), new(width, 1.35f, .08f), .02f);

        shape.Paint(house.Trim).Box(new(0, .5f, .08f), new(width + .13f, .12f, .12f), .02f);
        for (int i = 0; i <= 3; i++)
            shape.Box(new((i / 3f - .5f) * width, 1.2f, .07f), new(.07f, 1.4f, .08f), .02f);
        Color[] goods = [Hex("#7A3B2A"), Hex("#2F4A3A"), Hex("#51406A")];
        for (int i = 0; i < 6; i++)
        {
            Vector3 size = new(.27f, .18f + i % 3 * .1f, .06f);
            shape.Paint(goods[i % 3]).Box(new((i / 6f - .42f) * width, .58f + size.Y / 2, .08f), size, .01f);
        }
        AddAwning(house);
    }

    private void AddAwning(House house)
    {
        const int Stripes = 9;
        float width = house.Width / Stripes;
        for (int i = 0; i < Stripes; i++)
        {
            shape.From(Move(house.Middle + (i - Stripes / 2) * width, 0, HouseFront));
            shape.Paint(i % 2 == 0 ? house.Accent : Hex("#F2E9D6"));
            shape.Box(new(0, 2.1f, .42f), new(width, .06f, .95f), .02f, Turn(30, 0, 0));
            shape.Ball(new(0, 1.855f, .82f), new(width / 2, .13f, .03f), 8);
        }
    }

    private void AddBarrel(float x, float z, Color color) =>
        shape.From(Matrix4x4.Identity).Paint(color).Lathe(Move(x, 0, z), 18,
            (.3f, 0), (.31f, .27f), (.33f, .29f), (.33f, .32f), (.31f, .34f), (.31f, .56f), (.33f, .58f),
            (.33f, .61f), (.31f, .63f), (.31f, .86f), (.28f, .88f), (.27f, .85f), (0, .85f));

    private void AddPlanter(float x, float z)
    {
        shape.From(Move(x, 0, z)).Paint(earth).Box(new(0, .2f, 0), new(1, .4f, .54f), .05f);
        shape.BottomShade = .55f;
        for (int i = 0; i < 7; i++)
        {
            Vector3 spot = Heading(i * 137.5f) * (i == 0 ? 0 : 1) * new Vector3(.36f, 0, .12f);
            shape.Paint(leaves * Luck(.86f, 1.16f)).Ball(
                spot + new Vector3(0, (i == 0 ? .78f : .58f) + Luck(0, .08f), 0), new(.30f, .27f, .30f), 12, 9);
        }
        shape.BottomShade = Shape.UsualBottomShade;
    }

    private void AddHydrant(float x, float z)
    {
        shape.From(Move(x, 0, z)).Paint(Vermilion).Lathe(Matrix4x4.Identity, 14,
            (.17f, 0), (.17f, .06f), (.12f, .08f), (.12f, .42f), (.15f, .44f), (.15f, .48f), (.11f, .54f),
            (.05f, .6f), (0, .62f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            shape.Limb(new(side * .2f, .32f, 0), new(0, .32f, 0), .05f, .05f, 10);
    }

    private sealed record House(
        float Middle, float Width, float Height, Color Wall, Color Trim, Color Accent, bool HasShop);
}
