namespace Skirmora.Tests.Game;

public sealed class ParticipantTests
{
    private TestScene scene = null!;

    [SetUp]
    public void Begin() => scene = new();

    [TestCase(0, 12, "0>12")]
    [TestCase(12, -7, "12>0")]
    [TestCase(0, -7, "0>0")]
    [TestCase(12, 12, "")]
    public void The_leaderboard_hears_of_every_new_score(int from, int to, string expected)
    {
        Pilot pilot = scene.SpawnBot(TestCast.Biter).Property.Pilot!;
        Assert.That(() => pilot.Stat.LeaderboardScore = 5, Throws.Nothing);
        Assert.That(pilot.Stat.LeaderboardScore, Is.Zero, "nobody scores without a character");

        scene.Step();
        pilot.Stat.LeaderboardScore = from;
        string heard = "";
        scene.Listen<IngamePilotLeaderboardScoreChanged>(it => heard += $"{it.fromScore}>{it.toScore}");
        pilot.Stat.LeaderboardScore = to;

        Assert.That(heard, Is.EqualTo(expected));
    }

    [Test]
    public void Who_has_come_back_has_the_score_of_his_new_life()
    {
        CharacterControl before = scene.Spawn(TestCast.Slugger);
        scene.Step();
        before.LeaderboardScore = 5;
        CharacterControl now = scene.Spawn(TestCast.Slugger);
        scene.Step();
        now.LeaderboardScore = 7;
        before.LeaderboardScore = 3; // a newcomer hears of the two in any order
        Assert.That(now.Property.Pilot!.Stat.LeaderboardScore, Is.EqualTo(7));
    }

    [Test]
    public void Who_vanishes_between_two_rounds_stays_on_the_board_and_nowhere_else()
    {
        CharacterControl bot = scene.SpawnBot(TestCast.Biter);
        scene.Step();
        Pilot pilot = bot.Property.Pilot!;
        GameEvent.Broadcast<IngameSegmentStart>();
        GameEvent.Broadcast<IngameSegmentFinish>();
        bot.Destroy(); // its master has left before it could cheer
        scene.Step();
        Assert.That((Manager_Game.I.Pilots.Contains(pilot), pilot.Character), Is.EqualTo((true, (CharacterProperty?)null)));
    }

    [Test]
    public void Everybody_is_somebody()
    {
        CharacterControl mine = scene.Spawn(TestCast.Slugger), bot = scene.SpawnBot(TestCast.Biter),
            creep = scene.SpawnBot(TestCast.Pedestrian);
        scene.Step();

        Assert.That(((CharacterControl[])[mine, bot, creep]).Select(it => it.Property.Identity.Kind),
            Is.EqualTo((Participant[])[Participant.LocalPlayer, Participant.PseudoPlayer, Participant.Creep]));
        Assert.That(Manager_Game.I.Pilots.Select(it => (it.Identity.Kind, it.Identity.Nickname != "", it.UUID)),
            Is.EqualTo(((Participant, bool, string)[])
        [
            (Participant.LocalPlayer, true, "tester"),
            (Participant.PseudoPlayer, true, bot.ViewID),
            (Participant.Creep, true, creep.ViewID),
        ]));

        Pilot gone = bot.Property.Pilot!;
        bot.Destroy();
        scene.Step();
        Assert.That(gone.Identity is { Nickname: "", IsCreep: true, IsPlayer: true, IsPseudoPlayer: true }, "one still knows what he was");
    }

    [Test]
    public void Only_who_takes_part_has_a_place()
    {
        Binding<bool> isAmongThree = LeaderboardIndexGetter.IsWithin(2);
        Assert.That(isAmongThree.Value, Is.False);

        PilotStat mine = scene.Spawn(TestCast.Slugger).Property.Pilot!.Stat;
        Assert.That(((int[])[2, 3]).Select(place => (mine.LeaderboardIndex = place, isAmongThree.Value)),
            Is.EqualTo(((int, bool)[])[(2, true), (3, false)]));
    }

    [Test]
    public void Skill_levels_travel_as_text()
    {
        Data_Behaviour levels = Data_Behaviour.Read(new Data_Behaviour(TestCast.Slugger).ToJson())!;

        Assert.That((levels.GetLevel("Dash"), levels.GetLevel("DashHeal"), levels.GetLevel("Das")), Is.EqualTo((1, -1, 1)));
    }

    [TestCase("")]
    [TestCase("[]")]
    [TestCase("{}")]
    [TestCase("""{"keyList":["Dash"],"valueList":[]}""")]
    [TestCase("""{"keyList":["Dash"],"valueList":["many"]}""")]
    [TestCase("""{"keyList":null,"valueList":null}""")]
    public void Nonsense_is_no_list_of_levels(string text) => Assert.That(Data_Behaviour.Read(text), Is.Null);
}
