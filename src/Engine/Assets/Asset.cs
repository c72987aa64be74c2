namespace Skirmora.Engine;

/// <summary>Something authored. Its name is its identity in saves and on the wire, so once shipped it never changes.</summary>
public abstract class Asset : EngineObject;
