namespace Skirmora.Tests.Game;

public sealed class GameModeTests
{
    [TestCase(-1, 2, true)]
    [TestCase(3, -1, true)]
    [TestCase(3, 0, false)]
    [TestCase(0, 2, false)] // no continues at all
    public void Continues_need_both_limits(int global, int rewarded, bool isEnabled)
    {
        var mode = new GameModeData { globalContinueCountLimit = global, rewardedContinueCountLimit = rewarded };

        Assert.That(mode.rewardedContinueEnabled, Is.EqualTo(isEnabled));
    }

    [TestCase(Layer.Editor, true)]
    [TestCase(Layer.Default, false)]
    public void Only_a_pivot_of_the_editor_turns_the_character(Layer layer, bool turns)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 1);
        var pivot = new GameObject { Name = "Start", Layer = (int)layer };
        pivot.transform.Place(new(3, 0, 4), turn);
        pivot.Enter();
        var mode = new GameModeData { startPivotName = "Start" };

        Assert.That(mode.PlayerGenPosition(), Is.EqualTo(new Vector3(3, 0, 4)));
        Assert.That(mode.PlayerGenRotation(), Is.EqualTo(turns ? turn : Quaternion.Identity));

        pivot.Destroy();
        Assert.That(mode.PlayerGenPosition(), Is.Null);
    }

    [Test]
    public void A_filter_takes_whom_it_names()
    {
        var creeps = new GameSessionActionTargetData { includeCreeps = true };

        Assert.That(Enum.GetValues<Participant>().Where(creeps.Validate), Is.EqualTo(new[] { Participant.Creep }));
    }
}
