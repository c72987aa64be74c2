using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public sealed class Cook : Body
{
    private static readonly Color Ginger = Hex("#C9692C"), DarkWood = Hex("#3A2A22");

    private static readonly (float height, float front)[] Buttons = [(.74f, .228f), (.82f, .228f), (.90f, .208f)];

    public Cook()
    {
        (ShoulderWidth, TorsoWidth, TorsoDepth, Belly) = (.27f, .255f, .21f, .20f);
        (Skin, Torso, Sleeves, Trousers, Shoes) = (Hex("#F0B690"), Text, Text, Hex("#50607A"), Hex("#232A35"));
        WeaponTip = new(0, 0, .4f);
    }

    protected override void Dress(Shape shape)
    {
        float r = HeadRadius;
        AddHair(shape, Ginger, -50);
        foreach (int side in BothSides) // a moustache
            shape.Limb(new(side * .03f, -.085f, .98f * r), new(side * .16f, -.065f, .86f * r), .036f, .018f, 6);
        AddCloudHat(shape, r);
        AddJacket(shape);
        AddCleaver(AttachWeapon(shape));
        AddPan(shape.Attach(OffHand, LeftHand));
    }

    private static void AddCloudHat(Shape shape, float r)
    {
        shape.Paint(Text).Lathe(Turn(-4, 0, 0) * Move(0, .32f * r, 0), 14,
            (.98f * r, 0), (1.02f * r, .01f), (r, .17f), (.96f * r, .18f));
        shape.BottomShade = .72f;
        shape.Paint(White);
        for (int i = 0; i < 5; i++)
            shape.Ball(Heading(i * 72) * .16f + new Vector3(0, .32f * r + .27f, -.02f), new(.165f, .155f, .165f), 9, 6);
        shape.Ball(new(0, .32f * r + .34f, -.02f), new(.17f, .14f, .17f), 9, 5, 0);
        shape.BottomShade = Shape.UsualBottomShade;
    }

    /// <summary>Scarf, bow tie and apron are gold.</summary>
    private void AddJacket(Shape shape)
    {
        Matrix4x4 neck = Stretch(1, 1, .85f) * Turn(6, 0, 0) * Move(0, NeckHeight - .05f, 0);
        shape.Attach(Chest).Paint(Gold).Lathe(neck, 12, (.13f, -.04f), (.18f, -.02f), (.18f, .04f), (.12f, .07f));
        shape.Plate(Turn(8, 0, 0) * Move(0, NeckHeight - .13f, .185f), .03f, (-.07f, .05f), (.07f, .05f), (0, -.12f));
        AddBand(shape, HipHeight - .13f, .84f, (.255f, 0), (.262f, .13f), (.28f, .22f), (.26f, .24f));
        shape.Paint(Trousers);
        foreach (int side in BothSides)
            foreach ((float height, float front) in Buttons)
                shape.Ball(new(side * .055f, height, front), new(.016f, .016f, .012f), 5, 4);
    }

    private static void AddCleaver(Shape shape)
    {
        Matrix4x4 blade = Yaw(90) * Move(0, 0, .40f);
        shape.Paint(DarkWood).Rod(new(0, 0, .18f), new(0, 0, -.10f), .028f, .028f, 7);
        shape.Paint(Hex("#DDE5EC")).Plate(blade, .035f, (-.26f, -.20f), (.24f, -.20f), (.24f, .09f), (-.26f, .06f));
        shape.Paint(Hex("#8EA0B2")).Plate(blade, .05f, (-.26f, 0), (.24f, .02f), (.24f, .10f), (-.26f, .07f));
    }

    private static void AddPan(Shape shape)
    {
        shape.Paint(DarkWood).Rod(new(0, 0, .20f), new(0, 0, -.06f), .026f, .026f, 6);
        shape.Paint(Hex("#39424F")).Lathe(Along(Vector3.UnitX) * Move(-.03f, 0, .42f), 14,
            (0, 0), (.20f, 0), (.235f, .07f), (.215f, .07f), (.185f, .02f), (0, .02f));
    }
}

public static partial class Figures
{
    public static readonly Figure Cook = Human(new Cook());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Cook = Define("Cook", new(Carry.OneHanded, Attacks.Swing(), Stomp) { Lunge = .3f });
}
