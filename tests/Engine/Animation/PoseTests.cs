namespace Skirmora.Tests.Engine;

public class PoseTests
{
    private static readonly Skeleton Skeleton = new(
        new(0, .6f, 0), new(0, .7f, 0), new(0, 1, 0),
        new(.3f, 1, 0), new(.3f, .8f, 0), new(-.3f, 1, 0), new(-.3f, .8f, 0),
        new(.1f, .6f, 0), new(.1f, .3f, 0), new(-.1f, .6f, 0), new(-.1f, .3f, 0),
        new(-.3f, .6f, 0), new(.3f, .6f, 0))
    {
        Contacts =
        [
            new(Bone.LeftShin, new(.1f, 0, 0), 0), new(Bone.RightShin, new(-.1f, 0, 0), 0),
            new(Bone.LeftShin, new(.1f, .3f, 0), .05f), new(Bone.RightShin, new(-.1f, .3f, 0), .05f),
        ],
    };

    [Test]
    public void Bending_an_arm_carries_what_it_holds()
    {
        var raised = new Pose { [Bone.RightArm] = new(-90) };

        AssertAt(PointOn(Bone.Weapon, new(-.3f, .6f, 0), raised), new(-.3f, 1, .4f));
        AssertAt(PointOn(Bone.OffHand, new(.3f, .6f, 0), raised), new(.3f, .6f, 0));
    }

    [TestCase(0, .6f)]
    [TestCase(90, .35f)] // on the knees
    public void The_lowest_part_rests_on_the_floor(float bentKnees, float expectedHip)
    {
        var pose = new Pose { [Bone.LeftShin] = new(bentKnees), [Bone.RightShin] = new(bentKnees) };

        AssertAt(PointOn(Bone.Hip, Skeleton[Bone.Hip], pose), new(0, expectedHip, 0));
    }

    [Test]
    public void A_mirrored_pose_lifts_the_other_arm_the_other_way()
    {
        Pose raised = new Pose { [Bone.LeftArm] = new(-40, 10, 30) }.Mirrored;

        Assert.That(raised[Bone.RightArm], Is.EqualTo(new Bend(-40, -10, -30)));
        Assert.That(raised[Bone.LeftArm], Is.EqualTo(default(Bend)));
    }

    [TestCase(0, 0)]
    [TestCase(.25f, 5)]
    [TestCase(.5f, 10)]
    [TestCase(1, 5)] // half way back from the last key to the first
    [TestCase(1.75f, 5)] // the next round
    public void A_loop_comes_back_to_its_first_key(float seconds, float degrees)
    {
        var nod = new Motion(1.5f, loops: true, new KeyPose(0, default), new KeyPose(.5f, new() { [Bone.Head] = new(10) }));

        Assert.That(nod.At(seconds)[Bone.Head].Forward, Is.EqualTo(degrees).Within(.001f));
    }

    [Test]
    public void Any_other_motion_holds_its_last_key()
    {
        var bow = new Motion(1, loops: false, new KeyPose(0, default), new KeyPose(.5f, new() { [Bone.Chest] = new(40) }));

        Assert.That(bow.At(9)[Bone.Chest].Forward, Is.EqualTo(40));
    }

    private static Vector3 PointOn(Bone bone, Vector3 atRest, Pose pose)
    {
        Span<Matrix4x4> bones = stackalloc Matrix4x4[Skeleton.BoneCount];
        Skeleton.Place(pose, bones);
        return Vector3.Transform(atRest, bones[(int)bone]);
    }

    private static void AssertAt(Vector3 point, Vector3 expected) =>
        Assert.That(Vector3.Distance(point, expected), Is.LessThan(.001f), $"{point} instead of {expected}");
}
