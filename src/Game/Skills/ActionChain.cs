namespace Skirmora.Game;

/// <summary>
/// Who wants to act at one moment of a skill, in the order in which they came. Abilities join with <see cref="Ability.Join"/>, which
/// takes them out again when they end.
/// </summary>
public sealed class ActionChain<TAction> where TAction : Delegate
{
    internal TAction? Actions { get; private set; }

    public void Add(TAction it) => Actions = (TAction)Delegate.Combine(Actions, it);

    /// <summary>Of several that are equal, the last one goes.</summary>
    public void Remove(TAction it) => Actions = (TAction?)Delegate.Remove(Actions, it);

    public void Clear() => Actions = null;
}
