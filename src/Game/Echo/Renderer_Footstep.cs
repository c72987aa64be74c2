namespace Skirmora.Game;

/// <summary>What one foot leaves on the floor.</summary>
public sealed class Renderer_Footstep : AbstractEchoSprite
{
    public void Activate(Vector3 position, Quaternion rotation, Foot type)
    {
        Picture.isFlipped = type == Foot.Right;
        Activate(position, rotation, EchoSettings.I.footstepColor);
    }

    public void StopFootstep() => GoAway();
}
