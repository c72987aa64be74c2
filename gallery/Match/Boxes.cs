/*
 * Sets up a small scene for trying out box queries, with boxes, a painter that carries the test
 * script, and a camera that follows it.
 */
namespace Skirmora.Gallery;

/// <summary>What the physics finds in a box: Space asks again.</summary>
internal static class Boxes
{
    public static readonly Template Template = new("testing/boxes", () =>
    {
        // Kept in a variable because it is used twice, as part of the scene and as the camera's
        // target.
        GameObject painter = new("Painter", new TestScript());
        return new(
            new GameObject("Boxes", new TestBoxInstantiator()), painter,
            new GameObject("Camera", new Camera(),
                new FollowCamera { target = painter, orbity = true })
            { transform = { Position = new(0, 14, -18) } });
    });
}
