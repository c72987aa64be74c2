namespace Skirmora.Tests.Game;

public sealed class MenuPartTests : RecordTest
{
    [Test]
    public void A_button_acts_on_the_nearest_record_that_is_switched_on_and_on_nobody_in_an_empty_row()
    {
        var inner = new Bound<CharacterInstance>(Biter);
        var button = new GameObject();
        new GameObject(new Bound<CharacterInstance>(Slugger), new GameObject(inner, button)).Enter();

        Assert.That(button.Record<CharacterInstance>(), Is.SameAs(Biter));
        inner.Record = null;
        Assert.That(button.Record<CharacterInstance>(), Is.Null);
        inner.Enabled = false;
        Assert.That(button.Record<CharacterInstance>(), Is.SameAs(Slugger));
    }

    [Test]
    public void Lines_between_talents_end_where_the_talents_are_seen()
    {
        GameObject lines = new(new Area { Anchors = Anchors.Fill });
        GameObject first = Node(TestTalents.DashDamage), second = Node(TestTalents.DashHeal);
        var row = new GameObject(new Area { Anchors = Anchors.TopLeft, Position = new(200, 100) }, new Row { Spacing = 60 }, first, second);
        new GameObject(new Canvas(), new GameObject(new Area { Anchors = Anchors.Fill, Size = new(-40, -40) }, new UICharacterTechtreeBox
        {
            requisitionLineContainer = lines,
            requisitionLinePrefab = new("TalentLine", () => new(
                new Area { Anchors = Anchors.TopLeft, Size = new(0, 4) }, new Bound<TalentInstance>(), new UITalentRequisitionLine())),
        }, row, lines)).Enter();
        Loop.Step(.1f);

        Area line = lines.Children.Single(it => it.Exists()).Need<Area>();
        Vector2 from = first.Need<Area>().Rect.Middle, to = second.Need<Area>().Rect.Middle;
        Assert.That(from.X, Is.Not.EqualTo(to.X));
        Assert.That((line.Rect.At(new(0, .5f)), line.Rect.At(new(1, .5f))), Is.EqualTo((from, to)));

        static GameObject Node(TalentData talent) =>
            new(new Area { Size = new(40, 40), Pivot = new(.5f) }, new Bound<TalentInstance>(DataHub.Talents.Get(talent)));
    }

    private sealed class Nest : AbstractChildAutoSpawner
    {
        protected override void OnCleanUp() { }

        protected override void OnForceRefresh() => new GameObject().Enter(gameObject);
    }

    [Test]
    public void Children_are_made_anew_and_never_there_twice()
    {
        var nest = new Nest();
        GameObject place = new GameObject(nest).Enter();
        Loop.Frame(.1f);
        nest.ForceRefresh();
        Assert.That(place.Children.Count(it => it.Exists()), Is.EqualTo(1));

        place.SetActive(false);
        place.SetActive(true);
        Loop.Frame(.1f);
        Assert.That(place.Children.Count(it => it.Exists()), Is.EqualTo(1));
    }

    [TestCase(BuildMode.Release, true)]
    [TestCase(BuildMode.Internal, false)]
    public void Some_things_are_for_players_and_others_for_testers(BuildMode mode, bool isForPlayers)
    {
        GameObject here = new(), elsewhere = new();
        new GameObject(
            new GameObjectGroupByBuildMode { availableFlags = [mode], companyTargets = [here], inverseTargets = [elsewhere] },
            here, elsewhere).Enter();
        Loop.Frame(.1f);
        Assert.That((here.ActiveSelf, elsewhere.ActiveSelf), Is.EqualTo((isForPlayers, !isForPlayers)));
    }

    [Test]
    public void A_figure_follows_the_drag_waits_and_turns_back_the_short_way()
    {
        var pivot = new GameObject();
        var rotator = new CharacterPreviewRotator { targetTransform = pivot.transform };
        new GameObject(rotator, pivot).Enter();
        Loop.Step(.1f);

        rotator.RotationDelta = new(.25f, .9f);
        Loop.Step(.1f);
        Assert.That(pivot.transform.Yaw, Is.EqualTo(-90).Within(.1f));

        (rotator.RotationDelta, rotator.IsIdle) = (default, true);
        Loop.Step(.4f);
        Assert.That(pivot.transform.Yaw, Is.EqualTo(-90).Within(.1f));
        Loop.Step(.6f);
        Assert.That(pivot.transform.Yaw, Is.InRange(-89, -1));
        Loop.Step(1);
        Assert.That(pivot.transform.Yaw, Is.EqualTo(0).Within(.1f));
    }

    [Test]
    public void Steps_of_a_celebration_wait_for_each_other_and_empty_ones_for_nobody()
    {
        var controller = new AnimatorController();
        controller.State("Idle");
        controller.State("Play");
        Animator first = new() { Controller = controller }, second = new() { Controller = controller };
        var stage = new GameObject(first, new GameObject(second)).Enter();
        AnimatorSequence[] steps = [new(.5f, "Play", first), new(9, "Play"), new(.3f, "Play", second)];

        first.StartRoutine(steps.Play());
        Loop.Step(.6f);
        Assert.That((first.GetState().Name, second.GetState().Name), Is.EqualTo(("Play", "Idle")));
        Loop.Step(.3f);
        Assert.That(second.GetState().Name, Is.EqualTo("Play"));
    }

    [Test]
    public void Who_holds_the_button_hurries_the_scene_until_it_is_over()
    {
        var controller = new AnimatorController();
        controller.State("Scene", new(1));
        var animator = new Animator { Controller = controller };
        var sign = new GameObject();
        var button = new AnimatorFastForwardButton { animator = animator, indicator = sign };
        new GameObject(animator, button, sign).Enter();
        Loop.Step(.1f);
        Assert.That(sign.ActiveSelf, Is.False);

        button.SetSpeed();
        Assert.That(sign.ActiveSelf);
        Loop.Step(1.1f);
        button.SetSpeed();
        Assert.That((sign.ActiveSelf, animator.Speed), Is.EqualTo((false, 1f)));
    }
}
