namespace Skirmora.Services;

/// <summary>
/// Shows everybody where the owner's character is and what it does. The others see it as it was a moment ago: it glides
/// from pose to pose, and its animator does what the owner's did, at the same distance in time.
/// </summary>
public sealed class SharedFigure : Component
{
    private const float Fastest = 30, ShortestJump = 1;

    private ObjectPhotonView view = null!;
    private Animator animator = null!;

    /// <summary>What this client has said of the animator's parameters since the object is its own.</summary>
    private int?[]? told;
    private Vector3 last;

    protected override void OnCreate()
    {
        view = gameObject.GetBelow<ObjectPhotonView>(includeInactive: true)!;
        animator = gameObject.GetBelow<Animator>(includeInactive: true)!;
        animator.IsCopy = !view.IsMine;
        animator.Entered += TellState;
        last = transform.Position;
    }

    protected override void OnFrame()
    {
        if (view.Network is not { } network) return;

        while (network.TryAnimate(out AnimatorNews it)) Replay(it, (float)(network.ShownTime - it.Time));
        animator.IsCopy = !network.IsMine;
        if (network.IsMine || !network.HasPose) return;
        transform.Place(network.Pose.Position, Transform.Turned(network.Pose.Yaw));
        last = transform.Position;
    }

    protected override void OnLateFrame()
    {
        if (!view.IsMine)
        {
            told = null; // the owner's last words may get lost: whoever takes the object over says everything anew
            return;
        }
        bool isNew = told is null;
        TellParameters(); // they set the states' pace
        if (isNew) TellStates();

        // Nobody runs like that, so it was a jump, and nobody shall see the way.
        bool warps = Vector3.Distance(last, transform.Position) > ShortestJump + Fastest * Time.Delta;
        last = transform.Position;
        view.Network!.Move(last, transform.Yaw, warps);
    }

    private void TellState(AnimatorEntry it)
    {
        if (!view.IsMine) return;
        TellParameters(); // they set the state's pace
        Tell(AnimatorPart.State, it.Layer, it.State, it.Ago, it.Blend, it.LeftAt);
    }

    /// <summary>The owner before may have gone into another one since, of which nobody has heard.</summary>
    private void TellStates()
    {
        foreach (AnimatorEntry it in animator.Entries) Tell(AnimatorPart.StateUnderWay, it.Layer, it.State, it.Ago);
    }

    private void TellParameters()
    {
        ReadOnlySpan<int> now = animator.Parameters;
        if (told?.Length != now.Length) told = new int?[now.Length];
        for (int i = 0; i < now.Length; i++)
        {
            if (told[i] == now[i]) continue;
            told[i] = now[i];
            Tell(AnimatorPart.Parameter, i, now[i]);
        }
    }

    private void Tell(AnimatorPart part, int index, int value, float ago = 0, float blend = 0, float leftAt = 0)
    {
        NetworkObject network = view.Network!;
        network.Animate(new(network.ShownTime - ago, part, index, value, blend, leftAt));
    }

    /// <summary>Another player may have sent anything.</summary>
    private void Replay(AnimatorNews it, float age)
    {
        if (it.Part == AnimatorPart.Parameter)
        {
            if (it.Index < animator.Parameters.Length) animator.SetParameter(it.Index, it.Value);
        }
        else if (it.Index < animator.Controller.Layers.Count
            && it.Value >= 0 && it.Value < animator.Controller.Layers[it.Index].States.Count)
            animator.Replay(new(it.Index, it.Value, it.Blend, it.LeftAt), age, it.Part == AnimatorPart.StateUnderWay);
    }
}
