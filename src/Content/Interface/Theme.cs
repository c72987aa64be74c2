using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

/// <summary>How a text is written: <c>Theme.Title</c>, <c>Theme.Bold(14, Theme.Gold)</c>.</summary>
public sealed record TextStyle(Font Font, float Size)
{
    public Gradient Color { get; init; } = Theme.Text;

    /// <summary>Extra room between characters, for small capitals.</summary>
    public float Spacing { get; init; }

    /// <summary>How far it leans over per unit of height.</summary>
    public float Slant { get; init; }
    public float Outline { get; init; }
    public bool IsUpperCase { get; init; }
    public TextFit Fit { get; init; }

    /// <summary>As a share of the size.</summary>
    public float LineHeight { get; init; } = 1.25f;

    /// <summary>Over the arena every text has a dark rim.</summary>
    public TextStyle Outlined => this with { Outline = Size < 15 ? 1.6f : Size < 20 ? 2 : Size * .1f };
}

/// <summary>Colours, type and measures of the interface. Whoever wants another look changes it here.</summary>
public static class Theme
{
    // Plain colours
    public static readonly Color Ink = Palette.Ink, Text = Palette.Text, Muted = Palette.Muted, Line = Palette.Line;
    public static readonly Color BrightLine = Hex("3D495A"), Disabled = Hex("5D6876");

    /// <summary>Amber says "do it", gold "pay", cyan "newly possible", red "lost or not possible".</summary>
    public static readonly Color Amber = Palette.Amber, Gold = Palette.Gold, Cyan = Palette.EchoOfZombie;
    public static readonly Color Danger = Palette.Danger, Gain = Palette.Green;
    public static readonly Color Human = Palette.Amber, Zombie = Palette.Acid;

    // Faces, from top to bottom
    public static readonly Gradient Panel = Of("1D242F", "13181F", .97f), Raised = Of("303B4B", "252E3B");
    public static readonly Gradient Window = Of("222A36", "171D26"); // over another one, whose texts must not shine through
    public static readonly Gradient Tooltip = Of("2A3543", "1C242F", .97f), Edge = Of("3D495A", "2A3340");
    public static readonly Gradient Inset = new(Ink.WithAlpha(.72f), Ink.WithAlpha(.5f));
    public static readonly Gradient AmberFace = Of("FFC873", "FFA62E"), GoldFace = Of("FFE08A", "FFC53D"), RedFace = Of("CC2F3C", "A91C28");

    // What fills bars
    public static readonly Gradient HumanBar = Of("FFC873", "FFB347"), ZombieBar = Of("CDFF5E", "86B52A");
    public static readonly Gradient OwnBar = Of("FFE08A", "FFD166"), ExperienceBar = Of("8FE3F0", "3FA9C4");

    // Type: bold for titles, labels and numbers, regular for sentences, heavy for what shouts
    private static readonly Font regular = Font.Load("Fonts/PretendardJP-Regular.otf");
    private static readonly Font bold = Font.Load("Fonts/PretendardJP-Bold.otf");
    private static readonly Font heavy = Font.Load("Fonts/PretendardJP-Black.otf");

    public static readonly TextStyle Headline = Heavy(76) with { Slant = .12f, Outline = 5 };
    public static readonly TextStyle Call = Heavy(46) with { Slant = .12f };
    public static readonly TextStyle Name = Bold(34);
    public static readonly TextStyle Title = Bold(26);
    public static readonly TextStyle CardTitle = Bold(19);
    public static readonly TextStyle Label = Bold(16);
    public static readonly TextStyle Running = Regular(15) with { Fit = TextFit.Wrap };
    public static readonly TextStyle Note = Regular(13, Muted);
    public static readonly TextStyle Capitals = Bold(12, Muted) with { Spacing = 1.3f, IsUpperCase = true };

    // Measures
    public const float ButtonHeight = 48, SmallButtonHeight = 42;
    public const float CardPadding = 14, PanelPadding = 20, WindowPadding = 24;

    public static TextStyle Regular(float size, Gradient? color = null) =>
        new(regular, size) { Color = color ?? Text, LineHeight = 1.4f };

    public static TextStyle Bold(float size, Gradient? color = null) => new(bold, size) { Color = color ?? Text };

    public static TextStyle Heavy(float size, Gradient? color = null) => new(heavy, size) { Color = color ?? Text };

    public static Color Race(bool isHuman) => isHuman ? Human : Zombie;

    /// <summary>A dark version for the ground behind an icon or a filled button.</summary>
    public static Color Dark(Color color, float share) => Lerp(color, Ink, share);

    private static Gradient Of(string top, string bottom, float alpha = 1) =>
        new(Hex(top).WithAlpha(alpha), Hex(bottom).WithAlpha(alpha));
}
