namespace Skirmora.Game;

/// <summary>A noise as a ring that runs through walls.</summary>
public sealed class Renderer_SpriteEcho : AbstractEchoSprite
{
    public void Activate(Vector3 position, EchoData data)
    {
        Picture.transform.LocalScale = new(data.size);
        Animator.SetFloat("expand_duration", data.expandTime);
        Animator.SetFloat("remain_duration", data.lifetimeAtMax > 0 ? 1 / data.lifetimeAtMax : 999);
        Animator.SetFloat("recoil_duration", data.recoilTime);
        Activate(position, Quaternion.Identity, data.color);
    }

    public void StopSprite() => GoAway();
}
