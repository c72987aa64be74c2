namespace Skirmora.Content.Interface;

/// <summary>Parts that depend on what a record holds.</summary>
public static partial class Kit
{
    /// <summary>A text whose key comes from a record, such as a character's name.</summary>
    public static GameObject Localized(Binding<string?> key, params Binding[] values)
    {
        var known = new CombinedBinding<string>(() => key.Value ?? "", key);
        return new GameObject(new Area(), new Label(), new LocalizableRichText(known, values)).In(Theme.Label);
    }

    /// <summary>A part that is only there while something is true.</summary>
    public static GameObject While(Binding<bool> condition, GameObject part) =>
        new(new Area(), new Row(), new GameObjectsActiveSetter2(condition) { GameObjectsOnTrue = [part] }, part);

    /// <summary>Makes a whole panel something to click.</summary>
    public static GameObject Does(this GameObject panel, AbstractGameObjectInvokerAsset action)
    {
        panel.Need<Plate>().IsPointerTarget = true;
        panel.Add(Does(action));
        panel.Add(new PanelLook());
        return panel;
    }

    /// <summary>Switches a button off while there is nothing it could do. Clicked then, it still says why.</summary>
    public static GameObject OnlyIf(this GameObject button, Binding<bool> condition)
    {
        Selectable it = button.Need<Selectable>();
        button.Add(new Follower<bool>(condition, now => it.Interactable = now));
        return button;
    }
}

/// <summary>Shines a little while the player points at it.</summary>
public sealed class PanelLook : Component
{
    protected override void OnCreate()
    {
        Plate plate = gameObject.Need<Plate>();
        Gradient border = plate.Border;
        gameObject.Need<Selectable>().StateChanged += (state, _) =>
            plate.Border = state is SelectableState.Normal or SelectableState.Disabled ? border : Theme.Muted;
    }
}
