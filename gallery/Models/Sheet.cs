using Skirmora.Content.Interface;

namespace Skirmora.Gallery;

/// <summary>Things in rows, each with a caption, seen without perspective.</summary>
/// <param name="pitch">Degrees from which the camera looks down.</param>
/// <param name="width">Metres for each.</param>
internal sealed class Sheet(int columns, int rows, float pitch, float width)
{
    private const float Distance = 30, Margin = .55f;

    private static readonly Mesh Disc = new Shape()
        .Paint(Color.Hex("#1C212B")).Lathe(Matrix4x4.Identity, 40, (0, 0), (.55f, 0), (.55f, .01f), (0, .01f)).ToMesh();

    private readonly GameObject things = new();
    private readonly GameObject captions = new("Captions", new Canvas());
    private readonly float height = columns * width * Screen.Height / Screen.Width;
    private int count;

    public GameObject ToScene() => new(things, captions, Camera());

    /// <summary>Puts it in the next free place.</summary>
    public void Add(string caption, params ReadOnlySpan<GameObject> parts)
    {
        int column = count % columns, row = count / columns;
        count++;
        Vector2 share = new((column + .5f) / columns, (row + 1f) / rows);
        Vector2 feet = new((share.X - .5f) * columns * width, (.5f - share.Y) * height + Margin);
        (float sin, float cos) = MathF.SinCos(pitch * Space.Radians);

        var disc = new GameObject(new MeshRenderer { mesh = Disc });
        new GameObject([disc, .. parts])
        {
            transform = { LocalPosition = feet.X * Vector3.UnitX + feet.Y * new Vector3(0, cos, -sin) },
        }.SetParent(things);
        Kit.Plain(caption).In(Theme.Regular(11, Theme.Muted)).At(Anchors.At(share.X, share.Y)).Pivoted(.5f, 1)
            .SetParent(captions);
    }

    private GameObject Camera()
    {
        (float sin, float cos) = MathF.SinCos(pitch * Space.Radians);
        var camera = new Camera
        {
            visibleHeight = height,
            nearPlane = 1,
            farPlane = 2 * Distance,
            ambience = Ambience.Studio with { Background = Color.Hex("#20242E") },
        };
        return new GameObject("Camera", camera)
        {
            transform =
            {
                LocalPosition = new Vector3(0, sin, cos) * Distance,
                LocalRotation = Quaternion.CreateFromYawPitchRoll(MathF.PI, pitch * Space.Radians, 0),
            },
        };
    }
}
