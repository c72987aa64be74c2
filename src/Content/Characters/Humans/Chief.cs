using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public sealed class Chief : Body
{
    private static readonly Color Beard = Hex("#6B3A22"), Black = Hex("#3B3F48");

    public Chief()
    {
        (HipWidth, LegRadius, FootSize) = (.13f, .105f, .13f);
        (ShoulderWidth, UpperArm, ArmRadius, HandSize) = (.33f, .21f, .10f, .125f);
        (TorsoWidth, TorsoDepth) = (.30f, .21f);
        (Skin, Torso, Sleeves, Trousers, Shoes) = (Hex("#E8AE86"), Amber, Amber, Black, Hex("#14181E"));
        WeaponTip = new(0, 0, .66f);
    }

    protected override void Dress(Shape shape)
    {
        float r = HeadRadius;
        AddHair(shape, Beard);
        shape.Ball(new(0, -.52f * r, .36f * r), new(.72f * r, .40f * r, .60f * r), 10, 6);
        AddHelmet(shape, r);
        AddCoat(shape);
        AddTanks(shape);
        AddFireAxe(AttachWeapon(shape));
    }

    private static void AddHelmet(Shape shape, float r)
    {
        shape.Paint(Amber).Ball(new(0, .05f, 0), new(1.12f * r, r, 1.16f * r), 14, 6, .10f);
        shape.Paint(Hex("#E08A1E")).Lathe(Stretch(1, 1, 1.18f) * Turn(-9, 0, 0) * Move(0, .085f, -.06f), 16,
            (1.02f * r, -.01f), (1.38f * r, -.02f), (1.40f * r, .012f), (1.02f * r, .05f));
        shape.Paint(Text).Box(new(0, .93f * r, -.02f), new(.055f, .15f, 1.75f * r), .025f);
        shape.Paint(Vermilion).Plate(Turn(-14, 0, 0) * Move(0, .66f * r, 1.06f * r), .035f,
            (-.085f, .07f), (.085f, .07f), (.07f, -.05f), (0, -.10f), (-.07f, -.05f));
    }

    /// <summary>With reflecting stripes, also on the sleeves.</summary>
    private void AddCoat(Shape shape)
    {
        shape.Attach(Chest);
        AddBand(shape.Paint(Text), HipHeight + .13f, .70f, (.29f, 0), (.315f, .004f), (.322f, .05f), (.30f, .055f));
        AddBand(shape.Paint(Black), HipHeight - .09f, .72f, (.30f, 0), (.275f, .14f), (.25f, .16f));
        foreach (int side in BothSides)
            AttachToHand(shape, side).Paint(Text).Rod(
                new(side * -.008f, .18f, 0), new(side * -.008f, .13f, 0), .112f, .112f);
    }

    private static void AddTanks(Shape shape)
    {
        shape.Attach(Chest).Paint(Line).Box(new(0, .84f, -.26f), new(.42f, .05f, .20f), .015f);
        shape.Paint(Vermilion);
        foreach (int side in BothSides)
            shape.Limb(new(side * .11f, 1, -.28f), new(side * .11f, .70f, -.28f), .095f, .095f);
    }

    private static void AddFireAxe(Shape shape)
    {
        Matrix4x4 head = Yaw(90) * Move(0, 0, .66f);
        shape.Paint(Hex("#8A5A36")).Rod(new(0, 0, .74f), new(0, 0, -.24f), .032f, .030f, 7);
        shape.Paint(Vermilion).Plate(head, .07f,
            (-.09f, -.06f), (-.13f, -.24f), (.13f, -.24f), (.09f, -.06f),
            (.09f, .10f), (.03f, .24f), (-.03f, .24f), (-.09f, .10f));
        shape.Paint(Hex("#DDE5EC")).Plate(head, .05f, (-.13f, -.23f), (-.16f, -.30f), (.16f, -.30f), (.13f, -.23f));
    }
}

public static partial class Figures
{
    public static readonly Figure Chief = Human(new Chief());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Chief = Define("Chief", new(Carry.OneHanded, Attacks.Swing(), Stomp) { Lunge = .3f });
}
