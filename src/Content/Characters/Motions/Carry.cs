using static Skirmora.Engine.Bone;

namespace Skirmora.Content;

/// <summary>How the arms hold what is in the hands, standing still and while each foot is in front.</summary>
public sealed record Carry(Pose Still, Pose RightStep, Pose LeftStep, Pose RightLeap, Pose LeftLeap)
{
    /// <summary>Weapon up, the other arm free to swing.</summary>
    public static readonly Carry OneHanded = Swinging(new()
    {
        [RightArm] = new(-14, -42, -16), [RightForearm] = new(-86), [Weapon] = new(14),
        [LeftArm] = new(14, 0, 16), [LeftForearm] = new(-50),
    });

    public static readonly Carry Briefcase = Swinging(new()
    {
        [RightArm] = new(6, 0, -12), [RightForearm] = new(-16),
        [LeftArm] = new(4, 0, 14), [LeftForearm] = new(-22),
    });

    public static readonly Carry TwoHanded = Steady(new()
    {
        [RightArm] = new(-30, 18, -10), [RightForearm] = new(-62, 22),
        [LeftArm] = new(-62, -34, 10), [LeftForearm] = new(-42),
    })
    with
    { Lowered = new(-68, -24) }; // a gun would reach through the floor

    public static readonly Carry Claws = Steady(new()
    {
        [RightArm] = new(-48, 8, -16), [RightForearm] = new(-38),
        [LeftArm] = new(-58, -8, 16), [LeftForearm] = new(-28),
    });

    /// <summary>How the weapon lies in a hand that hangs down.</summary>
    public Bend Lowered { get; init; } = new(-16, -24);

    private static Carry Steady(Pose arms) => new(arms, arms, arms, arms, arms);

    private static Carry Swinging(Pose still) => new(
        still,
        RightStep: new()
        {
            [RightArm] = new(-6, -38, -14), [RightForearm] = new(-74), [Weapon] = new(10),
            [LeftArm] = new(-34, 0, 12), [LeftForearm] = new(-40),
        },
        LeftStep: new()
        {
            [RightArm] = new(-34, -38, -14), [RightForearm] = new(-74), [Weapon] = new(10),
            [LeftArm] = new(34, 0, 12), [LeftForearm] = new(-20),
        },
        RightLeap: new()
        {
            [RightArm] = new(44, 0, -22), [RightForearm] = new(-84), [Weapon] = new(20),
            [LeftArm] = new(-64, 10, 8), [LeftForearm] = new(-88),
        },
        LeftLeap: new()
        {
            [RightArm] = new(-50, -34, -14), [RightForearm] = new(-76), [Weapon] = new(16),
            [LeftArm] = new(52, 0, 20), [LeftForearm] = new(-78),
        });
}
