/*
 * Holds the motions for what befalls a character: stun, death, victory, defeat and the roar. Each
 * method composes a new Motion from poses at given seconds, often one base pose with a small
 * change laid over it by +. Manner.Fill turns them into states, and only Roar goes through Acting
 * there, so a moment named on a key of the others would reach no skill. In these poses a positive
 * pitch of the hip leans forward and a negative one backward, as the -90 of the fallen body shows.
 */
using static Skirmora.Engine.Bone;

namespace Skirmora.Content;

/// <summary>What happens to somebody, and how it feels.</summary>
public static class Moods
{
    /// <summary>Thrown back by a blow; it goes on top of whatever the figure was doing.</summary>
    public static readonly Pose Recoil = new()
    {
        Shift = new(0, 0, -.1f), [Hip] = new(-14), [Chest] = new(-24, 18, 8), [Head] = new(-22, -20, 10),
        [RightArm] = new(-30, 0, -62), [RightForearm] = new(-50), [Weapon] = new(20),
        [LeftArm] = new(-40, 0, 66), [LeftForearm] = new(-46),
        [LeftThigh] = new(-36), [LeftShin] = new(34), [RightThigh] = new(-8), [RightShin] = new(40),
    };

    /// <summary>Sways like a drunk.</summary>
    public static Motion Stunned()
    {
        // Kept apart from the sway because only the sway is mirrored. Mirroring the arms too would
        // swap their unequal angles, -20 on the right and 13 on the left, and disturb the hand
        // with the weapon.
        Pose arms = new()
        {
            [RightArm] = new(5, 0, -20), [RightForearm] = new(-14), [Weapon] = new(6, -20),
            [LeftArm] = new(5, 0, 13), [LeftForearm] = new(-14),
        };
        // One extreme of the sway. The other is its mirror image, so a change here alters both
        // sides alike.
        Pose toTheRight = new()
        {
            [Hip] = new(4, 0, 7), [Chest] = new(10, 0, 12), [Head] = new(4, -10, 16),
            [LeftThigh] = new(-22, 0, 8), [LeftShin] = new(34), [RightThigh] = new(-18, 0, -12), [RightShin] = new(34),
        };
        // The second key lies at half of the 1.2 s, and the loop itself leads back to the first,
        // so both swings take .6 s.
        return new(1.2f, loops: true, new(0, arms + toTheRight), new(.6f, arms + toTheRight.Mirrored));
    }

    /// <summary>Staggers, falls backwards, lands, settles; after a while, sinks into the ground.</summary>
    public static Motion Dead()
    {
        // Flat on the back and wholly limp. The last three keys share this pose, so that the body
        // does not twitch between landing and sinking.
        Pose settled = new()
        {
            Limp = 1, [Hip] = new(-90), [Head] = new(10, 30),
            [RightArm] = new(6, 0, -118), [RightForearm] = new(-4), [Weapon] = new(88),
            [LeftArm] = new(6, 0, 72), [LeftForearm] = new(-14),
            [LeftThigh] = new(0, 0, 20), [LeftShin] = new(2), [RightThigh] = new(-24, 0, -18), [RightShin] = new(46),
        };
        // The fall takes .46 s, with Limp rising from 0 over .6 to 1 as the body loses its hold.
        // The settled pose stands at both .7 s and 2 s to keep the body still in between; without
        // the second key it would begin to sink at .7 s. The last .6 s lower it by .3 while
        // Leaving in Manner fades it out, so these times and that fade must change together.
        return new(2.6f, loops: false,
            new(0, new()
            {
                [Hip] = new(-8), [Chest] = new(-18), [Head] = new(-20),
                [RightArm] = new(-40, 0, -50), [RightForearm] = new(-40), [Weapon] = new(20),
                [LeftArm] = new(-40, 0, 50), [LeftForearm] = new(-40),
                [LeftThigh] = new(-20), [LeftShin] = new(30), [RightThigh] = new(-10), [RightShin] = new(30),
            }),
            new(.32f, new()
            {
                Shift = new(0, .12f, -.24f), Limp = .6f, [Hip] = new(-56), [Chest] = new(-10), [Head] = new(16),
                [RightArm] = new(-60, 0, -60), [RightForearm] = new(-30), [Weapon] = new(50),
                [LeftArm] = new(-70, 0, 60), [LeftForearm] = new(-30),
                [LeftThigh] = new(-46), [LeftShin] = new(30), [RightThigh] = new(-20), [RightShin] = new(30),
            }),
            new(.46f, new()
            {
                Shift = new(0, .05f, 0), Limp = 1, [Hip] = new(-90), [Head] = new(14, 20),
                [RightArm] = new(-10, 0, -112), [RightForearm] = new(-8), [Weapon] = new(84),
                [LeftArm] = new(-12, 0, 78), [LeftForearm] = new(-24),
                [LeftThigh] = new(-14, 0, 20), [LeftShin] = new(14),
                [RightThigh] = new(-34, 0, -16), [RightShin] = new(44),
            }),
            new(.7f, settled),
            new(2, settled),
            new(2.6f, settled + new Pose { Shift = new(0, -.3f, 0) }));
    }

    /// <summary>
    /// Jumps for joy with the arms up. One round is a single jump and a rest, and Manner repeats it
    /// four times before the character leaves.
    /// </summary>
    public static Motion Cheering()
    {
        // Serves as take-off and as landing, so the jump ends just as it began and the loop closes
        // without a jerk. The arms are already raised here, at -120, and only stretch to -168 in
        // the air.
        Pose crouch = new()
        {
            [Chest] = new(6), [Head] = new(-4),
            [RightArm] = new(-120, 0, 48), [RightForearm] = new(-46),
            [LeftArm] = new(-120, 0, -48), [LeftForearm] = new(-46),
            [LeftThigh] = new(-36, 0, 8), [LeftShin] = new(56), [RightThigh] = new(-36, 0, -8), [RightShin] = new(56),
        };
        // Up by .24 s, down by .48 s. From there to .9 s the crouch meets the same crouch at the
        // start of the next round, which gives a rest of .42 s between jumps.
        return new(.9f, loops: true,
            new(0, crouch),
            new(.24f, new()
            {
                Shift = new(0, .30f, 0), [Chest] = new(-8), [Head] = new(-14),
                [RightArm] = new(-168, 0, 46), [RightForearm] = new(-4), [Weapon] = new(84),
                [LeftArm] = new(-168, 0, -46), [LeftForearm] = new(-4),
                [LeftThigh] = new(16, 0, 16), [LeftShin] = new(44),
                [RightThigh] = new(-30, 0, -16), [RightShin] = new(66),
            }),
            new(.48f, crouch));
    }

    /// <summary>On the knees, nodding with the head: a back that bends further would pull the coat off the legs.</summary>
    public static Motion Defeat(Carry carry)
    {
        // Upright thighs with the shins folded back by 88 make the kneeling. The arms hang the
        // same way for everybody; only the weapon's angle comes from the carry, which is how a
        // two-handed gun gets -68 in place of the usual -16.
        Pose kneeling = new()
        {
            [Hip] = new(4), [Chest] = new(6), [Head] = new(8, 0, -6),
            [RightArm] = new(-6, 0, -12), [RightForearm] = new(-14), [Weapon] = carry.Lowered,
            [LeftArm] = new(-6, 0, 12), [LeftForearm] = new(-14),
            [LeftThigh] = new(0, 0, 6), [LeftShin] = new(88), [RightThigh] = new(0, 0, -6), [RightShin] = new(88),
        };
        // The second pose is written as a difference from the first: the head's pitch of 8 gets 14
        // more. At half of 2.2 s, it makes the nod down as slow as the way back.
        return new(2.2f, loops: true,
            new(0, kneeling),
            new(1.1f, kneeling + new Pose { [Hip] = new(2), [Chest] = new(4), [Head] = new(14, 0, 12) }));
    }

    /// <summary>Arms wide, head back, everything out.</summary>
    public static Motion Roar()
    {
        // The open pose that the shout holds from .36 s to .68 s, while only the head and chest
        // move a little on top of it.
        Pose shout = new()
        {
            [Hip] = new(-4), [Chest] = new(-14), [Head] = new(-22),
            [RightArm] = new(-30, 0, -70), [RightForearm] = new(-56),
            [LeftArm] = new(-30, 0, 70), [LeftForearm] = new(-56),
            [LeftThigh] = new(-28, 0, 16), [LeftShin] = new(40), [RightThigh] = new(-12, 0, -16), [RightShin] = new(30),
        };
        // Crouches and closes up first, so that the opening reads as a burst. "Sound" comes at .2
        // s and "Hit" at .36 s, which means the roar is heard .16 s before it takes effect.
        // Turning the head by 8 and then by -8 shakes it during the shout, and the first and last
        // keys are alike so that it leaves the pose as it found it.
        return new(1, loops: false,
            new(0, new() { [Chest] = new(6) }),
            new(.2f, new()
            {
                [Hip] = new(10), [Chest] = new(30), [Head] = new(20),
                [RightArm] = new(-30, -30, -6), [RightForearm] = new(-100),
                [LeftArm] = new(-30, 30, 6), [LeftForearm] = new(-100),
                [LeftThigh] = new(-40), [LeftShin] = new(60), [RightThigh] = new(-40), [RightShin] = new(60),
            }, "Sound"),
            new(.36f, shout, "Hit"),
            new(.52f, shout + new Pose { [Head] = new(4, 8), [Chest] = new(3) }),
            new(.68f, shout + new Pose { [Head] = new(0, -8) }),
            new(1, new() { [Chest] = new(6) }));
    }
}
