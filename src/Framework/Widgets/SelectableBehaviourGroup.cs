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

    internal void Start(Selectable control)
    {
        Find(static it => it.initialStateDecorator)?.Invoke(control);
        Find(static it => it.onInitializeInvoker)?.Invoke(control.gameObject);
    }

    internal void Show(Selectable control, SelectableState state) => Find<AbstractSelectableBehaviourAsset>(state switch
    {
        SelectableState.Highlighted => static it => it.highlightedStateDecorator,
        SelectableState.Pressed => static it => it.pressedStateDecorator,
        SelectableState.Selected => static it => it.selectedStateDecorator,
        SelectableState.Disabled => static it => it.disabledStateDecorator,
        _ => static it => it.normalStateDecorator,
    })?.Invoke(control);

    /// <summary>Also for a control that is switched off, so that it can say why.</summary>
    internal void Click(Selectable control) => Find(static it => it.onClickInvoker)?.Invoke(control.gameObject);

    /// <summary>From the nearest group that has it.</summary>
    private T? Find<T>(Func<SelectableBehaviourGroup, T?> read) where T : Asset
    {
        for (SelectableBehaviourGroup? it = this; it is not null; it = it.Prototype)
            if (read(it) is { } found) return found;
        return null;
    }
}

/// <summary>Puts a group to work on the button, toggle or other control beside it.</summary>
public sealed class SelectableBehaviour(SelectableBehaviourGroup group) : Component, IPointerClick
{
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
