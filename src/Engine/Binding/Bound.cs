using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>Says which record everything on and below its object is about.</summary>
public abstract class Bound : Component
{
    public abstract object? AnyRecord { get; }
}

/// <summary>
/// The record of one kind that a part of a window shows. Another one may take its place at any time, and every
/// binding made from here follows.
/// </summary>
public class Bound<T> : Bound where T : class
{
    private readonly Cell<T?> cell;
    private readonly Binding<T?>? source;

    public Bound(T? record = null) => cell = new(record);

    /// <summary>Follows a value, such as the active character of the account.</summary>
    public Bound(Binding<T?> source) : this(source.Value) => this.source = source;

    public T? Record
    {
        get => cell.Value;
        set
        {
            cell.Value = value;
            OnRecordChanged();
        }
    }

    public sealed override object? AnyRecord => Record;

    /// <summary>A value of the record, named by the lambda that reads it. Without a record it is the type's default.</summary>
    public Binding<TValue?> To<TValue>(Func<T, TValue> read, [CallerArgumentExpression(nameof(read))] string lambda = "") =>
        new PathBinding<TValue?>(cell, [.. PropertyPath.AllIn(lambda).Select(path => path.Below(nameof(cell.Value)))],
            () => Record is { } record ? read(record) : default);

    protected virtual void OnRecordChanged() { }

    protected internal override void OnEnable()
    {
        if (source is null) return;
        source.Changed += Follow;
        Follow();
    }

    protected internal override void OnDisable()
    {
        if (source is not null) source.Changed -= Follow;
    }

    private void Follow()
    {
        if (source!.Value is var record && record != Record) Record = record;
    }
}

public static class BindingExtensions
{
    /// <summary>
    /// The record of a kind that an interface element is about: that of the nearest <see cref="Bound{T}"/> above it which is
    /// switched on. If that one has none, the element is about nobody.
    /// </summary>
    public static T? Record<T>(this GameObject from) where T : class => from.NearestBound<T>()?.Record;

    /// <summary>The one that says so, for whoever wants to hear of the next record.</summary>
    public static Bound<T>? NearestBound<T>(this GameObject from) where T : class
    {
        for (GameObject? it = from; it is not null; it = it.Parent)
            foreach (Component component in it.ComponentList)
                if (component is Bound<T> { Enabled: true } bound) return bound;
        return null;
    }

    /// <summary>A value of one certain object, named by the lambda that reads it.</summary>
    public static Binding<TValue> To<T, TValue>(
        this T source, Func<T, TValue> read, [CallerArgumentExpression(nameof(read))] string lambda = "") where T : Observable =>
        new PathBinding<TValue>(source, PropertyPath.AllIn(lambda), () => read(source));
}
