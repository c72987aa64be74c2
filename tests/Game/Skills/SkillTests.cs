using Skirmora.Content;
using static Skirmora.Tests.Game.TestAbilities;

namespace Skirmora.Tests.Game;

public sealed class SkillTests : AbilityTest
{
    private static ActiveChargeSkillData Charge => new() { Name = "Charge", type = Damage.Charge, factor = 1, duration = 2 };

    [Test]
    public void A_slam_strikes_all_around_and_charms_them()
    {
        CharacterControl ahead = Enemy(0, 3), behind = Enemy(0, -3), far = Enemy(4, 0);
        Give(CharacterAnimators.Chief, new ActiveSlamSkillData
        {
            Name = "Slam", type = Damage.Slam, factor = 1.25f, range = 3.2f,
            charm = Known(new StatCharmData { duration = 9, statType = StatType.SPD, factor = -0.3f }),
        });
        Use();

        Assert.That((ahead.Health, behind.Health, far.Health), Is.EqualTo((25, 25, 150)));
        Assert.That((ahead.Stats.SPD, far.Stats.SPD), Is.EqualTo((0.7f, 1f)));
    }

    [TestCase(1)]
    [TestCase(-1)] // and as far up the screen as down
    public void A_full_swing_flies_through_everybody_as_far_as_it_can(int side)
    {
        slugger.transform.Yaw = side > 0 ? 0 : 180;
        CharacterControl first = Enemy(0, 2 * side), second = Enemy(0, 5.2f * side), far = Enemy(0, 8 * side);
        CharacterControl friend = scene.SpawnBot(TestCast.Slugger, at: new(0, 0, 3 * side));
        scene.Step();
        Give(CharacterAnimators.Slugger, new ActiveFullSwingSkillData
        {
            Name = "FullSwing", type = Damage.FullSwing, factor = 1, speed = 10, lifetime = 0.4f,
        });
        Use();

        Assert.That((first.Health, second.Health, far.Health, friend.Health), Is.EqualTo((50, 50, 150, 200)));
    }

    [TestCase(0, 100)]
    [TestCase(4, 100)]
    [TestCase(-4, 100)]
    [TestCase(12, 50)] // long enough to mean it: the swing finds its target by itself
    public void A_full_swing_goes_where_it_was_aimed_when_stick_and_button_are_let_go_together(int framesBetween, int health)
    {
        CharacterControl nearest = Enemy(-2, 0);
        Give(CharacterAnimators.Slugger, new ActiveFullSwingSkillData
        {
            Name = "FullSwing", type = Damage.FullSwing, factor = .5f, speed = 10, lifetime = .4f, isAutoTargeting = true,
        });
        nearest.Health = 100;
        scene.Hold("Action Horizontal");
        scene.Hold(Skill);
        scene.Step(.2f);
        (string first, string second) = framesBetween < 0 ? (Skill, "Action Horizontal") : ("Action Horizontal", Skill);
        scene.Release(first);
        for (int i = 0; i < Math.Abs(framesBetween); i++) scene.Step();
        scene.Release(second);
        scene.Step(1);

        Assert.That(nearest.Health, Is.EqualTo(health));
    }

    [Test]
    public void A_dash_goes_through_enemies_but_not_through_walls()
    {
        CharacterControl first = Enemy(0, 1.5f), second = Enemy(0.3f, 2.5f);
        Give(CharacterAnimators.Pip, new ActiveDashSkillData
        {
            Name = "Dash", type = Damage.Dash, factor = 0.5f, speed = 12,
        });
        Use();
        Assert.That((first.Health, second.Health), Is.EqualTo((100, 100)));
        Assert.That(slugger.transform.Position.Z, Is.InRange(4.5f, 6));

        scene.Wall(new(0, 1, 8), new(9, 2, 1));
        Use();
        Assert.That(slugger.transform.Position.Z, Is.EqualTo(6.5f).Within(0.2f), "a metre before it");
    }

    [Test]
    public void Whoever_rushes_at_a_wall_aslant_goes_on_along_it([Values] bool isBlink, [Values(45, 60)] int yaw)
    {
        scene.Wall(new(1.1f, 1, 0), new(1, 2, 20));
        slugger.transform.Yaw = yaw;
        if (isBlink) Give(CharacterAnimators.Stalker, new ActiveFlashSkillData { Name = "Flash", type = Damage.Dash, distance = 6 });
        else Give(CharacterAnimators.Pip, new ActiveDashSkillData { Name = "Dash", type = Damage.Dash, speed = 12 });
        Use();
        Assert.That(slugger.transform.Position.Z, Is.GreaterThan(2));
    }

    [Test]
    public void A_charge_ends_with_the_first_it_meets()
    {
        CharacterControl first = Enemy(0, 4), second = Enemy(0, 7);
        Give(CharacterAnimators.Pip, Charge);
        Use();

        Assert.That((first.Health, second.Health), Is.EqualTo((50, 150)));
        Assert.That(slugger.transform.Position.Z, Is.EqualTo(3).Within(0.5f));
        Assert.That(slugger.Components.Animator.ActionSwitch, Is.False);
    }

    [Test]
    public void A_charge_passes_what_stands_beside_and_behind_it()
    {
        CharacterControl enemy = Enemy(0, 4);
        scene.SpawnBot(TestCast.Slugger, at: new(-.7f, 0, 0));
        scene.Wall(new(0, 1, -1), new(4, 2, 1));
        scene.Wall(new(1.2f, 1, 0), new(1, 2, 1));
        Give(CharacterAnimators.Pip, Charge);
        Use();
        Assert.That(enemy.Health, Is.EqualTo(50));
    }

    [Test]
    public void A_hitch_doesnt_end_a_charge_that_has_just_begun([Values(1, 2)] int framesBefore)
    {
        CharacterControl enemy = Enemy(0, 4);
        Give(CharacterAnimators.Pip, Charge);
        scene.Tap(Skill);
        for (int i = 0; i < framesBefore; i++) scene.Step();
        Loop.Frame(Time.LongestFrame);
        scene.Step(1);
        Assert.That(enemy.Health, Is.EqualTo(50));
    }

    [TestCase(Layer.Obstacle, 0)]
    [TestCase(Layer.Kiosk, 0)]
    [TestCase(Layer.Obstacle, 45)] // in the corner
    public void A_charge_ends_at_a_wall_ahead(Layer kind, int yaw)
    {
        scene.Wall(new(0, 1, 2), new(4, 2, 1)).Layer = (int)kind;
        scene.Wall(new(2, 1, 0), new(1, 2, 4));
        slugger.transform.Yaw = yaw;
        Give(CharacterAnimators.Pip, Charge);
        scene.Tap(Skill);
        scene.Step(.5f);
        Assert.That(slugger.Components.Animator.ActionSwitch, Is.False);
    }

    [Test]
    public void A_stun_breaks_off_whatever_the_character_does()
    {
        CharacterControl biter = Enemy(0, 6);
        Give(CharacterAnimators.Pip, Charge);
        scene.Tap(Skill);
        biter.Charm(slugger, new StunCharmData { duration = 0.5f });
        scene.Step(2);
        Assert.That((biter.Health, slugger.transform.Position.Z < 2), Is.EqualTo((150, true)));

        scene.Hold("Move Vertical");
        scene.Step(1);
        Assert.That(slugger.transform.Position.Z, Is.LessThan(-1), "and then it can walk again");
    }

    [Test]
    public void A_flash_strikes_through_the_wall_but_stops_before_it()
    {
        CharacterControl near = Enemy(0, 2), behind = Enemy(0, 5.5f), beside = Enemy(2, 2);
        scene.Wall(new(0, 1, 4), new(3, 2, 1));
        Give(CharacterAnimators.Stalker, new ActiveFlashSkillData
        {
            Name = "Flash", type = Damage.Dash, factor = 1, distance = 6,
        });
        Use();

        Assert.That((near.Health, behind.Health, beside.Health), Is.EqualTo((50, 50, 150)));
        Assert.That(slugger.transform.Position.Z, Is.EqualTo(3).Within(0.1f));
    }

    [Test]
    public void A_bot_rolls_backwards_or_else_to_where_there_is_room()
    {
        CharacterControl bot = scene.SpawnBot(TestCast.Pedestrian), biter = Enemy(0, 3);
        SkillActive roll = bot.Give(new ActiveRollSkillData { Name = "Roll" });
        roll.ActivateOverride(biter);
        scene.Step(1);
        Assert.That(bot.transform.Position.Z, Is.EqualTo(-3.6f).Within(0.4f));

        bot.transform.Place(default, Quaternion.Identity);
        scene.Wall(new(0, 1, -2), new(9, 2, 1));
        roll.ActivateOverride(biter);
        scene.Step(1);
        Assert.That(MathF.Abs(bot.transform.Position.X), Is.EqualTo(3.6f).Within(0.4f));
    }

    [Test]
    public void A_skill_breaks_off_an_attack_at_once_but_not_another_skill()
    {
        CharacterControl biter = Enemy(0, 1.5f);
        Give(CharacterAnimators.Pip, new ActiveDashSkillData
        {
            Name = "Dash", type = Damage.Dash, factor = 0.1f, speed = 6,
        });
        scene.Hold(Attack);
        scene.Step(0.1f);
        scene.Tap(Skill);
        scene.Step(0.2f);

        Assert.That((biter.Health, slugger.transform.Position.Z > 0.5f), Is.EqualTo((140, true)));
    }

    [Test]
    public void A_last_use_is_played_to_its_end()
    {
        CharacterControl biter = Enemy(0, 2);
        SkillActive slam = Give(CharacterAnimators.Chief, new ActiveSlamSkillData
        {
            Name = "Slam", type = Damage.Slam, factor = 1, range = 3,
            stackDefault = 1, stackLimit = 1, disposeOnStackEmpty = true,
        });
        Use();
        Assert.That((biter.Health, slam.IsActive, slugger.Behaviours[Own]), Is.EqualTo((50, false, (object?)null)));

        scene.Hold("Move Vertical");
        scene.Step(0.5f);
        Assert.That(slugger.transform.Position.Z, Is.LessThan(-1), "and leaves its character free to walk");
    }

    [Test]
    public void Who_gets_another_skill_in_the_middle_of_one_can_walk_on()
    {
        Give(CharacterAnimators.Chief, new ActiveSlamSkillData { Name = "Slam", factor = 1, range = 3 });
        scene.Tap(Skill);
        slugger.Give(new ActiveCureSkillData { Name = "Cure" });
        scene.Step(1);

        scene.Hold("Move Vertical");
        scene.Step(0.5f);
        Assert.That(slugger.transform.Position.Z, Is.LessThan(-1));
    }

    [Test]
    public void A_blow_may_end_the_match_and_with_it_the_skill()
    {
        CharacterControl first = Enemy(0, 2), second = Enemy(0, -2);
        scene.Listen<IngameCharacterKillReceiveComplete>(_ => GameEvent.Broadcast(new IngameCharacterExit(State.Cheering)));
        Give(CharacterAnimators.Chief, new ActiveSlamSkillData { Name = "Slam", factor = 2, range = 3 });
        Use();

        Assert.That((first.Health, second.Health, slugger.State), Is.EqualTo((0, 150, State.Cheering)));
    }

    /// <param name="moves">They have the clip for the skill.</param>
    private SkillActive Give(AnimatorController moves, SkillActiveData skill)
    {
        slugger.Components.Animator.Animator.Controller = moves;
        return slugger.Give(skill);
    }

    private void Use()
    {
        scene.Tap(Skill);
        scene.Step(1.5f);
    }
}
