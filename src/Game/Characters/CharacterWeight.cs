namespace Skirmora.Game;

/// <summary>
/// Lets a body take a moment to turn, though its character looks elsewhere at once: whoever plays is served without delay, and
/// whoever watches sees somebody with weight.
/// </summary>
public sealed class CharacterWeight : CharacterComponentAgent
{
    /// <summary>Seconds until most of a turn is done.</summary>
    private const float TurnTime = 0.045f;

    private float yaw, behind;

    protected override void OnEnable() => yaw = Control.transform.Yaw;

    protected override void OnLateFrame()
    {
        float now = Control.transform.Yaw, turned = MathF.IEEERemainder(now - yaw, 360);
        yaw = now;
        if (turned == 0 && behind == 0) return;

        behind = MathF.IEEERemainder(behind + turned, 360) * MathF.Exp(-Time.Delta / TurnTime);
        if (MathF.Abs(behind) < 1) behind = 0;
        transform.LocalRotation = Transform.Turned(-behind);
    }
}
