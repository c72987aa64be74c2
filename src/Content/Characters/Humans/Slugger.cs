using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public sealed class Slugger : Body
{
    private static readonly Color Cream = Hex("#F2E3C8"), DarkRed = Hex("#B83F1D");

    public Slugger()
    {
        (Torso, Sleeves, Trousers, Shoes) = (Vermilion, Cream, Hex("#2C3B57"), Text);
        WeaponTip = new(0, 0, .92f);
    }

    protected override void Dress(Shape shape)
    {
        AddHair(shape, Hex("#5A2E1C"));
        AddBackwardsCap(shape, HeadRadius);
        AddTeamVest(shape);
        AddBat(AttachWeapon(shape));
    }

    private static void AddBackwardsCap(Shape shape, float r)
    {
        shape.Paint(Vermilion).Ball(new(0, .045f, -.01f), new(1.10f * r, 1.02f * r, 1.09f * r), 14, 6, .12f);
        shape.Paint(Cream).Ball(new(0, .045f + 1.02f * r, -.01f), new(.035f, .025f, .035f), 6, 4);
        shape.Box(new(0, .50f * r, .98f * r), new(.14f, .10f, .02f), .005f, Turn(-8, 0, 0));
        Matrix4x4 brim = Stretch(1, 1, 1.25f) * Turn(-14, 0, 0) * Move(0, .075f, -.78f * r);
        shape.Paint(DarkRed).Lathe(brim, 12, (0, 0), (.74f * r, -.012f), (.76f * r, .012f), (0, .035f));
    }

    private void AddTeamVest(Shape shape)
    {
        shape.Attach(Chest).Paint(DarkRed);
        AddBand(shape, HipHeight + .02f, .74f, (.20f, 0), (.222f, .005f), (.226f, .06f), (.20f, .065f));
        shape.Paint(Cream).Box(new(0, .80f, TorsoDepth), new(.035f, .30f, .03f), .008f);
        Matrix4x4 letterOnBack = Move(0, .84f, -1.02f * TorsoDepth);
        shape.Plate(letterOnBack, .03f,
            (0, -.02f), (.05f, .08f), (.10f, .08f), (.03f, -.10f), (-.03f, -.10f), (-.10f, .08f), (-.05f, .08f));
    }

    private static void AddBat(Shape shape)
    {
        shape.Paint(Hex("#3A2A22")).Rod(new(0, 0, .14f), new(0, 0, -.16f), .030f, .030f, 7);
        shape.Paint(Hex("#2A1D18")).Ball(new(0, 0, -.17f), new(.045f, .045f, .03f), 7, 4);
        shape.Paint(Hex("#E9B872")).Lathe(Along(Vector3.UnitZ) * Move(0, 0, .13f), 9,
            (0, 0), (.032f, 0), (.045f, .22f), (.082f, .52f), (.086f, .70f), (.060f, .77f), (0, .79f));
        shape.Paint(Text).Rod(new(0, 0, .52f), new(0, 0, .44f), .0745f, .068f, 9);
    }
}

public static partial class Figures
{
    public static readonly Figure Slugger = Human(new Slugger());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Slugger =
        Define("Slugger", new(Carry.OneHanded, Attacks.Swing(), SwingAround) { Lunge = .35f });
}
