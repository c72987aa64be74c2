using Skirmora.Tests.Support;

namespace Skirmora.Tests.Content;

[Parallelizable(ParallelScope.All)]
public class CrossingTests
{
    [TestCase("NightMarket", -.9f, -.8f)]
    [TestCase("NightMarket", .9f, 0)]
    [TestCase("LastTrain", -.9f, .8f)]
    [TestCase("LastTrain", .2f, .9f)]
    [TestCase("BackYard", .9f, -.8f)]
    public void A_zombie_finds_its_way_across_an_arena_by_its_ears_alone(string mode, float x, float z)
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var walker = new Client(typeof(Sleepwalker), folder, mode, x, z);
        walker.Step(60);
        Assert.That(walker.Ask<float>("time"), Is.LessThan(60), () => walker.Ask<string>("place"));
        Directory.Delete(folder, recursive: true);
    }
}
