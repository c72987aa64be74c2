using Skirmora.Tests.Support;

namespace Skirmora.Tests.Content;

[Parallelizable(ParallelScope.All)]
public class BotMatchTests
{
    [TestCase("NightMarket")]
    [TestCase("LastTrain")]
    public void Two_dozen_bots_fight_and_nobody_gets_stuck(string mode)
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var match = new Client(typeof(BotMatch), folder, mode, 16, 8);
        match.Step(90);
        Assert.That(match.Ask<string>("errors"), Is.Empty);
        Assert.That(match.Ask<string>("oddities"), Is.Empty);
        Assert.That(match.Ask<int>("deaths"), Is.InRange(10, 80));
        Directory.Delete(folder, recursive: true);
    }
}
