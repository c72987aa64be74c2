using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>The one body under every outfit. Lengths are metres before <see cref="Scale"/>.</summary>
public abstract partial class Body
{
    protected static readonly int[] BothSides = [-1, 1];

    private const float AnkleHeight = .12f;

    protected float Scale { get; init; } = 1;

    protected float HipHeight { get; init; } = .58f;
    protected float HipWidth { get; init; } = .11f;
    protected float Thigh { get; init; } = .27f;
    protected float LegRadius { get; init; } = .088f;
    protected float FootSize { get; init; } = .115f;

    protected float ShoulderHeight { get; init; } = .98f;
    protected float ShoulderWidth { get; init; } = .26f;
    protected float UpperArm { get; init; } = .22f;
    protected float Forearm { get; init; } = .20f;
    protected float ArmRadius { get; init; } = .072f;
    protected float HandSize { get; init; } = .105f;

    protected float TorsoWidth { get; init; } = .235f;
    protected float TorsoDepth { get; init; } = .17f;
    protected float Belly { get; init; }
    protected float NeckHeight { get; init; } = 1.06f;
    protected float HeadRadius { get; init; } = .30f;

    protected Color Skin { get; init; } = Hex("#F0C09A");
    protected Color Eyes { get; init; } = Panel;
    protected bool EyesGlow { get; init; }
    protected Color Torso { get; init; } = Muted;
    protected Color Sleeves { get; init; } = Muted;
    protected Color Trousers { get; init; } = Hex("#2B3346");
    protected Color Shoes { get; init; } = Hex("#1B2029");

    /// <summary>Bare hands have the colour of the skin.</summary>
    protected Color? Gloves { get; init; }

    /// <summary>Added to every pose: how this one bends and stoops, whatever it does.</summary>
    protected Pose Stance { get; init; }

    /// <summary>Added while it stands for a picture.</summary>
    protected Pose Presentation { get; init; }

    /// <summary>What hits or shoots, from the right hand of an arm that hangs down.</summary>
    protected Vector3 WeaponTip { get; init; }

    /// <summary>Above 0, the thing in the left hand always hangs straight down, or stands on the floor.</summary>
    protected float HangingLength { get; init; }

    protected Vector3 HeadCenter => new(0, NeckHeight + HeadRadius * .92f, 0);

    protected Vector3 LeftHand => new(ShoulderWidth + .02f, WristHeight - .03f, 0);

    protected Vector3 RightHand => LeftHand with { X = -LeftHand.X };

    private float WristHeight => ShoulderHeight - UpperArm - Forearm;

    public Figure ToFigure() => new(GetType().Name, ToSkeleton(), Build)
    {
        Scale = Scale,
        Stance = Stance,
        Presentation = Presentation,
        Recoil = Moods.Recoil,
        WeaponTip = RightHand + WeaponTip,
        HeadCenter = HeadCenter,
        HeadRadius = HeadRadius,
    };

    /// <summary>Whatever makes this one different: clothes, hair, and the things in its hands.</summary>
    protected abstract void Dress(Shape shape);

    private Skeleton ToSkeleton()
    {
        var joints = new Vector3[Skeleton.BoneCount];
        joints[(int)Hip] = new(0, HipHeight, 0);
        joints[(int)Chest] = new(0, HipHeight + .08f, 0);
        joints[(int)Head] = new(0, NeckHeight, 0);
        SetPair(LeftArm, RightArm, new(ShoulderWidth, ShoulderHeight, 0));
        SetPair(LeftForearm, RightForearm, new(ShoulderWidth, ShoulderHeight - UpperArm, 0));
        SetPair(LeftThigh, RightThigh, new(HipWidth, HipHeight, 0));
        SetPair(LeftShin, RightShin, new(HipWidth, HipHeight - Thigh, 0));
        SetPair(OffHand, Weapon, LeftHand);
        return new(joints) { HangingLength = HangingLength, Contacts = Contacts() };

        void SetPair(Bone left, Bone right, Vector3 joint)
        {
            joints[(int)left] = joint;
            joints[(int)right] = joint with { X = -joint.X };
        }
    }

    /// <summary>Heels, toes and knees to stand and kneel on; hip and back to lie on.</summary>
    private Contact[] Contacts()
    {
        return
        [
            Sole(LeftShin, 1, -.7f), Sole(LeftShin, 1, .8f), Knee(LeftShin, 1),
            Sole(RightShin, -1, -.7f), Sole(RightShin, -1, .8f), Knee(RightShin, -1),
            new(Hip, new(0, HipHeight, 0), TorsoDepth * .9f), new(Chest, new(0, ShoulderHeight - .1f, 0), TorsoDepth),
        ];

        Contact Sole(Bone shin, int side, float along) => new(shin, new(HipWidth * side, .05f, .045f + FootSize * along), .045f);
        Contact Knee(Bone shin, int side) => new(shin, new(HipWidth * side, HipHeight - Thigh, 0), LegRadius);
    }

    private void Build(Shape shape)
    {
        AddLeg(shape, 1, LeftThigh, LeftShin);
        AddLeg(shape, -1, RightThigh, RightShin);
        AddArm(shape, 1, LeftArm, LeftForearm);
        AddArm(shape, -1, RightArm, RightForearm);
        AddTrunk(shape);
        AddHead(shape);
        Dress(shape);
    }

    private void AddLeg(Shape shape, int side, Bone thigh, Bone shin)
    {
        Vector3 hip = new(HipWidth * side, HipHeight - .02f, 0);
        Vector3 knee = new(HipWidth * side, HipHeight - Thigh, 0);
        Vector3 ankle = new(HipWidth * side, AnkleHeight, 0);
        shape.Attach(thigh).Paint(Trousers).Limb(hip, knee, LegRadius * 1.15f, LegRadius);
        shape.Attach(shin).Limb(knee, ankle, LegRadius, LegRadius * .88f);
        shape.Paint(Shoes).Ball(
            new((HipWidth + .01f) * side, .055f, .045f), new(FootSize * .80f, .085f, FootSize * 1.35f),
            sides: 8, rings: 5, from: -.55f);
    }

    private void AddArm(Shape shape, int side, Bone upperArm, Bone forearm)
    {
        Vector3 shoulder = new(ShoulderWidth * side, ShoulderHeight, 0);
        Vector3 elbow = new((ShoulderWidth + .01f) * side, ShoulderHeight - UpperArm, 0);
        Vector3 wrist = new((ShoulderWidth + .015f) * side, WristHeight + .06f, 0);
        shape.Attach(upperArm).Paint(Sleeves).Limb(shoulder, elbow, ArmRadius * 1.25f, ArmRadius);
        shape.Attach(forearm).Limb(elbow, wrist, ArmRadius, ArmRadius * 1.05f);
        AttachToHand(shape, side).Paint(Gloves ?? Skin).Ball(
            default, new Vector3(.92f, 1.08f, 1) * HandSize, sides: 8, rings: 6);
    }

    private void AddTrunk(Shape shape)
    {
        shape.Attach(Hip).Paint(Trousers).Ball(
            new(0, HipHeight + .015f, 0), new(HipWidth + LegRadius * 1.05f, .13f, TorsoDepth * .92f),
            sides: 10, rings: 6);

        float length = NeckHeight - HipHeight;
        Matrix4x4 waist = Stretch(1, 1, TorsoDepth / TorsoWidth) * Move(0, HipHeight + .02f, 0);
        shape.Attach(Chest).Paint(Torso).Lathe(waist, 12,
            (0, 0),
            (TorsoWidth * .84f, 0),
            (TorsoWidth * (.90f + Belly), length * .30f),
            (TorsoWidth * 1.02f, length * .66f),
            (TorsoWidth * .84f, length * .88f),
            (TorsoWidth * .42f, length),
            (0, length * 1.02f));
    }

    private void AddHead(Shape shape)
    {
        shape.Attach(Head, HeadCenter);
        shape.Paint(Skin).Ball(default, new Vector3(.98f, .96f, .96f) * HeadRadius, sides: 14, rings: 9);
        foreach (int side in BothSides)
        {
            Shape eye = EyesGlow ? shape.Glow(Eyes) : shape.Paint(Eyes);
            eye.Ball(
                new Vector3(side * .36f, -.10f, .86f) * HeadRadius, new Vector3(.135f, .20f, .10f) * HeadRadius,
                sides: 7, rings: 5);
        }
    }
}
