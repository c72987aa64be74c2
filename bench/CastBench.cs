using Skirmora.Content;
using Skirmora.Tests.Support;

namespace Skirmora.Bench;

/// <summary>
/// Is everybody fair? Each of the cast in a player's hands, round after round of the night market, and as one of the computer's,
/// against the whole other side. A mark stands behind whatever is out of bounds.
/// </summary>
internal static class CastBench
{
    private const int Rounds = 40, Duels = 800, DuelsOfTalent = 150;
    private const float RoundTime = 185, Apart = 7, Patience = 60;

    /// <summary>So much of a talent's difference may be luck. It is a part of the player's health.</summary>
    private const float Luck = .02f;

    public static void Run()
    {
        DirectoryInfo folder = Begin();
        CharacterData[] all = Cast.Playable;
        var hands = new (float pace, float alive, float coins)[all.Length];
        Task rounds = Task.Run(() => Parallel.For(0, all.Length, i => hands[i] = Play(folder.CreateSubdirectory(all[i].Name), all[i])));
        var won = new Dictionary<(CharacterData, CharacterData), float>();
        var scene = new TestScene();
        foreach (CharacterData human in all.Where(it => it.profile.race.IsHumanRace))
            foreach (CharacterData zombie in OpponentsOf(human))
            {
                (float part, _) = Duel(scene, Duels, place => scene.SpawnBot(human, place), zombie);
                (won[(human, zombie)], won[(zombie, human)]) = (part, 1 - part);
            }
        rounds.Wait();

        Console.WriteLine($"{"",-9}{"knock-outs a minute",-21}{"alive",-8}{"coins",-8}{"duels won",-11}{"at worst",-8}");
        for (int i = 0; i < all.Length; i++)
        {
            var (pace, alive, coins) = hands[i];
            var others = hands.Where((_, k) => k != i);
            float average = OpponentsOf(all[i]).Average(it => won[(all[i], it)]);
            CharacterData worst = OpponentsOf(all[i]).MinBy(it => won[(all[i], it)])!;
            float least = won[(all[i], worst)];
            Console.WriteLine($"{all[i].Name,-9}"
                + $"{$"{pace:0.0}{Mark(pace / Median(others.Select(it => it.pace)), .5f, 2)}",-21}{$"{alive:0} s",-8}"
                + $"{$"{coins:0}{Mark(coins / others.Min(it => it.coins), 0, 5)}",-8}"
                + $"{$"{average:0%}{Mark(average, .35f, .65f)}",-11}{least:0%}{Mark(least, .2f, 1)} against {worst.Name}");
        }
        End(folder);
    }

    /// <summary>What a player's duels leave of him, without the talent and with all of it. He wins nearly all of them.</summary>
    public static void RunTalent(string name)
    {
        DirectoryInfo folder = Begin();
        TalentData talent = TalentSettings.I.First(it => it.ID == name);
        CharacterData who = Cast.Playable.First(it => it.skills.Contains(talent.skillRequirement!));
        var scene = new TestScene(who);
        var hands = new Hands();
        float without = Try(level: -1), with = Try(talent.promotionTable.Length - 1);
        Console.WriteLine(
            $"A duel leaves {who.Name} {without:0%} of his health without {name}, and {with:0%} with it{Mark(with - without, Luck, 1)}");
        End(folder);

        float Try(int level)
        {
            var levels = new Data_Behaviour(who);
            levels.valueList[levels.keyList.IndexOf(name)] = level;
            OnlineService.Realtime.LocalPlayer.SetProperties(new Dictionary<string, object?> { ["Skills"] = levels.ToJson() });
            return OpponentsOf(who).Average(it => Duel(scene, DuelsOfTalent, Enter, it, hands.Play).left);
        }

        CharacterControl Enter(Vector3 place)
        {
            Manager_Game.I.PlayerData.Reset(); // or he would grow from duel to duel
            return scene.Spawn(who, place);
        }
    }

    private static DirectoryInfo Begin()
    {
        Console.SetError(TextWriter.Null); // where a dozen games tell what they do
        DirectoryInfo folder = Directory.CreateTempSubdirectory("skirmora-");
        Profile.Use(folder.FullName);
        GameContent.Open();
        return folder;
    }

    private static void End(DirectoryInfo folder)
    {
        Profile.Release();
        folder.Delete(recursive: true);
    }

    private static IEnumerable<CharacterData> OpponentsOf(CharacterData who) =>
        Cast.Playable.Where(it => it.profile.race != who.profile.race);

    /// <returns>Knock-outs a minute, and what a round brings.</returns>
    private static (float pace, float alive, float coins) Play(DirectoryInfo folder, CharacterData who)
    {
        using var player = new Client(typeof(Contender), folder.FullName, "NightMarket", who.Name);
        for (int i = 0; i < Rounds; i++) player.Step(RoundTime);
        Console.Write(player.Ask<string>("errors"));
        float alive = player.Ask<float>("seconds alive");
        return (60 * player.Ask<int>("knock-outs") / alive, alive / Rounds, (float)player.Ask<int>("coins") / Rounds);
    }

    /// <param name="play">What happens before each frame, unless the computer plays the first one, too.</param>
    /// <returns>The part that the first one has won, where a draw is half a victory, and the part of his health that was left.</returns>
    private static (float won, float left) Duel(
        TestScene scene, int times, Func<Vector3, CharacterControl> enter, CharacterData against, Action<CharacterControl>? play = null)
    {
        float won = 0, left = 0;
        for (int i = 0; i < times; i++)
        {
            Vector3 place = Space.Heading(RandomUtility.Range(0, 360f)) * (Apart / 2);
            CharacterControl one = enter(place), other = scene.SpawnBot(against, -place);
            scene.Step();
            for (float time = 0; time < Patience && one.IsAlive && other.IsAlive; time += 1 / 60f)
            {
                play?.Invoke(one);
                scene.Step();
            }
            won += one.IsAlive == other.IsAlive ? .5f : one.IsAlive ? 1 : 0;
            left += one.IsAlive ? one.HealthNormal : 0;
            foreach (CharacterControl it in (CharacterControl[])[one, other])
                if (it.Exists()) it.Destroy();
            scene.Step(.1f);
        }
        return (won / times, left / times);
    }

    private static float Median(IEnumerable<float> values) => values.Order().ElementAt(values.Count() / 2);

    private static string Mark(float value, float least, float most) => value >= least && value <= most ? "" : " !";
}
