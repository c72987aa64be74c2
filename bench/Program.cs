using System.Diagnostics;
using Skirmora.Bench;

// "dotnet run -c Release --project bench events" runs one subject; without a name all of them run.
// "play --against FOLDER" compares with the build whose bench lies there.
// "attacks clock" runs the attacks whose names contain that word.
// "online 1" measures what a client hears with one room at each door, for a busy machine. That is too few to calculate rooms from.
// "cast" says whether all characters are fair, "cast SpitterMoreSaliva" whether a talent helps.
Dictionary<string, Action> subjects = new()
{
    ["animation"] = AnimationBench.Run,
    ["attacks"] = () => AttackBench.Run(""),
    ["brawls"] = BrawlBench.Run,
    ["cast"] = CastBench.Run,
    ["characters"] = CharacterBench.Run,
    ["drawing"] = DrawingBench.Run,
    ["echo"] = EchoBench.Run,
    ["events"] = EventsBench.Run,
    ["fuzz"] = OnlineBench.RunFuzz,
    ["house"] = HouseBench.Run,
    ["interface"] = InterfaceBench.Run,
    ["match"] = MatchBench.Run,
    ["opening"] = OpeningBench.Run,
    ["online"] = () => OnlineBench.Run(),
    ["physics"] = PhysicsBench.Run,
    ["play"] = () => PlayBench.Run(null),
    ["rounds"] = RoundBench.Run,
    ["scenes"] = ScenesBench.Run,
};

// Each subject has a process of its own: some stand on the game's content, others on the tests'.
if (args is ["play", "--against", var folder]) PlayBench.Run(folder);
else if (args is ["play", var character]) PlayBench.RunAs(character);
else if (args is ["cast", var talent]) CastBench.RunTalent(talent);
else if (args is ["opening", "once", var player]) OpeningBench.RunOnce(player);
else if (args is ["attacks", var attack]) AttackBench.Run(attack);
else if (args is ["online", var rooms]) OnlineBench.Run(int.Parse(rooms));
else if (args is ["server", .. var settings]) ServerProcess.Run(settings);
else if (args is ["scenes", "inside"]) ScenesBench.RunInside();
else if (args.Length == 1 && !subjects.ContainsKey(args[0])) Console.Error.WriteLine($"There are: {string.Join(", ", subjects.Keys)}");
else if (args.Length == 1) subjects[args[0]]();
else
    foreach (string name in args.Length == 0 ? [.. subjects.Keys] : args)
    {
        using Process subject = Process.Start("dotnet", [typeof(MatchBench).Assembly.Location, name]);
        subject.WaitForExit();
    }
