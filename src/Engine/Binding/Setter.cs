namespace Skirmora.Engine;

/// <summary>Hands a value to the element that it sits on, now and whenever it changes, for as long as the element lives.</summary>
public abstract class Setter<T>(Binding<T> source) : Component
{
    private bool isApplied;
    private T last = default!;

    protected abstract void Apply(T value);

    protected internal override void OnEnable()
    {
        source.Changed += Refresh;
        isApplied = false;
        Refresh();
    }

    protected internal override void OnDisable() => source.Changed -= Refresh;

    private void Refresh()
    {
        T value = source.Value;
        if (isApplied && EqualityComparer<T>.Default.Equals(value, last)) return;
        isApplied = true;
        last = value;
        Apply(value);
    }
}

/// <summary>The short form: <c>new Follower&lt;string&gt;(it.To(c => c.Name), name => label.Text = name)</c>.</summary>
public sealed class Follower<T>(Binding<T> source, Action<T> apply) : Setter<T>(source)
{
    protected override void Apply(T value) => apply(value);
}
