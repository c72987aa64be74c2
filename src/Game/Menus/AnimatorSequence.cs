namespace Skirmora.Game;

/// <summary>Plays one state on some animators, so many seconds after the step before.</summary>
public readonly record struct AnimatorSequence(float yieldDuration, string stateName, params Animator[] animators);

public static class AnimatorSequenceExtensions
{
    /// <summary>One after the other. It doesn't wait for the states to end.</summary>
    public static IEnumerator Play(this AnimatorSequence[] sequences, float timeScale = 1)
    {
        foreach (AnimatorSequence it in sequences)
            if (it.animators is { Length: > 0 }) yield return it.Play(timeScale);
    }

    public static IEnumerator Play(this AnimatorSequence sequence, float timeScale = 1)
    {
        if (sequence.animators is null) yield break;
        for (float time = 0; time < sequence.yieldDuration; time += Time.Delta * timeScale) yield return null;
        foreach (Animator animator in sequence.animators)
        {
            if (!animator.Exists()) continue;
            animator.Play(sequence.stateName);
            UISettings.I.Log($"Play State:{sequence.stateName} of Animator:{animator.Name}", animator);
        }
    }
}
