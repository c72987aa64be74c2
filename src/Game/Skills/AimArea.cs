namespace Skirmora.Game;

/// <summary>Lies on the floor before the local player's character and shows where the shot will go.</summary>
public sealed class AimArea : Component
{
    private const float FadeTime = 0.15f;

    public required SpriteRenderer picture;
    public required Func<bool> isAiming;

    protected override void OnFrame()
    {
        float change = (isAiming() ? Time.Delta : -Time.Delta) / FadeTime;
        picture.color = Color.White.WithAlpha(Math.Clamp(picture.color.A + change, 0, 1));
    }
}
