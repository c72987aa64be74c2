namespace Skirmora.Engine;

/// <summary>A shape that rays, overlaps and trigger volumes can find.</summary>
public abstract class Collider : Component
{
    /// <summary>Something to enter rather than to run into.</summary>
    public bool isTrigger;
}
