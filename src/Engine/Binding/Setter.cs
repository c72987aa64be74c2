namespace Skirmora.Engine;

/// <summary>Whoever hands a value on, whatever its type.</summary>
public abstract class Setter : Component
{
    /// <summary>Looks at the value again, and hands it on if it is another one.</summary>
    public abstract void Refresh();
}

/// <summary>Hands a value to the element that it sits on, now and whenever it changes, for as long as the element lives.</summary>
public abstract class Setter<T>(Binding<T> source) : Setter
{
    private bool isApplied;
    private T last = default!;

    public sealed override void Refresh()
    {
        T value = source.Value;
        if (isApplied && EqualityComparer<T>.Default.Equals(value, last)) return;
        isApplied = true;
        last = value;
        Apply(value);
    }

    protected abstract void Apply(T value);

    protected internal override void OnEnable()
    {
        source.Changed += Refresh;
        isApplied = false;
        Refresh();
    }

    protected internal override void OnDisable() => source.Changed -= Refresh;
}

/// <summary>The short form: <c>new Follower&lt;string&gt;(it.To(c => c.Name), name => label.Text = name)</c>.</summary>
public sealed class Follower<T>(Binding<T> source, Action<T> apply) : Setter<T>(source)
{
    protected override void Apply(T value) => apply(value);
}
