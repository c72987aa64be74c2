namespace Skirmora.Content.Interface;

/// <summary>
/// Has a place in a list that nothing lays out, and glides to another one. So those who overtake each other can be seen doing it.
/// Below 0 it is out of sight.
/// </summary>
public sealed class Place(Binding<int> index, float height) : Setter<int>(index)
{
    private const float GlideTime = .2f;

    private bool isPlaced;

    protected override void Apply(int value)
    {
        Area area = gameObject.Need<Area>();
        area.Enabled = value >= 0;
        float from = isPlaced ? area.Shift.Y : value * height;
        isPlaced = value >= 0;
        StopAllRoutines();
        StartRoutine(Tween.Over(GlideTime, Ease.Out, t => area.Shift = new(0, float.Lerp(from, value * height, t))));
    }
}

/// <summary>
/// Between the controls on the screen, in the middle if there is room. Where the window is narrow, it gives way.
/// </summary>
public sealed class BetweenControls : Component
{
    private const float Narrowest = 380;

    public required float widest, left, right;

    protected override void OnEnable() => OnFrame();

    protected override void OnFrame()
    {
        Area area = gameObject.Need<Area>();
        float canvas = Screen.Canvas.X;
        float scale = Math.Max(1, Math.Min(LargeForFingers.Scale, (canvas - Narrowest) / (left + right)));
        float to = Math.Min((canvas + widest) / 2, canvas - scale * right), from = Math.Max(to - widest, scale * left);
        area.Size = area.Size with { X = to - from };
        area.Position = area.Position with { X = (to + from - canvas) / 2 };
    }
}

/// <summary>Stays where a point of the arena is seen. The point is relative to the canvas's own place there.</summary>
public sealed class Hover : Component
{
    public required Vector3 point;

    protected override void OnLateFrame() =>
        gameObject.Need<Area>().HoverOver(gameObject.GetAbove<Canvas>()!.transform.ToWorld(point));
}
