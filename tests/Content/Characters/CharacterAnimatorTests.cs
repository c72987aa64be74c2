using Skirmora.Content;

namespace Skirmora.Tests.Content;

public class CharacterAnimatorTests
{
    private Witness heard = null!;
    private Animator animator = null!;
    private GameObject character = null!;

    [TearDown]
    public void Leave()
    {
        character.Destroy();
        Loop.Frame(0);
    }

    [TestCase("Slugger", 0, "Enter Attack, Sound Attack, Hit Attack, Exit Attack")]
    [TestCase("Biter", 0,
        "Enter Attack, Sound Attack, Hit Attack, Sound Attack, Hit_Second Attack, Sound Attack, Hit_Third Attack, Exit Attack")]
    [TestCase("Slugger", 1, "Enter FullSwing, Sound FullSwing, Hit FullSwing, Exit FullSwing")]
    [TestCase("Ranger", 1, "Enter Roll, Sound Roll, Hit Roll, Exit Roll")]
    [TestCase("Wailer", 3, "Enter Roar, Sound Roar, Hit Roar, Exit Roar")]
    public void An_action_tells_its_skill_what_happens_and_ends_by_itself(string who, int action, string expected)
    {
        Spawn(who);
        animator.SetInteger("Action Index", action);
        animator.SetBool("Action Switch", true);
        Loop.Step(2);

        Assert.That(string.Join(", ", heard.All), Is.EqualTo(expected));
        Assert.That(animator.GetState().Name, Is.EqualTo("Idle"));
    }

    [TestCaseSource(nameof(WhoMovesForTheirSkill))]
    public void Everybody_plays_the_skill_that_they_have(string who, string skill)
    {
        Spawn(who);
        animator.SetInteger("Action Index", 1);
        animator.SetBool("Action Switch", true);
        Loop.Step(.1f);
        Assert.That(skill, Does.Contain(heard.All[0].Replace("Enter ", "")));
    }

    [Test]
    public void A_shooter_aims_until_the_button_is_released()
    {
        Spawn("Ranger");
        animator.SetBool("Action Switch", true);
        Loop.Step(3);
        Assert.That(animator.GetState().Name, Is.EqualTo("Attack_Prepare"));
        Assert.That(heard.All, Is.Empty);

        animator.SetBool("Action Switch", false);
        Loop.Step(1);
        Assert.That(heard.All, Does.Contain("Hit Attack"));
    }

    [Test]
    public void A_charge_runs_as_long_as_its_switch_is_on()
    {
        Spawn("Brute");
        animator.SetInteger("Action Index", 2);
        animator.SetBool("Action Switch", true);
        Loop.Step(1);
        Assert.That(character.transform.Position.Z, Is.GreaterThan(4));

        animator.SetBool("Action Switch", false);
        Loop.Step(.2f);
        Assert.That(animator.GetState().Tag, Is.EqualTo("Move"));
    }

    [TestCase(0, "Idle")]
    [TestCase(.5f, "Walk")]
    [TestCase(1, "Run")]
    public void The_stick_decides_the_pace(float speed, string state)
    {
        Spawn("Pip");
        animator.SetFloat("Speed", speed);
        Loop.Step(1);

        Assert.That(animator.GetState().Name, Is.EqualTo(state));
        Assert.That(heard.All.Contains("FootL Move"), Is.EqualTo(speed > 0));
    }

    [TestCase(1, "Dead")]
    [TestCase(2, "Defeat")]
    [TestCase(3, "Cheering")]
    public void Whoever_is_out_of_play_leaves_at_last_whatever_it_was_doing(int life, string state)
    {
        Spawn("Chief");
        animator.SetInteger("Effect Index", 1);
        Loop.Step(.1f);
        Assert.That(animator.GetState().Name, Is.EqualTo("Stunned"));

        animator.SetInteger("State Index", life);
        Loop.Step(.1f);
        Assert.That(animator.GetState().Name, Is.EqualTo(state));
        Assert.That(heard.All, Is.Empty);

        Loop.Step(5);
        Assert.That(heard.All, Is.EqualTo(new[] { "Leave 1" }));
    }

    private static IEnumerable<string[]> WhoMovesForTheirSkill()
    {
        GameContent.Open();
        return
            from who in Cast.Playable
            from skill in who.skills
            where skill is ActiveFullSwingSkillData or ActiveSlamSkillData or ActiveDashSkillData or ActiveRollSkillData or ActiveFlashSkillData
            select (string[])[who.Name, skill.Name];
    }

    private void Spawn(string who)
    {
        heard = new Witness();
        animator = new Animator { Controller = Assets.Load<AnimatorController>(who)! };
        character = new GameObject(
            heard, animator, new FigureRenderer { figure = Figures.Slugger, animator = animator }).Enter();
        Loop.Step(.1f);
    }

    private sealed class Witness : Component, IHearCharacterClips
    {
        public List<string> All { get; } = [];

        public void Enter(string skill) => All.Add($"Enter {skill}");
        public void Sound(string skill) => All.Add($"Sound {skill}");
        public void Hit(string skill) => All.Add($"Hit {skill}");
        public void Hit_Second(string skill) => All.Add($"Hit_Second {skill}");
        public void Hit_Third(string skill) => All.Add($"Hit_Third {skill}");
        public void Exit(string skill)
        {
            All.Add($"Exit {skill}");
            gameObject.Get<Animator>()!.SetBool("Action Switch", false);
        }
        public void Reload(string skill) => All.Add($"Reload {skill}");
        public void FootL(string skill) => All.Add($"FootL {skill}");
        public void FootR(string skill) => All.Add($"FootR {skill}");
        public void Relax() { }
        public void Leave(int effect) => All.Add($"Leave {effect}");
    }
}
