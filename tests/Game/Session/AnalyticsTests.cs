namespace Skirmora.Tests.Game;

public sealed class AnalyticsTests : RecordTest
{
    [Test]
    public void What_happens_after_the_start_is_written_down_once()
    {
        File.Delete(EventFile.Path);
        Restart(); // two starts are under way now
        GameEvent.Broadcast(new MilestoneItemAchieved(DataHub.Milestones[0]));
        Assert.That(EventFile.Path, Does.Not.Exist);

        Loop.Step(0.1f);
        GameEvent.Broadcast(new MilestoneItemAchieved(DataHub.Milestones[0]));
        DataHub.Dispose();
        GameEvent.Broadcast(new MilestoneItemAchieved(DataHub.Milestones[1]));

        Assert.That(File.ReadAllLines(EventFile.Path), Has.One.EndsWith("\"event\":\"milestone_achieved\",\"milestone_id\":\"Goal1\"}"));
    }

    [Test]
    public void Numbers_that_are_not_finite_are_written_as_text()
    {
        FirebaseUtility.LogEvent("pace", ("best", double.PositiveInfinity), ("worst", float.NaN), ("usual", 1.5));
        Assert.That(File.ReadAllLines(EventFile.Path)[^1], Does.EndWith("""
            "best":"Infinity","worst":"NaN","usual":1.5}
            """));
    }
}
