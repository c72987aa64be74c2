namespace Skirmora.Game;

public abstract class SkillJoystickData<TScript> : SkillData<TScript> where TScript : SkillObject, new();

/// <summary>A skill with a stick, which it reads in every frame. Neither stun nor silence keeps it from that.</summary>
public abstract class SkillJoystick : SkillObject
{
    public bool IsAvailable =>
        IsInteractable && !Owner.Property.State.IsCinematic && Property is { Cooltime.IsReady: true, Stack.IsAvailable: true };

    protected override void OnUpdate()
    {
        if (Owner.IsMyPlayer && Data.input is { } input && IsAvailable)
            OnAxis2D(RewiredInputController.GetAxis2D(input.xAxisActionName, input.yAxisActionName));
    }

    protected abstract void OnAxis2D(Vector2 value);
}
