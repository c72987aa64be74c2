namespace Skirmora.Game;

/// <summary>
/// A component of an object that is spread over several scene objects. The hub, on the topmost one, knows all its parts.
/// </summary>
public abstract class ComponentAgent<THub> : Component where THub : Component
{
    public THub Components => field ??= gameObject.GetAbove<THub>()
        ?? throw new InvalidOperationException($"{this} has no {typeof(THub).Name} above it.");
}
