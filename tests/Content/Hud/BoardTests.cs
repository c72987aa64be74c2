using Skirmora.Content;

namespace Skirmora.Tests.Content;

public class BoardTests : OwnProfile
{
    [TestCase(7)]
    [TestCase(9)]
    public void Whoever_is_last_has_the_last_line(int others)
    {
        var scene = new TestScene(Cast.Cook);
        for (int i = 0; i < others; i++) scene.SpawnBot(Cast.Pip).Property.Pilot!.Stat.LeaderboardIndex = i;
        scene.Spawn(Cast.Cook).Property.Pilot!.Stat.LeaderboardIndex = others;
        GameObject board = Boards.Window.Instantiate();
        scene.Step(.5f);
        Assert.That(string.Join(' ', board.AllBelow<GameSessionKillDeathLeaderboardItem>().Where(it => it.gameObject.Need<Area>().Enabled)
            .Select(it => it.gameObject.GetBelow<Label>()!.Text + (it.Pilot!.Identity.IsMyCharacter ? " is me" : ""))),
            Is.EqualTo("1 2 3 4 5 6 7 8 is me"));
        board.Destroy();
    }
}
