namespace Skirmora.Online;

/// <summary>The latest poses of somebody else's object, and where it was in between.</summary>
internal sealed class PoseTrack
{
    private const double Step = 0.05, LongestGap = 0.2, LongestGuess = 0.1;

    private readonly (double time, NetworkPose pose)[] kept = new (double, NetworkPose)[16];
    private int count;

    public bool IsEmpty => count == 0;

    public void Clear() => count = 0;

    public void Add(double time, NetworkPose pose)
    {
        if (count > 0)
        {
            (double lastTime, NetworkPose lastPose) = kept[count - 1];
            if (time <= lastTime) return;
            // Who stands still says nothing, so the way to the new place began only now.
            if (time - lastTime > LongestGap) Keep(time - Step, lastPose);
        }
        Keep(time, pose);
    }

    public NetworkPose At(double time)
    {
        int next = 0;
        while (next < count && kept[next].time <= time) next++;
        if (next == 0) return kept[0].pose;
        if (next == count) // the next one is late, so it goes on for a moment as it went
        {
            time = Math.Min(time, kept[count - 1].time + LongestGuess);
            if (count == 1) return kept[0].pose;
            next--;
        }

        (double startTime, NetworkPose start) = kept[next - 1];
        (double endTime, NetworkPose end) = kept[next];
        if (start.Warps != end.Warps) return time < endTime ? start : end;

        float share = (float)((time - startTime) / (endTime - startTime));
        float turn = MathF.IEEERemainder(end.Yaw - start.Yaw, 360);
        return start with
        {
            Position = start.Position + (end.Position - start.Position) * share, // exactly there for whoever stands still
            Yaw = start.Yaw + turn * share,
        };
    }

    private void Keep(double time, NetworkPose pose)
    {
        if (count == kept.Length) Array.Copy(kept, 1, kept, 0, --count);
        kept[count++] = (time, pose);
    }
}
