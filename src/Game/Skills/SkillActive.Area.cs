namespace Skirmora.Game;

// What lies on the floor before the local player's character and shows where a blow or a shot will go.
public abstract partial class SkillActive
{
    private SpriteRenderer? areaRenderer;
    private Animator? areaAnimator;

    public bool IsAreaVisible => areaRenderer is { color.A: > 0 };

    /// <summary>Only for the player who aims, and for skills that have a picture of it.</summary>
    public void InitializeArea()
    {
        if (!Owner.IsMyPlayer || Data.rendering.area is not { } picture) return;
        areaRenderer = new() { picture = picture, color = Color.White.WithAlpha(0), blend = Blend.Add };
        areaAnimator = new() { Controller = SkillSettings.I.animatorControl };
        new GameObject("Area Sprite", areaRenderer, areaAnimator)
        {
            Layer = (int)Layer.TransparentFX, transform = { LocalPosition = new(0, 0.1f, 0) },
        }.Enter(Owner.gameObject);
    }

    public void DeinitializeArea()
    {
        areaRenderer?.gameObject.Destroy();
        (areaRenderer, areaAnimator) = (null, null);
    }

    public void SetAreaActive(bool isActive) => areaAnimator?.SetBool("IsActive", isActive);

    /// <param name="reach">As a part of what its picture shows. Talents lengthen some.</param>
    public void SetAreaReach(float reach)
    {
        if (areaRenderer is not null) areaRenderer.transform.LocalScale = new(1, 1, reach);
    }

    /// <param name="direction">Over the ground: x and z.</param>
    public void SetAreaToDirection(Vector2 direction)
    {
        if (areaRenderer is not null) areaRenderer.transform.Yaw = YawOf(direction);
    }

    /// <summary>Towards whom the player would strike by itself, or else ahead.</summary>
    public void SetAreaToTarget()
    {
        if (Owner.Local.Target is { Components.Renderer.IsVisible: true } target) SetAreaToDirection(TargetDirection(target));
        else SetAreaToForward();
    }

    public void SetAreaToForward()
    {
        if (areaRenderer is not null) areaRenderer.transform.LocalRotation = Quaternion.Identity;
    }
}
