using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>Somebody on the way home.</summary>
public class Pedestrian : Body
{
    public Pedestrian()
    {
        (ShoulderWidth, TorsoWidth, HeadRadius) = (.235f, .21f, .275f);
        (Skin, Trousers, Shoes) = (Hex("#EDBB98"), Hex("#46505F"), Hex("#20262F"));
        WeaponTip = new(0, -.2f, 0);
    }

    protected override void Dress(Shape shape)
    {
        AddPlainHair(shape, Hex("#6B5546"));
        AddShirtAndTie(shape, Hex("#4E6D8C"), tilt: 0);
        AddBriefcase(AttachWeapon(shape));
    }

    protected static void AddBriefcase(Shape shape)
    {
        shape.Paint(Hex("#7A5236")).Box(new(0, -.20f, 0), new(.10f, .25f, .38f), .025f);
        shape.Paint(Hex("#C79A5B")).Box(new(0, -.16f, 0), new(.115f, .035f, .385f), .01f);
    }

    protected void AddPlainHair(Shape shape, Color color)
    {
        float r = HeadRadius;
        AddHair(shape, color, -40, -.16f, 1.06f);
        shape.Ball(new(.05f, .74f * r, .13f), new(.66f * r, .26f * r, .46f * r), 9, 5, turn: Turn(24, 0, -8));
    }

    protected static void AddShirtAndTie(Shape shape, Color tie, float tilt)
    {
        shape.Attach(Chest).Paint(Text).Plate(Turn(4, 0, 0) * Move(0, .93f, .138f), .03f,
            (-.07f, .09f), (.07f, .09f), (0, -.16f));
        shape.Paint(tie).Plate(Turn(4, 0, tilt) * Move(0, .90f, .158f), .02f,
            (-.025f, .09f), (.025f, .09f), (.035f, -.14f), (0, -.18f), (-.035f, -.14f));
    }
}

public static partial class Figures
{
    public static readonly Figure Pedestrian = Human(new Pedestrian());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Pedestrian = Define("Pedestrian", new(Carry.Briefcase, Attacks.Swing(), Tumble));
}
