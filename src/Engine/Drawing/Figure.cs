namespace Skirmora.Engine;

/// <summary>How many sides round parts get: one function makes all versions of a figure.</summary>
public enum Detail
{
    Shadow,
    Match,
    Menu,
}

/// <summary>A body that bends. Its meshes are made on first use, or beside the game by whoever asks for them early.</summary>
public sealed class Figure(string name, Skeleton skeleton, Action<Shape> build)
{
    private readonly Lazy<Mesh>[] meshes = [.. Enum.GetValues<Detail>().Select(it => new Lazy<Mesh>(() => Build(build, it)))];

    public string Name { get; } = name;

    public Skeleton Skeleton { get; } = skeleton;

    public float Scale { get; init; } = 1;

    /// <summary>Added to every pose: how this one bends and stoops, whatever it does, until it goes limp.</summary>
    public Pose Stance { get; init; }

    /// <summary>Added while it stands for a picture.</summary>
    public Pose Presentation { get; init; }

    /// <summary>Thrown back by a blow.</summary>
    public Pose Recoil { get; init; }

    /// <summary>Where the weapon hits or the shot leaves, in the rest pose; it moves with the weapon.</summary>
    public Vector3 WeaponTip { get; init; }

    /// <summary>In the rest pose, before the scale.</summary>
    public Vector3 HeadCenter { get; init; }

    public float HeadRadius { get; init; }

    public Mesh this[Detail detail] => meshes[(int)detail].Value;

    /// <summary>Fills in one matrix per bone, which carries a point from the rest pose into this one.</summary>
    public void Place(in Pose pose, Span<Matrix4x4> bones)
    {
        Skeleton.Place(pose + Stance * (1 - pose.Limp), bones);
        if (Scale == 1) return;

        var scale = Matrix4x4.CreateScale(Scale);
        foreach (ref Matrix4x4 bone in bones) bone *= scale;
    }

    private static Mesh Build(Action<Shape> build, Detail detail)
    {
        var shape = new Shape { Roundness = detail switch { Detail.Shadow => .44f, Detail.Match => .8f, _ => 1.7f } };
        build(shape);
        return detail == Detail.Shadow ? shape.ToSilhouette() : shape.ToMesh();
    }
}
