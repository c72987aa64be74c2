using static Skirmora.Content.Palette;
using static Skirmora.Engine.Bone;
using static Skirmora.Engine.Color;

namespace Skirmora.Content;

public sealed class Spitter : Body
{
    private static readonly Color DarkSkin = Hex("#6F8658");

    public Spitter()
    {
        (HipWidth, LegRadius, ShoulderWidth, ArmRadius) = (.15f, .095f, .34f, .068f);
        (TorsoWidth, TorsoDepth, Belly, HeadRadius) = (.33f, .32f, .20f, .27f);
        (Skin, EyesGlow) = (Hex("#8FA873"), true);
        (Torso, Sleeves, Trousers, Shoes) = (Skin, Skin, Hex("#5A4A3A"), Hex("#3B3128"));
        Stance = new() { [Chest] = new(-4), [Head] = new(8) };
        WeaponTip = new(0, 0, .1f);
    }

    protected override void Dress(Shape shape)
    {
        AddDrippingHead(shape.Attach(Head, HeadCenter), HeadRadius);
        AddAcidBelly(shape);
    }

    private static void AddDrippingHead(Shape shape, float r)
    {
        shape.Paint(DarkSkin).Ball(new(0, -.52f * r, .30f * r), new(1.12f * r, .62f * r, .98f * r), 12, 6);
        shape.Glow(Acid).Ball(new(0, -.34f * r, .98f * r), new(.56f * r, .25f * r, .30f * r), 9, 5);
        shape.Ball(new(.10f, .86f * r, .10f), new(.07f), 7, 5);
        shape.Ball(new(-.13f, .80f * r, -.05f), new(.095f), 7, 5);
        shape.Ball(new(.05f, .90f * r, -.16f), new(.075f), 7, 5);
        shape.Glow(Hex("#D8FF7A")).Limb(
            new(.05f, -.48f * r, 1.18f * r), new(.055f, -.92f * r, 1.18f * r), .028f, .04f, 6);
    }

    private void AddAcidBelly(Shape shape)
    {
        shape.Attach(Chest).Glow(Acid);
        shape.Ball(new(0, .80f, .16f), new(.27f, .24f, .24f), 12, 7);
        shape.Ball(new(-.16f, 1, -.22f), new(.09f), 8, 5);
        shape.Ball(new(.12f, 1.05f, -.20f), new(.11f), 8, 5);
        shape.Ball(new(.02f, .86f, -.33f), new(.09f), 8, 5);
        shape.Paint(DarkSkin);
        for (int i = -1; i <= 1; i++) shape.Limb(new(i * .15f, 1, .25f), new(i * .17f, .64f, .29f), .026f, .026f, 6);
        AddBand(shape.Paint(Trousers), HipHeight - .02f, .95f, (.30f, 0), (.325f, .06f), (.34f, .10f), (.30f, .11f));
    }
}

public static partial class Figures
{
    public static readonly Figure Spitter = Zombie(new Spitter());
}

public static partial class CharacterAnimators
{
    public static readonly AnimatorController Spitter =
        Define("Spitter", new(Carry.Claws, Attacks.Spit(), Tumble) { Aim = Attacks.TakeBreath(), Reload = Attacks.CatchBreath() });
}
