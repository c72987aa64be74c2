/*
 * Lets every human fight every zombie 30 times in one test scene and prints a table of win rates,
 * the time spent exchanging blows and each character's skills. Run goes through the pairs, Fight
 * plays one round to its end, and wins holds the human's share for each pair. Tally looks on after
 * each step of the fighting and is read only at the end. A temporary folder serves as the profile
 * and is deleted after its release.
 */
using Skirmora.Content;

namespace Skirmora.Bench;

/// <summary>Every human against every zombie, many times: who wins, how long it takes, and with what.</summary>
internal static class DuelBench
{
    private const int Rounds = 30;
    private const float Apart = 7, Patience = 60;

    /// <summary>Seconds without a hit after which one of them must have run away.</summary>
    private const float Lull = 1.5f;

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        Profile.Use(folder);
        GameContent.Open();
        var scene = new TestScene();
        var tally = new Tally();

        CharacterData[] humans = [.. Cast.Playable.Where(it => it.profile.race.IsHumanRace)];
        CharacterData[] zombies = [.. Cast.Playable.Except(humans)];
        var wins = new float[humans.Length, zombies.Length];
        List<float> times = [];

        Console.WriteLine($"{"% won by",-10}{string.Concat(zombies.Select(it => $"{it.Name,9}"))}{"all",9}");
        for (int i = 0; i < humans.Length; i++)
        {
            Console.Write($"{humans[i].Name,-10}");
            for (int k = 0; k < zombies.Length; k++)
            {
                // A draw adds half a win: 18 wins and 4 draws in 30 rounds make 0.67, printed as
                // 67.
                for (int round = 0; round < Rounds; round++) wins[i, k] += Fight(scene, tally, humans[i], zombies[k], times) / Rounds;
                Console.Write($"{100 * wins[i, k],9:0}");
            }
            Console.WriteLine($"{100 * Enumerable.Range(0, zombies.Length).Average(k => wins[i, k]),9:0}");
        }
        // The zombies' share is what the humans left of 100, averaged down each column.
        Console.WriteLine($"{"zombies",-10}{string.Concat(zombies.Select((_, k) =>
            $"{100 - 100 * Enumerable.Range(0, humans.Length).Average(i => wins[i, k]),9:0}"))}");

        times.Sort();
        Console.WriteLine($"exchanging blows for {times[times.Count / 2]:0.0} s, "
            + $"{times[times.Count / 10]:0.0} to {times[times.Count * 9 / 10]:0.0} in 8 of 10");
        foreach (CharacterData it in Cast.Playable) Console.WriteLine($"{it.Name,-10}{tally[it].DescribeSkills()}");
        Profile.Release();
        Directory.Delete(folder, recursive: true);
    }

    /// <returns>1 if the human won, 0.5 if nobody did.</returns>
    private static float Fight(TestScene scene, Tally tally, CharacterData human, CharacterData zombie, List<float> times)
    {
        Vector3 way = Space.Heading(RandomUtility.Range(0, 360f)) * (Apart / 2);
        CharacterControl one = scene.SpawnBot(human, way), other = scene.SpawnBot(zombie, -way);
        scene.Step();
        // lull starts full, so the approach before the first hit isn't counted as fighting.
        float time = 0, fighting = 0, lull = Lull;
        for (int left = one.Health + other.Health; time < Patience && one.IsAlive && other.IsAlive; time += 1 / 60f)
        {
            scene.Step();
            tally.Look();
            int now = one.Health + other.Health;
            // Only a drop in their joint health is a hit; hits at 5 s and 6 s, then none, count
            // about 2.5 s of fighting.
            lull = now < left ? 0 : lull + 1 / 60f;
            if (lull < Lull) fighting += 1 / 60f;
            left = now;
        }
        // Both alive when time runs out, or both dead, is a draw, and its time isn't recorded.
        float result = one.IsAlive == other.IsAlive ? 0.5f : one.IsAlive ? 1 : 0;
        if (result != 0.5f) times.Add(fighting);
        foreach (CharacterControl it in (CharacterControl[])[one, other])
            if (it.Exists()) it.Destroy();
        scene.Step(0.1f);
        return result;
    }
}
