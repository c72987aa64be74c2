using Quillmark.SoundSystem;

namespace Quillmark.UISystem;

/// <summary>What happens to a control when it comes into some state.</summary>
public abstract class AbstractSelectableBehaviourAsset : AbstractObjectInvokerAsset<Selectable>;

/// <summary>Fades, scales and sounds.</summary>
public sealed class DefaultSelectableDecorator : AbstractSelectableBehaviourAsset
{
    /// <summary>Of the canvas group on the control's object.</summary>
    public bool useGroupAlpha = true;
    public float groupAlpha = 1;

    public bool useLocalScale = true;
    public Vector2 localScale = Vector2.One;

    public bool useSound = true;
    public AbstractSoundManner? sound;

    public override void Invoke(Selectable entryPoint)
    {
        if (!entryPoint.Exists()) throw new ArgumentException("Entry Point Not Found");
        if (useGroupAlpha && entryPoint.Get<CanvasGroup>() is { } group) group.Alpha = groupAlpha;
        if (useLocalScale) entryPoint.Area.Scale = localScale;
        if (useSound) sound?.Play();
    }
}

/// <summary>How a kind of control looks, sounds and acts.</summary>
public interface ISelectableBehaviourOwner
{
    ISelectableBehaviourOwner? Prototype { get; }

    DefaultSelectableDecorator? InitialStateDecorator { get; }
    DefaultSelectableDecorator? NormalStateDecorator { get; }
    DefaultSelectableDecorator? HighlightedStateDecorator { get; }
    DefaultSelectableDecorator? PressedStateDecorator { get; }
    DefaultSelectableDecorator? SelectedStateDecorator { get; }
    DefaultSelectableDecorator? DisabledStateDecorator { get; }

    AbstractGameObjectInvokerAsset? OnInitializeInvoker { get; }
    AbstractGameObjectInvokerAsset? OnClickInvoker { get; }
}

/// <summary>What a group leaves open, it takes from its prototype.</summary>
public abstract class AbstractSelectableBehaviourGroup : Asset, ISelectableBehaviourOwner
{
    public DefaultSelectableDecorator? initialStateDecoratorAsset, normalStateDecoratorAsset, highlightedStateDecoratorAsset,
        pressedStateDecoratorAsset, selectedStateDecoratorAsset, disabledStateDecoratorAsset;

    public AbstractGameObjectInvokerAsset? onInitializeInvokerAsset, onClickInvokerAsset;

    public AbstractSelectableBehaviourGroup? Prototype
    {
        get;
        set
        {
            for (AbstractSelectableBehaviourGroup? it = value; it is not null; it = it.Prototype)
                if (it == this)
                {
                    Log.Error("It can't be a prototype of itself.", this);
                    return;
                }
            field = value;
        }
    }

    ISelectableBehaviourOwner? ISelectableBehaviourOwner.Prototype => Prototype;

    // Each from the nearest group that has it.
    public DefaultSelectableDecorator? InitialStateDecorator => initialStateDecoratorAsset ?? Prototype?.InitialStateDecorator;
    public DefaultSelectableDecorator? NormalStateDecorator => normalStateDecoratorAsset ?? Prototype?.NormalStateDecorator;
    public DefaultSelectableDecorator? HighlightedStateDecorator =>
        highlightedStateDecoratorAsset ?? Prototype?.HighlightedStateDecorator;
    public DefaultSelectableDecorator? PressedStateDecorator => pressedStateDecoratorAsset ?? Prototype?.PressedStateDecorator;
    public DefaultSelectableDecorator? SelectedStateDecorator => selectedStateDecoratorAsset ?? Prototype?.SelectedStateDecorator;
    public DefaultSelectableDecorator? DisabledStateDecorator => disabledStateDecoratorAsset ?? Prototype?.DisabledStateDecorator;
    public AbstractGameObjectInvokerAsset? OnInitializeInvoker => onInitializeInvokerAsset ?? Prototype?.OnInitializeInvoker;
    public AbstractGameObjectInvokerAsset? OnClickInvoker => onClickInvokerAsset ?? Prototype?.OnClickInvoker;
}

public sealed class DefaultSelectableBehaviourGroup : AbstractSelectableBehaviourGroup;
