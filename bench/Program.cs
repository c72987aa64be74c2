using Skirmora.Bench;

// "dotnet run -c Release --project bench events" runs one subject; without a name all of them run.
Dictionary<string, Action> subjects = new()
{
    ["animation"] = AnimationBench.Run,
    ["characters"] = CharacterBench.Run,
    ["drawing"] = DrawingBench.Run,
    ["echo"] = EchoBench.Run,
    ["events"] = EventsBench.Run,
    ["fuzz"] = OnlineBench.RunFuzz,
    ["interface"] = InterfaceBench.Run,
    ["match"] = MatchBench.Run,
    ["online"] = OnlineBench.Run,
    ["physics"] = PhysicsBench.Run,
    ["rounds"] = RoundBench.Run,
};

foreach ((string name, Action run) in subjects)
    if (args.Length == 0 || args.Contains(name)) run();
