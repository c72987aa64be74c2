using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;

namespace Skirmora.Content;

/// <summary>The same man, who never got home. He still won't let go of his briefcase.</summary>
public sealed class TurnedPedestrian : Pedestrian
{
    public TurnedPedestrian()
    {
        (Skin, Eyes, EyesGlow) = (Hex("#8BA382"), Acid, true);
        (Torso, Sleeves, Trousers) = (Hex("#5D6672"), Hex("#5D6672"), Hex("#3A414C"));
        HangingLength = .34f;
        Stance = new() { [Chest] = new(14, 0, -6), [Head] = new(-6, 0, 16) };
        WeaponTip = new(0, -.15f, 0);
    }

    protected override void Dress(Shape shape)
    {
        AddPlainHair(shape, Hex("#4C4F4A"));
        AddShirtAndTie(shape, Violet, tilt: 14);
        shape.Paint(Flesh).Ball(new(.12f, .84f, .12f), new(.07f, .09f, .05f), 7, 5);
        AddClaws(shape, .03f);
        AddBriefcase(shape.Attach(OffHand, LeftHand));
    }
}

public static partial class Figures
{
    public static readonly Figure TurnedPedestrian = Zombie(new TurnedPedestrian());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController TurnedPedestrian = Define("TurnedPedestrian", new(Carry.Claws, Attacks.Claw(), Leap));
}
