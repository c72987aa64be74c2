using Skirmora.Content;

namespace Skirmora.Tests.Content;

public class FigureTests
{
    private static readonly Figure[] Everybody = [.. Figures.Humans, .. Figures.Zombies];

    [Test]
    public void Figures_stay_within_their_corners()
    {
        Assert.That(Everybody.Average(it => it[Detail.Match].Vertices.Length), Is.LessThan(1600));
        Assert.That(Everybody.Average(it => it[Detail.Shadow].Vertices.Length), Is.LessThan(600));
        Assert.That(Everybody.Max(it => it[Detail.Menu].Vertices.Length), Is.LessThan(5500));
    }

    /// <summary>Filled with one colour, as small as in the match.</summary>
    [Test]
    public void Nobody_can_be_taken_for_anybody_else()
    {
        Silhouette[] all = [.. Everybody.Select(it => new Silhouette(it))];
        for (int a = 0; a < all.Length; a++)
            for (int b = 0; b < a; b++)
                Assert.That(all[a].Likeness(all[b]), Is.LessThan(.85f), $"{Everybody[a].Name} and {Everybody[b].Name}");
    }

    [TestCase("Slugger")]
    [TestCase("Brute")]
    [TestCase("Stalker")]
    public void A_blow_lands_when_the_weapon_is_farthest_ahead(string who)
    {
        Figure figure = Everybody.Single(it => it.Name == who);
        Motion blow = StateOf(figure, "Attack_Activate").Clip.Motion!;

        float reach = TipAt(blow.Keys.Single(it => it.Moment == "Hit").Time);
        for (float time = 0; time < blow.Length; time += .01f)
            Assert.That(TipAt(time), Is.LessThan(reach + .15f), $"at {time} s");

        float TipAt(float time) => PointOn(figure, Bone.Weapon, figure.WeaponTip, blow.At(time)).Z;
    }

    [TestCase("Walk")]
    [TestCase("Run")]
    public void A_foot_on_the_floor_stays_where_it_is(string state)
    {
        const float Blink = .02f;
        Figure figure = Figures.Slugger;
        AnimatorClip clip = StateOf(figure, state).Clip;
        Motion steps = clip.Motion!;
        float landing = steps.Keys.Single(it => it.Moment == "FootR").Time;
        float underHip = landing;
        while (FootAt(underHip).Z > 0) underHip += Blink / 4;

        float pushed = (FootAt(underHip - Blink).Z - FootAt(underHip + Blink).Z) / (2 * Blink);
        Assert.That(FootAt(underHip).Y, Is.LessThan(.1f));
        Assert.That(pushed, Is.EqualTo(clip.Travel.Z / clip.Length).Within(20).Percent);

        Vector3 FootAt(float time) =>
            PointOn(figure, Bone.RightShin, figure.Skeleton[Bone.RightShin] with { Y = .05f }, steps.At(time));
    }

    private static Vector3 PointOn(Figure figure, Bone bone, Vector3 atRest, Pose pose)
    {
        Span<Matrix4x4> bones = stackalloc Matrix4x4[Skeleton.BoneCount];
        figure.Place(pose, bones);
        return Vector3.Transform(atRest, bones[(int)bone]);
    }

    private static AnimatorState StateOf(Figure figure, string state) =>
        Assets.Load<AnimatorController>(figure.Name)!.Layers[0].States.Single(it => it.Name == state);

    /// <summary>Which of 60 by 60 squares, three centimetres wide, a standing figure covers.</summary>
    private sealed class Silhouette
    {
        private const int Size = 90;
        private const float SquaresPerMetre = 36;

        private readonly bool[] covered = new bool[Size * Size];

        public Silhouette(Figure figure)
        {
            Span<Matrix4x4> bones = stackalloc Matrix4x4[Skeleton.BoneCount];
            figure.Place(StateOf(figure, "Idle").Clip.Motion!.At(0), bones);
            Matrix4x4 camera = Space.Yaw(30) * Matrix4x4.CreateRotationX(54 * Space.Radians);
            Mesh mesh = figure[Detail.Match];
            Span<Vector2> corners = stackalloc Vector2[3];
            for (int i = 0; i < mesh.Triangles.Length; i += 3)
            {
                for (int k = 0; k < 3; k++)
                {
                    Vertex vertex = mesh.Vertices[mesh.Triangles[i + k]];
                    Vector3 seen = Vector3.Transform(Vector3.Transform(vertex.Position, bones[vertex.Bone]), camera);
                    corners[k] = new(seen.X * SquaresPerMetre + Size / 2, seen.Y * SquaresPerMetre + Size / 4);
                }
                Fill(corners[0], corners[1], corners[2]);
            }
        }

        public float Likeness(Silhouette other)
        {
            int both = 0, any = 0;
            for (int i = 0; i < covered.Length; i++)
            {
                if (covered[i] && other.covered[i]) both++;
                if (covered[i] || other.covered[i]) any++;
            }
            return (float)both / any;
        }

        private void Fill(Vector2 a, Vector2 b, Vector2 c)
        {
            Vector2 least = Vector2.Min(a, Vector2.Min(b, c)), most = Vector2.Max(a, Vector2.Max(b, c));
            for (int y = Math.Max((int)least.Y, 0); y <= most.Y && y < Size; y++)
                for (int x = Math.Max((int)least.X, 0); x <= most.X && x < Size; x++)
                {
                    Vector2 at = new(x + .5f, y + .5f);
                    float ab = Side(a, b, at), bc = Side(b, c, at), ca = Side(c, a, at);
                    if (ab >= 0 && bc >= 0 && ca >= 0 || ab <= 0 && bc <= 0 && ca <= 0) covered[y * Size + x] = true;
                }
        }

        private static float Side(Vector2 from, Vector2 to, Vector2 at) =>
            (to.X - from.X) * (at.Y - from.Y) - (to.Y - from.Y) * (at.X - from.X);
    }
}
