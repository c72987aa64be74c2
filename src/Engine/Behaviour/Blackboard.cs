namespace Skirmora.Engine;

/// <summary>
/// What a task reads or writes. A plain value turns into one by itself, so a task's field takes both <c>4</c> and a named
/// variable of the blackboard; only the latter is known to others.
/// </summary>
public sealed class Variable<T>(T? value = default)
{
    public T? Value { get; set; } = value;

    public static implicit operator Variable<T>(T value) => new(value);
}

/// <summary>The named variables of one tree: where its owner, its tasks and the rest of the game leave word.</summary>
public sealed class Blackboard
{
    private readonly Dictionary<string, object> variables = [];

    /// <summary>The variable of this name, made on first use.</summary>
    /// <param name="initial">Counts only while nobody has named the variable before.</param>
    public Variable<T> Variable<T>(string name, T? initial = default)
    {
        if (!variables.TryGetValue(name, out object? known)) variables.Add(name, known = new Variable<T>(initial));
        return known as Variable<T> ?? throw new ArgumentException($"The variable {name} is no {typeof(T).Name}.");
    }

    public T? Get<T>(string name) => Variable<T>(name).Value;

    public void Set<T>(string name, T value) => Variable<T>(name).Value = value;
}
