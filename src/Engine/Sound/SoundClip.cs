namespace Skirmora.Engine;

/// <summary>A sound by its name. One with several recordings never plays the same twice in a row.</summary>
public sealed class SoundClip : Asset
{
    public Recording[] recordings = [];
    private int last;

    /// <summary>The one to play now; null when there is none at all.</summary>
    public Recording? Next()
    {
        if (recordings.Length == 0) return null;
        if (recordings.Length > 1) last = (last + Luck.Random.Next(1, recordings.Length)) % recordings.Length;
        return recordings[last];
    }
}
