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
    public void A_mode_can_change_what_the_player_begins_with([Values] bool isBroughtByStory)
    {
        GameModeData mode = TestPlayer.Own;
        (mode.propertyOverride, mode.statOverride) = (new(level: 3, null, isCinematic: true), new(0, 0, 0, 500, 0));
        try
        {
            using var match = new TestMatch();
            if (isBroughtByStory)
            {
                match.Me.Destroy();
                match.Step(.1f);
                new SpawnPlayerCharacter { referenceMethod = PositionReferenceMethod.DirectedByGameMode }.Tick();
            }
            CharacterControl me = match.Me, other = match.Bring(TestCast.Biter);
            Data_Stats own = DataHub.Account.ActiveCharacter.OutGameSpec;

            Assert.That((me.Level, me.Stats.StatData, me.Property.State.IsCinematic), Is.EqualTo((3, own with { Hp = 500 }, true)));
            Assert.That((me.Health, me.MaxHealth), Is.EqualTo((me.Stats.HP, me.Stats.HP)));
            Assert.That((other.Level, other.Property.State.IsCinematic), Is.EqualTo((1, false)));
        }
        finally
        {
            (mode.propertyOverride, mode.statOverride) = (default, default);
        }
    }

    [Test]
    public void A_filter_takes_whom_it_names()
    {
        var creeps = new GameSessionActionTargetData { includeCreeps = true };

        Assert.That(Enum.GetValues<Participant>().Where(creeps.Validate), Is.EqualTo(new[] { Participant.Creep }));
    }
}
