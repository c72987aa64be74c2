using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

/// <summary>What a kind of button is made of. Its lip is the visible edge that it stands on.</summary>
public sealed record ButtonStyle(Gradient Face, Color Lip, Color Ink)
{
    public static readonly ButtonStyle Primary = new(Theme.AmberFace, Hex("A9600F"), Theme.Ink);
    public static readonly ButtonStyle Pay = new(Theme.GoldFace, Hex("9C7414"), Theme.Ink);
    public static readonly ButtonStyle Danger = new(Theme.RedFace, Hex("7A1620"), Theme.Text);
    public static readonly ButtonStyle Secondary =
        new(Theme.Raised, Hex("0B0E13"), Theme.Text) { Shine = .16f, Halo = Theme.Text };

    public float Cut { get; init; } = 10;

    /// <summary>Opacity of the light on the upper edge.</summary>
    public float Shine { get; init; } = .5f;

    /// <summary>It is never off for long, and would blink in grey.</summary>
    public bool KeepsColors { get; init; }

    /// <summary>What it glows in when highlighted.</summary>
    public Color Halo { get; init; } = Face.Top;
}

/// <summary>Rises when highlighted, sinks when pressed, and lies flat when it is switched off.</summary>
public sealed class ButtonLook : Component
{
    public const float LipHeight = 4;

    private const float HighlightTime = .08f, PressTime = .04f, ReleaseTime = .12f;
    private static readonly Gradient offFace = Hex("1B222C");

    public required ButtonStyle style;

    /// <summary>Carries the content, so that it moves along.</summary>
    public required Plate face;

    private readonly List<(Graphic graphic, Gradient color)> faded = [];
    private Routine? motion;
    private float light, depth; // how far it is highlighted, and pressed

    /// <summary>Follows the control beside it; galleries may ask for any state.</summary>
    public void Show(SelectableState state, bool instant)
    {
        StopRoutine(motion);
        if (style.KeepsColors && state == SelectableState.Disabled) state = SelectableState.Normal;
        Fade(state == SelectableState.Disabled);
        float newLight = state is SelectableState.Highlighted or SelectableState.Selected ? 1 : 0;
        float newDepth = state == SelectableState.Pressed ? 1 : 0;
        if (state == SelectableState.Disabled || instant)
        {
            (light, depth) = (newLight, newDepth);
            Paint(state == SelectableState.Disabled);
            return;
        }
        float fromLight = light, fromDepth = depth;
        motion = StartRoutine(newDepth > depth ? Tween.Over(PressTime, Ease.Out, Move)
            : newDepth < depth ? Tween.Over(ReleaseTime, Ease.Back, Move)
            : Tween.Over(HighlightTime, Ease.Out, Move));

        void Move(float t)
        {
            (light, depth) = (float.Lerp(fromLight, newLight, t), float.Lerp(fromDepth, newDepth, t));
            Paint(isOff: false);
        }
    }

    protected override void OnCreate() => gameObject.Need<Selectable>().StateChanged += Show;

    /// <summary>Some of the content is only built when the button has long been off.</summary>
    protected override void OnStart()
    {
        Fade(isOff: false);
        Show(gameObject.Need<Selectable>().State, instant: true);
    }

    private void Paint(bool isOff)
    {
        face.Area.Shift = new(0, isOff ? 2 : 3 * depth - light);
        face.Lip = isOff ? 0 : LipHeight + light - 3 * depth;
        face.LipColor = style.Lip;
        face.Color = isOff ? offFace : new(Shade(style.Face.Top, .22f, .28f), Shade(style.Face.Bottom, .14f, .16f));
        face.Border = isOff ? Theme.Line : new Gradient(White.WithAlpha(style.Shine), White.WithAlpha(0));
        face.Shadow = isOff ? default : new(Black.WithAlpha(.42f * (1 - depth)), 9, 4);
        face.Halo = new(style.Halo.WithAlpha(.28f * light), 12);

        Color Shade(Color color, float whiter, float darker) =>
            Lerp(Lerp(color, White, whiter * light), style.Lip, darker * depth);
    }

    /// <summary>Takes the colour out of the content, or gives it back.</summary>
    private void Fade(bool isOff)
    {
        if (isOff == faded.Count > 0) return;
        if (isOff)
            foreach (Graphic it in face.gameObject.AllBelow<Graphic>(includeInactive: true)) // a price may come back while it is off
            {
                if (it == face) continue;
                faded.Add((it, it.Color));
                it.Color = it is Solid ? Theme.Ink.WithAlpha(.5f) : Theme.Disabled; // what is written on a plate stays readable
            }
        else
        {
            foreach ((Graphic graphic, Gradient color) in faded) graphic.Color = color;
            faded.Clear();
        }
    }
}
