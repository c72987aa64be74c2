namespace Skirmora.Game.Match;

/// <summary>Whether a character plays, and how it ended.</summary>
public enum State { Alive, Dead, Disappointed, Cheering }

/// <summary>What hurts. Skills, talents and charms change only the kinds that concern them.</summary>
public enum Damage
{
    Editor = 0,
    Collateral = 1,
    SingleHit = 10,
    ComboHit_First = 20,
    ComboHit_Second = 21,
    ComboHit_Third = 22,
    FullSwing = 300,
    Charge = 301,
    Slam = 302,
    Dash = 303,
    Poison = 600,
    Burn = 601,
    Bleed = 602,
}

public enum Heal { Editor, Skill, Kiosk, Item }

public enum Foot { Left, Right }
