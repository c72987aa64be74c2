using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

public sealed class Wailer : Body
{
    private static readonly Color WhiteHair = Hex("#E9E4F2"), GreyHair = Hex("#CFC4E2");

    public Wailer()
    {
        Scale = 1.06f;
        (ShoulderWidth, Forearm, ArmRadius, HandSize) = (.215f, .25f, .055f, .10f);
        (TorsoWidth, TorsoDepth, HeadRadius) = (.19f, .145f, .275f);
        (Skin, Eyes, EyesGlow, Shoes) = (Hex("#B9C7B0"), EchoOfZombie, true, Hex("#B9C7B0"));
        Torso = Sleeves = Trousers = Hex("#3E2B57");
        Stance = new() { [Chest] = new(6), [Head] = new(4) };
        WeaponTip = new(0, -.2f, 0);
    }

    protected override void Dress(Shape shape)
    {
        AddScreamingHead(shape.Attach(Head, HeadCenter), HeadRadius);
        AddRaggedSkirt(shape);
        AddClaws(shape, .07f);
    }

    /// <summary>White hair blown outwards like a star: the silhouette of a scream.</summary>
    private static void AddScreamingHead(Shape shape, float r)
    {
        shape.Paint(Panel).Ball(new(0, -.46f * r, .80f * r), new(.085f, .125f, .07f), 8, 6);
        shape.Paint(WhiteHair).Ball(new(0, .03f, -.045f), new(1.08f * r, 1.06f * r, 1.04f * r), 12, 7, -.35f);
        for (int i = 0; i < 9; i++)
        {
            float around = 180 + (i - 4) * 30;
            float length = i % 2 == 0 ? .36f : .46f;
            Vector3 root = (Heading(around) * .75f * r) with { Y = .07f + i % 3 * .05f };
            Matrix4x4 strand = Stretch(1, 1, .55f) * Turn(68, around, 0) * Move(root);
            shape.Paint(i % 2 == 0 ? WhiteHair : GreyHair).Lathe(strand, 6,
                (.115f, 0), (.10f, .45f * length), (0, length));
        }
    }

    private static void AddRaggedSkirt(Shape shape)
    {
        AddBand(shape.Attach(Chest).Paint(Violet), .17f, .9f,
            (.33f, 0), (.34f, .02f), (.27f, .22f), (.20f, .50f), (.17f, .54f));
        for (int i = 0; i < 9; i++)
        {
            Vector3 hem = Heading(i * 40) * new Vector3(.325f, 0, .29f);
            shape.Plate(Turn(-6, i * 40, 0) * Move(hem with { Y = .19f }), .02f,
                (-.11f, .03f), (.11f, .03f), (0, -.13f));
        }
        shape.Glow(EchoOfZombie).Ball(new(0, .90f, .14f), new(.05f, .05f, .03f), 7, 5);
    }
}

public static partial class Figures
{
    public static readonly Figure Wailer = Zombie(new Wailer());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Wailer =
        Define("Wailer", new(Carry.Claws, Attacks.Spit(), Leap) { Aim = Attacks.TakeBreath(), Reload = Attacks.CatchBreath() });
}
