using System.Runtime.InteropServices;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>
/// Over a match most graphics stand still, in many layers. Neighbours that do are painted into one picture, which takes their place
/// until one of them changes.
/// </summary>
internal sealed unsafe partial class Quads
{
    private const int FramesBetweenLooks = 20, FramesBetweenTidying = 600;

    /// <summary>What a quad costs besides its pixels, in pixels.</summary>
    private const float QuadPrice = 150;

    private const float LeastGain = 1.3f;

    /// <summary>As large as a window can well be without a graphics chip. It is there from the start: such memory is slow to get.</summary>
    private static readonly Rect Sheet = new(0, 0, 2048, 1024);

    private readonly List<Item> items = [];
    private readonly Dictionary<Graphic, (int first, int count)> seen = [];
    private readonly Dictionary<Graphic, Still> stills = [];
    private readonly List<Still> unpainted = [];
    private readonly List<Run> merged = [];
    private readonly List<Rect> room = [];
    private readonly Target sheet = new(hasDepth: false);
    private Vector2 lastWindow;
    private int frame;
    private bool isFull;

    /// <summary>The following quads belong to a graphic. Call this after <see cref="Use"/>.</summary>
    /// <param name="graphic">Null for one with a texture of its own, which may change or go.</param>
    public void Begin(Graphic? graphic) => items.Add(new(graphic, count, runs.Count - 1));

    private void ForgetStills()
    {
        stills.Clear();
        unpainted.Clear();
        seen.Clear();
        room.Clear();
        room.Add(Sheet);
        isFull = false;
    }

    /// <summary>Puts pictures in the place of what they show.</summary>
    private void MergeStills(Rect window)
    {
        bool isTimeToTidy = isFull && frame % FramesBetweenTidying == 0;
        if (window.Size != lastWindow || isTimeToTidy) ForgetStills();
        lastWindow = window.Size;
        if (++frame % FramesBetweenLooks == 0) LookForStills(window);

        merged.Clear();
        int end = 0; // never beyond what is still to be read
        for (int i = 0; i < items.Count; i++)
        {
            if (FindStill(i) is { IsPainted: true } still)
            {
                i += still.Items - 1;
                Append(new(sheet.Picture!.ID, window, IsOpaque: false, IsAlive: false, end));
                Rect from = still.Slot, to = still.Place;
                corners[4 * end] = new(new(to.X, to.Y), new(from.X, from.Bottom), uint.MaxValue);
                corners[4 * end + 1] = new(new(to.X, to.Bottom), new(from.X, from.Y), uint.MaxValue);
                corners[4 * end + 2] = new(new(to.Right, to.Bottom), new(from.Right, from.Y), uint.MaxValue);
                corners[4 * end + 3] = new(new(to.Right, to.Y), new(from.Right, from.Bottom), uint.MaxValue);
                end++;
                continue;
            }
            int first = items[i].First, last = EndOf(i);
            for (int run = items[i].Run; run < runs.Count && runs[run].First < last; run++)
                Append(runs[run] with { First = Math.Max(runs[run].First - first, 0) + end });
            corners.AsSpan(4 * first, 4 * (last - first)).CopyTo(corners.AsSpan(4 * end));
            end += last - first;
        }
        runs.Clear();
        runs.AddRange(merged);
        count = end;

        void Append(Run run)
        {
            if (merged.Count == 0 || merged[^1] with { First = run.First } != run) merged.Add(run);
        }
    }

    private int EndOf(int item) => item + 1 < items.Count ? items[item + 1].First : count;

    private ReadOnlySpan<byte> BytesOf(int item, int length)
    {
        int first = items[item].First;
        return MemoryMarshal.AsBytes(corners.AsSpan(4 * first, 4 * (EndOf(item + length - 1) - first)));
    }

    /// <summary>What begins with an item, unless something in it has changed.</summary>
    private Still? FindStill(int item)
    {
        if (items[item].Graphic is not { } graphic || !stills.TryGetValue(graphic, out Still? it)) return null;
        int last = item + it.Items - 1;
        if (last < items.Count && items[item].Run == items[last].Run && runs[items[item].Run] with { First = it.Run.First } == it.Run
            && BytesOf(item, it.Items).SequenceEqual(MemoryMarshal.AsBytes(it.Corners.AsSpan())))
        {
            it.LastUse = frame;
            return it;
        }
        Remove(graphic);
        return null;
    }

    private void Remove(Graphic graphic)
    {
        stills.Remove(graphic, out Still? it);
        unpainted.Remove(it!);
        room.Add(it!.Slot);
    }

    private void LookForStills(Rect window)
    {
        foreach ((Graphic graphic, Still it) in stills)
            if (it.LastUse < frame - 1) Remove(graphic);

        int first = 0, length = 0;
        float price = 0;
        Rect place = default;
        for (int i = 0; i < items.Count; i++)
        {
            Still? known = FindStill(i);
            bool isStill = known is null && IsUnchanged(i);
            if (!isStill || length > 0 && items[i].Run != items[first].Run) Keep();
            if (known is not null) i += known.Items - 1;
            if (!isStill) continue;

            (Rect own, float ownPrice) = Measure(i, window);
            Rect both = length > 0 ? Around(place, own) : own;
            if (length > 0 && Pixels(both) > Pixels(place) + ownPrice)
            {
                Keep();
                both = own;
            }
            if (length++ == 0) first = i;
            (place, price) = (both, price + ownPrice);
        }
        Keep();

        seen.Clear();
        for (int i = 0; i < items.Count; i++)
            if (items[i].Graphic is { } graphic) seen[graphic] = (items[i].First, EndOf(i) - items[i].First);
        corners.AsSpan(0, 4 * count).CopyTo(oldCorners);

        void Keep()
        {
            if (length > 0 && price > LeastGain * (Pixels(place) + QuadPrice) && !stills.ContainsKey(items[first].Graphic!)
                && TakeRoom(place.Size) is { } slot)
            {
                int from = 4 * items[first].First, to = 4 * EndOf(first + length - 1);
                var still = new Still(corners[from..to], length, runs[items[first].Run], place, slot) { LastUse = frame };
                stills.Add(items[first].Graphic!, still);
                unpainted.Add(still);
            }
            (length, price) = (0, 0);
        }
    }

    /// <summary>Since the last look, and it needs nothing but the atlas.</summary>
    private bool IsUnchanged(int item)
    {
        if (items[item].Graphic is not { } graphic || !seen.TryGetValue(graphic, out (int first, int count) old)) return false;
        int run = items[item].Run;
        return (run + 1 == runs.Count || runs[run + 1].First >= EndOf(item))
            && BytesOf(item, 1).SequenceEqual(MemoryMarshal.AsBytes(oldCorners.AsSpan(4 * old.first, 4 * old.count)));
    }

    /// <summary>The whole pixels around an item, and what its quads cost.</summary>
    private (Rect place, float price) Measure(int item, Rect window)
    {
        Rect clip = runs[items[item].Run].Clip.Overlap(window);
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        float price = 0;
        for (int i = items[item].First; i < EndOf(item); i++)
        {
            Vector2 from = new(float.MaxValue), to = new(float.MinValue);
            foreach (ref readonly Corner it in corners.AsSpan(4 * i, 4))
                (from, to) = (Vector2.Min(from, it.Place), Vector2.Max(to, it.Place));
            Rect seen = Between(from, to).Overlap(clip);
            price += Pixels(seen) + QuadPrice;
            (least, most) = (Vector2.Min(least, seen.Corner), Vector2.Max(most, seen.Corner + seen.Size));
        }
        if (least.X >= most.X || least.Y >= most.Y) return (new(clip.X, clip.Y, 0, 0), price);
        (least, most) = (new(MathF.Floor(least.X), MathF.Floor(least.Y)), new(MathF.Ceiling(most.X), MathF.Ceiling(most.Y)));
        return (Between(least, most).Overlap(window), price);
    }

    private static float Pixels(Rect it) => it.Width * it.Height;

    private static Rect Between(Vector2 from, Vector2 to) => new(from.X, from.Y, to.X - from.X, to.Y - from.Y);

    private static Rect Around(Rect a, Rect b) => Between(Vector2.Min(a.Corner, b.Corner), Vector2.Max(a.Corner + a.Size, b.Corner + b.Size));

    /// <summary>Cut from the smallest piece that is large enough. Pieces never grow together again, so now and then all begins anew.</summary>
    private Rect? TakeRoom(Vector2 size)
    {
        int best = -1;
        for (int i = 0; i < room.Count; i++)
            if (room[i].Width >= size.X && room[i].Height >= size.Y && (best < 0 || Pixels(room[i]) < Pixels(room[best]))) best = i;
        isFull |= best < 0;
        if (best < 0) return null;
        Rect it = room[best];
        room.RemoveAt(best);
        if (it.Height > size.Y) room.Add(it with { Y = it.Y + size.Y, Height = it.Height - size.Y });
        if (it.Width > size.X) room.Add(new(it.X + size.X, it.Y, it.Width - size.X, size.Y));
        return new(it.X, it.Y, size.X, size.Y);
    }

    /// <summary>After the window is drawn, for the next frame: whoever draws a new picture at once waits for it.</summary>
    private void PaintStills(Vector2 size)
    {
        if (unpainted.Count == 0) return;
        sheet.Begin((int)Sheet.Width, (int)Sheet.Height);
        foreach (Still it in unpainted)
        {
            Vector2 shift = it.Slot.Corner - new Vector2(it.Place.X, size.Y - it.Place.Bottom);
            Gl.Viewport((int)shift.X, (int)shift.Y, (int)size.X, (int)size.Y);
            Clip(it.Place, size.Y, Vector2.One, shift);
            Target.Clear(Color.Clear);
            Clip(it.Place.Overlap(it.Run.Clip), size.Y, Vector2.One, shift);
            picture.Set(0, it.Run.Texture);
            Upload(it.Corners);
            Draw(0, it.Corners.Length / 4);
            it.IsPainted = true;
        }
        unpainted.Clear();
        Target.BeginWindow();
    }

    /// <param name="Run">The one that its first quad belongs to.</param>
    private readonly record struct Item(Graphic? Graphic, int First, int Run);

    /// <param name="Slot">Its place in the sheet, whose pictures stand on their heads.</param>
    private sealed record Still(Corner[] Corners, int Items, Run Run, Rect Place, Rect Slot)
    {
        public bool IsPainted { get; set; }
        public int LastUse { get; set; }
    }
}
