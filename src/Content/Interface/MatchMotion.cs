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

/// <summary>Shows on the rim of a stick where its knob leans to.</summary>
public sealed class StickArc : Component
{
    private const float HalfLength = .09f;

    public required Disc arc;
    public required Area knob;

    protected override void OnLateFrame()
    {
        arc.Alpha = knob.Shift == default ? 0 : 1;
        float turn = MathF.Atan2(knob.Shift.X, -knob.Shift.Y) / MathF.Tau;
        (arc.From, arc.To) = (turn - HalfLength, turn + HalfLength);
    }
}

/// <summary>What a skill button shows of its skill.</summary>
/// <param name="Cooldown">The share of the wait that is left.</param>
/// <param name="Seconds">The same as a number, or nothing.</param>
/// <param name="Charges">How often it can be used at once, if that can be more than once.</param>
/// <param name="IsUsable">False while silenced or empty.</param>
public sealed record Skill(
    Binding<string?> Icon, Binding<float> Cooldown, Binding<string?> Seconds, Binding<string?> Charges, Binding<bool> IsUsable);

/// <summary>Ready: a coloured ring. Cooling down: ink recedes clockwise while the ring grows back. Silenced: grey.</summary>
public sealed class SkillLook : Component
{
    private const float EchoTime = .35f, EchoSize = 1.6f;
    private static readonly Gradient normalFace = new(Color.Hex("35435A"), Color.Hex("222C3A")), offFace = Color.Hex("1B222C");

    public required Skill skill;
    public required Color tint;
    public required Disc face, wipe, ring;
    public required Image icon;

    /// <summary>A ring of sound that runs out when the skill is ready again.</summary>
    public required Disc echo;

    private bool wasCooling;

    protected override void OnCreate()
    {
        (wipe.Color, echo.Color, echo.Alpha) = (Theme.Ink.WithAlpha(.72f), tint, 0);
        gameObject.Need<TouchButton>().StateChanged += (_, _) => Paint();
        gameObject.Add(new Follower<float>(skill.Cooldown, _ => Paint()));
        gameObject.Add(new Follower<bool>(skill.IsUsable, _ => Paint()));
    }

    private void Paint()
    {
        float left = skill.Cooldown.Value;
        bool isOff = !skill.IsUsable.Value, isPressed = gameObject.Need<TouchButton>().State == SelectableState.Pressed;
        face.Color = isOff ? offFace : isPressed ? new(Theme.Dark(tint, .25f), Theme.Dark(tint, .45f)) : normalFace;
        face.Halo = new(tint.WithAlpha(isPressed && !isOff ? .5f : 0), 8);
        icon.Color = isOff ? Theme.Disabled : Theme.Text;
        icon.Alpha = left > 0 ? .35f : 1;
        wipe.To = left;
        ring.Color = isOff ? Theme.Line : tint;
        (ring.From, ring.Ring) = (left, left > 0 ? 3.5f : 2.5f);
        if (wasCooling && left <= 0) StartRoutine(Tween.Over(EchoTime, Ease.Out, RunOut));
        wasCooling = left > 0;
    }

    private void RunOut(float t)
    {
        echo.Area.Scale = new(float.Lerp(1, EchoSize, t));
        echo.Alpha = 1 - t;
    }
}
