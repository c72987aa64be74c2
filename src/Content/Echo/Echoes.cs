namespace Skirmora.Content;

/// <summary>
/// Every noise, as zombies see it. Its reach in metres says who may find out; its colour says which race made it. Zombies make the
/// smaller ones, so they find humans more easily than each other.
/// </summary>
public static class Echoes
{
    public static readonly EchoData
        HumanStep = Human("HumanStep", 2.2f), BootStep = Human("BootStep", 2.8f),
        HumanSwing = Human("HumanSwing", 5), HumanSkill = Human("HumanSkill", 6.5f), HumanSlam = Human("HumanSlam", 9),
        Syringe = Human("Syringe", 5), Rifle = Human("Rifle", 13), Flare = Human("Flare", 8), HumanArrival = Human("HumanArrival", 7);

    public static readonly EchoData
        ZombieStep = Zombie("ZombieStep", 1.8f), BruteStep = Zombie("BruteStep", 3.4f), StalkerStep = Zombie("StalkerStep", .9f),
        ZombieSwing = Zombie("ZombieSwing", 4), ZombieSkill = Zombie("ZombieSkill", 5), ZombieSlam = Zombie("ZombieSlam", 10),
        Flash = Zombie("Flash", 2.5f), Spit = Zombie("Spit", 6), Wail = Zombie("Wail", 10), Roar = Zombie("Roar", 12),
        ZombieArrival = Zombie("ZombieArrival", 8);

    public static readonly EchoSettings All = Define<EchoSettings>(it =>
    {
        it.Database = [.. Assets.All.OfType<EchoData>()];
        it.floorPrefab = EchoMarks.Ground;
        (it.footPrefab, it.footstepColor) = (EchoMarks.Footprint, Palette.EchoOfZombie.WithAlpha(.62f));
        it.lineEchoSystem.maxLineCount = 300;
        it.lineEchoLook = new()
        {
            frontCore = new(.036f, .85f, .3f), frontGlow = new(.30f, .24f), fanStrength = .15f,
            loudReach = 5, secondFrontDistance = .6f, secondFrontStrength = .22f,
            wallCore = new(.070f, 1, .9f), wallGlow = new(.50f, .42f), wallTaper = .55f, wallWhiteness = .55f,
            curtainHeight = .8f, curtainStrength = .34f, wallFlare = .5f, wallRest = .8f,
        };
    });

    private static EchoData Human(string name, float reach) => Noise(name, reach, Palette.EchoOfHuman);

    private static EchoData Zombie(string name, float reach) => Noise(name, reach, Palette.EchoOfZombie);

    /// <summary>Steps are many, so they are faint, and soon gone. Whatever is loud lights up the room for a while.</summary>
    private static EchoData Noise(string name, float reach, Color color) => Define<EchoData>(name, it =>
    {
        bool isStep = reach < 4;
        float time = .35f + .04f * reach;
        (it.size, it.expandSpeed, it.recoilSpeed) = (reach, reach / time, reach / time);
        (it.lifetimeAtVoid, it.lifetimeAtMax) = (time, isStep ? 1.2f : 4.5f);
        (it.color, it.animateMainCamera) = (color.WithAlpha(isStep ? .5f : 1), reach >= 9);
        it.prefab = EchoMarks.Ring;
    });
}
