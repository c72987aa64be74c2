namespace Skirmora.Engine;

/// <summary>Whatever the engine can destroy: scene objects, their components, and assets.</summary>
public abstract class EngineObject
{
    private static int lastInstanceID;

    public virtual string Name { get; set; } = "";

    public int InstanceID { get; } = Interlocked.Increment(ref lastInstanceID);

    internal bool IsGone { get; set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class EngineObjectExtensions
{
    /// <summary>The one way to ask for a reference that was kept: true until its destruction hook has run.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? it) => it is { IsGone: false };
}
