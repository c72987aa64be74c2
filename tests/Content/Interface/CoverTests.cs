using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Tests.Content;

public class CoverTests
{
    private sealed class UIPlaceWindow : AbstractUICanvas
    {
        public override bool IsFullscreen => true;
    }

    private static readonly Scene street = Define("Street"), yard = Define("Yard");

    [Test]
    public void From_one_window_to_the_next_nothing_stays_behind()
    {
        Scenes.Load(street.BuildIndex);
        Loop.Step(1);
        Assert.That(All, Is.EqualTo("Street"));

        Cover.Match.Instantiate().Need<UISceneLoader>().sceneBuildIndex = yard.BuildIndex;
        Loop.Step(.03f);
        Assert.That(All, Is.EqualTo("Street Cover"), "still on its way");
        Loop.Step(2);
        Assert.That(All, Is.EqualTo("Yard"));

        foreach (GameObject it in Scenes.Roots.ToArray()) it.Destroy();
        Loop.Frame(0);
    }

    [Test]
    public void Told_to_go_while_it_comes_it_only_fades()
    {
        CanvasGroup cover = Cover.Match.Instantiate().Need<CanvasGroup>();
        Loop.Step(.03f);
        float seen = cover.Alpha;
        Assert.That(seen, Is.GreaterThan(0).And.LessThan(1));
        GameEvent.Broadcast(new DestroySceneLoader(null));
        for (; cover.Exists(); Loop.Step(.02f))
        {
            Assert.That(cover.Alpha, Is.LessThanOrEqualTo(seen));
            seen = cover.Alpha;
        }
        Assert.That(seen, Is.Zero);
    }

    private static Scene Define(string name) =>
        Scenes.Define(name, () => [new(name, new Canvas { IsWindow = true }, new UIPlaceWindow(), Backdrop(Backdrops.Street))]);

    /// <summary>Only what is to be seen: another test may have left a sound.</summary>
    private static string All => string.Join(' ', Scenes.Roots.Where(it => it.Get<Canvas>() is not null).Select(it => it.Name));
}
