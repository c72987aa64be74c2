using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public sealed class Brute : Body
{
    private static readonly Color DarkFlesh = Hex("#6A8561"), Rags = Hex("#4A3560");

    private static readonly (Vector3 at, float radius)[] Boils =
    [
        (new(-.20f, 1.14f, -.20f), .10f),
        (new(.06f, 1.20f, -.20f), .125f),
        (new(.25f, 1.10f, -.22f), .085f),
        (new(-.06f, 1.04f, -.34f), .085f),
        (new(.16f, .96f, -.33f), .07f),
    ];

    public Brute()
    {
        Scale = 1.22f;
        (HipHeight, HipWidth, Thigh, LegRadius, FootSize) = (.52f, .17f, .23f, .115f, .14f);
        (ShoulderHeight, ShoulderWidth, UpperArm, Forearm) = (.96f, .44f, .25f, .26f);
        (ArmRadius, HandSize) = (.135f, .205f);
        (TorsoWidth, TorsoDepth, NeckHeight, HeadRadius) = (.40f, .28f, 1.02f, .20f);
        (Skin, Eyes, EyesGlow) = (Flesh, Gold, true);
        (Torso, Sleeves, Trousers, Shoes) = (Flesh, Flesh, Rags, Flesh);
        Stance = new()
        {
            [Chest] = new(20), [Head] = new(-20), [LeftArm] = new(0, 0, 14), [RightArm] = new(0, 0, -14),
        };
        WeaponTip = new(0, -.2f, 0);
    }

    protected override void Dress(Shape shape)
    {
        AddTuskedFace(shape.Attach(Head, HeadCenter), HeadRadius);
        AddBoilingBack(shape);
        AddFists(shape);
    }

    private static void AddTuskedFace(Shape shape, float r)
    {
        shape.Paint(DarkFlesh).Ball(new(0, -.60f * r, .42f * r), new(.92f * r, .50f * r, .78f * r), 10, 6);
        shape.Box(new(0, .20f * r, .80f * r), new(1.5f * r, .06f, .09f), .025f);
        shape.Paint(Text);
        foreach (int side in BothSides)
            shape.Lathe(Move(side * .5f * r, -.42f * r, 1.06f * r), 6, (.032f, -.02f), (.024f, .05f), (0, .12f));
    }

    private void AddBoilingBack(Shape shape)
    {
        shape.Attach(Chest).Paint(Hex("#8CAB81")).Ball(new(0, 1, -.10f), new(.44f, .22f, .27f), 12, 7);
        foreach ((Vector3 at, float radius) in Boils)
        {
            shape.Paint(DarkFlesh).Ball(at - new Vector3(0, .03f, 0), new Vector3(1.25f, .9f, 1.25f) * radius, 8, 5);
            shape.Glow(Acid).Ball(at, new(radius), 8, 5);
        }
        shape.Paint(Rags).Box(new(-.018f, .79f, .275f), new(.76f, .09f, .03f), .008f, Turn(0, 0, 28));
        AddBand(shape.Paint(Hex("#3A3348")), HipHeight, .75f, (.335f, 0), (.35f, .01f), (.35f, .07f), (.33f, .08f));
    }

    private void AddFists(Shape shape)
    {
        foreach (int side in BothSides)
        {
            AttachToHand(shape, side).Paint(side > 0 ? Rags : Hex("#C9C2AE"));
            shape.Rod(new(side * -.008f, .27f, 0), new(side * -.008f, .13f, 0), .155f, .162f, 10);
            shape.Paint(Hex("#5E7756")).Ball(new(side * -.008f, -.07f, .12f), new(.18f, .10f, .11f), 8, 5);
        }
    }
}

public static partial class Figures
{
    public static readonly Figure Brute = Zombie(new Brute());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Brute = Define("Brute", new(Carry.Claws, Attacks.Claw(), Stomp) { Lunge = .35f });
}
