using System.Numerics;

namespace Skirmora.Online;

/// <summary>The latest poses of somebody else's object, and where it was in between.</summary>
internal sealed class PoseTrack
{
    private const double Step = 0.05, LongestGap = 0.2;

    private readonly (double time, Pose pose)[] kept = new (double, Pose)[16];
    private int count;

    public bool IsEmpty => count == 0;

    public void Clear() => count = 0;

    public void Add(double time, Pose pose)
    {
        if (count > 0)
        {
            (double lastTime, Pose lastPose) = kept[count - 1];
            if (time <= lastTime) return;
            // Who stands still says nothing, so the way to the new place began only now.
            if (time - lastTime > LongestGap) Keep(time - Step, lastPose);
        }
        Keep(time, pose);
    }

    public Pose At(double time)
    {
        int next = 0;
        while (next < count && kept[next].time <= time) next++;
        if (next == 0) return kept[0].pose;
        if (next == count) return kept[count - 1].pose;

        (double startTime, Pose start) = kept[next - 1];
        (double endTime, Pose end) = kept[next];
        if (start.Warps != end.Warps) return start;

        float share = (float)((time - startTime) / (endTime - startTime));
        float turn = MathF.IEEERemainder(end.Yaw - start.Yaw, 360);
        return start with { Position = Vector3.Lerp(start.Position, end.Position, share), Yaw = start.Yaw + turn * share };
    }

    private void Keep(double time, Pose pose)
    {
        if (count == kept.Length) Array.Copy(kept, 1, kept, 0, --count);
        kept[count++] = (time, pose);
    }
}
