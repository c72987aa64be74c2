using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>A text by its key, with values in it. It follows the player's language, the key and the values.</summary>
public sealed class LocalizedBinding(Binding<string> key, params Binding[] values) : Binding<string>
{
    private readonly GameEventSubscriptions events = new();

    /// <summary>By default after the parts of the game that work out texts for others.</summary>
    public long Order { get; init; } = 1000;

    /// <summary>From 1 on, it also hears of languages that are announced to this group alone.</summary>
    public int Group { get; init; } = -1;

    public string Key => key.Value;

    public override string Value
    {
        get
        {
            string text = Localization.Get(Key);
            return values.Length == 0 ? text : Localization.Main.Format(Key, text, [.. values.Select(it => it.AnyValue)]);
        }
    }

    protected override void StartListening()
    {
        events.Add<LocalizationLanguageChanged>(_ => SignalChange(), order: Order);
        if (Group >= 1) events.Add<LocalizationLanguageChanged>(_ => SignalChange(), Group, Order);
        key.Changed += SignalChange;
        foreach (Binding value in values) value.Changed += SignalChange;
    }

    protected override void StopListening()
    {
        events.Drop();
        key.Changed -= SignalChange;
        foreach (Binding value in values) value.Changed -= SignalChange;
    }
}

/// <summary>A text that its record puts together itself, read anew in each language.</summary>
public sealed class SpokenBinding(Binding<string?> text) : Binding<string?>
{
    private readonly GameEventSubscriptions events = new();

    public override string? Value => text.Value;

    protected override void StartListening()
    {
        events.Add<LocalizationLanguageChanged>(_ => SignalChange());
        text.Changed += SignalChange;
    }

    protected override void StopListening()
    {
        events.Drop();
        text.Changed -= SignalChange;
    }
}
