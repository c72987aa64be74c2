using System.Numerics;
using NUnit.Framework;
using Skirmora.Engine;

namespace Skirmora.Tests.Engine;

public class PoseTests
{
    private static readonly Skeleton Skeleton = new(
        new(0, .6f, 0), new(0, .7f, 0), new(0, 1, 0),
        new(.3f, 1, 0), new(.3f, .8f, 0), new(-.3f, 1, 0), new(-.3f, .8f, 0),
        new(.1f, .6f, 0), new(.1f, .3f, 0), new(-.1f, .6f, 0), new(-.1f, .3f, 0),
        new(-.3f, .6f, 0), new(.3f, .6f, 0));

    [Test]
    public void Bending_an_arm_carries_what_it_holds()
    {
        var raised = new Pose { [Bone.RightArm] = new(-90) };

        AssertAt(PointOn(Bone.Weapon, new(-.3f, .6f, 0), raised), new(-.3f, 1, .4f));
        AssertAt(PointOn(Bone.OffHand, new(.3f, .6f, 0), raised), new(.3f, .6f, 0));
    }

    [Test]
    public void Turning_the_whole_figure_pivots_between_its_feet()
    {
        var onItsBack = new Pose { Whole = new(-90), Shift = new(0, .2f, 0) };

        AssertAt(PointOn(Bone.Head, new(0, 1, 0), onItsBack), new(0, .2f, -1));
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
