namespace Skirmora.Engine;

/// <summary>
/// What a pointer is doing. One object serves a pointer for as long as it lives, so copy what you want to keep.
/// Keys that confirm the focused control send the same events.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>On the canvas.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The way since the frame before.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public Vector2 Scroll { get; internal set; }
    public bool IsTouch { get; internal init; }

    /// <summary>What is seen below the pointer.</summary>
    public GameObject? Over { get; internal set; }

    /// <summary>What took the press, until it is released or becomes a drag of something else.</summary>
    public GameObject? Pressed { get; internal set; }

    /// <summary>What is being dragged, or would be if the pointer moved on.</summary>
    public GameObject? Dragged { get; internal set; }
    public bool IsDragging { get; internal set; }

    internal GameObject? Hovered { get; set; }
}

// A component takes part in an event by its interface. An event goes to the nearest object, from the one below the
// pointer upwards, that has such a component, and there to all of them.

public interface IPointerHover
{
    void OnPointerEnter(PointerEvent it);
    void OnPointerExit(PointerEvent it);
}

public interface IPointerPress
{
    void OnPointerDown(PointerEvent it);

    /// <summary>Wherever the pointer is by then; also when the press has turned into a drag of something else.</summary>
    void OnPointerUp(PointerEvent it);
}

public interface IPointerClick
{
    void OnPointerClick(PointerEvent it);
}

public interface IDrag
{
    void OnBeginDrag(PointerEvent it);
    void OnDrag(PointerEvent it);
    void OnEndDrag(PointerEvent it);
}

public interface IDrop
{
    /// <summary>Something was let go here, before its own drag ends.</summary>
    void OnDrop(PointerEvent it);
}

public interface IScroll
{
    void OnScroll(PointerEvent it);
}
