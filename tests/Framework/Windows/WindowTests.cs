/*
 * Tests the life of a window: opening with a record, listening, closing and going with its scene.
 * Open builds a window from the prefab in the record and hands the record over before the window
 * subscribes; a full window also closes the full one before it. The windows listen for Greeting,
 * so the number that Broadcast returns tells how many are listening. A closed window goes only
 * with the next frame, which is why tests run Loop.Frame(0) before they ask whether it exists.
 */
using Quillmark.GameEventSystem;
using Quillmark.UISystem;

namespace Skirmora.Tests.Framework;

public class WindowTests
{
    private readonly record struct Greeting;

    private readonly record struct OpenNote(Template Prefab, string Text) : IUICanvasRegistry;

    private sealed class UINoteWindow(bool isFullscreen, bool waitsForRecord = false) : AbstractUICanvas<UINoteWindow, OpenNote>
    {
        /// <summary>
        /// Filled at the moment of subscribing, which proves that the record is there by then.
        /// </summary>
        public string textWhenSubscribed = "";
        public int refreshes;

        public override bool IsFullscreen => isFullscreen;

        /// <summary>
        /// When false, a window that is merely placed in the scene stays uninitialized until Open
        /// gives it a record.
        /// </summary>
        protected override bool WillBeInitializedByEnable => !waitsForRecord;

        public override void ForceRefresh() => refreshes++;

        protected override void SubscribeGameEvents()
        {
            textWhenSubscribed = Registry.Text;
            SubscribeGameEvent<Greeting>(_ => true);
        }
    }

    private static readonly Template full = new("Full", () => new GameObject(new UINoteWindow(isFullscreen: true)));
    private static readonly Template small = new("Small", () => new GameObject(new UINoteWindow(isFullscreen: false)));

    [TearDown]
    public void Close()
    {
        // A window that is already disposed of can still be found until a frame has passed, so it
        // is skipped. The frame then clears them away.
        foreach (UINoteWindow window in Scenes.FindAll<UINoteWindow>())
            if (!window.IsDisposed) window.Dispose();
        Loop.Frame(0);
    }

    [Test]
    public void A_window_knows_its_record_from_the_start_and_goes_by_its_class()
    {
        UINoteWindow window = UINoteWindow.Open(new(small, "hello"));
        Loop.Frame(0);

        // The name comes from the class and not from the template, which is called Small.
        Assert.That((window.Name, window.textWhenSubscribed), Is.EqualTo(("UINoteWindow", "hello")));
        Assert.That(window.refreshes, Is.EqualTo(1));
    }

    [Test]
    public void A_window_that_waits_for_its_record_listens_only_when_opened()
    {
        var template = new Template("Waiting", () => new GameObject(new UINoteWindow(isFullscreen: false, waitsForRecord: true)));
        // Both come from one template, but only Open supplies a record. It initializes and
        // refreshes at once, without waiting for a frame.
        UINoteWindow placed = template.Instantiate().Need<UINoteWindow>(), opened = UINoteWindow.Open(new(template, "hello"));

        Assert.That((placed.IsInitialized, opened.IsInitialized, opened.refreshes), Is.EqualTo((false, true, 1)));
        Assert.That(GameEvent.Broadcast(new Greeting()), Is.EqualTo(1));
    }

    [Test]
    public void Only_the_newest_full_window_stays_and_small_ones_do_not_count()
    {
        UINoteWindow note = UINoteWindow.Open(new(small, "note")), first = UINoteWindow.Open(new(full, "first"));
        UINoteWindow second = UINoteWindow.Open(new(full, "second"));
        // second has already closed first, which is still subscribed, so three answer. After the
        // frame note and second remain.
        Assert.That(GameEvent.Broadcast(new Greeting()), Is.EqualTo(3), "closed ones stay for the frame");

        Loop.Frame(0);
        Assert.That((note.Exists(), first.Exists(), second.Exists()), Is.EqualTo((true, false, true)));
        Assert.That(first.Registry.Text, Is.Null, "a record may lead to the window before, and so keep all of them");
        Assert.That(GameEvent.Broadcast(new Greeting()), Is.EqualTo(2));
    }

    [Test]
    public void Whoever_hears_that_a_window_closes_may_close_it_as_well()
    {
        UINoteWindow note = UINoteWindow.Open(new(small, "note"));
        int heard = 0;
        note.Closing += () =>
        {
            heard++;
            // Disposing again from within Closing must do nothing, or it would raise Closing once
            // more and never end.
            note.Dispose();
        };
        note.Dispose();
        Loop.Frame(0);
        Assert.That((note.Exists(), heard), Is.EqualTo((false, 1)));
    }

    [Test]
    public void A_window_that_goes_with_its_scene_is_forgotten()
    {
        Scene street = Scenes.Define("Street", () => []);
        UINoteWindow before = UINoteWindow.Open(new(full, "before"));
        // Loading destroys the window without Dispose, so IsDisposed stays false. Opening the next
        // full window must not stumble over the one that has gone.
        Scenes.Load(street.BuildIndex);
        Loop.Frame(0);

        UINoteWindow after = UINoteWindow.Open(new(full, "after"));
        Assert.That((before.Exists(), before.IsDisposed, after.Exists()), Is.EqualTo((false, false, true)));
    }
}
