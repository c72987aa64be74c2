namespace Skirmora.Content;

/// <summary>
/// Every noise, as zombies see it. Its reach in metres says who may find out; its colour says which race made it, if any. Zombies
/// make the smaller ones, so they find humans more easily than each other.
/// </summary>
public static class Echoes
{
    public static readonly EchoData
        HumanStep = Human("HumanStep", 2.2f), BootStep = Human("BootStep", 2.8f),
        HumanSwing = Human("HumanSwing", 5), HumanSkill = Human("HumanSkill", 6.5f), HumanSlam = Human("HumanSlam", 9),
        Syringe = Human("Syringe", 5), Rifle = Human("Rifle", 13), Flare = Human("Flare", 8);

    public static readonly EchoData
        ZombieStep = Zombie("ZombieStep", 1.8f), BruteStep = Zombie("BruteStep", 3.4f), StalkerStep = Zombie("StalkerStep", .9f),
        ZombieSwing = Zombie("ZombieSwing", 4), ZombieSkill = Zombie("ZombieSkill", 5), ZombieSlam = Zombie("ZombieSlam", 10),
        Flash = Zombie("Flash", 2.5f), Spit = Zombie("Spit", 6), Wail = Zombie("Wail", 10), Roar = Zombie("Roar", 12);

    /// <summary>Of the arena itself. It runs far, and slowly enough to follow it.</summary>
    public static readonly EchoData Bell = Define<EchoData>("Bell", it =>
        (it.size, it.expandSpeed, it.lifetimeAtVoid, it.lifetimeAtMax, it.color) = (18, 9, 2, 1.6f, Palette.EchoOfPlace));

    public static readonly EchoSettings All = Define<EchoSettings>(it =>
    {
        it.Database = [.. Assets.All.OfType<EchoData>()];
        (it.footprint, it.footstepColor) = (Marks.Footprint, Palette.EchoOfZombie.WithAlpha(.62f));
        it.memoryColor = Color.Hex("#2E6A70");
    });

    private static EchoData Human(string name, float reach) => Noise(name, reach, Palette.EchoOfHuman);

    private static EchoData Zombie(string name, float reach) => Noise(name, reach, Palette.EchoOfZombie);

    /// <summary>Steps are many, so they are faint, and gone before the next one.</summary>
    private static EchoData Noise(string name, float reach, Color color) => Define<EchoData>(name, it =>
    {
        bool isStep = reach < 4;
        float time = .35f + .04f * reach;
        (it.size, it.expandSpeed, it.recoilSpeed) = (reach, reach / time, reach / time);
        (it.lifetimeAtVoid, it.lifetimeAtMax) = (time, isStep ? .4f : 1.2f);
        (it.color, it.depth, it.animateMainCamera) = (color.WithAlpha(isStep ? .5f : 1), (int)reach, reach >= 9);
    });
}
