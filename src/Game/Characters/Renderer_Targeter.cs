namespace Skirmora.Game;

/// <summary>The mark under whom the local player is about to strike. It shows nobody whom the player can't see.</summary>
public sealed class Renderer_Targeter : Component
{
    private const float Height = 0.03f;

    private Animator Animator => field ??= gameObject.Need<Animator>();

    public CharacterControl? Target
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            Animator.SetBool("IsActive", value is not null);
            if (value is null) return;
            Follow(value);
            if (!value.Property.IsVisible) Animator.Play("Targeter Invisible");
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
        Animator.SetBool("IsVisible", target.Property.IsVisible);
        transform.Position = target.transform.Position with { Y = Height };
    }
}
