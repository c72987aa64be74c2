/*
 * Builds a floor of cubes and shows on it which of them a box query hits. TestBoxInstantiator lays
 * the cubes and remembers their renderers; TestScript whitens them through ResetBoxes, asks the
 * physics, and paints the hits red. FollowCamera works independently of both and only needs a
 * target.
 */
namespace Skirmora.Game;

// To see with one's own eyes what a question to the physics finds.

/// <summary>Lays out small cubes, one in each frame.</summary>
public sealed class TestBoxInstantiator : Component
{
    private const int Side = 50;
    private const float Distance = .5f, Size = .1f;

    public List<Renderer> renderers = [];

    public void ResetBoxes()
    {
        foreach (Renderer it in renderers) it.Material.SetColor(Material.BaseColor, Color.White);
    }

    protected override void OnStart() => StartRoutine(Build());

    private IEnumerator Build()
    {
        Mesh cube = new Shape().Box(default, Vector3.One, bevel: 0).ToMesh();
        for (int i = 0; i < Side; i++)
        {
            for (int j = 0; j < Side; j++)
            {
                // Each cube has a material of its own, because they are coloured one by one; the
                // mesh can be shared.
                var look = new MeshRenderer { mesh = cube, materials = [new(Material.Plain)] };
                GameObject box = new("Cube", look, new BoxCollider());
                (box.transform.LocalPosition, box.transform.LocalScale) = (new(Place(i), 0, Place(j)), new(Size));
                box.Enter(gameObject);
                renderers.Add(look);
                yield return null;
            }
            // One more frame after each row, so the whole floor takes 50 * 51 = 2550 frames.
            yield return null;
        }

        // Centres the grid roughly on the parent: index 0 lies at -12.5 and index 49 at 12.
        static float Place(int index) => index * Distance - Side * Distance / 2;
    }
}

/// <summary>Space turns it anywhere, and paints what lies before it.</summary>
public sealed class TestScript : Component
{
    private const float Reach = 9.5f;
    private static readonly Color red = new(1, 0, 0);

    public Vector3 boxCenter, boxSize;

    /// <summary>
    /// Reused for each query. Only the first count entries belong to the latest one; those after
    /// them may be left from earlier.
    /// </summary>
    private readonly Collider?[] found = new Collider?[256];

    protected override void OnFrame()
    {
        if (Input.Keyboard.WentDown(Engine.Control.Space)) Paint();
        // A zero size means that there is no box to show yet.
        if (boxSize != default) Wires.Draw(transform, boxCenter, boxSize, red);
    }

    private void Paint()
    {
        Scenes.Find<TestBoxInstantiator>()?.ResetBoxes();
        (boxCenter, boxSize) = (new(0, 0, 4.75f), new(1, 1, 10.5f));
        transform.Rotation = Transform.Turned(RandomUtility.Range(0f, 360f));
        // The centre lies 9.5 * .5 = 4.75 ahead, which is also the Z of boxCenter. Reach and that
        // number must change together, or the drawn box and the query part ways.
        int count = Physics.OverlapBox(transform.Position + transform.Forward * Reach * .5f, boxSize, transform.Rotation, found);
        foreach (Collider? it in found.AsSpan(0, count)) it!.Get<Renderer>()?.Material.SetColor(Material.BaseColor, red);
    }
}

/// <summary>Keeps its eye on something, and may circle around it.</summary>
public sealed class FollowCamera : Component
{
    private const float DegreesPerSecond = 15;

    public GameObject? target;
    public bool orbity;

    protected override void OnFrame()
    {
        if (!target.Exists()) return;
        Vector3 middle = target.transform.Position;
        // Turns the offset from the target and adds it back, so the distance stays the same. At 15
        // degrees a second a full circle takes 24 seconds.
        if (orbity)
            transform.Position = middle + Vector3.Transform(transform.Position - middle, Transform.Turned(DegreesPerSecond * Time.Delta));
        transform.LookAt(middle);
        Vector3 way = middle - transform.Position;
        // The pitch towards the target: one that is 10 lower and 10 away on the flat gives
        // Atan2(10, 10), or 45 degrees. It is applied about the camera's own X axis, after LookAt.
        float down = MathF.Atan2(-way.Y, new Vector2(way.X, way.Z).Length());
        transform.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, down);
    }
}
