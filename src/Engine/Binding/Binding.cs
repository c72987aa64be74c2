namespace Skirmora.Engine;

/// <summary>A value to follow. It watches what it is made from only while somebody listens.</summary>
public abstract class Binding
{
    private Action? listeners;

    /// <summary>The value may be another one now.</summary>
    public event Action Changed
    {
        add
        {
            if (listeners is null) StartListening();
            listeners += value;
        }
        remove
        {
            if (listeners is null) return;
            listeners -= value;
            if (listeners is null) StopListening();
        }
    }

    public abstract object? AnyValue { get; }

    public static implicit operator Binding(int constant) => new CombinedBinding<int>(() => constant);

    public static implicit operator Binding(string constant) => new CombinedBinding<string>(() => constant);

    /// <summary>A text with the values in the places of {0}, {1} and so on.</summary>
    public static Binding<string> Format(string format, params Binding[] values) =>
        new CombinedBinding<string>(() => string.Format(format, [.. values.Select(it => it.AnyValue)]), values);

    /// <summary>For a value that isn't a record's and changes without a word. Reading it must not allocate.</summary>
    public static Binding<T> Watch<T>(Func<T> read) => new WatchedBinding<T>(read);

    protected void SignalChange() => listeners.RunEach();

    protected virtual void StartListening() { }

    protected virtual void StopListening() { }
}

public abstract class Binding<T> : Binding
{
    public abstract T Value { get; }

    public sealed override object? AnyValue => Value;

    public static implicit operator Binding<T>(T constant) => new CombinedBinding<T>(() => constant);

    /// <summary>Another form of the value, worked out when it changes.</summary>
    public Binding<TResult> As<TResult>(Func<T, TResult> convert) => new CombinedBinding<TResult>(() => convert(Value), this);
}

/// <summary>A value worked out from others.</summary>
public sealed class CombinedBinding<T>(Func<T> read, params Binding[] parts) : Binding<T>
{
    public override T Value => read();

    protected override void StartListening()
    {
        foreach (Binding part in parts) part.Changed += SignalChange;
    }

    protected override void StopListening()
    {
        foreach (Binding part in parts) part.Changed -= SignalChange;
    }
}

/// <summary>A value read from an observable object, from what its properties hold, and so on down.</summary>
internal sealed class PathBinding<T>(Observable root, PropertyPath[] paths, Func<T> read) : Binding<T>
{
    private readonly List<Observable> sources = [];

    public override T Value => read();

    protected override void StartListening()
    {
        foreach (PropertyPath path in paths) path.Collect(root, sources);
        foreach (Observable source in sources) source.Changed += Follow;
    }

    protected override void StopListening()
    {
        foreach (Observable source in sources) source.Changed -= Follow;
        sources.Clear();
    }

    private void Follow(string property)
    {
        if (sources.Count == 0) return; // whoever heard of this change earlier has made an end of it

        bool isUsed = false, isReplaced = false;
        foreach (PropertyPath path in paths)
        {
            isUsed |= path.Has(property);
            isReplaced |= path.HasInside(property);
        }
        if (isReplaced)
        {
            StopListening();
            StartListening();
        }
        if (isUsed) SignalChange();
    }
}
