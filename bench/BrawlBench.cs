using Skirmora.Content;

namespace Skirmora.Bench;

/// <summary>An hour of whole matches in which everybody is the computer's: who does well where all fight all.</summary>
internal static class BrawlBench
{
    private const int Minutes = 60;

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        var match = new BotMatch(folder, "NightMarket", players: 8, pedestrians: 8);
        var tally = new Tally();
        for (int frames = Minutes * 3600; frames > 0; frames--)
        {
            match.Step(1 / 60f);
            tally.Look();
        }
        Console.WriteLine($"{"",-10}{"won",6}{"lives",7}{"length",8}{"creeps",8}{"level",7}");
        foreach (CharacterData it in Cast.Playable)
        {
            Tally.Score score = tally[it];
            Console.WriteLine($"{it.Name,-10}{score.Wins / MathF.Max(score.Wins + score.Losses, 1),6:0%}{score.Losses + score.Shames,7}"
                + $"{60 * score.Minutes / (score.Losses + score.Shames + 1),6:0} s{score.Creeps / score.Minutes,8:0.0}{score.Level,7}  {score.DescribeSkills()}");
        }
        Console.WriteLine(match.Ask("oddities"));
        Console.WriteLine(match.Ask("errors"));
    }
}
