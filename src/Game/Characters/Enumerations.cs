namespace Skirmora.Game;

public enum Race { Human, Zombie }

/// <summary>Every kind of character. Other players know them by these numbers, so they never change.</summary>
public enum Character
{
    none = 0,

    hSlugger = 101,
    hRanger = 102,
    hMedic = 103,
    hChief = 104,
    hCook = 105,
    hPip = 106,
    hPedestrian = 199,

    zBiter = 201,
    zBrute = 202,
    zStalker = 203,
    zSpitter = 204,
    zWailer = 205,
    zPedestrian00 = 298,
    zPedestrian01 = 299,
}

/// <summary>Whether a character plays, and how it ended.</summary>
public enum State { Alive, Dead, Disappointed, Cheering }

/// <summary>What keeps a character from using its skills.</summary>
[Flags]
public enum CharacterState { None = 0, Stun = 2, Silent = 4 }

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

public enum Tag { Human, Zombie, Item }
