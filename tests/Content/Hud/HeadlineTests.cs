using Skirmora.Content;

namespace Skirmora.Tests.Content;

public class HeadlineTests : OwnProfile
{
    [Test]
    public void Each_headline_waits_for_those_before_it_and_then_has_its_time()
    {
        var scene = new TestScene(Cast.Cook);
        CharacterControl me = scene.Spawn(Cast.Cook), first = scene.SpawnBot(Cast.Pip), second = scene.SpawnBot(Cast.Biter);
        scene.Step();
        first.Components.NodeCanvas.Enabled = second.Components.NodeCanvas.Enabled = false; // or they would fight
        GameObject hud = Hud.Window.Instantiate();
        var knockOuts = hud.GetBelow<LocalPlayerKillDeathDisplay>()!;
        scene.Step(.1f);

        GameEvent.Broadcast(new IngameCharacterKillReceiveComplete(me, first, ""));
        GameEvent.Broadcast(new AnnouncementData(AnnouncementCategory.Tagline, "three in a row"));
        GameEvent.Broadcast(new AnnouncementData(AnnouncementCategory.None, "4 to go"));
        scene.Step(.5f);
        GameEvent.Broadcast(new IngameCharacterKillReceiveComplete(me, second, ""));
        GameEvent.Broadcast(new AnnouncementData(AnnouncementCategory.None, "3 to go"));
        Dictionary<string, float> seen = [];
        for (float time = 0; time < 12; time += .05f)
        {
            scene.Step(.05f);
            string now = string.Join(" and ", Lines());
            seen[now] = seen.GetValueOrDefault(now) + .05f;
        }
        Assert.That(seen.Keys.Where(it => it != ""), Is.EqualTo((string[])["a knock-out", "three in a row", "3 to go"]));
        Assert.That((seen["three in a row"], seen["3 to go"]), Is.EqualTo((2.9f, 2.9f)).Within(.3f));

        GameEvent.Broadcast(new IngameCharacterKillReceiveComplete(me, first, ""));
        scene.Step(.3f);
        GameEvent.Broadcast(new IngameCharacterKillReceiveComplete(second, me, ""));
        scene.Step(.3f);
        Assert.That(knockOuts.killerIcon.nickname.Text, Is.EqualTo(second.Property.Pilot!.Identity.Nickname), "the result will soon cover it");
        hud.Destroy();

        IEnumerable<string> Lines()
        {
            if (knockOuts.gameObject.Need<CanvasGroup>().Alpha > 0) yield return "a knock-out";
            foreach (UIGameAnnouncementLayout it in hud.AllBelow<UIGameAnnouncementLayout>()) yield return it.Context.Message!;
        }
    }
}
