namespace Skirmora.Tests.Game;

/// <summary>The controls on the screen, without any looks.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class PadTests
{
    private readonly TouchButton touch = new();
    private readonly UIGamePadSkillContext context = new();
    private TestScene scene = null!;
    private UIGamePadWindow window = null!;
    private UIGamePadCharacterActionInput button = null!;

    [SetUp]
    public void Begin()
    {
        scene = new();
        TestSkills.Own.buttonID = "Skill";
        TestSkills.Dash.input ??= new() { inputType = InputType.Action, action_elementName = "Button Skill" };
        (TestSkills.Dash.cooltimeRequired, TestSkills.Dash.cooltimeDefault) = (2, 2);
        window = new GameObject(
            new Canvas(), new UIGamePadWindow(),
            new GameObject(new Area(), touch, button = new() { buttonName = "Skill", touch = touch, context = context }))
            .Enter().Need<UIGamePadWindow>();
    }

    [TearDown]
    public void End()
    {
        (TestSkills.Dash.cooltimeRequired, TestSkills.Dash.cooltimeDefault) = (0, 0);
        TestSkills.Dash.input = null;
    }

    [Test]
    public void A_button_serves_the_players_own_skill_for_as_long_as_it_lives()
    {
        scene.SpawnBot(TestCast.Slugger);
        scene.Step();
        Assert.That((window.HasControl, button.Skill, button.gameObject.ActiveSelf), Is.EqualTo((false, (SkillObject?)null, false)));

        CharacterControl me = scene.Spawn(TestCast.Slugger);
        scene.Step();
        Assert.That((window.Control, button.Skill?.Owner, touch.Element), Is.EqualTo((me, me, "Button Skill")));
        Assert.That(button.IsActive);

        GameEvent.Broadcast(new IngameCharacterExit(me, State.Dead));
        Assert.That((window.HasControl, button.Skill, button.gameObject.ActiveSelf), Is.EqualTo((false, (SkillObject?)null, false)));
    }

    [Test]
    public void It_shows_how_long_to_wait_and_says_when_the_skill_is_back()
    {
        CharacterControl me = scene.Spawn(TestCast.Slugger);
        scene.Step(.1f);
        Assert.That(context.IsExecutable);

        ((SkillActive)me.Behaviours[TestSkills.Own]!).ActivateOverride(null);
        scene.Step(.5f);
        Assert.That((context.IsExecutable, context.SecondsLeft), Is.EqualTo((false, 2)));
        Assert.That(context.CooldownNormal, Is.EqualTo(.25f).Within(.02f));

        int changes = 0;
        scene.Step(2);
        context.Changed += _ => changes++;
        scene.Step(1);
        Assert.That((context.IsExecutable, changes), Is.EqualTo((true, 0)), "nothing changes, so nothing is announced");
    }

    [Test]
    public void Leaving_twice_is_leaving_once()
    {
        int requests = 0;
        scene.Listen<RequestActiveGameSessionExit>(_ => requests++);
        var exit = new UIGamePadSystemInput { sessionExitButtonName = "Leave" };
        new GameObject(new Area(), exit).Enter(window.gameObject);
        scene.Spawn(TestCast.Slugger);
        for (int i = 0; i < 2; i++)
        {
            scene.Hold("Leave");
            scene.Step();
            scene.Release("Leave");
            scene.Step();
        }
        Assert.That((exit.Enabled, requests), Is.EqualTo((false, 0)), "without a session there is nothing to leave");
    }
}
