using Skirmora.Tests.Support;

namespace Skirmora.Tests.Content;

[Parallelizable(ParallelScope.All)]
public class RoundTests
{
    [Test]
    public void Every_end_of_a_match_leads_to_a_usable_lobby()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var game = new Client(typeof(Regular), folder);
        game.Step(0);
        string lobby = game.Ask<string>("lobby");
        for (int i = game.Ask<int>("ends"); i > 1; i--) game.Step(0);

        Assert.That(game.Ask<string>("errors"), Is.Empty);
        Assert.That(game.Ask<string>("lobby"), Is.EqualTo(lobby));
        Assert.That(game.Ask<int>("remnants"), Is.LessThanOrEqualTo(3), "but for the last one");
        Directory.Delete(folder, recursive: true);
    }
}
