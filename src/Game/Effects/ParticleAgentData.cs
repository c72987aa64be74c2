namespace Skirmora.Game;

[Flags]
public enum ParticleSize { None = 0, Small = 2, Medium = 4, Large = 8 }

/// <summary>Which variant of an effect to play. Without any wish, chance decides.</summary>
/// <param name="size">The variant has to serve all of these.</param>
/// <param name="humanoidAnimator">Whose bone the effect is about, if anybody's.</param>
public readonly record struct ParticleAgentData(
    ParticleSize size, Predicate<ParticleAgentChild>? match, Animator? humanoidAnimator, Bone humanoidBoneName)
{
    public ParticleAgentData SetVariantSelector(ParticleSize size) => this with { size = size, match = null };

    public ParticleAgentData SetVariantSelector(Predicate<ParticleAgentChild> match) =>
        this with { size = ParticleSize.None, match = match };

    public ParticleAgentData SetHumanoidBone(Animator humanoidAnimator, Bone humanoidBoneName) =>
        this with { humanoidAnimator = humanoidAnimator, humanoidBoneName = humanoidBoneName };
}
