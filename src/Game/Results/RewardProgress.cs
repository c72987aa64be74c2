namespace Skirmora.Game;

/// <summary>Lets a total grow from what it was before the match to what it is now, through all levels on the way.</summary>
public sealed class RewardProgress : Component
{
    public int before, after;

    /// <summary>The total at which each level ends, if it has levels.</summary>
    public int[] table = [];

    /// <summary>In seconds.</summary>
    public float delay, duration = .6f;

    private float time;

    public int Current => (int)float.Lerp(before, after, Math.Clamp((time - delay) / duration, 0, 1));

    public int Level => ExpTableUtility.GetLevel(table, Current);

    /// <inheritdoc cref="AccountInstance.LevelPlusOne"/>
    public int LevelPlusOne => Level + 1;

    public int Required => ExpTableUtility.GetExpToLevelUp(table, Level);

    /// <summary>Of the present level.</summary>
    public float Normal => ExpTableUtility.GetExpNormal(table, Current);

    /// <summary>Shows the end at once.</summary>
    public void Skip() => time = delay + duration;

    protected override void OnFrame() => time += Time.UnscaledDelta;
}
