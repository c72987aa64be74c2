namespace Skirmora.Content.Interface;

/// <summary>How much room a figure takes before a camera, in metres from the middle of the picture. Up is positive.</summary>
internal sealed class FigureRoom
{
    private const float SecondsBetweenLooks = .06f;

    /// <summary>For what is rounder than the mesh that is measured, and for what happens between two looks.</summary>
    private const float Spare = .08f;

    /// <param name="point">What the camera looks at.</param>
    /// <param name="eye">Where it is, seen from there.</param>
    public FigureRoom(Figure figure, float yaw, Motion? greeting, Vector3 point, Vector3 eye)
    {
        Matrix4x4 view = Matrix4x4.CreateLookAt(point + eye, point, Vector3.UnitY);
        Matrix4x4 turned = Matrix4x4.CreateFromQuaternion(Transform.Turned(yaw)) * view;
        var bones = new Matrix4x4[Skeleton.BoneCount];
        Motion idle = Studio.IdleOf(figure);
        for (int quarter = 0; quarter < 4; quarter++) Measure(idle.At(idle.Length * quarter / 4) + figure.Presentation, isAtRest: true);
        ReachAtRest = Reach + new Vector2(Spare);
        for (float time = 0; time < greeting?.Length; time += SecondsBetweenLooks) Measure(greeting.At(time), isAtRest: false);
        Reach += new Vector2(Spare);

        void Measure(in Pose pose, bool isAtRest)
        {
            figure.Place(pose, bones);
            foreach (ref readonly Vertex it in figure[Detail.Match].Vertices.AsSpan())
            {
                Vector3 place = Vector3.Transform(it.Position, bones[it.Bone]);
                float arm = new Vector2(place.X, place.Z).Length();
                Reach = Vector2.Max(Reach, new(Seen(new(arm, place.Y, 0), view).X, MathF.Abs(Seen(new(0, place.Y, arm), view).Y)));
                if (!isAtRest) continue;
                Vector2 seen = Seen(place, turned);
                (Least, Most) = (Vector2.Min(Least, seen), Vector2.Max(Most, seen));
            }
        }

        Vector2 Seen(Vector3 place, in Matrix4x4 through)
        {
            Vector3 ahead = Vector3.Transform(place, through);
            return new Vector2(ahead.X, ahead.Y) * (eye.Z / -ahead.Z);
        }
    }

    /// <summary>The corners around it while it just stands there.</summary>
    public Vector2 Least { get; private set; }

    /// <inheritdoc cref="Least"/>
    public Vector2 Most { get; private set; }

    /// <summary>To either side, and up or down, however it is turned and whatever it does.</summary>
    public Vector2 Reach { get; private set; }

    /// <summary>The same when its greeting is over.</summary>
    public Vector2 ReachAtRest { get; private set; }
}
