using static Skirmora.Content.Attacks;

namespace Skirmora.Content;

/// <summary>How everybody moves, attacks, and plays the one skill that is their own.</summary>
public static class CharacterAnimators
{
    private static readonly SkillMove
        SwingAround = new("FullSwing", FullSwing()),
        Stomp = new("Slam", Slam()),
        Leap = new("Dash", Steps.Dash()),
        Tumble = new("Roll", Steps.Roll(), Travel: 3.6f),
        Vanish = new("Flash", Flash());

    public static readonly AnimatorController
        Slugger = Define("Slugger", new(Carry.OneHanded, Swing(), SwingAround) { Lunge = .35f }),
        Ranger = Define("Ranger", new(Carry.TwoHanded, Shoot(), Tumble) { Aim = TakeAim(), Reload = Reload() }),
        Medic = Define("Medic", new(Carry.TwoHanded, Shoot(), Tumble) { Aim = TakeAim(), Reload = Reload() }),
        Chief = Define("Chief", new(Carry.OneHanded, Swing(), Stomp) { Lunge = .3f }),
        Cook = Define("Cook", new(Carry.OneHanded, Swing(), Stomp) { Lunge = .3f }),
        Pip = Define("Pip", new(Carry.OneHanded, Swing(), Leap) { Lunge = .4f }),
        Pedestrian = Define("Pedestrian", new(Carry.Briefcase, Swing(), Tumble));

    public static readonly AnimatorController
        Biter = Define("Biter", new(Carry.Claws, ThreeClaws(), Leap) { Lunge = 1.5f }),
        Brute = Define("Brute", new(Carry.Claws, Claw(), Stomp) { Lunge = .35f }),
        Stalker = Define("Stalker", new(Carry.Claws, Claw(), Vanish) { Lunge = .45f }),
        Spitter = Define("Spitter", new(Carry.Claws, Spit(), Tumble) { Aim = TakeBreath(), Reload = CatchBreath() }),
        Wailer = Define("Wailer", new(Carry.Claws, Spit(), Leap) { Aim = TakeBreath(), Reload = CatchBreath() }),
        TurnedPedestrian = Define("TurnedPedestrian", new(Carry.Claws, Claw(), Leap));

    private static AnimatorController Define(string name, Manner manner) =>
        Assets.Define<AnimatorController>(name, manner.Fill);
}
