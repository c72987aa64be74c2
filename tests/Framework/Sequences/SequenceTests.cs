/*
 * Follows animated sequences from entry to removal: scene loaders, toasts and a bare player. The
 * prefabs share one controller with a fixed length for entry and exit, and Loop.Step moves time
 * on, so the steps are chosen to end before, between or after these lengths. Assets must be opened
 * before a prefab is used. After each test the remaining loaders are called off and only the
 * UISystemMessage that holds the toasts may be left, because the tests search the whole scene.
 */
using Quillmark.GameEventSystem;
using Quillmark.UISystem;

namespace Skirmora.Tests.Framework;

public class SequenceTests
{
    /// <summary>
    /// In seconds. Both together take 0.3, so a step of 1 outlasts them.
    /// </summary>
    private const float Coming = 0.2f, Going = 0.1f;

    private static readonly AnimatorController moves =
        AbstractAnimationSequencePlayer.DefineController("Moves", new AnimatorClip(Coming), new AnimatorClip(Going));

    private static readonly Template loaderPrefab = new("Loader", () =>
        new GameObject(new Canvas { IsWindow = true }, new Animator { Controller = moves }, new UISceneLoader { id = "match" }));

    /// <summary>
    /// The label is handed to the layout as well as to the object, since Toasts reads the text
    /// through messageLabel.
    /// </summary>
    private static readonly Template toastPrefab = new("Toast", () =>
    {
        var label = new Label();
        return new GameObject(
            new Animator { Controller = moves }, new Area(), label, new UISystemMessageLayout { messageLabel = label });
    });

    private static readonly Template toastsPrefab = new("Toasts", () =>
    {
        var container = new GameObject("Container");
        return new GameObject(
            new UISystemMessage { layoutFallbackPrefab = toastPrefab, layoutContainer = container }, container);
    });

    private static readonly Scene
        lobby = Scenes.Define("Lobby", () => [new GameObject("Door")]),
        arena = Scenes.Define("Arena", () => [new GameObject("Wall")]);

    [OneTimeSetUp]
    public void FillAssets() => Assets.Open(typeof(SequenceTests));

    [TearDown]
    public void Clear()
    {
        // Without an id the call reaches loaders of any id. The second that follows lets their
        // exit finish before the check.
        GameEvent.Broadcast(new DestroySceneLoader());
        Loop.Step(1);
        Assert.That(Scenes.FindAll<AbstractAnimationSequencePlayer>(), Is.All.InstanceOf<UISystemMessage>());
    }

    [Test]
    public void A_loader_covers_the_change_of_scenes_and_leaves_nothing()
    {
        Scenes.Load(lobby.BuildIndex);
        Loop.Frame(0);
        UISceneLoader loader = loaderPrefab.Instantiate().Need<UISceneLoader>();
        loader.sceneBuildIndex = arena.BuildIndex;

        // At 0.1 the entry is half done and the old scene must stand. At 0.3 it is over and the
        // scene has changed, but the loader is still leaving. At 0.5 it has gone.
        Loop.Step(Coming / 2);
        Assert.That(Scenes.Active, Is.EqualTo(lobby), "the door is still to be seen");
        Loop.Step(Coming);
        Assert.That((Scenes.Active, loader.Exists()), Is.EqualTo((arena, true)));
        Assert.That(EventSystem.Window, Is.Null, "whoever sees the wall may already use it");
        Loop.Step(Coming);
        Assert.That(loader.Exists(), Is.False);
        Assert.That(Scenes.Roots.Select(it => it.Name), Does.Contain("Wall").And.Not.Contain("Door"));
    }

    /// <summary>
    /// Broadcast returns how many took the call. A different id finds nobody and the loader stays,
    /// while its own id or null finds it. Without a scene it does not leave by itself, although the
    /// first second outlasts entry and exit.
    /// </summary>
    [TestCase("other", true)]
    [TestCase("match", false)]
    [TestCase(null, false)]
    public void A_loader_without_a_scene_waits_for_its_call(string? id, bool stays)
    {
        UISceneLoader loader = loaderPrefab.Instantiate().Need<UISceneLoader>();
        Loop.Step(1);
        Assert.That(GameEvent.Broadcast(new DestroySceneLoader(id)), Is.EqualTo(stays ? 0 : 1));
        Loop.Step(1);
        Assert.That(loader.Exists(), Is.EqualTo(stays));
    }

    [Test]
    public void A_loader_that_is_called_off_before_its_first_frame_goes_and_its_scene_still_comes()
    {
        UISceneLoader waiting = loaderPrefab.Instantiate().Need<UISceneLoader>();
        UISceneLoader loading = loaderPrefab.Instantiate().Need<UISceneLoader>();
        loading.sceneBuildIndex = lobby.BuildIndex;
        GameEvent.Broadcast(new DestroySceneLoader());
        // A frame of no length leaves no time for an animation, so both loaders must go without
        // one. The one with a scene index still has to load its scene.
        Loop.Frame(0);

        Assert.That((waiting.Exists(), loading.Exists(), Scenes.Active), Is.EqualTo((false, false, lobby)));
    }

    /// <summary>
    /// The loader cannot wait for a load that never finishes. It has to leave as usual, or it would
    /// cover the screen for good.
    /// </summary>
    [Test]
    public void A_scene_that_does_not_exist_holds_up_nobody()
    {
        UISceneLoader loader = loaderPrefab.Instantiate().Need<UISceneLoader>();
        loader.sceneBuildIndex = 99;
        Loop.Step(1);
        Assert.That(loader.Exists(), Is.False);
    }

    [Test]
    public void Three_toasts_are_seen_at_most_and_each_leaves_in_time()
    {
        // The messages come at 0, 0.1, 0.2 and 0.3. The fourth pushes out the oldest, so "one" is
        // missing at 0.4.
        foreach (string message in (string[])["one", "two", "three", "four"])
        {
            UISystemMessage.Initialize(new(message), toastsPrefab);
            Loop.Step(0.1f);
        }
        Assert.That(Toasts, Is.EqualTo(["two", "three", "four"]));

        // It is now 2.0, and "two", which came at 0.1, is still there after 1.9 seconds. At 3.0
        // even "four", aged 2.7, has gone.
        Loop.Step(1.6f);
        Assert.That(Toasts, Has.Count.EqualTo(3));
        Loop.Step(1);
        Assert.That(Toasts, Is.Empty);

        UISystemMessage.Initialize(new("five"), toastsPrefab);
        Loop.Frame(0);
        Assert.That(Toasts, Is.EqualTo(["five"]));
        Assert.That(Scenes.FindAll<UISystemMessage>(), Has.Count.EqualTo(1));
        // Lets "five" leave here, because the single second in Clear is too short for it and the
        // check there would find its layout.
        Loop.Step(3);
    }

    /// <summary>
    /// It neither starts by itself nor reports that it is done, so Hurry alone moves it. Both calls
    /// fall into one frame, before any of the entry can have played.
    /// </summary>
    private sealed class Sign : AbstractAnimationSequencePlayer
    {
        public override bool IsDone => false;

        protected override bool AutoStart => false;

        public void Hurry()
        {
            Enter();
            Exit();
        }
    }

    /// <summary>
    /// The animator sits either on the player's own object, where it has to be found, or on a
    /// child, where it is assigned. The exit must win in both cases.
    /// </summary>
    [TestCase(false)]
    [TestCase(true)]
    public void Who_is_told_to_come_and_go_at_once_goes(bool isMovedFromBelow)
    {
        var animator = new Animator { Controller = moves };
        var sign = new Sign { animator = isMovedFromBelow ? animator : null };
        (isMovedFromBelow ? new GameObject(sign, new GameObject(animator)) : new GameObject(animator, sign)).Enter();
        sign.Hurry();
        Loop.Step(1);
        Assert.That(sign.Exists(), Is.False);
    }

    [Test]
    public void The_log_names_whoever_has_no_animator()
    {
        List<string> errors = [];
        void Keep(string line, string trace, LogType type)
        {
            if (type == LogType.Error) errors.Add(line);
        }
        Log.Written += Keep;
        var sign = new GameObject(new Sign()) { Name = "Lost sign" };
        sign.Enter();
        sign.Need<Sign>().Hurry();
        // Otherwise Keep would go on being called by the log in later tests.
        Log.Written -= Keep;
        Assert.That(errors, Has.Some.Contains("Lost sign"));
        // Clear accepts no player but UISystemMessage, so this one is removed by hand.
        sign.Destroy();
    }

    [Test]
    public void States_may_have_other_names()
    {
        // Each Then leads from a timed state to the one that follows it. The loader finds all four
        // by the names it is given, so these must agree with the controller.
        AnimatorController other = Assets.Define<AnimatorController>("Others", it =>
            {
                it.State("Come", new(Coming)).Then(it.State("There"));
                it.State("Leave", new(Going)).Then(it.State("Gone"));
            });
        // Opened again, because this controller is defined after FillAssets has run.
        Assets.Open();
        var loader =
            new UISceneLoader { enterStateName = "Come", enteredStateName = "There", exitStateName = "Leave", exitedStateName = "Gone" };
        new GameObject(new Animator { Controller = other }, loader).Enter();
        Loop.Step(1);
        Assert.That(loader.Exists(), Is.True);
        GameEvent.Broadcast(new DestroySceneLoader());
        Loop.Step(1);
        Assert.That(loader.Exists(), Is.False);
    }

    private static List<string> Toasts =>
        [.. Scenes.FindAll<UISystemMessageLayout>().Select(it => it.messageLabel.Text)];
}
