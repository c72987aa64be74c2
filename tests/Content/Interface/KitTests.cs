using Skirmora.Content;
using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Tests.Content;

public class KitTests
{
    private TestScreen screen = null!;

    private sealed class Count : AbstractGameObjectInvokerAsset
    {
        public int clicks;

        public override void Invoke(GameObject entryPoint) => clicks++;
    }

    [SetUp]
    public void Open()
    {
        screen = new();
        if (!SOUND.Exists) new GameObject(new SOUND()).Enter(); // buttons are heard
    }

    [TearDown]
    public void Close()
    {
        Input.ReleaseAll();
        screen.Dispose();
    }

    [TestCaseSource(typeof(Cast), nameof(Cast.Playable))]
    public void A_figure_stands_within_its_box_and_never_leaves_its_picture(CharacterData who)
    {
        GameObject box = Parts.Figure(who, new(452, 490), 1.78f, yaw: 17, greeting: Moods.Cheering()).At(Anchors.Middle);
        screen.Open(box);
        TestScreen.Frame(2);
        LiveFigure it = box.Need<LiveFigure>();
        Rect picture = it.picture.Area.Rect, room = box.Need<Area>().Rect;

        Assert.That(Beyond(room, it.motion.At(0) + it.model.figure.Presentation), Is.LessThan(4));
        for (int yaw = 0; yaw < 360; yaw += 45)
        {
            it.model.transform.Yaw = yaw;
            for (float time = 0; time < it.greeting!.Length; time += .035f)
                Assert.That(Beyond(picture, it.greeting.At(time)), Is.LessThan(0), $"turned by {yaw}, after {time} s");
        }

        TestScreen.Frame(80);
        Assert.That(it.picture.Area.Rect.Size.Y, Is.LessThan(picture.Size.Y), "calm, it needs less");
        picture = it.picture.Area.Rect;
        for (int yaw = 0; yaw < 360; yaw += 45)
        {
            it.model.transform.Yaw = yaw;
            Assert.That(Beyond(picture, it.motion.At(0) + it.model.figure.Presentation), Is.LessThan(0), $"calm, turned by {yaw}");
        }

        float Beyond(Rect edge, Pose pose)
        {
            it.model.Strike(pose);
            return it.model.Mesh.Vertices.Max(corner =>
            {
                Vector3 seen = it.camera.WorldToViewport(it.model.PointOn((Bone)corner.Bone, corner.Position));
                Vector2 place = picture.Corner + new Vector2(seen.X, 1 - seen.Y) * picture.Size;
                Vector2 beyond = Vector2.Max(edge.Corner - place, place - edge.Corner - edge.Size);
                return Math.Max(beyond.X, beyond.Y);
            });
        }
    }

    [Test]
    public void A_button_follows_the_pointer_and_tells_also_while_it_is_off()
    {
        var action = new Count();
        GameObject button = Button("Play", action, ButtonStyle.Primary, "play").Sized(180, 48);
        screen.Open(button);
        ButtonLook look = button.Need<ButtonLook>();
        Gradient face = look.face.Color, ink = button.GetBelow<Label>()!.Color;

        TestScreen.PointAt(button.Need<Button>());
        TestScreen.Frame(20);
        Assert.That(look.face.Area.Shift.Y, Is.Negative, "it rises");
        Assert.That(look.face.Color.Top.B, Is.GreaterThan(face.Top.B));

        button.Need<Button>().Interactable = false;
        Assert.That(button.GetBelow<Label>()!.Color, Is.EqualTo((Gradient)Theme.Disabled));
        TestScreen.Click(button.Need<Button>());
        Assert.That(action.clicks, Is.EqualTo(1));

        button.Need<Button>().Interactable = true;
        Assert.That(button.GetBelow<Label>()!.Color, Is.EqualTo(ink));
    }

    [Test]
    public void Everything_on_a_button_that_opens_switched_off_is_grey()
    {
        Cell<bool> canPay = new(false);
        GameObject price = When(canPay.To(it => it.Value), _ => Text("Price").In(Theme.Ink));
        screen.Open(Button(ButtonStyle.Primary, new Count(), price).OnlyIf(canPay.To(it => it.Value)));
        Assert.That(price.GetBelow<Label>()!.Color, Is.EqualTo((Gradient)Theme.Disabled));

        canPay.Value = true;
        TestScreen.Frame();
        Assert.That(price.GetBelow<Label>()!.Color, Is.EqualTo((Gradient)Theme.Ink));
    }

    [Test]
    public void Whoever_presses_a_button_that_is_built_anew_can_press_again()
    {
        int step = 0;
        screen.Open(When(Binding.Watch(() => step), _ => Button("Go", new MenuAction(_ => step++)).First().Sized(180, 48)));
        for (int i = 1; i <= 3; i++)
        {
            TestScreen.Press(Control.Enter);
            TestScreen.Frame(25); // at once, it would be a double click
            Assert.That(step, Is.EqualTo(i));
        }
    }

    [Test]
    public void What_a_dear_button_has_asked_before_it_went_away_is_forgotten()
    {
        var revive = new Count();
        GameObject button = Button("Revive", SecondPress.For(revive)).First();
        button.Add(new SecondPress());
        Canvas page = screen.Open(button);
        for (int i = 0; i < 2; i++)
        {
            page.Focus = button.Need<Button>();
            TestScreen.Press(Control.Enter);
            button.SetActive(false);
            TestScreen.Frame();
            button.SetActive(true);
            TestScreen.Frame(60);
        }
        Assert.That(revive.clicks, Is.Zero);
    }

    [Test]
    public void Quick_clicks_lead_back_from_page_to_page_and_no_further()
    {
        var lobby = new Count();
        Stack<GameObject> pages = new();
        for (int i = 0; i < 2; i++) pages.Push(TopBar("Page", new MenuAction(_ => pages.Pop().Destroy())));
        screen.Open([Button("Account", lobby).Fill(), .. pages.Reverse()]);
        TestScreen.Frame(30);
        TestScreen.PointAt(pages.Peek().GetBelow<Button>()!);
        for (int i = 0; i < 3; i++)
        {
            Input.MousePointer.Press();
            TestScreen.Frame(3);
            Input.MousePointer.Press(false);
            TestScreen.Frame(3);
        }
        Assert.That((pages.Count, lobby.clicks), Is.EqualTo((0, 0)));
    }

    [Test]
    public void A_chest_that_stands_still_is_drawn_again_only_for_another_size()
    {
        GameObject chest = LiveChest.Show(ChestModels.Of(Chests.Coffin), new());
        screen.Open(chest);
        TestScreen.Frame(5);
        Camera camera = chest.GetBelow<LiveChest>()!.camera;
        Assert.That(camera.Enabled, Is.False);

        Engine.Screen.Resize(640, 360);
        TestScreen.Frame(1);
        Engine.Screen.Resize(1280, 720);
        Assert.That((camera.Enabled, camera.targetTexture!.Height), Is.EqualTo((true, (int)LiveChest.Size.Y)));
    }

    [Test]
    public void What_has_been_said_already_is_said_again_in_another_language()
    {
        const string Toast = "Message.Save.Failed", Reward = "Reward.Finish";
        GameSession.Context.RewardCollection.Add(GameSessionContext.ToLine(new(default, "", 0, Money.Coins.ID, 5, Reward)));
        screen.Open(RewardPage.Paid());
        UISystemMessage.Initialize(new(Toast), UISettings.I.systemMessageWindowPrefab);
        TestScreen.Frame(2);
        SystemLanguage before = Localization.Language;
        Localization.SetNextLocalizationLanguage();
        string[] texts = [.. Canvas.All.SelectMany(it => it.gameObject.AllBelow<Label>()).Select(it => it.Text)];
        string[] expected = [Localization.Get(Toast), Localization.Get(Reward)];
        Localization.Language = before;
        GameSession.Context.RewardCollection.Clear();

        Assert.That(expected, Is.SubsetOf(texts));
    }

    [Test]
    public void A_notice_that_still_stands_is_said_again_and_not_twice()
    {
        screen.Open(new GameObject(new RecordVoice()));
        foreach (int price in (ReadOnlySpan<int>)[5, 5, 7, 5])
        {
            GameEvent.Broadcast(new SystemMessageRequest("Login.NewKey", price));
            TestScreen.Frame(60);
        }
        Assert.That(Scenes.FindAll<UISystemMessageLayout>(), Has.Count.EqualTo(2));
        TestScreen.Frame(60);
        Assert.That(Scenes.FindAll<UISystemMessageLayout>(), Has.Count.EqualTo(1), "the one that was said again stays longer");
        GameEvent.Broadcast(new SystemMessageRequest("Message.Save.Failed"));
        TestScreen.Frame(300);
        Assert.That(Scenes.FindAll<UISystemMessageLayout>(), Has.Count.EqualTo(1), "it takes longer to read");
        TestScreen.Frame(300);
    }

    [Test]
    public void Tabs_turn_by_click_and_by_key()
    {
        GameObject first = Plain("1"), second = Plain("2"), third = Plain("3");
        GameObject tabs = Tabs(new("One", first), new("Two", second), new("Three", third)).Sized(400, 300);
        screen.Open(tabs);

        TestScreen.Click(tabs.AllBelow<Button>()[1]);
        Assert.That((first.IsActive, second.IsActive), Is.EqualTo((false, true)));
        TestScreen.Press(Control.E);
        TestScreen.Press(Control.E);
        Assert.That((first.IsActive, second.IsActive, third.IsActive), Is.EqualTo((true, false, false)));
    }

    [Test]
    public void What_was_lost_stays_visible_for_a_moment()
    {
        var health = new Cell<float>(1);
        GameObject it = HealthBar(health.To(h => h.Value), Theme.HumanBar);
        screen.Open(it);
        Bar bar = it.Need<Bar>();

        health.Value = .6f;
        TestScreen.Frame(10);
        Assert.That((bar.Value, bar.Ghost), Is.EqualTo((.6f, 1f)));
        health.Value = .5f; // a second blow doesn't swallow the first
        TestScreen.Frame(10);
        Assert.That((bar.Value, bar.Ghost), Is.EqualTo((.5f, 1f)));
        TestScreen.Frame(30);
        Assert.That(bar.Ghost, Is.EqualTo(.5f).Within(.001f));
    }

    [Test]
    public void A_wallet_counts_to_its_new_amount()
    {
        var coins = new Cell<int>(1000);
        GameObject it = Amount(coins.To(c => c.Value));
        screen.Open(it);
        Label label = it.Need<Label>();
        Assert.That(label.Text, Is.EqualTo("1,000"));

        coins.Value = 2000;
        TestScreen.Frame(20);
        Assert.That(label.Text, Is.Not.EqualTo("1,000").And.Not.EqualTo("2,000"));
        TestScreen.Frame(40);
        Assert.That(label.Text, Is.EqualTo("2,000"));

        // The points of a new round: at once, whatever it was in the middle of.
        coins.Value = 3000;
        TestScreen.Frame(5);
        coins.Value = 0;
        Assert.That(label.Text, Is.EqualTo("0"));
        coins.Value = 10;
        TestScreen.Frame(60);
        Assert.That(label.Text, Is.EqualTo("10"));

        it.SetActive(false);
        coins.Value = 500;
        it.SetActive(true);
        Assert.That(label.Text, Is.EqualTo("500"), "nobody has seen the 10");
    }

    [Test]
    public void Places_on_the_board_are_traded_with_a_glide()
    {
        var place = new Cell<int>(3);
        GameObject row = Plain("nightowl");
        row.Add(new Place(place.To(it => it.Value), 32));
        screen.Open(row);
        Area area = row.Need<Area>();
        Assert.That(area.Shift.Y, Is.EqualTo(96), "it begins there");

        place.Value = 1;
        TestScreen.Frame(3);
        Assert.That(area.Shift.Y, Is.InRange(33, 95));
        TestScreen.Frame(20);
        Assert.That(area.Shift.Y, Is.EqualTo(32));
        place.Value = -1;
        Assert.That(area.Enabled, Is.False);
    }

    [Test]
    public void Key_hints_follow_the_device()
    {
        GameObject hint = Key(MenuActions.Back);
        screen.Open(hint);
        TestScreen.Press(Control.A);
        Assert.That(hint.GetBelow<Label>()!.Text, Is.EqualTo("Esc"));
        Input.Keyboard.SetLabel(Control.Escape, "Échap");
        TestScreen.Frame();
        Assert.That(hint.GetBelow<Label>()!.Text, Is.EqualTo("Échap"));
        Input.Keyboard.SetLabel(Control.Escape, null);

        Assert.That(NameOn("B", null), Is.EqualTo("B"));
        Assert.That(NameOn("another", "○"), Does.Contain("circle"));
        Assert.That(NameOn("one with letters that our font lacks", "ب"), Is.EqualTo("B"));

        string NameOn(string name, string? label)
        {
            var pad = Input.Connect(new Controller(ControllerKind.Gamepad, name));
            pad.SetLabel(Control.PadB, label);
            pad.Set(Control.PadA, 1);
            TestScreen.Frame();
            Input.Disconnect(pad);
            return hint.GetBelow<Label>()!.Text;
        }

        Input.SetTouch(1, new(5, 5), isDown: true);
        TestScreen.Frame();
        Assert.That(hint.GetBelow<Label>(), Is.Null);
        Input.SetTouch(1, new(5, 5), isDown: false);
    }

    [Test]
    public void A_figure_is_drawn_into_its_picture_and_never_on_the_window()
    {
        int pictures = 0, windows = 0;
        Loop.Draw += Look;
        screen.Open(Kit.Figure(Figures.Pip, isHuman: true, new(200, 300), yaw: 0, height: 2));
        TestScreen.Frame(4);
        Loop.Draw -= Look;
        Assert.That((pictures, windows), Is.EqualTo((3, 0)), "in the first frame and every second one after it");

        void Look()
        {
            pictures += Camera.All.Count(it => it.targetTexture is not null);
            windows += Camera.All.Count(it => it.targetTexture is null);
        }
    }

    [Test]
    public void A_figure_is_seen_from_its_first_frame_until_its_window_is_out_of_sight()
    {
        bool isThere = false;
        int pictures = 0;
        Loop.Draw += Look;
        screen.Open(When(Binding.Watch(() => isThere), it => it ? Kit.Figure(Figures.Pip, true, new(200, 300), yaw: 0, height: 2) : Layers()));
        TestScreen.Frame();

        isThere = true;
        TestScreen.Frame();
        Assert.That(pictures, Is.EqualTo(1));

        TestScreen.Frame(2);
        pictures = 0;
        Scenes.Find<LiveFigure>()!.gameObject.Destroy();
        TestScreen.Frame();
        Loop.Draw -= Look;
        Assert.That(pictures, Is.Zero, "who leaves would be missing in a new one");

        void Look() => pictures += Camera.All.Count(it => it.targetTexture is { Width: > 0 });
    }

    [Test]
    public void A_stick_steps_back_from_who_plays_with_keys()
    {
        GameObject stick = Pads.MoveStick(new());
        stick.Add(new ForFingers { alphaOfHint = .5f });
        screen.Open(stick);
        CanvasGroup look = stick.Need<CanvasGroup>();
        Assert.That(look.Alpha, Is.EqualTo(.5f));

        TestScreen.Frame(14 * 60);
        Assert.That(look.Alpha, Is.LessThan(.2f));

        Input.SetTouch(1, new(5, 5), isDown: true);
        TestScreen.Frame();
        Assert.That(look.Alpha, Is.EqualTo(1));
        Input.SetTouch(1, new(5, 5), isDown: false);
    }

    /// <summary>The one about a talent stands beside its node.</summary>
    [TestCase(2400, 1080)]
    [TestCase(800, 1280)]
    public void A_window_at_the_edge_grows_for_fingers_and_stays_in_view(int width, int height)
    {
        Engine.Screen.Resize(width, height, density: 3);
        GameObject note = Layers().Sized(650, 242).At(Anchors.Right, 44);
        Area panel = OpenForFingers(note);
        Rect seen = panel.Rect.Transform(panel.Matrix);
        float room = Engine.Screen.Canvas.X;
        Engine.Screen.Resize(1280, 720);

        Assert.That(seen.Width, Is.GreaterThan(panel.Rect.Width));
        Assert.That((seen.X > 0, seen.Right < room), Is.EqualTo((true, true)), $"{seen}");
    }

    [Test]
    public void A_large_window_is_back_in_its_place_as_soon_as_the_systems_keyboard_closes()
    {
        Engine.Screen.Resize(2400, 1080, density: 3);
        GameObject field = TextField(null, _ => { }, "Account.Nickname", 16).Sized(400, 46);
        GameObject note = Layers(field).Sized(420, 242).At(Anchors.Middle);
        Area panel = OpenForFingers(note);
        float before = Top();
        field.Need<InputField>().BeginEdit();
        Engine.Screen.Covered = 540;
        TestScreen.Frame(2);
        float above = Top();
        Engine.Screen.Covered = 0;
        TestScreen.Frame();
        float after = Top();
        TestScreen.Press(Control.Escape); // the next test has keys again
        Engine.Screen.Resize(1280, 720);

        Assert.That(above, Is.LessThan(before));
        Assert.That(after, Is.EqualTo(before).Within(.1f));

        float Top() => panel.Rect.Transform(panel.Matrix).Y;
    }

    /// <summary>After a touch, so a window on a small screen has grown.</summary>
    private Area OpenForFingers(GameObject window)
    {
        Area panel = window.Need<Area>();
        screen.Open(Layers(new LargeForFingers { whole = panel }, window).Fill());
        Input.SetTouch(1, new(5, 5), isDown: true);
        TestScreen.Frame();
        Input.SetTouch(1, new(5, 5), isDown: false);
        TestScreen.Frame(2);
        return panel;
    }

    [Test]
    public void One_ring_stands_around_the_control_that_keys_act_on()
    {
        GameObject left = Button("Left", null).Sized(100, 48).At(Anchors.TopLeft, 50, 50);
        GameObject right = Button("Right", null).Sized(100, 48).At(Anchors.TopLeft, 250, 50);
        screen.Open(left, right);
        GameObject ring = FocusRing.Create().Enter();
        Area frame = ring.Children[0].Need<Area>();

        TestScreen.Press(Control.Right);
        TestScreen.Frame(10);
        Assert.That(frame.Rect, Is.EqualTo(left.Need<Area>().Rect.Shrink(-5, -5)));

        Input.Keyboard.Set(Control.Right, 1);
        TestScreen.Frame(3);
        Assert.That(frame.Rect.X, Is.InRange(50, 240), "on its way");
        TestScreen.Frame(10);
        Assert.That(frame.Rect, Is.EqualTo(right.Need<Area>().Rect.Shrink(-5, -5)));

        TestScreen.PointAt(left.Need<Button>());
        Assert.That(frame.Enabled, Is.False, "highlighting is enough for the mouse");
        ring.Destroy();
    }

    [Test]
    public void Windows_glide_in_and_out()
    {
        GameObject it = Card(Plain("Hello")).Passes(Passage.Window);
        screen.Open(it);
        CanvasGroup group = it.Need<CanvasGroup>();
        Assert.That(group.Alpha, Is.LessThan(.5f));
        TestScreen.Frame(20);
        Assert.That((group.Alpha, it.Need<Area>().Shift), Is.EqualTo((1f, Vector2.Zero)));

        it.Need<Passing>().Leave();
        TestScreen.Frame(20);
        Assert.That(it.Exists(), Is.False);
    }

    private sealed class UINoteWindow : AbstractUICanvas
    {
        public override bool IsFullscreen => false;
    }

    [Test]
    public void A_closed_window_fades_and_the_one_behind_it_is_there_at_once()
    {
        GameObject behind = Button("Behind", null);
        Canvas canvas = screen.Open(behind.At(Anchors.Middle).Sized(200, 48));
        int before = Scenes.Roots.Count;
        var note = new UINoteWindow();
        Window(note, Button("Close", null).Sized(200, 48)).Enter();
        TestScreen.Frame(20);
        Assert.That(EventSystem.Window, Is.EqualTo(note.Get<Canvas>()));

        note.Dispose();
        TestScreen.Frame(2);
        Assert.That((note.Exists(), EventSystem.Window), Is.EqualTo((false, canvas)));
        Assert.That(Canvas.All[^1].Drawn.Length, Is.Positive, "it is still seen");
        TestScreen.PointAt(behind.Need<Button>());
        Assert.That(behind.Need<Button>().State, Is.EqualTo(SelectableState.Highlighted));

        TestScreen.Frame(10);
        Assert.That(Scenes.Roots, Has.Count.EqualTo(before));
    }

    [Test]
    public void A_number_over_a_head_can_be_used_again()
    {
        FloatingTextTemplate look = FloatingTextSettings.I.characterDamageText;
        GameObject number = look.prefab.Instantiate();
        screen.Open(number);
        var somebody = new CharacterControl { data = Assets.Load<CharacterData>("Pip")! };
        for (int i = 1; i <= 2; i++)
        {
            number.SetActive(false);
            number.SetActive(true);
            number.Need<UIFloatingText>().Initialize(new(somebody, $"{i}", look), default, default, 0);
            Assert.That(number.GetBelow<Label>()!.Text, Is.EqualTo($"{i}"));
            number.Need<UIFloatingText>().Dispose();
        }
    }

    /// <summary>A result opens over an arena, whose floor takes every core a second to light.</summary>
    [Test]
    public void Taking_a_photo_changes_no_light_in_the_arena()
    {
        int before = Light.Version;
        foreach (Photo it in (ReadOnlySpan<Photo>)[Backdrops.Street, Backdrops.Fallen(Figures.Pip)]) it.Stage().Destroy();
        Loop.Frame(0);
        Assert.That(Light.Version, Is.EqualTo(before));
    }
}
