namespace Skirmora.Game;

/// <summary>
/// What a zombie remembers of the arena: where a sound or its own hands have met a wall, a faint line stays for a while. Each
/// piece of wall is kept once, so it never shines brighter for being heard often.
/// </summary>
public sealed class Renderer_Memory : Component
{
    private const int MostTraces = 400;
    private const float Height = .02f, HalfWidth = .045f;

    private readonly EffectRenderer picture = new() { blend = Blend.Cover, sortingOrder = -1 };
    private readonly List<Trace> traces = new(MostTraces + 1);

    /// <summary>Pieces of wall that have not faded.</summary>
    public int Count => traces.Count;

    /// <param name="outline">Of the place that the sound has filled.</param>
    public void Keep(Vector3 source, List<Echo_LineData> outline)
    {
        foreach (Echo_LineData it in outline)
            if (!it.IsOpen) Keep(Trace.Of(new(source.X, source.Z), it));
    }

    protected override void OnCreate() => gameObject.Add(picture);

    protected override void OnLateFrame()
    {
        EchoSettings settings = EchoSettings.I;
        picture.Brush.Clear();
        for (int i = traces.Count - 1; i >= 0; i--)
        {
            float rest = 1 - (float)(Time.Now - traces[i].Time) / settings.memoryLifetime;
            if (rest > 0) Draw(traces[i], settings.memoryColor.WithAlpha(settings.memoryColor.A * Space.SmoothStep(0, .7f, rest)));
            else traces.RemoveAt(i);
        }
    }

    private void Keep(Trace heard)
    {
        for (int i = traces.Count - 1; i >= 0; i--)
        {
            Trace known = traces[i];
            if (!known.IsOnLineOf(heard) || known.To < heard.From || known.From > heard.To) continue;
            traces.RemoveAt(i);
            if (heard.Time - known.Time < Trace.SameTime)
            {
                heard = heard with { From = MathF.Min(known.From, heard.From), To = MathF.Max(known.To, heard.To) };
                continue;
            }
            if (known.To - heard.To > HalfWidth) traces.Insert(i, known with { From = heard.To });
            if (heard.From - known.From > HalfWidth) traces.Insert(i, known with { To = heard.From });
        }
        traces.Add(heard);
        if (traces.Count > MostTraces) traces.RemoveAt(0);
    }

    /// <summary>
    /// Longer by half its width, so that two of them fill a corner. A shade behind it tells on which side the wall is.
    /// </summary>
    private void Draw(Trace it, Color color)
    {
        Color shade = color.WithAlpha(color.A * .45f), nothing = color.WithAlpha(0);
        picture.Brush.Quad(it.PointAt(it.From, 0), it.PointAt(it.To, 0), it.PointAt(it.To, it.Depth), it.PointAt(it.From, it.Depth),
            shade, shade, nothing, nothing);

        float from = it.From - HalfWidth, to = it.To + HalfWidth;
        picture.Brush.Quad(it.PointAt(from, -HalfWidth), it.PointAt(to, -HalfWidth), it.PointAt(to, HalfWidth), it.PointAt(from, HalfWidth),
            color, color, color, color);
    }

    /// <summary>A piece of the line on which a wall stands.</summary>
    /// <param name="Normal">Into the wall.</param>
    /// <param name="Distance">From the middle of the arena to the line.</param>
    /// <param name="From">Along the line.</param>
    /// <param name="Depth">Of the shade, which never leaves the wall.</param>
    private readonly record struct Trace(Vector2 Normal, float Distance, float From, float To, float Depth, double Time)
    {
        /// <summary>What was heard within so many seconds fades together.</summary>
        public const float SameTime = .4f;

        private Vector2 Along => new(Normal.Y, -Normal.X);

        public static Trace Of(Vector2 source, Echo_LineData it)
        {
            Vector2 normal = Vector2.Normalize(it.Face);
            var line = new Trace(normal, Vector2.Dot(source, normal) + 1 / it.Face.Length(), 0, 0, 0, Engine.Time.Now);
            float from = line.PlaceOf(source + it.PointAt(it.From)), to = line.PlaceOf(source + it.PointAt(it.To));
            return line with { From = from, To = to, Depth = line.DepthAt((from + to) / 2) };
        }

        public bool IsOnLineOf(Trace other) =>
            Vector2.DistanceSquared(Normal, other.Normal) < 1e-5f && MathF.Abs(Distance - other.Distance) < .01f;

        public Vector3 PointAt(float place, float depth)
        {
            Vector2 point = Along * place + Normal * (Distance + depth);
            return new(point.X, Height, point.Y);
        }

        /// <summary>Looks back from behind, where a thin wall is over.</summary>
        private float DepthAt(float place)
        {
            const float Most = .4f;
            Vector3 back = -new Vector3(Normal.X, 0, Normal.Y);
            return Physics.Raycast(PointAt(place, Most), back, Most, Layer.Obstacle.ToLayerMask(), out RaycastHit end) ? Most - end.Distance : Most;
        }

        private float PlaceOf(Vector2 point) => Vector2.Dot(point, Along);
    }
}
