using Skirmora.Content;

namespace Skirmora.Tests.Content;

public sealed class RewardLineTests : OwnProfile
{
    [Test]
    public void A_line_that_is_struck_again_while_it_comes_is_still_seen()
    {
        var scene = new TestScene();
        var reward = new RewardContext("", 0, "", null, 3, "") { IsHidden = true };
        var amount = new GameObject(new Area(), new Label());
        var line = new GameObject(
            new Area(), new Plate(), new RewardStrike(reward.To(it => it.TickTrigger)) { reward = reward, tint = default, amount = amount.Need<Label>() },
            amount).Enter();
        for (int i = 0; i < 2; i++)
        {
            reward.Tick();
            scene.Step(.05f);
            reward.OnEndOfFrame();
            scene.Step(.05f);
        }
        scene.Step(1);
        Assert.That((line.Need<CanvasGroup>().Alpha, amount.Need<Label>().Text), Is.EqualTo((1f, "+3")));
    }
}
