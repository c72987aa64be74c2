using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public sealed class Medic : Body
{
    private static readonly Color Black = Hex("#2A2030");

    public Medic()
    {
        (ShoulderWidth, TorsoWidth) = (.235f, .215f);
        (Skin, Torso, Sleeves, Trousers, Shoes) = (Hex("#8B5A3E"), Text, Text, Green, Text);
        WeaponTip = new(0, -.66f, .01f);
    }

    protected override void Dress(Shape shape)
    {
        AddHair(shape, Black, -38, -.08f, 1.10f);
        AddBunsAndHeadband(shape, HeadRadius);
        AddBand(shape.Attach(Chest).Paint(Text), HipHeight - .14f, .84f, (.25f, 0), (.205f, .20f), (.18f, .22f));
        AddPack(shape);
        AddSyringe(AttachWeapon(shape));
    }

    private static void AddBunsAndHeadband(Shape shape, float r)
    {
        foreach (int side in BothSides)
        {
            shape.Paint(Black).Ball(new(side * .98f * r, .72f * r, -.05f), new(.135f), 10, 6);
            shape.Paint(Green).Ball(new(side * .74f * r, .56f * r, -.04f), new(.07f), 8, 4);
        }
        shape.Paint(Text).Lathe(Turn(14, 0, 0) * Move(0, .10f, 0), 14,
            (1.10f * r, 0), (1.13f * r, .01f), (1.10f * r, .075f), (1.05f * r, .08f));
        AddCross(shape.Paint(Green), Turn(8, 0, 0) * Move(0, .058f, 1.12f * r), .052f, .03f);
    }

    private static void AddPack(Shape shape)
    {
        shape.Paint(Green).Box(new(0, .86f, -.27f), new(.38f, .42f, .22f), .05f);
        shape.Paint(Hex("#648F52")).Box(new(0, 1.085f, -.27f), new(.30f, .06f, .16f), .025f);
        foreach (int side in BothSides) shape.Box(new(side * .12f, .90f, .155f), new(.045f, .28f, .04f), .012f);
        AddCross(shape.Paint(Text), Move(0, .86f, -.385f), .12f, .03f);
        AddCross(shape, Turn(-90, 0, 0) * Move(0, 1.12f, -.27f), .065f, .02f);
    }

    private static void AddCross(Shape shape, Matrix4x4 at, float size, float thickness)
    {
        float arm = size / 3;
        shape.Plate(at, thickness,
            (arm, arm), (arm, size), (-arm, size), (-arm, arm), (-size, arm), (-size, -arm),
            (-arm, -arm), (-arm, -size), (arm, -size), (arm, -arm), (size, -arm), (size, arm));
    }

    private static void AddSyringe(Shape shape)
    {
        shape.Paint(Hex("#E8ECEF")).Box(new(0, -.02f, 0), new(.08f, .20f, .11f), .02f);
        shape.Paint(Text).Rod(new(0, .14f, .01f), new(0, .08f, .01f), .06f, .06f);
        shape.Paint(Hex("#B6F0C0")).Rod(new(0, -.12f, .01f), new(0, -.42f, .01f), .062f, .062f);
        shape.Paint(Text).Rod(new(0, -.40f, .01f), new(0, -.47f, .01f), .074f, .05f);
        shape.Paint(Hex("#9FB0C0")).Rod(new(0, -.46f, .01f), new(0, -.66f, .01f), .013f, .006f, 5);
    }
}

public static partial class Figures
{
    public static readonly Figure Medic = Human(new Medic());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Medic =
        Define("Medic", new(Carry.TwoHanded, Attacks.Shoot(), Tumble) { Aim = Attacks.TakeAim(), Reload = Attacks.Reload() });
}
