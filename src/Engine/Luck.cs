namespace Skirmora.Engine;

/// <summary>The one source of chance. Begun with the same seed, a match without a window runs the same again.</summary>
public static class Luck
{
    public static Random Random { get; private set; } = new();

    public static void Begin(int seed) => Random = new(seed);
}
