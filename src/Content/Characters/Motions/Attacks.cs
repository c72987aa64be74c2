using static Skirmora.Engine.Bone;

namespace Skirmora.Content;

/// <summary>Blows and shots. The key named "Hit" is the moment that hurts.</summary>
public static class Attacks
{
    private static readonly Pose Lunge = new()
    {
        Shift = new(0, 0, .1f), [LeftThigh] = new(-56), [LeftShin] = new(44),
        [RightThigh] = new(40), [RightShin] = new(16),
    };

    private static readonly Pose Ready = new()
    {
        [LeftThigh] = new(-18), [LeftShin] = new(18), [RightThigh] = new(18), [RightShin] = new(16),
    };

    private static readonly Pose Aim = new()
    {
        [Chest] = new(4, -14), [Head] = new(0, 14),
        [RightArm] = new(-84, 30), [RightForearm] = new(-6),
        [LeftArm] = new(-84, -44), [LeftForearm] = new(-22),
        [LeftThigh] = new(-24), [LeftShin] = new(22), [RightThigh] = new(20), [RightShin] = new(14),
    };

    private static readonly Pose Swell = new()
    {
        [Hip] = new(-6), [Chest] = new(-20), [Head] = new(-18),
        [RightArm] = new(20, 0, -34), [RightForearm] = new(-40), [LeftArm] = new(20, 0, 34), [LeftForearm] = new(-40),
        [LeftThigh] = new(-14), [LeftShin] = new(26), [RightThigh] = new(10), [RightShin] = new(20),
    };

    /// <summary>One wide blow with whatever the right hand holds.</summary>
    public static Motion Swing() => new(.5f, loops: false,
        new(0, Carry.OneHanded.Still + Ready),
        new(.14f, new()
        {
            [Hip] = new(-4, -24), [Chest] = new(-8, -48), [Head] = new(2, 62),
            [RightArm] = new(-104, -58), [RightForearm] = new(-58), [Weapon] = new(-10),
            [LeftArm] = new(-60, 30), [LeftForearm] = new(-80),
            [LeftThigh] = new(-30), [LeftShin] = new(22), [RightThigh] = new(26), [RightShin] = new(26),
        }, "Sound"),
        new(.24f, Lunge + new Pose
        {
            [Hip] = new(12, 22), [Chest] = new(16, 52), [Head] = new(-8, -58),
            [RightArm] = new(-104, -62), [RightForearm] = new(-4), [Weapon] = new(78),
            [LeftArm] = new(34, 0, 42), [LeftForearm] = new(-50),
        }, "Hit"),
        new(.32f, Lunge + new Pose
        {
            [Hip] = new(10, 26), [Chest] = new(14, 58), [Head] = new(-6, -66),
            [RightArm] = new(-76, 10), [RightForearm] = new(-14), [Weapon] = new(70),
            [LeftArm] = new(36, 0, 46), [LeftForearm] = new(-50),
        }),
        new(.5f, Carry.OneHanded.Still + Ready));

    /// <summary>Tears from above with the right claws.</summary>
    public static Motion Claw() => new(.5f, loops: false,
        new(0, Carry.Claws.Still + Ready),
        new(.14f, ClawRaised, "Sound"),
        new(.24f, ClawStrikes, "Hit"),
        new(.32f, ClawFollowsThrough),
        new(.5f, Carry.Claws.Still + Ready));

    /// <summary>Right, left, and both.</summary>
    public static Motion ThreeClaws() => new(1.1f, loops: false,
        new(0, Carry.Claws.Still + Ready),
        new(.14f, ClawRaised, "Sound"),
        new(.24f, ClawStrikes, "Hit"),
        new(.40f, ClawRaised.Mirrored, "Sound"),
        new(.50f, ClawStrikes.Mirrored, "Hit_Second"),
        new(.68f, new()
        {
            [Hip] = new(-8), [Chest] = new(-20), [Head] = new(10),
            [RightArm] = new(-160, 0, -24), [RightForearm] = new(-40),
            [LeftArm] = new(-160, 0, 24), [LeftForearm] = new(-40),
            [LeftThigh] = new(-30), [LeftShin] = new(30), [RightThigh] = new(20), [RightShin] = new(24),
        }, "Sound"),
        new(.80f, Lunge + new Pose
        {
            Shift = new(0, 0, .1f), [Hip] = new(20), [Chest] = new(34), [Head] = new(-30),
            [RightArm] = new(-70, -14), [RightForearm] = new(-10), [LeftArm] = new(-70, 14), [LeftForearm] = new(-10),
        }, "Hit_Third"),
        new(1.1f, Carry.Claws.Still + Ready));

    /// <summary>Weapon at the shoulder, until the shot.</summary>
    public static Motion TakeAim() => new(1.2f, loops: true,
        new(0, Aim), new(.6f, Aim + new Pose { [Chest] = new(2), [Head] = new(-2) }));

    public static Motion Shoot() => new(.35f, loops: false,
        new(0, Aim, "Sound"),
        new(.03f, Aim, "Hit"),
        new(.06f, new()
        {
            Shift = new(0, 0, -.07f), [Chest] = new(-10, -20), [Head] = new(2, 16),
            [RightArm] = new(-92, 30), [RightForearm] = new(-12),
            [LeftArm] = new(-92, -44), [LeftForearm] = new(-30),
            [LeftThigh] = new(-32), [LeftShin] = new(26), [RightThigh] = new(26), [RightShin] = new(24),
        }),
        new(.35f, Aim));

    public static Motion Reload() => new(.9f, loops: false,
        new(0, Carry.TwoHanded.Still),
        new(.25f, new()
        {
            [Chest] = new(12), [Head] = new(20, -12),
            [RightArm] = new(-40, 20, -14), [RightForearm] = new(-84, 10),
            [LeftArm] = new(10, 0, 20), [LeftForearm] = new(-30),
        }),
        new(.6f, new()
        {
            [Chest] = new(12), [Head] = new(22, -14),
            [RightArm] = new(-40, 20, -14), [RightForearm] = new(-84, 10),
            [LeftArm] = new(-50, -40, 8), [LeftForearm] = new(-78),
        }, "Reload"),
        new(.9f, Carry.TwoHanded.Still));

    /// <summary>Takes a deep breath of acid, or of air.</summary>
    public static Motion TakeBreath() => new(.8f, loops: true,
        new(0, Swell), new(.4f, Swell + new Pose { [Chest] = new(-5), [Head] = new(-4) }));

    public static Motion Spit() => new(.45f, loops: false,
        new(0, Swell, "Sound"),
        new(.09f, new()
        {
            Shift = new(0, 0, .08f), [Hip] = new(12), [Chest] = new(34), [Head] = new(-34),
            [RightArm] = new(50, 0, -30), [RightForearm] = new(-20),
            [LeftArm] = new(50, 0, 30), [LeftForearm] = new(-20),
            [LeftThigh] = new(-46), [LeftShin] = new(40), [RightThigh] = new(26), [RightShin] = new(14),
        }, "Hit"),
        new(.45f, Carry.Claws.Still + Ready));

    /// <summary>Swallows, until there is something to spit again.</summary>
    public static Motion CatchBreath() => new(.9f, loops: false,
        new(0, Carry.Claws.Still), new(.3f, Stoop), new(.6f, Swell, "Reload"), new(.9f, Carry.Claws.Still));

    /// <summary>Crouches, is gone, and stands behind its claws somewhere else.</summary>
    public static Motion Flash() => new(.5f, loops: false,
        new(0, Carry.Claws.Still + Ready),
        new(.14f, Stoop, "Sound"),
        new(.18f, ClawStrikes, "Hit"),
        new(.32f, ClawFollowsThrough),
        new(.5f, Carry.Claws.Still + Ready));

    /// <summary>Once around, weapon stretched out.</summary>
    public static Motion FullSwing() => new(.8f, loops: false,
        new(0, Carry.OneHanded.Still + Ready),
        new(.22f, WideSwing(-110), "Sound"),
        new(.48f, WideSwing(250), "Hit"),
        new(.48f, WideSwing(-110)),
        new(.62f, WideSwing(20)),
        new(.8f, Carry.OneHanded.Still + Ready));

    /// <summary>Jumps, and comes down with both arms.</summary>
    public static Motion Slam() => new(.85f, loops: false,
        new(0, Carry.Claws.Still + Ready),
        new(.14f, new()
        {
            [Hip] = new(10), [Chest] = new(20), [Head] = new(-16),
            [RightArm] = new(20, 0, -20), [RightForearm] = new(-40),
            [LeftArm] = new(20, 0, 20), [LeftForearm] = new(-40),
            [LeftThigh] = new(-60), [LeftShin] = new(80), [RightThigh] = new(-60), [RightShin] = new(80),
        }),
        new(.34f, new()
        {
            Shift = new(0, .45f, 0), [Hip] = new(-10), [Chest] = new(-20), [Head] = new(14),
            [RightArm] = new(-170, 0, 14), [RightForearm] = new(-30), [Weapon] = new(40),
            [LeftArm] = new(-170, 0, -14), [LeftForearm] = new(-30),
            [LeftThigh] = new(-30), [LeftShin] = new(80), [RightThigh] = new(10), [RightShin] = new(70),
        }, "Sound"),
        new(.46f, Impact, "Hit"),
        new(.62f, Impact),
        new(.85f, Carry.Claws.Still + Ready));

    private static Pose Stoop => new()
    {
        [Hip] = new(10), [Chest] = new(34), [Head] = new(-10),
        [RightArm] = new(-10, 0, -20), [RightForearm] = new(-60), [LeftArm] = new(-10, 0, 20), [LeftForearm] = new(-60),
        [LeftThigh] = new(-70), [LeftShin] = new(84), [RightThigh] = new(-50), [RightShin] = new(84),
    };

    private static Pose ClawRaised => new()
    {
        [Hip] = new(-6, -30), [Chest] = new(-12, -40), [Head] = new(6, 50),
        [RightArm] = new(-150, 0, -40), [RightForearm] = new(-40),
        [LeftArm] = new(-30, 0, 30), [LeftForearm] = new(-50),
        [LeftThigh] = new(-34), [LeftShin] = new(26), [RightThigh] = new(24), [RightShin] = new(22),
    };

    private static Pose ClawStrikes => Lunge + new Pose
    {
        [Hip] = new(16, 24), [Chest] = new(22, 46), [Head] = new(-14, -44),
        [RightArm] = new(-84, -58), [RightForearm] = new(-8), [LeftArm] = new(30, 0, 34), [LeftForearm] = new(-40),
    };

    private static Pose ClawFollowsThrough => Lunge + new Pose
    {
        [Hip] = new(14, 26), [Chest] = new(20, 54), [Head] = new(-12, -56),
        [RightArm] = new(-62, 24), [RightForearm] = new(-20), [LeftArm] = new(30, 0, 34), [LeftForearm] = new(-40),
    };

    private static Pose Impact => new()
    {
        [Hip] = new(24), [Chest] = new(46), [Head] = new(-40),
        [RightArm] = new(-66, -10), [RightForearm] = new(-6), [Weapon] = new(60),
        [LeftArm] = new(-66, 10), [LeftForearm] = new(-6),
        [LeftThigh] = new(-96, 0, 12), [LeftShin] = new(84), [RightThigh] = new(-40, 0, -12), [RightShin] = new(76),
    };

    private static Pose WideSwing(float turn) => new()
    {
        [Hip] = new(4, turn), [Chest] = new(12, 10), [Head] = new(-6, -8),
        [RightArm] = new(-88, -70), [RightForearm] = new(-4), [Weapon] = new(84),
        [LeftArm] = new(-30, 0, 70), [LeftForearm] = new(-20),
        [LeftThigh] = new(-30, 0, 14), [LeftShin] = new(34), [RightThigh] = new(-10, 0, -14), [RightShin] = new(30),
    };
}
