using static Skirmora.Content.Attacks;

namespace Skirmora.Content;

/// <summary>How everybody moves, attacks, and plays the one skill that is their own: see the file of their body.</summary>
public static partial class CharacterAnimators
{
    // Made anew for each, because nobody knows which file of this class comes first.
    private static SkillMove SwingAround => new("FullSwing", FullSwing());
    private static SkillMove Stomp => new("Slam", Slam());
    private static SkillMove Leap => new("Dash", Steps.Dash());
    private static SkillMove Tumble => new("Roll", Steps.Roll(), Travel: 3.6f);
    private static SkillMove Vanish => new("Flash", Flash());

    private static AnimatorController Define(string name, Manner manner) =>
        Assets.Define<AnimatorController>(name, manner.Fill);
}
