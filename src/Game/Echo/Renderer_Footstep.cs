namespace Skirmora.Game;

/// <summary>What one foot leaves on the floor.</summary>
public sealed class Renderer_Footstep : AbstractEchoSprite
{
    /// <summary>From the middle of the track, in metres.</summary>
    private const float Aside = .15f;

    public void Activate(Vector3 position, Quaternion rotation, Foot type)
    {
        Picture.isFlipped = type == Foot.Right;
        Picture.transform.LocalPosition = new(type == Foot.Right ? -Aside : Aside, 0, 0); // +x is the left of whoever looks along +z
        Activate(position, rotation, EchoSettings.I.footstepColor);
    }

    public void StopFootstep() => GoAway();
}
