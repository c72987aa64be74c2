namespace Skirmora.Content;

/// <summary>They only wanted to go home. Worth some experience, and a danger to nobody who watches them.</summary>
public static partial class Cast
{
    private static readonly ActiveAttackMeleeSkillData Handshake =
        Blow("TurnedPedestrianAttack", "claws", Echoes.ZombieSwing, Sounds.ClawSwing, Sounds.HitClaw,
            factor: 1, range: 1.6f, angle: 80, Sounds.ZombieGroan);

    public static readonly CharacterData Pedestrian = Creep("Pedestrian", Character.hPedestrian, Races.Human, it =>
    {
        SetBody(it, Figures.Pedestrian, CharacterAnimators.Pedestrian, Minds.Passerby);
        (it.POW, it.HP, it.DEX, it.SPD, it.experience) = (22, 260, 80, 92, 25);
        it.skills =
        [
            Skills.HumanMove,
            Blow("PedestrianAttack", "suitcase", Echoes.HumanSwing, Sounds.Swing, Sounds.HitBlunt,
                factor: 1, range: 1.6f, angle: 80),
        ];
    });

    public static readonly CharacterData TurnedPedestrian = Creep("TurnedPedestrian", Character.zPedestrian00, Races.Zombie, it =>
    {
        SetBody(it, Figures.TurnedPedestrian, CharacterAnimators.TurnedPedestrian, Minds.Sleepwalker);
        (it.POW, it.HP, it.DEX, it.SPD, it.experience) = (20, 300, 70, 70, 30);
        it.skills = [Skills.ZombieMove, Handshake];
    });

    /// <summary>The same man, late for his train.</summary>
    public static readonly CharacterData TurnedCommuter = Creep("TurnedCommuter", Character.zPedestrian01, Races.Zombie, it =>
    {
        SetBody(it, Figures.TurnedPedestrian, CharacterAnimators.TurnedPedestrian, Minds.Sleepwalker);
        (it.POW, it.HP, it.DEX, it.SPD, it.experience) = (24, 240, 90, 98, 40);
        it.skills =
        [
            Skills.ZombieMove, Handshake,
            Passive<PassiveVileFingerSkillData>("TurnedCommuterCold", "drop", it => it.charm = Charms.Sniffles),
        ];
    });
}
