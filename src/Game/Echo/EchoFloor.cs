/*
 * Marks out floors once, at the start, so colours, sizes or colliders that change later alter
 * nothing. The floors are the enabled boxes on the floor layer below the parent object, so this
 * needs a parent. Draw adds the bars and studs of each to one shared brush.
 */
namespace Skirmora.Game;

/// <summary>
/// The ground as bare feet know it, for whatever floor it is laid on: its edge, and even rows of studs, so that one sees how fast one
/// walks.
/// </summary>
public sealed class EchoFloor : Component
{
    private const float Height = .012f;

    public required Color edge, stud;

    public float edgeWidth = .1f, studSize = .07f, pitch = 2.6f;

    protected override void OnStart()
    {
        var marks = gameObject.Add(new EffectRenderer());
        foreach (BoxCollider it in gameObject.Parent!.AllBelow<BoxCollider>())
            if (it is { Enabled: true, gameObject.Layer: (int)Layer.Floor })
                Draw(marks.Brush, it.transform.ToWorld(it.center), it.size / 2);
    }

    private void Draw(Brush marks, Vector3 middle, Vector3 half)
    {
        // Whatever the height of the box, its marks lie at this one.
        middle.Y = Height;
        Vector3 right = new(half.X, 0, 0), front = new(0, 0, half.Z), x = new(edgeWidth, 0, 0), z = new(0, 0, edgeWidth);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The width points back to the middle, so bars stay within the floor.
            Bar(middle + side * right - front, middle + side * right + front, -side * x);
            Bar(middle + side * front - right, middle + side * front + right, -side * z);
        }
        // Half a pitch from the middle, mirrored rows keep the same distance: with 2.6 and a half
        // width of 4, they lie at ±1.3 and ±3.9.
        for (float row = pitch / 2; row < half.X; row += pitch)
            for (float column = pitch / 2; column < half.Z; column += pitch)
                foreach (Vector3 quarter in (ReadOnlySpan<Vector3>)[new(row, 0, column), new(-row, 0, column), new(row, 0, -column),
                    new(-row, 0, -column)])
                    Stud(middle + quarter);

        void Bar(Vector3 from, Vector3 to, Vector3 width) => marks.Quad(from, to, to + width, from + width, edge, edge, edge, edge);

        void Stud(Vector3 at)
        {
            Vector3 side = new(studSize, 0, 0), ahead = new(0, 0, studSize);
            // Corners on the axes make a diamond, twice studSize across.
            marks.Quad(at - side, at - ahead, at + side, at + ahead, stud, stud, stud, stud);
        }
    }
}
