namespace Skirmora.Game;

/// <summary>Stands on the topmost of several scene objects that make up one thing, and knows all its parts.</summary>
public abstract class ComponentHub : Component;

/// <summary>A part of such a thing.</summary>
public abstract class ComponentAgent<THub> : Component where THub : ComponentHub
{
    public THub Components => field ??= gameObject.GetAbove<THub>()
        ?? throw new InvalidOperationException($"{this} has no {typeof(THub).Name} above it.");

    /// <summary>Of the whole thing; the part may stand on an object of its own below.</summary>
    public Transform Transform => Components.transform;

    /// <inheritdoc cref="Transform"/>
    public GameObject GameObject => Components.gameObject;
}
