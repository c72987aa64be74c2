namespace Skirmora.Tests.Game;

public sealed class MeleeTests : AbilityTest
{
    [TestCase(0, 1, -180)] // up on the screen is away from the camera
    [TestCase(1, 0, 90)]
    [TestCase(0, -1, 0)]
    public void The_player_walks_where_the_stick_points_from_the_next_frame_on(float x, float y, float yaw)
    {
        scene.Hold("Move Horizontal", x);
        scene.Hold("Move Vertical", y);
        scene.Step(2 / 60f);
        Assert.That(Vector3.Dot(slugger.transform.Position, Space.Heading(yaw)), Is.GreaterThan(0));

        scene.Step(1);
        Assert.That(Vector3.Dot(slugger.transform.Position, Space.Heading(yaw)), Is.GreaterThan(3));
    }

    [Test]
    public void A_tap_strikes_the_nearest_enemy_once_after_a_wind_up()
    {
        CharacterControl biter = scene.SpawnBot(TestCast.Biter, at: new(1.5f, 0, 0));
        scene.Step(0.1f);

        scene.Tap("Attack");
        scene.Step(0.1f);
        Assert.That(biter.Health, Is.EqualTo(150), "the blow is still being wound up");

        scene.Step(1);
        Assert.That(biter.Health, Is.InRange(50, 52), "one blow, less what has healed");
    }

    [Test]
    public void Who_clicks_wildly_strikes_as_often_as_who_holds_the_button()
    {
        FaceSomebodyTough();
        int blows = 0;
        scene.Listen<IngameCharacterDamageReceiveComplete>(_ => blows++);

        for (int i = 0; i < 22; i++)
        {
            scene.Tap("Attack");
            scene.Step(0.05f);
        }
        Assert.That(blows, Is.EqualTo(4), "in 2.2 seconds");
    }

    [Test]
    public void A_click_that_comes_a_little_early_still_strikes_where_it_pointed()
    {
        FaceSomebodyTough();
        int blows = 0, frames = 0;
        scene.Listen<IngameCharacterDamageReceiveComplete>(_ => blows++);
        scene.Tap("Attack");
        for (; frames < 3 || slugger.Components.Animator.ActionSwitch; frames++) scene.Step();

        scene.Tap("Attack");
        scene.Step((frames - 6) / 60f); // a tenth of a second too early
        scene.Hold("Action Horizontal", -1);
        scene.Tap("Attack");
        scene.Release("Action Horizontal");
        scene.Step(1);
        Assert.That((blows, MathF.Round(slugger.transform.Yaw)), Is.EqualTo((2, -90)));
    }

    [Test]
    public void Who_holds_the_button_goes_on_striking_but_stands()
    {
        FaceSomebodyTough();
        int blows = 0;
        scene.Listen<IngameCharacterDamageReceiveComplete>(_ => blows++);

        scene.Hold("Attack");
        scene.Hold("Move Vertical", -1);
        scene.Step(2.2f);

        Assert.That((blows, slugger.transform.Position.Length() < 0.5f), Is.EqualTo((4, true)));
    }

    private void FaceSomebodyTough()
    {
        CharacterControl biter = scene.SpawnBot(TestCast.Biter, at: new(1.5f, 0, 0));
        scene.Step(0.1f);
        biter.Stats.InstantAdjustment(StatType.HP, 100);
        biter.Health = biter.MaxHealth;
    }
}
