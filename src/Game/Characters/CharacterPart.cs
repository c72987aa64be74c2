namespace Skirmora.Game;

/// <summary>
/// One side of a character, such as its stats or its skills. All of them go through its life together, in the order in
/// which the character lists them.
/// </summary>
public abstract class CharacterPart(CharacterControl owner)
{
    public CharacterControl Owner { get; } = owner;

    internal virtual void Enable() { }

    /// <summary>The character comes alive.</summary>
    internal virtual void Initialize() { }

    /// <summary>Each frame of its life.</summary>
    internal virtual void Update() { }

    internal virtual void Deinitialize() { }

    /// <summary>Also comes without a <see cref="Deinitialize"/> before it, when the scene goes.</summary>
    internal virtual void Disable() { }
}
