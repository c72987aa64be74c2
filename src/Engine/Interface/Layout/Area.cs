namespace Skirmora.Engine;

/// <summary>Where a rectangle holds on to its parent, as shares of the parent's width and height.</summary>
public readonly record struct Anchors(Vector2 Min, Vector2 Max)
{
    public static readonly Anchors TopLeft = At(0, 0), Top = At(.5f, 0), TopRight = At(1, 0);
    public static readonly Anchors Left = At(0, .5f), Middle = At(.5f, .5f), Right = At(1, .5f);
    public static readonly Anchors BottomLeft = At(0, 1), Bottom = At(.5f, 1), BottomRight = At(1, 1);

    /// <summary>As wide or as high as the parent, or both.</summary>
    public static readonly Anchors Fill = new(new(0, 0), new(1, 1));
    public static readonly Anchors FillTop = new(new(0, 0), new(1, 0)), FillBottom = new(new(0, 1), new(1, 1));
    public static readonly Anchors FillLeft = new(new(0, 0), new(0, 1));

    public static Anchors At(float x, float y) => new(new(x, y), new(x, y));
}

/// <summary>
/// The rectangle of an interface element. Its parent is the nearest object above, which has one too; the topmost is a
/// <see cref="Canvas"/>. Units are those of the canvas, and y runs down.
/// </summary>
public class Area : Component
{
    private bool isStale = true;
    private float contentWidth = float.NaN, contentHeight, contentHeightFor = float.NaN;

    public Anchors Anchors { get; set => Set(ref field, value); } = Anchors.Middle;

    /// <summary>The point of the rectangle that Position places, as a share of its size. By default where the anchors are.</summary>
    public Vector2 Pivot
    {
        get => float.IsNaN(field.X) ? (Anchors.Min + Anchors.Max) / 2 : field;
        set => Set(ref field, value);
    } = new(float.NaN);

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 Position { get; set => Set(ref field, value); }

    /// <summary>
    /// Between stretching anchors: what is added to the distance between them, so less than 0 leaves a margin.
    /// Otherwise the size itself, and 0 means as large as the content.
    /// </summary>
    public Vector2 Size { get; set => Set(ref field, value); }

    /// <summary>Wide windows don't pull it further apart.</summary>
    public float WidestWidth { get; set => Set(ref field, value); } = float.PositiveInfinity;

    /// <summary>Its share of the room that is left in a row or column.</summary>
    public float Grow { get; set => Set(ref field, value); }

    /// <summary>Stands where its own anchors say, even in a row, column or grid.</summary>
    public bool IsFree { get; set => Set(ref field, value); }

    // Motion: these three change the picture, not the layout.
    public Vector2 Shift { get; set; }
    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Degrees, clockwise.</summary>
    public float Angle { get; set; }

    /// <summary>The result on the canvas, as if nothing was shifted, scaled or turned.</summary>
    public Rect Rect { get; private set; }

    public Area? Parent => gameObject.Parent?.Get<Area>();

    /// <summary>From <see cref="Rect"/> to the place where it is seen on the canvas.</summary>
    public Matrix3x2 Matrix => Parent is { } parent ? Motion * parent.Matrix : Motion;

    internal Matrix3x2 Motion
    {
        get
        {
            if (Shift == default && Scale == Vector2.One && Angle == 0) return Matrix3x2.Identity;
            Vector2 pivot = Rect.At(Pivot);
            return Matrix3x2.CreateTranslation(-pivot) * Matrix3x2.CreateScale(Scale)
                * Matrix3x2.CreateRotation(Angle * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(pivot + Shift);
        }
    }

    /// <summary>Lays out the whole canvas now rather than at the end of the frame, for whoever needs the result at once.</summary>
    public void Rebuild() => gameObject.GetAbove<Canvas>()?.Arrange();

    /// <summary>Something changed that other rectangles may depend on.</summary>
    internal void Changed()
    {
        isStale = true;
        contentWidth = contentHeightFor = float.NaN;
        for (Area? above = Parent; above is { isStale: false }; above = above.Parent)
        {
            above.isStale = true;
            above.contentWidth = above.contentHeightFor = float.NaN;
        }
    }

    internal float WantedWidth()
    {
        if (Size.X != 0) return Size.X;
        if (float.IsNaN(contentWidth))
        {
            contentWidth = 0;
            foreach (Component it in gameObject.ComponentList)
                if (it is IContent content) contentWidth = Math.Max(contentWidth, content.MeasureWidth());
        }
        return contentWidth;
    }

    internal float WantedHeight(float width)
    {
        if (Size.Y != 0) return Size.Y;
        if (contentHeightFor != width)
        {
            contentHeight = 0;
            contentHeightFor = width;
            foreach (Component it in gameObject.ComponentList)
                if (it is IContent content) contentHeight = Math.Max(contentHeight, content.MeasureHeight(width));
        }
        return contentHeight;
    }

    /// <summary>Visits only what changed, or what a change has moved.</summary>
    internal void Arrange(Rect rect)
    {
        if (!isStale && rect == Rect) return;
        isStale = false;
        Rect = rect;
        var group = gameObject.Get<Group>();
        group?.Arrange(rect);
        foreach (GameObject child in gameObject.ChildList)
            if (child is { ActiveSelf: true, IsLeavingItself: false } && child.Get<Area>() is { } area)
                if (group is null || area.IsFree) area.Arrange(area.Place(rect));
    }

    private Rect Place(Rect parent)
    {
        Vector2 from = parent.At(Anchors.Min), span = parent.At(Anchors.Max) - from;
        float width = Math.Min(WidestWidth, span.X > 0 ? span.X + Size.X : WantedWidth());
        float height = span.Y > 0 ? span.Y + Size.Y : WantedHeight(width);
        Vector2 corner = from + span * Pivot + Position - new Vector2(width, height) * Pivot;
        return new(corner.X, corner.Y, width, height);
    }

    protected internal override void OnEnable() => Changed();

    protected internal override void OnDisable() => Parent?.Changed();

    internal override void OnChildrenChanged() => Changed();

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (IsActiveAndEnabled) Changed();
    }
}

/// <summary>A component that says how large its area has to be when nobody set a size.</summary>
internal interface IContent
{
    float MeasureWidth();
    float MeasureHeight(float width);
}
