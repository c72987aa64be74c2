using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;
using static Skirmora.Engine.Space;

namespace Skirmora.Content;

/// <summary>Pieces that several outfits share.</summary>
public partial class Body
{
    /// <summary>Side 1 is the left hand, -1 the right one.</summary>
    protected Shape AttachToHand(Shape shape, int side) =>
        side > 0 ? shape.Attach(LeftForearm, LeftHand) : shape.Attach(RightForearm, RightHand);

    /// <summary>
    /// Weapons are given around the fist of an arm that hangs down: swung ones point forward (+z), aimed ones down
    /// along the forearm.
    /// </summary>
    protected Shape AttachWeapon(Shape shape) => shape.Attach(Weapon, RightHand);

    /// <summary>A half shell, tilted backwards so that the face stays free.</summary>
    protected void AddHair(Shape shape, Color color, float tilt = -52, float from = -.05f, float size = 1.03f) =>
        shape.Attach(Head, HeadCenter).Paint(color).Ball(
            new(0, 0, -.012f), new(size * HeadRadius), 12, 7, from, 1, Turn(tilt, 0, 0));

    /// <summary>A profile around the trunk: belts, aprons, skirts.</summary>
    protected static void AddBand(Shape shape, float height, float depth,
        params ReadOnlySpan<(float radius, float height)> profile) =>
        shape.Lathe(Stretch(1, 1, depth) * Move(0, height, 0), 12, profile);

    /// <summary>Three claws on each hand.</summary>
    protected void AddClaws(Shape shape, float length)
    {
        foreach (int side in BothSides)
        {
            AttachToHand(shape, side).Paint(Hex("#E9E2C8"));
            for (int finger = -1; finger <= 1; finger++)
            {
                Matrix4x4 knuckle = Turn(162, 0, 0) * Move(finger * .55f * HandSize, -.7f * HandSize, .45f * HandSize);
                shape.Lathe(knuckle, 5,
                    (.24f * HandSize, -.02f), (.18f * HandSize, .7f * length), (0, length + .7f * HandSize));
            }
        }
    }
}
