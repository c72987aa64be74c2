using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public sealed class Biter : Body
{
    public Biter()
    {
        (Forearm, ArmRadius, HandSize) = (.24f, .062f, .115f);
        (Skin, Eyes, EyesGlow) = (Flesh, Acid, true);
        (Torso, Sleeves, Trousers, Shoes) = (Violet, Flesh, Hex("#3C3A4E"), Hex("#2A2633"));
        Stance = new() { [Chest] = new(16, 0, 5), [Head] = new(-10, 0, -8) };
        WeaponTip = new(0, -.2f, 0);
    }

    protected override void Dress(Shape shape)
    {
        AddOpenSkull(shape.Attach(Head, HeadCenter), HeadRadius);
        AddTornShirt(shape);
        AddClaws(shape, .05f);
    }

    /// <summary>The brain glows: the mark to know a Biter by from above.</summary>
    private static void AddOpenSkull(Shape shape, float r)
    {
        shape.Paint(Hex("#E9E2C8")).Lathe(Turn(0, 0, -10) * Move(-.01f, .56f * r, -.02f), 9,
            (.80f * r, -.05f), (.86f * r, .02f), (.72f * r, .035f), (.60f * r, 0));
        shape.Glow(Acid).Ball(new(.075f, .66f * r, -.02f), new(.105f, .115f, .165f), 8, 5);
        shape.Glow(Hex("#9BD42E")).Ball(new(-.085f, .63f * r, -.02f), new(.105f, .115f, .165f), 8, 5);
        shape.Paint(Hex("#2A2633")).Ball(new(0, -.50f * r, .78f * r), new(.12f, .055f, .06f), 8, 5);
        shape.Paint(Text);
        for (int i = -2; i <= 2; i++)
            shape.Rod(new(i * .042f, -.40f * r, .88f * r), new(i * .042f, -.54f * r, .88f * r), .018f, .006f, 4);
    }

    private void AddTornShirt(Shape shape)
    {
        shape.Attach(Chest).Paint(Violet);
        for (int i = 0; i < 7; i++)
        {
            float around = i * 360f / 7;
            Vector3 hem = Heading(around) * new Vector3(.205f, 0, .155f);
            shape.Plate(Yaw(around) * Move(hem with { Y = HipHeight - .01f }), .02f,
                (-.07f, .08f), (.07f, .08f), (i % 2 == 0 ? .03f : -.02f, -.10f));
        }
        Vector3 shoulder = new(ShoulderWidth, ShoulderHeight, 0);
        shape.Attach(LeftArm, shoulder).Limb(default, new(.01f, -.09f, 0), .098f, .09f);
        shape.Attach(RightArm, shoulder with { X = -shoulder.X }).Limb(default, new(-.01f, -.05f, 0), .098f, .09f);
    }
}

public static partial class Figures
{
    public static readonly Figure Biter = Zombie(new Biter());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Biter = Define("Biter", new(Carry.Claws, Attacks.ThreeClaws(), Leap) { Lunge = 1.5f });
}
