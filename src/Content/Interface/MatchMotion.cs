namespace Skirmora.Content.Interface;

/// <summary>Pops up, rises, fades, and destroys its object.</summary>
public sealed class FlyingNumber : Component
{
    private const float Pop = .08f, Life = .7f, Fade = .25f, Rise = 36;

    private Area area = null!;
    private Label label = null!;
    private float time;

    protected override void OnCreate() => (area, label) = (gameObject.Need<Area>(), gameObject.Need<Label>());

    protected override void OnFrame()
    {
        time += Time.Delta;
        area.Scale = new(float.Lerp(1.5f, 1, Math.Min(1, time / Pop)));
        area.Shift = new(0, -Rise * Ease.Out(Math.Min(1, time / Life)));
        label.Alpha = Math.Clamp((Life - time) / Fade, 0, 1);
        if (time >= Life) gameObject.Destroy();
    }
}

/// <summary>Keeps an element over a point of the world. Until it has a target it stays where it was put.</summary>
public sealed class Hovering : Component
{
    public Transform? target;

    /// <summary>Metres above the target.</summary>
    public float height;

    private Area area = null!;

    protected override void OnCreate() => area = gameObject.Need<Area>();

    protected override void OnLateFrame()
    {
        if (target is null || Camera.Main is not { } camera) return;
        Vector3 seen = camera.WorldToViewport(target.Position + new Vector3(0, height, 0));
        area.Shift = Vector2.Round(new Vector2(seen.X, 1 - seen.Y) * Screen.Canvas);
    }
}

/// <summary>Minutes and seconds. The last ten are red and beat.</summary>
public sealed class Countdown(Binding<int> seconds) : Setter<int>(seconds)
{
    private const int Last = 10;

    protected override void Apply(int value)
    {
        Label label = gameObject.Need<Label>();
        label.Text = $"{value / 60:00}:{value % 60:00}";
        bool isLast = value <= Last;
        label.Color = isLast ? Theme.Danger : Theme.Text;
        if (isLast) StartRoutine(Tween.Over(.3f, Ease.Out, t => label.Area.Scale = new(float.Lerp(1.12f, 1, t))));
    }
}
