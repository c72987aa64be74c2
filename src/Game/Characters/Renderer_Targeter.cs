namespace Skirmora.Game;

/// <summary>The mark under whom the local player is about to strike. It shows nobody whom the player can't see.</summary>
public sealed class Renderer_Targeter : Component
{
    private const float Height = 0.03f;

    private Animator Animator => field ??= gameObject.Need<Animator>();

    public bool IsActive { get => Animator.GetBool("IsActive"); set => Animator.SetBool("IsActive", value); }

    public bool IsVisible { get => Animator.GetBool("IsVisible"); set => Animator.SetBool("IsVisible", value); }

    public CharacterControl? Target
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            IsActive = value is not null;
            if (value is null) return;
            Follow(value);
            if (!IsVisible) Animator.Play("Targeter Invisible");
        }
    }

    protected override void OnLateFrame()
    {
        if (Target is null) return;
        if (Target.Exists() && Target.IsAlive) Follow(Target);
        else Target = null;
    }

    private void Follow(CharacterControl target)
    {
        IsVisible = target.Property.IsVisible;
        transform.Position = target.transform.Position with { Y = Height };
    }
}
