using System.Globalization;

namespace Skirmora.Tests.Stage;

/// <summary>Gives each test its own luck, and says which, so that one that fails once can be run again just so.</summary>
public static class TestLuck
{
    private const string Variable = "SKIRMORA_LUCK";

    /// <returns>What to write before the test's command to have the same luck again.</returns>
    public static string Begin()
    {
        int seed = int.TryParse(Environment.GetEnvironmentVariable(Variable), CultureInfo.InvariantCulture, out int wanted)
            ? wanted
            : Random.Shared.Next();
        Luck.Begin(seed);
        return string.Create(CultureInfo.InvariantCulture, $"{Variable}={seed}");
    }
}
