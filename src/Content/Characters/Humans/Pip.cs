using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>A child in a raincoat that is too big.</summary>
public sealed class Pip : Body
{
    private static readonly Color Raincoat = Hex("#FFBE2E"), Seam = Hex("#D98A1C"), Brown = Hex("#6B3A22");

    public Pip()
    {
        (Scale, HangingLength) = (.94f, .44f);
        (HipHeight, Thigh, LegRadius, FootSize) = (.50f, .22f, .09f, .13f);
        (ShoulderHeight, ShoulderWidth, UpperArm, Forearm) = (.86f, .25f, .19f, .18f);
        (ArmRadius, HandSize, NeckHeight, HeadRadius, TorsoWidth) = (.085f, .115f, .93f, .315f, .22f);
        (Skin, Torso, Sleeves, Gloves) = (Hex("#F4C49C"), Raincoat, Raincoat, Blue);
        (Trousers, Shoes) = (Hex("#2B3442"), Vermilion);
        WeaponTip = new(0, 0, .8f);
        Presentation = new() // wrench and lantern to the sides, so that the face stays free
        {
            [RightArm] = new(0, 42, -30), [Weapon] = new(0, -62),
            [LeftArm] = new(-40, 0, 24), [LeftForearm] = new(-40),
        };
    }

    protected override void Dress(Shape shape)
    {
        AddHood(shape.Attach(Head, HeadCenter), HeadRadius);
        AddDeterminedFace(shape, HeadRadius);
        AddRaincoat(shape);
        AddBoots(shape);
        AddWrench(AttachWeapon(shape));
        AddLantern(shape.Attach(OffHand, LeftHand));
    }

    private static void AddHood(Shape shape, float r)
    {
        shape.Paint(Raincoat).Ball(new(0, .05f * r, -.34f * r), new(1.22f * r, 1.22f * r, 1.10f * r), 14, 9);
        shape.Ball(new(0, 1.02f * r, -.80f * r), new(.36f * r, .42f * r, .48f * r), 9, 6);
        shape.Paint(Hex("#FFD45C")).Hoop(Turn(84, 0, 0) * Move(0, .02f * r, .26f * r), 1.02f * r, .15f * r);
    }

    private static void AddDeterminedFace(Shape shape, float r)
    {
        shape.Paint(Brown).Ball(new(-.20f * r, .66f * r, .62f * r), new(.50f * r, .24f * r, .30f * r), 9, 5);
        shape.Ball(new(.30f * r, .69f * r, .60f * r), new(.40f * r, .20f * r, .28f * r), 9, 5);
        foreach (int side in BothSides)
        {
            Vector3 brow = new(side * .37f * r, .20f * r, .90f * r), cheek = new(side * .58f * r, -.34f * r, .72f * r);
            shape.Paint(Brown).Box(brow, new(.34f * r, .075f * r, .08f * r), .01f, Turn(0, 0, side * 22));
            shape.Paint(Hex("#F09A7A")).Ball(cheek, new(.15f * r, .095f * r, .08f * r), 7, 5);
        }
    }

    private void AddRaincoat(Shape shape)
    {
        AddBand(shape.Attach(Chest).Paint(Raincoat), .32f, .88f,
            (.28f, .02f), (.345f, 0), (.35f, .03f), (.32f, .15f), (.26f, .36f), (.22f, .52f), (.12f, .62f));
        shape.Paint(Seam).Box(new(0, .61f, .262f), new(.035f, .48f, .03f), .008f, Turn(-14, 0, 0));
        shape.Paint(Trousers).Ball(new(.05f, .73f, .225f), new(.024f), 7, 5);
        shape.Ball(new(.05f, .47f, .295f), new(.024f), 7, 5);
        foreach (int side in BothSides)
            AttachToHand(shape, side).Paint(Seam).Rod(
                new(side * -.005f, .12f, 0), new(side * -.005f, .07f, 0), .10f, .105f);
    }

    private void AddBoots(Shape shape)
    {
        foreach (int side in BothSides)
        {
            shape.Attach(side > 0 ? LeftShin : RightShin, new(side * HipWidth, 0, 0));
            shape.Paint(Shoes).Rod(new(0, .20f, 0), new(0, .06f, 0), .115f, .10f);
            shape.Paint(Hex("#B98A62")).Box(new(side * .01f, .015f, .045f), new(.19f, .03f, .32f), .012f);
        }
    }

    private static void AddWrench(Shape shape)
    {
        shape.Paint(Hex("#C8382B")).Box(new(0, 0, .02f), new(.078f, .065f, .36f), .03f);
        shape.Paint(Hex("#8FA3B5")).Box(new(0, 0, .42f), new(.06f, .045f, .46f), .015f);
        shape.Paint(Hex("#A9BACA")).Box(new(0, 0, .68f), new(.11f, .09f, .16f), .025f);
        shape.Box(new(.03f, 0, .76f), new(.07f, .085f, .20f), .02f);
        shape.Box(new(-.09f, 0, .82f), new(.27f, .09f, .10f), .025f);
        shape.Box(new(-.10f, 0, .60f), new(.20f, .08f, .09f), .025f);
    }

    private static void AddLantern(Shape shape)
    {
        const float Bottom = -.42f;
        Matrix4x4 foot = Move(0, Bottom, 0);
        shape.Paint(Line).Hoop(Turn(90, 0, 0) * Move(0, -.03f, 0), .075f, .012f);
        shape.Lathe(foot, 12, (0, 0), (.115f, 0), (.12f, .03f), (.10f, .05f), (0, .05f));
        shape.Lathe(foot, 12, (0, .25f), (.105f, .25f), (.12f, .27f), (.05f, .33f), (0, .34f));
        shape.Glow(Hex("#FFD98A")).Lathe(foot, 10, (.08f, .05f), (.10f, .10f), (.10f, .20f), (.085f, .25f));
        shape.Paint(Line);
        for (int i = 0; i < 4; i++)
            shape.Lathe(Move(Heading(45 + i * 90) * .104f) * foot, 5, (.011f, .04f), (.011f, .26f));
    }
}

public static partial class Figures
{
    public static readonly Figure Pip = Human(new Pip());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Pip = Define("Pip", new(Carry.OneHanded, Attacks.Swing(), Leap) { Lunge = .4f });
}
