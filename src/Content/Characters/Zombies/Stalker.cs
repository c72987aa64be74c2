using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>Runs on all fours.</summary>
public sealed class Stalker : Body
{
    public Stalker()
    {
        (HipWidth, LegRadius, FootSize) = (.12f, .068f, .11f);
        (ShoulderWidth, UpperArm, Forearm, ArmRadius, HandSize) = (.22f, .28f, .30f, .055f, .10f);
        (TorsoWidth, TorsoDepth, NeckHeight, HeadRadius) = (.19f, .15f, 1, .235f);
        (Skin, Eyes, EyesGlow) = (Hex("#A379CC"), Danger, true);
        (Torso, Sleeves, Trousers, Shoes) = (Hex("#8B5CB5"), Hex("#8B5CB5"), Hex("#6E4892"), Skin);
        Stance = new()
        {
            Shift = new(0, -.10f, 0), [Hip] = new(14), [Chest] = new(40), [Head] = new(-44),
            [LeftThigh] = new(-48, 0, 16), [LeftShin] = new(62), [LeftArm] = new(-18, 0, 22),
            [RightThigh] = new(-48, 0, -16), [RightShin] = new(62), [RightArm] = new(-18, 0, -22),
        };
        WeaponTip = new(0, -.25f, 0);
    }

    protected override void Dress(Shape shape)
    {
        AddLongEaredHead(shape.Attach(Head, HeadCenter), HeadRadius);
        AddSpikesAndRibs(shape);
        AddClaws(shape, .13f);
    }

    private void AddLongEaredHead(Shape shape, float r)
    {
        shape.Paint(Hex("#6A438C")).Ball(new(0, -.25f * r, .55f * r), new(.62f * r, .5f * r, .75f * r), 9, 6);
        shape.Paint(Text);
        for (int i = -2; i <= 2; i++)
        {
            float front = 1.20f * r - Math.Abs(i) * .02f;
            shape.Rod(new(i * .045f, -.30f * r, front), new(i * .045f, -.62f * r, front), .018f, .004f, 4);
        }
        shape.Paint(Skin);
        foreach (int side in BothSides)
        {
            Matrix4x4 ear = Stretch(1, 1, .45f) * Turn(-40, 0, side * -46) * Move(side * .66f * r, .35f * r, -.02f);
            shape.Lathe(ear, 7, (.075f, 0), (.09f, .10f), (.05f, .26f), (0, .40f));
        }
    }

    private static void AddSpikesAndRibs(Shape shape)
    {
        shape.Attach(Chest).Paint(Hex("#E9E2C8"));
        for (int i = 0; i < 5; i++)
        {
            float length = .30f - MathF.Abs(i - 1.5f) * .045f;
            Vector3 spine = new(0, 1.03f - i * .095f, i == 0 ? -.10f : -.135f);
            shape.Lathe(Turn(-58 - i * 5, 0, 0) * Move(spine), 6, (.055f, 0), (.042f, .5f * length), (0, length));
        }
        for (int i = 0; i < 3; i++)
        {
            float height = .92f - i * .09f;
            foreach (int side in BothSides)
                shape.Limb(new(side * .03f, height, .142f), new(side * .15f, height - .03f, .095f), .016f, .012f, 5);
        }
    }
}

public static partial class Figures
{
    public static readonly Figure Stalker = Zombie(new Stalker());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Stalker = Define("Stalker", new(Carry.Claws, Attacks.Claw(), Vanish) { Lunge = .45f });
}
