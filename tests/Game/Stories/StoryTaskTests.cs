namespace Skirmora.Tests.Game;

/// <summary>What scripted scenes are made of.</summary>
public sealed class StoryTaskTests
{
    private const int Group = 4711;

    [TearDown]
    public void Clear()
    {
        foreach (GameObject it in Scenes.Roots) it.Destroy();
        Loop.Frame(0);
    }

    [TestCase(-1, TerminationCondition.None, "0 1 2 3 4", BehaviourStatus.Success)]
    [TestCase(2, TerminationCondition.None, "0 1", BehaviourStatus.Failure)]
    [TestCase(-1, TerminationCondition.FirstFailure, "0 1", BehaviourStatus.Failure)]
    [TestCase(-1, TerminationCondition.FirstSuccess, "0", BehaviourStatus.Success)]
    public void A_group_is_gone_through_one_by_one(int most, TerminationCondition until, string expected, BehaviourStatus result)
    {
        for (int i = 0; i < 5; i++) new GameObject($"{i}", new ActiveSelfCache { group = Group }).Enter();
        var child = new FailsAt { name = "1" };
        var all = new ActiveSelfGroupIterator(child)
        {
            targetGroup = Group, maxIteration = most, terminationCondition = until, current = child.current,
        };

        for (int round = 0; round < 2; round++) // the second begins with the first one again
        {
            child.seen.Clear();
            Assert.That((all.Tick(), string.Join(' ', child.seen)), Is.EqualTo((result, expected)));
        }
    }

    [Test]
    public void A_cutscene_is_waited_for_also_before_it_has_begun([Values] bool playsOnStart)
    {
        var director = new CutsceneDirector { shots = [(new GameObject("Shot").Enter(), 1)], playsOnStart = playsOnStart };
        GameObject scene = new GameObject("Cutscene", director).Enter();
        var wait = new WaitTimeline { target = scene, waitTimeline = true };

        Assert.That(wait.Tick(), Is.EqualTo(BehaviourStatus.Running));
        if (!playsOnStart) director.Play();
        Loop.Step(.5f);
        Assert.That(wait.Tick(), Is.EqualTo(BehaviourStatus.Running));
        Loop.Step(1);
        Assert.That(wait.Tick(), Is.EqualTo(BehaviourStatus.Success));
    }

    [TestCase(0)]
    [TestCase(.5f)]
    public void A_cutscene_that_is_switched_off_is_over(float after)
    {
        var director = new CutsceneDirector { shots = [(new GameObject("Shot").Enter(), 1)] };
        GameObject scene = new GameObject("Cutscene", director).Enter();
        int stops = 0;
        director.Stopped += () => stops++;
        Loop.Step(after);

        scene.SetActive(false);
        Assert.That((director.IsPlaying, stops), Is.EqualTo((false, 1)));
        Assert.That(new WaitTimeline { target = scene, waitTimeline = true }.Tick(), Is.EqualTo(BehaviourStatus.Success));
    }

    [Test]
    public void News_name_their_speaker()
    {
        string heard = "";
        new TestScene().Listen<AnnouncementData>(it => heard = it.ToString());
        new BroadcastAnnouncement
        {
            message = "{{Actor.Name}} waves to {{You}}", actorReferenceMethod = DialogueActorReferenceMethod.Asset,
            dialogueActorAsset = new() { Name = "Kettle" },
        }.Tick();

        Assert.That(heard, Is.EqualTo("Kettle waves to You"));
    }

    [Test]
    public void Whoever_walks_when_his_controls_are_locked_stops()
    {
        var scene = new TestScene();
        CharacterControl me = scene.Spawn(TestCast.Slugger);
        scene.Step();
        me.Arm();
        scene.Hold("Move Vertical");
        scene.Step(1);
        new TogglePlayerInput { value = false }.Tick();
        scene.Step(.3f);
        Vector3 place = me.transform.Position;
        scene.Step(1);
        Assert.That((place.Z < -1, me.transform.Position), Is.EqualTo((true, place)));

        new TogglePlayerInput().Tick();
        scene.Step(1);
        Assert.That(me.transform.Position.Z, Is.LessThan(place.Z - 1));
    }

    [Test]
    public void Whoever_has_only_just_come_is_not_beaten_yet()
    {
        var scene = new TestScene();
        GameObject camp = new GameObject("Camp").Enter();
        CharacterControl guard = scene.SpawnBot(TestCast.Biter), scout = scene.SpawnBot(TestCast.Biter);
        guard.gameObject.SetParent(camp);
        scout.gameObject.SetParent(camp);
        var wait = new WaitCharacterGroupDefeatAction { parent = camp };
        Assert.That(wait.Tick(), Is.EqualTo(BehaviourStatus.Running));
        scout.gameObject.Destroy(); // he never comes alive
        scene.Step();
        Assert.That(wait.Tick(), Is.EqualTo(BehaviourStatus.Running));
        GameEvent.Broadcast(new IngameCharacterExit(guard, State.Dead));
        Assert.That(wait.Tick(), Is.EqualTo(BehaviourStatus.Success));
    }

    [Test]
    public void A_story_also_reaches_whoever_has_only_just_come()
    {
        var scene = new TestScene();
        CharacterControl me = scene.Spawn(TestCast.Slugger);
        me.PropertyOverride = new(level: 1, null, isCinematic: true);
        var story = new Together(
            new TogglePlayerInput { value = false }, new ToggleCharacterCinematic { targetIsPlayerCharacter = true },
            new RevealCharacter { target = me.gameObject });
        story.Tick();
        scene.Step();
        Assert.That(story.Tick(), Is.EqualTo(BehaviourStatus.Success));
        Assert.That(
            (me.Behaviours.All.Any(static it => it.IsInteractable), me.Property.State.IsCinematic, me.Components.Renderer.IsViewOverride),
            Is.EqualTo((false, false, true)));
    }

    private sealed class FailsAt : ActionTask
    {
        public readonly List<string> seen = [];
        public readonly Variable<GameObject> current = new();
        public required string name;

        protected override BehaviourStatus OnUpdate()
        {
            seen.Add(current.Value!.Name);
            return current.Value.Name == name ? BehaviourStatus.Failure : BehaviourStatus.Success;
        }
    }
}
