using System.Runtime.InteropServices;

namespace Skirmora.Engine;

/// <summary>One graphic in its place, for whoever draws it or looks for it under the pointer.</summary>
/// <param name="Rect">Where it lies, before the matrix.</param>
/// <param name="Matrix">Shifts, scales and turns, its own and those above.</param>
/// <param name="Alpha">Opacity, that of the groups above included.</param>
/// <param name="Clip">On the canvas, after the matrix; nothing outside of it is seen.</param>
public readonly record struct Drawn(Graphic Graphic, Rect Rect, Matrix3x2 Matrix, float Alpha, Rect Clip);

/// <summary>The root of interface elements, always as large as the window.</summary>
public sealed class Canvas : Area
{
    private static readonly List<Canvas> all = [];
    private readonly List<Drawn> drawn = [];

    /// <summary>That of the last control with the focus, which may be gone: there keys find it again.</summary>
    private Area? lastPlace;

    /// <summary>All live ones, from back to front.</summary>
    public static IReadOnlyList<Canvas> All => all;

    /// <summary>Higher ones lie in front; among equals the one that opened last.</summary>
    public int Order
    {
        get;
        set
        {
            field = value;
            if (all.Remove(this)) Insert();
        }
    }

    /// <summary>Everything seen on this canvas, from back to front, as of the end of the last frame.</summary>
    public ReadOnlySpan<Drawn> Drawn => CollectionsMarshal.AsSpan(drawn);

    /// <summary>
    /// A window has the focus, and nothing behind it reacts until it closes. Other canvases take the pointer where they
    /// lie and leave everything else alone.
    /// </summary>
    public bool IsWindow { get; set; }

    /// <summary>The control that keys act on while this is the topmost window. It is kept when another one opens over it.</summary>
    public Selectable? Focus
    {
        get => field.Exists() && field.IsActiveAndEnabled && !field.gameObject.IsLeaving ? field : null;
        set
        {
            field = value;
            if (value is not null) lastPlace = value.Area;
        }
    }

    /// <summary>
    /// Until keys or a stick have moved it, the focus stays where the window put it: whoever only uses the mouse still gets what the
    /// window's key cap promises.
    /// </summary>
    internal bool IsFocusMoved { get; private set; }

    /// <summary>Where keys have led the focus, also when its control is gone. Missing while it stays where the window put it.</summary>
    public Vector2? FocusPlace => IsFocusMoved && lastPlace is { } place ? Direction.MiddleOf(place) : null;

    /// <summary>The player wants to leave this window.</summary>
    public event Action? Back;

    /// <summary>A photo lies over the whole window, and hides whatever is behind it.</summary>
    public static bool IsArenaHidden
    {
        get
        {
            Rect window = new(0, 0, Screen.Canvas.X, Screen.Canvas.Y);
            foreach (Canvas canvas in all)
                foreach (ref readonly Drawn it in canvas.Drawn)
                    if (it is { Graphic: Backdrop, Alpha: 1 } && it.Rect.Transform(it.Matrix).Overlap(it.Clip).Overlap(window) == window)
                        return true;
            return false;
        }
    }

    /// <summary>What the pointer meets at a point: the frontmost target that was seen there in the last frame.</summary>
    public static Graphic? Find(Vector2 point)
    {
        for (int i = all.Count - 1; i >= 0; i--)
        {
            if (all[i].FindHere(point) is { } found) return found;
            if (all[i].IsWindow) return null;
        }
        return null;
    }

    /// <summary>
    /// What a finger means. It hides what it presses, so small controls also count a little beside themselves, as far as nobody else lies
    /// there: the nearest one does.
    /// </summary>
    internal static Graphic? FindForFinger(Vector2 point)
    {
        Graphic? found = Find(point), best = found;
        if (found?.gameObject.GetAbove<Selectable>() is not null) return found;
        float nearest = float.MaxValue;
        for (int i = all.Count - 1; i >= 0; i--)
        {
            for (int k = all[i].drawn.Count - 1; k >= 0; k--)
            {
                Drawn it = all[i].drawn[k];
                if (it.Graphic == found) return best; // it covers the rest
                if (!it.Graphic.IsPointerTarget || !it.Graphic.IsActiveAndEnabled) continue;
                float distance = DistanceBeside(it, point);
                if (distance >= nearest || it.Graphic.gameObject.GetAbove<Selectable>() is not { IsInLiveGroup: true }) continue;
                (nearest, best) = (distance, it.Graphic);
            }
            if (all[i].IsWindow) break;
        }
        return best;
    }

    /// <summary>For a window that opens anew: keys go on from the <see cref="FocusPlace"/> that it had.</summary>
    public void FocusNear(Vector2 place)
    {
        Arrange();
        List<Selectable> controls = gameObject.AllBelow<Selectable>();
        controls.RemoveAll(static it => !it.IsFocusable);
        (Focus, IsFocusMoved) = (Direction.Nearest(place, controls), true);
    }

    /// <summary>After the late hooks of a frame.</summary>
    internal static void UpdateAll()
    {
        foreach (Canvas canvas in all)
            try
            {
                canvas.Arrange();
                canvas.drawn.Clear();
                if (!canvas.gameObject.IsLeaving) canvas.Collect(canvas.gameObject, Matrix3x2.Identity, 1, canvas.Rect);
            }
            catch (Exception error) { Log.Exception(error, canvas); }
    }

    /// <summary>A click may have closed it in this very frame.</summary>
    internal void GoBack()
    {
        if (!gameObject.IsLeaving) Back.RunEach();
    }

    internal void MoveFocus(Vector2 direction)
    {
        List<Selectable> controls = gameObject.AllBelow<Selectable>();
        controls.RemoveAll(static it => !it.CanHaveFocus);
        Selectable? next =
            Focus is { } from ? Direction.Next(from, controls, direction)
            : lastPlace is { } place ? Direction.Nearest(Direction.MiddleOf(place), controls)
            : controls.FirstOrDefault();
        if (next is null) return;

        (Focus, IsFocusMoved) = (next, true);
        next.gameObject.GetAbove<ScrollList>()?.Reveal(next.Area);
    }

    internal void Arrange()
    {
        Vector2 size = Screen.Canvas;
        Arrange(new Rect(0, -Lift(size.Y), size.X, size.Y));
    }

    /// <summary>How far the canvas moves up for the system's keyboard not to cover what is being typed.</summary>
    private float Lift(float height)
    {
        const float Distance = 16;
        if (Input.Touches.Count > 0) return -Rect.Y; // nothing moves away under a finger
        if (Screen.Covered <= 0 || InputField.Edited is not { } field || field.gameObject.Root != gameObject) return 0;
        float covered = Screen.Covered / Screen.Scale;
        float bottom = field.Area.Rect.Transform(field.Area.Matrix).Bottom - Rect.Y;
        return Math.Clamp(bottom + Distance - (height - covered), 0, covered);
    }

    protected internal override void OnEnable()
    {
        if (Parent is not null) throw new InvalidOperationException("A canvas can't lie in another one.");
        base.OnEnable();
        Insert();
    }

    protected internal override void OnDisable()
    {
        all.Remove(this);
        drawn.Clear();
    }

    private Graphic? FindHere(Vector2 point)
    {
        for (int i = drawn.Count - 1; i >= 0; i--)
        {
            Drawn it = drawn[i];
            if (it.Graphic is { IsPointerTarget: true, IsActiveAndEnabled: true } && it.Clip.Contains(point)
                && Matrix3x2.Invert(it.Matrix, out Matrix3x2 back) && it.Rect.Contains(Vector2.Transform(point, back)))
                return it.Graphic;
        }
        return null;
    }

    /// <summary>How far a point lies from what is seen, or infinity when that is too far for a finger.</summary>
    private static float DistanceBeside(in Drawn it, Vector2 point)
    {
        const float Least = 48;
        Rect seen = it.Rect.Transform(it.Matrix).Overlap(it.Clip);
        if (seen.Width <= 0 || seen.Height <= 0) return float.PositiveInfinity;
        Vector2 margin = Vector2.Max(default, (new Vector2(Least * Screen.ScaleForFingers) - seen.Size) / 2);
        if (!seen.Shrink(-margin.X, -margin.Y).Contains(point)) return float.PositiveInfinity;
        return Vector2.Distance(point, Vector2.Clamp(point, seen.Corner, seen.Corner + seen.Size));
    }

    private void Insert()
    {
        int place = all.Count;
        while (place > 0 && all[place - 1].Order > Order) place--;
        all.Insert(place, this);
    }

    private void Collect(GameObject it, in Matrix3x2 above, float alpha, Rect clip)
    {
        if (it.IsLeavingItself || it.Get<Area>() is not { IsActiveAndEnabled: true } area) return;

        Matrix3x2 matrix = area.Motion * above;
        foreach (Component component in it.ComponentList)
            if (component is CanvasGroup { Enabled: true } group) alpha *= group.Alpha;
            else if (component is Mask { Enabled: true }) clip = clip.Overlap(area.Rect.Transform(matrix));
        if (alpha <= 0) return;

        foreach (Component component in it.ComponentList)
            if (component is Graphic { IsActiveAndEnabled: true } graphic)
                drawn.Add(new(graphic, area.Rect, matrix, alpha * graphic.Alpha, clip));
            else if (component is Afterimage picture) picture.AddTo(drawn, matrix, alpha);
        foreach (GameObject child in it.ChildList)
            if (child.ActiveSelf) Collect(child, matrix, alpha, clip);
    }
}
