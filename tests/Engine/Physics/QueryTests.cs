/*
 * Checks the ray and overlap queries of the physics against colliders put at known spots, so that
 * the expected distances follow by hand. Put builds an object on a layer and enters it into the
 * scene; Look casts a ray and gives the distance, or null for a miss. Layers are plain numbers
 * here and become mask bits at the query. The scene is shared static state, which the base class
 * empties after each test.
 */
namespace Skirmora.Tests.Engine;

public class QueryTests : SceneTest
{
    private const int Wall = 8, Glass = 9;

    private static GameObject Put(Collider collider, Vector3 at, float yaw = 0, int layer = Wall)
    {
        var it = new GameObject(collider) { Layer = layer };
        it.transform.Place(at, Transform.Turned(yaw));
        return it.Enter();
    }

    private static float? Look(Vector3 from, Vector3 along, float length = 100, int layer = Wall) =>
        Physics.Raycast(from, along, length, 1 << layer, out RaycastHit hit) ? hit.Distance : null;

    [Test]
    public void A_ray_finds_the_nearest_collider_of_its_layers()
    {
        Put(new BoxCollider { size = new(2, 2, 2) }, new(0, 0, 10));
        GameObject near = Put(new BoxCollider { size = new(2, 2, 2) }, new(0, 0, 5), layer: Glass);
        Put(new BoxCollider(), new(0, 0, -3));

        // The direction is 7 long, yet the distance must come out as 5 - 1 = 4: it is measured in
        // world units, not in lengths of the direction.
        Assert.That(Physics.Raycast(default, new(0, 0, 7), 100, 1 << Wall | 1 << Glass, out RaycastHit hit));
        Assert.That(hit.Collider.gameObject, Is.SameAs(near));
        Assert.That(hit.Distance, Is.EqualTo(4).Within(1e-5));
        Assert.That(hit.Point, Is.EqualTo(new Vector3(0, 0, 4)));
        Assert.That(hit.Normal, Is.EqualTo(-Vector3.UnitZ));

        Assert.That(Look(default, Vector3.UnitZ), Is.EqualTo(9).Within(1e-5));
        Assert.That(Look(default, Vector3.UnitZ, length: 8.9f), Is.Null);
        Assert.That(Look(default, Vector3.UnitZ, length: float.PositiveInfinity), Is.EqualTo(9).Within(1e-5));
        Assert.That(Look(default, Vector3.Zero), Is.Null);
    }

    [TestCase(0)]
    [TestCase(33)]
    [TestCase(-160)]
    public void All_rays_on_one_face_get_the_very_same_normal(float yaw)
    {
        Put(new BoxCollider { size = new(20, 3, 1) }, new(0, 0, 4), yaw);
        Vector3 toward = Vector3.Transform(Vector3.UnitZ, Transform.Turned(yaw));
        // At a yaw of -160 the box's own forward axis points back at the origin, so it is flipped
        // to aim at the box.
        if (toward.Z < 0) toward = -toward;

        // Exact equality decides here, so one entry means that 41 rays got the same floats, not
        // merely close ones.
        HashSet<Vector3> normals = [];
        for (int degrees = -20; degrees <= 20; degrees++)
        {
            Vector3 direction = Vector3.Transform(toward, Transform.Turned(degrees));
            Assert.That(Physics.Raycast(default, direction, 100, 1 << Wall, out RaycastHit hit));
            normals.Add(hit.Normal);
        }
        Assert.That(normals, Has.Count.EqualTo(1));
        Assert.That(Vector3.Distance(normals.Single(), -toward), Is.LessThan(1e-6));
    }

    [Test]
    public void A_ray_leaves_the_collider_that_it_starts_in()
    {
        foreach (Collider around in new Collider[]
            { new BoxCollider { size = new(2, 2, 2) }, new SphereCollider { radius = 1 }, new CapsuleCollider() })
            Put(around, new(0.1f, 0, 0.1f));
        Put(new BoxCollider(), new(0, 0, 5));

        Assert.That(Look(default, Vector3.UnitZ), Is.EqualTo(4.5f).Within(1e-5));
    }

    [Test]
    public void Colliders_follow_their_objects_and_their_switches()
    {
        // The near side of the ball is its centre minus its radius along z, seen from -10. It goes
        // from 1 - 1 = 0 to 5, then with the centre turned round to 5 - 1 - 1 = 3, with scale 2 to
        // 5 - 2 - 2 = 1, and with radius 2 to 3 - 4 = -1.
        var ball = new SphereCollider { radius = 1, center = new(0, 0, 1) };
        var parent = new GameObject(new GameObject(ball) { Layer = Wall }).Enter();
        Assert.That(Look(new(0, 0, -10), Vector3.UnitZ), Is.EqualTo(10).Within(1e-4));

        parent.transform.Position = new(0, 0, 5);
        Assert.That(Look(new(0, 0, -10), Vector3.UnitZ), Is.EqualTo(15).Within(1e-4), "moved");
        parent.transform.Yaw = 180;
        Assert.That(Look(new(0, 0, -10), Vector3.UnitZ), Is.EqualTo(13).Within(1e-4), "turned");
        parent.transform.LocalScale = new(2, 2, 2);
        Assert.That(Look(new(0, 0, -10), Vector3.UnitZ), Is.EqualTo(11).Within(1e-4), "scaled");
        ball.radius = 2;
        Assert.That(Look(new(0, 0, -10), Vector3.UnitZ), Is.EqualTo(9).Within(1e-4), "grown");

        ball.Enabled = false;
        Assert.That(Look(new(0, 0, -10), Vector3.UnitZ), Is.Null, "switched off");
        ball.Enabled = true;
        Assert.That(Look(new(0, 0, -10), Vector3.UnitZ), Is.Not.Null, "switched on");
        parent.Destroy();
        Loop.Frame(0);
        Assert.That(Look(new(0, 0, -10), Vector3.UnitZ), Is.Null, "destroyed");
    }

    [Test]
    public void An_overlap_fills_the_buffer_and_drops_the_rest()
    {
        // Twelve capsules stand on a circle of radius 3, 30 degrees apart. A sphere of 2.4 misses
        // them and one of 2.6 touches all twelve, but the result is 10, the number written and not
        // the number found.
        for (int i = 0; i < 12; i++) Put(new CapsuleCollider(), Space.Heading(i * 30) * 3);
        Put(new CapsuleCollider(), new(0, 0, 0), layer: Glass);
        var buffer = new Collider?[10];

        Assert.That(Physics.OverlapSphere(new(0, 0, 3), 0, buffer, 1 << Wall), Is.Zero);
        Assert.That(Physics.OverlapSphere(default, 2.4f, buffer, 1 << Wall), Is.Zero);
        Assert.That(Physics.OverlapSphere(default, 2.6f, buffer, 1 << Wall), Is.EqualTo(10));
        Assert.That(buffer, Is.Unique.And.None.Null);
        // Unturned, the box reaches 0.5 to the side and misses the neighbours at x = 1.5 and -1.5;
        // turned, it reaches 2 and takes in both.
        Assert.That(OverlapBox(yaw: 0), Is.EqualTo(1));
        Assert.That(OverlapBox(yaw: 90), Is.EqualTo(3));

        int OverlapBox(float yaw) =>
            Physics.OverlapBox(new(0, 0, 3), new(1, 1, 4), Transform.Turned(yaw), buffer, 1 << Wall);
    }
}
