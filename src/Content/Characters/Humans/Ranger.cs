using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public sealed class Ranger : Body
{
    private static readonly Color Coat = Hex("#256E8E"), Leather = Hex("#5B3B28"), Stock = Hex("#6B4630");

    public Ranger()
    {
        ShoulderWidth = .25f;
        (Skin, Torso, Sleeves, Trousers, Shoes) = (Hex("#C98F67"), Blue, Coat, Hex("#2A2F3C"), Leather);
        WeaponTip = new(0, -.84f, .01f);
    }

    protected override void Dress(Shape shape)
    {
        AddHair(shape, Hex("#2B1D18"));
        AddWideHat(shape, HeadRadius);
        AddCoat(shape);
        AddQuiver(shape);
        AddRifle(AttachWeapon(shape));
    }

    private static void AddWideHat(Shape shape, float r)
    {
        Matrix4x4 onHead = Turn(-5, 0, 0) * Move(0, .42f * r, 0);
        shape.Paint(Blue).Lathe(onHead, 16,
            (.9f * r, -.02f), (1.72f * r, .005f), (1.76f * r, .03f), (1.05f * r, .035f));
        shape.Paint(Hex("#153F52")).Lathe(onHead, 14, (1.03f * r, .03f), (1.02f * r, .10f), (.98f * r, .105f));
        shape.Paint(Hex("#3B9AC2")).Lathe(Stretch(1, 1, 1.1f) * onHead, 14,
            (.97f * r, .10f), (.84f * r, .27f), (.66f * r, .31f), (.30f * r, .27f), (0, .26f));
        shape.Paint(Gold).Ball(new(.02f, .42f * r + .075f, 1.03f * r), new(.045f, .045f, .02f), 6, 4);
    }

    private void AddCoat(Shape shape)
    {
        Matrix4x4 neck = Stretch(1, 1, .85f) * Turn(6, 0, 0) * Move(0, NeckHeight - .06f, 0);
        shape.Attach(Chest).Paint(Gold).Lathe(neck, 12, (.13f, -.04f), (.19f, -.02f), (.19f, .05f), (.12f, .08f));
        AddBand(shape.Paint(Coat), HipHeight - .17f, .82f, (.275f, 0), (.225f, .22f), (.20f, .25f));
        AddBand(shape.Paint(Leather), HipHeight + .05f, .76f,
            (.222f, 0), (.236f, .005f), (.236f, .05f), (.222f, .055f));
    }

    private static void AddQuiver(Shape shape)
    {
        shape.Paint(Leather).Rod(new(-.13f, 1, -.21f), new(.12f, .68f, -.21f), .06f, .06f, 7);
        shape.Paint(Text);
        for (int i = 0; i < 3; i++)
        {
            Vector3 arrow = new(-.13f + i * .035f, 1, -.21f);
            shape.Rod(arrow + new Vector3(-.02f, .10f - i * .01f, 0), arrow, .012f, .012f, 4);
        }
    }

    private static void AddRifle(Shape shape)
    {
        shape.Paint(Stock).Box(new(0, .10f, -.05f), new(.06f, .30f, .10f), .02f);
        shape.Paint(Hex("#3E4A5C")).Box(new(0, -.16f, 0), new(.07f, .30f, .085f), .015f);
        shape.Paint(Hex("#596981")).Rod(new(0, -.30f, .01f), new(0, -.78f, .01f), .024f, .024f, 6);
        shape.Paint(Stock).Box(new(0, -.36f, .01f), new(.065f, .20f, .065f), .02f);
        shape.Paint(Gold).Rod(new(0, -.10f, .075f), new(0, -.28f, .075f), .026f, .026f, 6);
        shape.Paint(Line).Rod(new(0, -.76f, .01f), new(0, -.84f, .01f), .036f, .036f, 6);
    }
}

public static partial class Figures
{
    public static readonly Figure Ranger = Human(new Ranger());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Ranger =
        Define("Ranger", new(Carry.TwoHanded, Attacks.Shoot(), Tumble) { Aim = Attacks.TakeAim(), Reload = Attacks.Reload() });
}
