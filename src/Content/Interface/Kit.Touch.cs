using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

/// <summary>What a skill button shows of its skill.</summary>
/// <param name="Cooldown">The share of the wait that is left.</param>
/// <param name="Seconds">The same as a number, or nothing.</param>
/// <param name="Charges">How often it can be used at once, if that can be more than once.</param>
/// <param name="IsUsable">False while silenced or empty.</param>
public sealed record Skill(
    Binding<string?> Icon, Binding<float> Cooldown, Binding<string?> Seconds, Binding<string?> Charges,
    Binding<bool> IsUsable);

/// <summary>Controls for a finger or the mouse.</summary>
public static partial class Kit
{
    /// <summary>An arc on its rim shows where it points.</summary>
    public static GameObject Stick(TouchStick stick, float size, Gradient knobColor, Binding<string?>? icon = null)
    {
        float knobSize = size * .44f;
        var knob = new Area { Size = new(knobSize, knobSize) };
        var arc = new Disc { Color = Theme.Amber, Ring = 4 };
        stick.Knob = knob;
        return new(
            new Area { Size = new(size, size) },
            new Disc { Color = Theme.Ink.WithAlpha(.42f), IsPointerTarget = true },
            new Disc { Color = Theme.Text.WithAlpha(.3f), Ring = 2 },
            new Disc { Color = Theme.Text.WithAlpha(.1f), Ring = 1.5f, Inset = size * .19f },
            arc, stick, new StickArc { arc = arc, knob = knob },
            new GameObject(
                knob, new Disc { Color = knobColor, Shadow = Depth(.4f, 5) }, new Disc { Color = White.WithAlpha(.5f), Ring = 1.5f },
                Image(icon ?? (string?)null, knobSize * .62f).In(Theme.Ink)));
    }

    /// <summary>A skill, with its key on the lower edge.</summary>
    public static GameObject SkillButton(TouchButton button, Color tint, Skill skill, string? action = null, float size = 66)
    {
        GameObject icon = Image(skill.Icon, size * .56f);
        var look = new SkillLook
        {
            skill = skill, tint = tint, icon = icon.Need<Image>(), wipe = new(), ring = new(), echo = new() { Ring = 2 },
            face = new() { IsPointerTarget = true, Shadow = Depth(.45f, 5) },
        };
        GameObject it = new(
            new Area { Size = new(size, size) }, new Disc { Color = Theme.Ink.WithAlpha(.8f), Inset = -2 }, look.face, button, look,
            icon, Layers(look.wipe, look.ring).Fill(), Layers(look.echo).Fill(),
            Text(skill.Seconds).In(Theme.Bold(size * .36f) with { Outline = 2.5f }),
            Badge(skill.Charges, Theme.Gold, Theme.Ink).At(Anchors.TopRight, -4, -2));
        if (action is not null) Key(action).At(Anchors.Bottom, 0, -13).SetParent(it, keepPlace: false);
        return it;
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

/// <summary>
/// Ready: a coloured ring. Cooling down: ink recedes counter-clockwise while the ring grows back. Silenced: grey.
/// </summary>
public sealed class SkillLook : Component
{
    private const float EchoTime = .35f, EchoSize = 1.6f;
    private static readonly Gradient normalFace = new(Hex("35435A"), Hex("222C3A")), offFace = Hex("1B222C");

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
