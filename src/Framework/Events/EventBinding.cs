namespace Quillmark.GameEventSystem;

/// <summary>What the latest event of a kind said. Before the first one there is nothing, and nobody hears it while nobody listens.</summary>
internal sealed class EventBinding<TEvent, T>(Func<TEvent, T> read) : Binding<T?>
{
    private readonly GameEventSubscriptions events = new();
    private T? last;

    public override T? Value => last;

    protected override void StartListening() => events.Add<TEvent>(it =>
    {
        last = read(it);
        SignalChange();
    });

    protected override void StopListening() => events.Drop();
}

public static class EventBindingExtensions
{
    extension(Binding)
    {
        /// <summary>For a part that shows what the bus tells: <c>Binding.On((CharacterSelected it) => it.characterID)</c></summary>
        public static Binding<T?> On<TEvent, T>(Func<TEvent, T> read) => new EventBinding<TEvent, T>(read);
    }
}
