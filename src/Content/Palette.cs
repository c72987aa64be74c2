using static Skirmora.Engine.Color;

namespace Skirmora.Content;

/// <summary>The colours that world and interface share.</summary>
public static class Palette
{
    public static readonly Color Ink = Hex("#0E1116");
    public static readonly Color Panel = Hex("#171C24");
    public static readonly Color Line = Hex("#2A3340");
    public static readonly Color Text = Hex("#F2EFE6");
    public static readonly Color Muted = Hex("#8D97A5");

    public static readonly Color Amber = Hex("#FFB347");
    public static readonly Color Gold = Hex("#FFD166");
    public static readonly Color Vermilion = Hex("#E4572E");
    public static readonly Color Blue = Hex("#2E86AB");
    public static readonly Color Green = Hex("#7FB069");

    public static readonly Color Acid = Hex("#B6F03C");
    public static readonly Color Flesh = Hex("#7C9A72");
    public static readonly Color Violet = Hex("#7A4E9F");
    public static readonly Color Danger = Hex("#FF4D4D");
    public static readonly Color Brain = Hex("#FF8FA3");

    public static readonly Color EchoOfZombie = Hex("#5CE1E6");
    public static readonly Color EchoOfHuman = Hex("#FF7A59");
}
