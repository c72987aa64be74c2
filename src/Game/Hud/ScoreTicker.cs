namespace Skirmora.Game;

/// <summary>Counts a shown score towards the real one, in steps that the eye can follow, and says by how much it changed.</summary>
public sealed class ScoreTicker
{
    private const int BigStep = 11;

    /// <summary>Seconds from one step to the next.</summary>
    public float scoreAnimationInterval = .1f;

    private float pause;
    private int known;

    public int Shown { get; private set; }

    /// <summary>The last change.</summary>
    public int Change { get; private set; }

    /// <summary>Above 0 while it climbs, below 0 while it falls.</summary>
    public int Direction { get; private set; }

    public void Reset(int score)
    {
        (Shown, known, pause, Direction, Change) = (score, score, 0, 0, 0);
    }

    /// <returns>Whether there is a new change to tell.</returns>
    public bool Follow(int score)
    {
        bool isChange = score != known && known != 0;
        if (isChange) Change = score - known;
        known = score;
        if (Shown == 0) Shown = score; // it has just become known
        int gap = score - Shown;
        Direction = Math.Sign(gap);
        if (gap == 0 || (pause += Time.Delta) < scoreAnimationInterval) return isChange;
        pause = 0;
        Shown += Direction * (Math.Abs(gap) > BigStep ? BigStep : 1);
        return isChange;
    }
}
