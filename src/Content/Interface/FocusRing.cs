namespace Skirmora.Content.Interface;

/// <summary>
/// The white frame around the control that keys act on. There is one for all windows; it glides from control to control.
/// </summary>
public sealed class FocusRing : Component
{
    private const float Distance = 5, Width = 2, GlideTime = .1f, Breath = 1.6f, WeakestBreath = .7f;

    private readonly Area area = new() { Anchors = Anchors.TopLeft };
    private readonly Plate frame = new()
    {
        Color = Color.Clear, Border = Theme.Text, BorderWidth = Width, IsPointerTarget = false,
    };

    private readonly Disc circle = new() { Color = Theme.Text, Ring = Width };
    private Selectable? target;
    private Rect from;
    private float time;

    /// <summary>Above everything else.</summary>
    public static GameObject Create()
    {
        var ring = new FocusRing();
        return new(new Canvas { Order = 1000 }, ring, new GameObject(ring.area, ring.frame, ring.circle));
    }

    protected override void OnLateFrame()
    {
        Selectable? now = EventSystem.ShowsFocus && EventSystem.Current?.Focus is { IsInLiveGroup: true } it ? it : null;
        if (now != target) Follow(now);
        area.Enabled = target is not null;
        if (target is null) return;

        if ((time += Time.UnscaledDelta) > GlideTime + Breath) time -= Breath;
        Rect goal = PlaceOf(target);
        float t = time < GlideTime ? Ease.Out(time / GlideTime) : 1;
        area.Position = Vector2.Lerp(from.Corner, goal.Corner, t);
        area.Size = Vector2.Lerp(from.Size, goal.Size, t);
        float breath = .5f - MathF.Cos(Math.Max(0, time - GlideTime) * MathF.Tau / Breath) / 2;
        frame.Alpha = circle.Alpha = float.Lerp(1, WeakestBreath, breath) * AlphaOf(target.gameObject);
    }

    /// <summary>A button that comes or goes takes the ring along.</summary>
    private static float AlphaOf(GameObject? it)
    {
        float alpha = 1;
        for (; it is not null; it = it.Parent)
            if (it.Get<CanvasGroup>() is { } group) alpha *= group.Alpha;
        return alpha;
    }

    private void Follow(Selectable? next)
    {
        if (target.Exists()) from = new(area.Position.X, area.Position.Y, area.Size.X, area.Size.Y);
        else if (next is not null) from = PlaceOf(next);
        target = next;
        time = 0;
        if (next is null) return;

        bool isRound = next.Get<Disc>() is not null;
        (frame.Enabled, circle.Enabled) = (!isRound, isRound);
        float cut = next.Get<ButtonLook>()?.style.Cut ?? next.gameObject.GetBelow<Plate>()?.Cut ?? 0;
        (frame.Cut, frame.Radius) = (cut > 0 ? cut + 2 : 0, 7);
    }

    private static Rect PlaceOf(Selectable it) => it.Area.Rect.Transform(it.Area.Matrix).Shrink(-Distance, -Distance);
}
