namespace Skirmora.Game;

/// <summary>Does one thing about a pointer that drags its object.</summary>
public abstract class AbstractDragCommand : Component, IDrag
{
    public virtual void OnBeginDrag(PointerEvent it) { }

    public virtual void OnDrag(PointerEvent it) { }

    public virtual void OnEndDrag(PointerEvent it) { }
}

public sealed class BeginDragCommand(Action<PointerEvent> command) : AbstractDragCommand
{
    public override void OnBeginDrag(PointerEvent it) => command(it);
}

public sealed class DragCommand(Action<PointerEvent> command) : AbstractDragCommand
{
    public override void OnDrag(PointerEvent it) => command(it);
}

public sealed class EndDragCommand(Action<PointerEvent> command) : AbstractDragCommand
{
    public override void OnEndDrag(PointerEvent it) => command(it);
}

/// <summary>Takes the record of what is dropped here, or nothing if it has none.</summary>
public sealed class DropCommand(Action<object?> command) : Component, IDrop
{
    public void OnDrop(PointerEvent it) => command(it.Dragged?.Get<Bound>()?.AnyRecord);
}
