namespace Skirmora.Engine;

/// <summary>
/// Moves one area behind its own, which shows a part of it: with the wheel, by dragging, or to wherever the focus goes.
/// Put a <see cref="Mask"/> and a graphic that takes the pointer on the same object.
/// </summary>
public sealed class ScrollList : Element, IScroll, IDrag
{
    private const float WheelStep = 64, Speed = 14;

    private Vector2 goal;

    /// <summary>The one finger that drags it.</summary>
    private PointerEvent? finger;

    public required Area Content { get; init; }

    /// <summary>How far the content has moved out of view at the top left.</summary>
    public Vector2 Offset
    {
        get => -Content.Shift;
        set
        {
            goal = Limit(value);
            Content.Shift = -goal;
        }
    }

    public void OnScroll(PointerEvent it)
    {
        Vector2 steps = it.Scroll;
        if (Room.Y <= 0) steps = new(steps.Y, 0); // an ordinary wheel turns one way only
        goal = Limit(goal - steps * WheelStep);
    }

    public void OnBeginDrag(PointerEvent it) => finger ??= it;

    public void OnDrag(PointerEvent it)
    {
        if (it == finger) Offset -= it.Delta;
    }

    public void OnEndDrag(PointerEvent it)
    {
        if (it == finger) finger = null;
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        finger = null;
    }

    /// <summary>Moves just as far as needed to show an area of the content.</summary>
    public void Reveal(Area area)
    {
        Rect view = Area.Rect, it = area.Rect;
        Vector2 least = new(it.Right - view.Right, it.Bottom - view.Bottom), most = it.Corner - view.Corner;
        goal = Limit(Vector2.Min(Vector2.Max(goal, least), most));
    }

    protected internal override void OnLateFrame()
    {
        Vector2 way = Limit(goal) - Offset;
        if (way == default) return;
        Content.Shift = way.LengthSquared() < .25f ? -Limit(goal) : -(Offset + way * Math.Min(1, Speed * Time.UnscaledDelta));
    }

    private Vector2 Room => Content.Rect.Size - Area.Rect.Size;

    private Vector2 Limit(Vector2 offset) => Vector2.Clamp(offset, default, Vector2.Max(default, Room));
}
