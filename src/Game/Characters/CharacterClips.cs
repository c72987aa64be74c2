namespace Skirmora.Game;

/// <summary>
/// Hears what happens in a character's clips. The text is the part of a skill's name that says which skill is meant.
/// </summary>
public interface IHearCharacterClips
{
    void Enter(string skill);
    void Sound(string skill);
    void Hit(string skill);
    void Hit_Second(string skill);
    void Hit_Third(string skill);
    void Exit(string skill);
    void Reload(string skill);
    void FootL(string skill);
    void FootR(string skill);

    /// <summary>It puts its weapon away.</summary>
    void Relax();

    /// <param name="effect">Above 0 the character goes with its exit effect.</param>
    void Leave(int effect);
}

/// <summary>What a character's appearance animator decides about all its renderers.</summary>
public interface IHaveAppearance
{
    bool animation_enabled { set; }
    Material animation_material { set; }
}
