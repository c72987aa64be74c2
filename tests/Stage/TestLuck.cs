using System.Globalization;

namespace Skirmora.Tests.Stage;

/// <summary>Gives each test its own luck, and says which, so that one that fails once can be run again just so.</summary>
public static class TestLuck
{
    private const string Variable = "SKIRMORA_LUCK";

    [ThreadStatic] private static Random? random;

    /// <summary>For what several games share. Tests that run beside each other have each their own.</summary>
    public static Random Random => random!;

    /// <returns>What to write before the test's command to have the same luck again.</returns>
    public static string Begin()
    {
        int seed = int.TryParse(Environment.GetEnvironmentVariable(Variable), CultureInfo.InvariantCulture, out int wanted)
            ? wanted
            : System.Random.Shared.Next();
        Luck.Begin(seed);
        random = new(seed);
        return string.Create(CultureInfo.InvariantCulture, $"{Variable}={seed}");
    }
}
