namespace Quillmark.SimplePlayFab;

/// <summary>The player wants to write to us.</summary>
public readonly record struct SendFeedbackMail;

public sealed class SendFeedbackMailAction : AbstractGameObjectInvokerAsset
{
    public override void Invoke(GameObject entryPoint) => GameEvent.Broadcast(new SendFeedbackMail());
}
