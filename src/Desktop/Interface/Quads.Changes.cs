using System.Runtime.InteropServices;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Menus mostly stand still. Where the window keeps its last picture, only the part that changed is drawn anew.</summary>
internal sealed partial class Quads
{
    private readonly Corner[] oldCorners = new Corner[4 * Capacity];
    private readonly List<Run> oldRuns = [];
    private (Vector2 size, Vector2 pixels, int count) old;

    /// <summary>The textures have become others, and the whole window with them.</summary>
    public void Forget()
    {
        ForgetChanges();
        ForgetStills();
    }

    /// <summary>
    /// The next frame is drawn as a whole. While the window is dragged, each one has to be: the window may have lost its picture again
    /// before anybody hears of its new size.
    /// </summary>
    public void ForgetChanges() => old = default;

    /// <returns>The area around everything that differs from the frame before.</returns>
    private Rect FindChanges(Vector2 size, Vector2 pixels)
    {
        Vector2 from = Vector2.Zero, to = size;
        if (old == (size, pixels, count) && AreRunsEqual())
        {
            (from, to) = (size, Vector2.Zero);
            for (int i = 0, run = 0; i < count; i++)
            {
                while (run + 1 < runs.Count && runs[run + 1].First <= i) run++;
                ReadOnlySpan<Corner> quad = corners.AsSpan(4 * i, 4), before = oldCorners.AsSpan(4 * i, 4);
                if (!runs[run].IsAlive && MemoryMarshal.AsBytes(quad).SequenceEqual(MemoryMarshal.AsBytes(before))) continue;
                for (int j = 0; j < 4; j++)
                {
                    from = Vector2.Min(from, Vector2.Min(quad[j].Place, before[j].Place));
                    to = Vector2.Max(to, Vector2.Max(quad[j].Place, before[j].Place));
                }
            }
        }
        old = (size, pixels, count);
        corners.AsSpan(0, 4 * count).CopyTo(oldCorners);
        oldRuns.Clear();
        oldRuns.AddRange(runs);
        return new Rect(from.X, from.Y, to.X - from.X, to.Y - from.Y).Shrink(-1, -1);
    }

    private bool AreRunsEqual()
    {
        if (runs.Count != oldRuns.Count) return false;
        for (int i = 0; i < runs.Count; i++)
            if (runs[i] with { IsAlive = false } != oldRuns[i] with { IsAlive = false }) return false;
        return true;
    }
}
