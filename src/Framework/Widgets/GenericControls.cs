namespace Quillmark.UISystem;

/// <summary>A button that looks, sounds and acts as its group says.</summary>
public sealed class GenericButton : Button
{
    public AbstractSelectableBehaviourGroup? behaviourGroup;

    public ISelectableBehaviourOwner? BehaviourGroup => behaviourGroup;

    public override void OnPointerClick(PointerEvent it) => BehaviourGroup.Click(this, () => base.OnPointerClick(it));

    protected override void OnStart() => BehaviourGroup?.Start(this);

    protected override void DoStateTransition(SelectableState state, bool instant)
    {
        base.DoStateTransition(state, instant);
        BehaviourGroup?.Show(this, state);
    }
}

/// <summary>The same for something that is on or off.</summary>
public sealed class GenericToggle : Toggle
{
    public AbstractSelectableBehaviourGroup? behaviourGroup;

    public ISelectableBehaviourOwner? BehaviourGroup => behaviourGroup;

    public override void OnPointerClick(PointerEvent it) => BehaviourGroup.Click(this, () => base.OnPointerClick(it));

    protected override void OnStart() => BehaviourGroup?.Start(this);

    protected override void DoStateTransition(SelectableState state, bool instant)
    {
        base.DoStateTransition(state, instant);
        BehaviourGroup?.Show(this, state);
    }
}

/// <summary>A line of text that a button beside it can hand over, too.</summary>
public sealed class GenericInputField : InputField
{
    public void OnSubmit() => Submit();
}

internal static class SelectableBehaviourOwnerExtensions
{
    public static void Start(this ISelectableBehaviourOwner group, Selectable control)
    {
        group.InitialStateDecorator?.Invoke(control);
        group.OnInitializeInvoker?.Invoke(control.gameObject);
    }

    /// <summary>The group acts also for a control that is switched off, so that it can say why; not while its whole window is.</summary>
    public static void Click(this ISelectableBehaviourOwner? group, Selectable control, Action click)
    {
        bool isLive = control.IsInLiveGroup; // what listeners do may close the window
        click();
        if (isLive) group?.OnClickInvoker?.Invoke(control.gameObject);
    }

    public static void Show(this ISelectableBehaviourOwner group, Selectable control, SelectableState state) => (state switch
    {
        SelectableState.Highlighted => group.HighlightedStateDecorator,
        SelectableState.Pressed => group.PressedStateDecorator,
        SelectableState.Selected => group.SelectedStateDecorator,
        SelectableState.Disabled => group.DisabledStateDecorator,
        _ => group.NormalStateDecorator,
    })?.Invoke(control);
}
