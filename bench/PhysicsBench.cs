using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using static Skirmora.Bench.Measure;

namespace Skirmora.Bench;

/// <summary>The same hundred boxes, asked through the engine and through Jitter2 alone.</summary>
internal static class PhysicsBench
{
    private const int Rays = 500, Obstacle = 8, Floor = 18;

    private static readonly World world = new();
    private static readonly List<IDynamicTreeProxy> near = [];
    private static readonly Collider?[] buffer = new Collider?[10];
    private static int found;

    public static void Run()
    {
        new GameObject(new BoxCollider { size = new(48, 1, 32) }) { Layer = Floor }.Enter();
        var random = new Random(1);
        for (int i = 0; i < 100; i++)
        {
            var place = new Vector3(random.NextSingle() * 48 - 24, 1, random.NextSingle() * 32 - 16);
            var size = new Vector3(1 + random.NextSingle() * 2, 2, 1 + random.NextSingle() * 2);
            float yaw = random.Next(4) * 30;

            new GameObject(new BoxCollider { size = size })
            { Layer = Obstacle, transform = { Position = place, Yaw = yaw } }.Enter();

            RigidBody body = world.CreateRigidBody();
            body.AddShape(new BoxShape(size.X, size.Y, size.Z));
            body.MotionType = MotionType.Static;
            body.Position = new(place.X, place.Y, place.Z);
            body.Orientation = JQuaternion.CreateRotationY(yaw * Space.Radians);
        }

        Compare($"{Rays} rays against 100 boxes", OurRays, "Jitter2 alone", TheirRays);
        Compare($"{Rays} sphere overlaps", OurOverlaps, "Jitter2 alone", TheirOverlaps);
        Compare("a navigation grid of 48 by 32 metres", BuildGrid, "the 50 ms it may take", () => Thread.Sleep(50));
    }

    private static void OurRays()
    {
        for (int i = 0; i < Rays; i++)
            if (Physics.Raycast(new(0, 1, 0), Space.Heading(i * 360f / Rays), 50, 1 << Obstacle, out _)) found++;
    }

    private static void TheirRays()
    {
        for (int i = 0; i < Rays; i++)
        {
            Vector3 along = Space.Heading(i * 360f / Rays);
            var direction = new JVector(along.X, 0, along.Z);
            if (world.DynamicTree.RayCast(new(0, 1, 0), direction, 50, null, null, out _, out _, out _)) found++;
        }
    }

    private static void BuildGrid() => Navigation.Build(1 << Floor, 1 << Obstacle);

    private static void OurOverlaps()
    {
        for (int i = 0; i < Rays; i++)
            found += Physics.OverlapSphere(Space.Heading(i) * (i % 20), 2, buffer, 1 << Obstacle);
    }

    private static void TheirOverlaps()
    {
        var sphere = new SphereShape(2);
        for (int i = 0; i < Rays; i++)
        {
            Vector3 at = Space.Heading(i) * (i % 20);
            var place = new JVector(at.X, at.Y, at.Z);
            near.Clear();
            world.DynamicTree.Query(near, new JBoundingBox(place - new JVector(2), place + new JVector(2)));
            foreach (IDynamicTreeProxy proxy in near)
            {
                var shape = (RigidBodyShape)proxy;
                if (NarrowPhase.Overlap(sphere, shape, JQuaternion.Identity, shape.RigidBody!.Orientation, place,
                    shape.RigidBody.Position)) found++;
            }
        }
    }
}
