namespace Skirmora.Engine;

/// <summary>
/// A still picture of a small scene of its own, for an <see cref="Image"/> that names it or for a <see cref="Backdrop"/>.
/// It is taken when it is first seen, and again when the window gets another size.
/// </summary>
public sealed class Photo : Asset
{
    private readonly Func<GameObject> scene;

    /// <param name="size">On the canvas. A backdrop has none: it is as large as the window.</param>
    /// <param name="scene">A camera and all that it sees.</param>
    public Photo(string name, Vector2 size, Func<GameObject> scene)
    {
        (Name, Size, this.scene) = (name, size, scene);
        Assets.Register(this);
    }

    public Vector2 Size { get; }

    /// <summary>Cuts the picture to a disc.</summary>
    public bool IsRound { get; init; }

    /// <summary>In canvas units.</summary>
    public float Blur { get; init; }

    /// <summary>Another photo takes the place of this one to the right of a seam.</summary>
    public Photo? Other { get; init; }

    /// <summary>Where the seam runs: its distance from the middle of the window, at the top and at the bottom.</summary>
    public Vector2 Seam { get; init; }

    /// <summary>How far darkness reaches in from each edge, where windows will lie.</summary>
    public Margin Shade { get; init; }

    /// <summary>The scene to photograph, alive. Destroy it afterwards.</summary>
    public GameObject Stage() => scene().Enter();
}
