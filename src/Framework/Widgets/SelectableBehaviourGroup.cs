using Quillmark.SoundSystem;

namespace Quillmark.UISystem;

/// <summary>What happens to a control when it comes into some state.</summary>
public abstract class AbstractSelectableBehaviourAsset : AbstractObjectInvokerAsset<Selectable>;

/// <summary>Fades, scales and sounds.</summary>
public sealed class DefaultSelectableDecorator : AbstractSelectableBehaviourAsset
{
    /// <summary>Opacity of the group on the control's object; null leaves it alone, as everywhere here.</summary>
    public float? groupAlpha = 1;
    public Vector2? localScale = Vector2.One;
    public AbstractSoundManner? sound;

    public override void Invoke(Selectable entryPoint)
    {
        if (!entryPoint.Exists()) throw new ArgumentException("Entry Point Not Found");
        if (groupAlpha is { } alpha && entryPoint.Get<CanvasGroup>() is { } group) group.Alpha = alpha;
        if (localScale is { } scale) entryPoint.Area.Scale = scale;
        sound?.Play();
    }
}

/// <summary>How a kind of control looks, sounds and acts. What it leaves open, it takes from its prototype.</summary>
public sealed class SelectableBehaviourGroup : Asset
{
    public AbstractSelectableBehaviourAsset? initialStateDecorator, normalStateDecorator, highlightedStateDecorator,
        pressedStateDecorator, selectedStateDecorator, disabledStateDecorator;

    public AbstractGameObjectInvokerAsset? onInitializeInvoker, onClickInvoker;

    public SelectableBehaviourGroup? Prototype
    {
        get;
        set
        {
            for (SelectableBehaviourGroup? it = value; it is not null; it = it.Prototype)
                if (it == this)
                {
                    Log.Error("It can't be a prototype of itself.", this);
                    return;
                }
            field = value;
        }
    }

    // Each from the nearest group that has it.
    public AbstractSelectableBehaviourAsset? InitialStateDecorator => initialStateDecorator ?? Prototype?.InitialStateDecorator;
    public AbstractSelectableBehaviourAsset? NormalStateDecorator => normalStateDecorator ?? Prototype?.NormalStateDecorator;
    public AbstractSelectableBehaviourAsset? HighlightedStateDecorator =>
        highlightedStateDecorator ?? Prototype?.HighlightedStateDecorator;
    public AbstractSelectableBehaviourAsset? PressedStateDecorator => pressedStateDecorator ?? Prototype?.PressedStateDecorator;
    public AbstractSelectableBehaviourAsset? SelectedStateDecorator => selectedStateDecorator ?? Prototype?.SelectedStateDecorator;
    public AbstractSelectableBehaviourAsset? DisabledStateDecorator => disabledStateDecorator ?? Prototype?.DisabledStateDecorator;
    public AbstractGameObjectInvokerAsset? OnInitializeInvoker => onInitializeInvoker ?? Prototype?.OnInitializeInvoker;
    public AbstractGameObjectInvokerAsset? OnClickInvoker => onClickInvoker ?? Prototype?.OnClickInvoker;

    internal void Start(Selectable control)
    {
        InitialStateDecorator?.Invoke(control);
        OnInitializeInvoker?.Invoke(control.gameObject);
    }

    internal void Show(Selectable control, SelectableState state) => (state switch
    {
        SelectableState.Highlighted => HighlightedStateDecorator,
        SelectableState.Pressed => PressedStateDecorator,
        SelectableState.Selected => SelectedStateDecorator,
        SelectableState.Disabled => DisabledStateDecorator,
        _ => NormalStateDecorator,
    })?.Invoke(control);

    /// <summary>Also for a control that is switched off, so that it can say why.</summary>
    internal void Click(Selectable control) => OnClickInvoker?.Invoke(control.gameObject);
}

/// <summary>Puts a group to work on the button, toggle or other control beside it.</summary>
public sealed class SelectableBehaviour(SelectableBehaviourGroup group) : Component, IPointerClick
{
    public SelectableBehaviourGroup BehaviourGroup => group;

    private Selectable control = null!;

    public void OnPointerClick(PointerEvent it)
    {
        if (control.IsInLiveGroup) group.Click(control);
    }

    protected override void OnCreate()
    {
        control = gameObject.Need<Selectable>();
        control.StateChanged += (state, _) => group.Show(control, state);
    }

    protected override void OnStart() => group.Start(control);
}
