/*
 * Holds the motions for standing, walking, running, charging, dashing and rolling. Idle, Walk and
 * Run take the arms from a Carry and add legs and trunk of their own, so these poses leave the arm
 * bones alone. The gaits write out the right foot's half and mirror it for the left. The arms are
 * never mirrored along with it, because the weapon has to stay in the same hand. The moments named
 * on the keys reach the skills through Manner.
 */
using static Skirmora.Engine.Bone;

namespace Skirmora.Content;

/// <summary>Standing and getting about.</summary>
public static class Steps
{
    /// <summary>
    /// Breathes once in 1.6 s: the second key lies at the half, and the loop leads back from it.
    /// </summary>
    public static Motion Idle(Carry carry) => new(1.6f, loops: true,
        new(0, carry.Still + new Pose
        {
            // The thighs stand 6 apart to either side, and the second key keeps that, so the feet
            // do not slide.
            [Chest] = new(4), [Head] = new(-2),
            [LeftThigh] = new(0, 0, 6), [RightThigh] = new(0, 0, -6),
        }),
        new(.8f, carry.Still + new Pose
        {
            // Breathing in bends the chest from 4 to 8 and the knees by 10, while the head tilts
            // back from -2 to -6 to keep looking ahead.
            [Chest] = new(8), [Head] = new(-6, 4),
            [LeftThigh] = new(-6, 0, 6), [LeftShin] = new(10), [RightThigh] = new(-6, 0, -6), [RightShin] = new(10),
        }));

    /// <summary>
    /// Four keys, .2 s apart: a foot lands, the other passes, and the same again mirrored.
    /// RightStep goes with the landing of the right foot because it swings the left arm forward, as
    /// people do.
    /// </summary>
    public static Motion Walk(Carry carry)
    {
        // A negative pitch brings a thigh forward, so here the right leg reaches out at -32 and
        // the left trails at 30.
        Pose rightFootLands = new()
        {
            [Chest] = new(5, -8), [Head] = new(0, 6),
            [LeftThigh] = new(30), [LeftShin] = new(14), [RightThigh] = new(-32), [RightShin] = new(8),
        };
        Pose leftFootPasses = new()
        {
            [Chest] = new(5), [LeftThigh] = new(-16), [LeftShin] = new(56), [RightThigh] = new(0), [RightShin] = new(2),
        };
        return new(.8f, loops: true,
            new(0, carry.RightStep + rightFootLands, "FootR"),
            new(.2f, carry.RightStep + leftFootPasses),
            new(.4f, carry.LeftStep + rightFootLands.Mirrored, "FootL"),
            new(.6f, carry.LeftStep + leftFootPasses.Mirrored));
    }

    /// <summary>
    /// Starts in the air, not on the ground, so the footfalls come at .13 s and .39 s, a quarter
    /// and three quarters of the loop. A new length needs all four times moved, or the steps limp.
    /// </summary>
    public static Motion Run(Carry carry)
    {
        // The chest turns by -16 and the head by 14 the other way, which keeps the face on the
        // road; change one and the other has to follow.
        Pose leap = new()
        {
            Shift = new(0, .18f, 0), [Hip] = new(8), [Chest] = new(16, -16), [Head] = new(-16, 14),
            [LeftThigh] = new(48), [LeftShin] = new(50), [RightThigh] = new(-62), [RightShin] = new(42),
        };
        Pose rightFootLands = new()
        {
            [Hip] = new(8), [Chest] = new(18), [Head] = new(-16),
            [LeftThigh] = new(10), [LeftShin] = new(88), [RightThigh] = new(-12), [RightShin] = new(14),
        };
        return new(.52f, loops: true,
            new(0, carry.RightLeap + leap),
            new(.13f, carry.RightLeap + rightFootLands, "FootR"),
            new(.26f, carry.LeftLeap + leap.Mirrored),
            new(.39f, carry.LeftLeap + rightFootLands.Mirrored, "FootL"));
    }

    /// <summary>Runs with the head down, shoulder first.</summary>
    public static Motion Charge()
    {
        // Takes no carry: everybody charges with these arms, and they stay as they are in both
        // halves of the loop while the legs change sides.
        Pose arms = new()
        {
            [RightArm] = new(-66, -40, -18), [RightForearm] = new(-70), [Weapon] = new(30),
            [LeftArm] = new(-78, -50, 24), [LeftForearm] = new(-84),
        };
        Pose leap = new()
        {
            Shift = new(0, .10f, 0), [Hip] = new(20), [Chest] = new(26, -24), [Head] = new(-20, 16),
            [LeftThigh] = new(40), [LeftShin] = new(46), [RightThigh] = new(-78), [RightShin] = new(54),
        };
        Pose rightFootLands = new()
        {
            [Hip] = new(20), [Chest] = new(30, -14), [Head] = new(-24, 10),
            [LeftThigh] = new(-4), [LeftShin] = new(84), [RightThigh] = new(-34), [RightShin] = new(28),
        };
        // Built like Run with a quarter of .11 s. It has to loop, because it lasts as long as the
        // button is held.
        return new(.44f, loops: true,
            new(0, arms + leap),
            new(.11f, arms + rightFootLands, "FootR"),
            new(.22f, arms + leap.Mirrored),
            new(.33f, arms + rightFootLands.Mirrored, "FootL"));
    }

    /// <summary>Pushes off, flies low with one fist ahead, lands in a crouch.</summary>
    public static Motion Dash() => new(.45f, loops: false,
        new(0, new()
        {
            [Hip] = new(14), [Chest] = new(22, -20), [Head] = new(-20, 14),
            [RightArm] = new(40, 0, -20), [RightForearm] = new(-70),
            [LeftArm] = new(-40, 0, 14), [LeftForearm] = new(-60),
            [LeftThigh] = new(-64), [LeftShin] = new(76), [RightThigh] = new(-10), [RightShin] = new(60),
        }),
        new(.08f, Flight(.16f), "Sound"),
        new(.3f, Flight(.12f), "Hit"),
        new(.45f, new()
        {
            [Hip] = new(10), [Chest] = new(14, 10), [Head] = new(-12, -8),
            [RightArm] = new(-60, -20, -10), [RightForearm] = new(-40),
            [LeftArm] = new(30, 0, 30), [LeftForearm] = new(-40),
            [LeftThigh] = new(10), [LeftShin] = new(40), [RightThigh] = new(-70), [RightShin] = new(66),
        }));

    /// <summary>Head over heels, once.</summary>
    public static Motion Roll() => new(.6f, loops: false,
        new(0, Ball(turn: 10)),
        new(.06f, Ball(turn: 30), "Sound"),
        new(.5f, Ball(turn: 350), "Hit"),
        new(.5f, Ball(turn: -10)),
        new(.6f, new()
        {
            [Hip] = new(6), [Chest] = new(12), [Head] = new(-10),
            [RightArm] = new(-20, 0, -20), [RightForearm] = new(-60),
            [LeftArm] = new(-20, 0, 20), [LeftForearm] = new(-60),
            [LeftThigh] = new(-40), [LeftShin] = new(56), [RightThigh] = new(-20), [RightShin] = new(50),
        }));

    /// <summary>
    /// Dash uses it at heights of .16 and .12, so between .08 s and .3 s the body sinks by .04 and
    /// otherwise keeps its shape. The head's -44 makes up for most of the hip's 52.
    /// </summary>
    private static Pose Flight(float height) => new()
    {
        Shift = new(0, height, 0), [Hip] = new(52), [Chest] = new(12, 20), [Head] = new(-44, -12),
        [RightArm] = new(-150, 0, -10), [RightForearm] = new(-6), [Weapon] = new(60),
        [LeftArm] = new(36, 0, 24), [LeftForearm] = new(-24),
        [LeftThigh] = new(24), [LeftShin] = new(12), [RightThigh] = new(-30), [RightShin] = new(60),
    };

    /// <summary>
    /// Tucked up, with the whole somersault in the hip's pitch. Roll goes from 10 to 350 and then
    /// puts a second key at the same .5 s with -10, which is the same direction. Without that key,
    /// straightening up to 6 would spin the body all the way back through 344 degrees.
    /// </summary>
    private static Pose Ball(float turn) => new()
    {
        [Hip] = new(turn), [Chest] = new(44), [Head] = new(34),
        [RightArm] = new(-60, -20, -6), [RightForearm] = new(-90), [Weapon] = new(60),
        [LeftArm] = new(-60, 20, 6), [LeftForearm] = new(-90),
        [LeftThigh] = new(-110), [LeftShin] = new(120), [RightThigh] = new(-110), [RightShin] = new(120),
    };
}
