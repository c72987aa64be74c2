namespace Skirmora.Content.Interface;

/// <summary>Stands on a button that costs dear: the first press asks, and only another one, on purpose, does it.</summary>
public sealed class SecondPress : Component
{
    /// <summary>A double click is one press.</summary>
    private const float Pause = .6f;
    private const float Patience = 6;

    private float asked = float.PositiveInfinity;

    public bool IsAsking => asked < Patience;

    /// <summary>An action for such a button. One that is switched off says at once why.</summary>
    public static MenuAction For(AbstractGameObjectInvokerAsset action) => new(from =>
    {
        var it = from.Need<SecondPress>();
        if (!it.IsAsking && from.Need<Selectable>().Interactable) it.asked = 0;
        else if (!it.IsAsking || it.asked >= Pause) action.Invoke(from);
    });

    /// <summary>What was asked before the button went away is forgotten when it comes back.</summary>
    protected override void OnDisable() => asked = float.PositiveInfinity;

    protected override void OnFrame() => asked += Time.UnscaledDelta;
}
