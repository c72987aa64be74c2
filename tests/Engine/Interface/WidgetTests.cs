using static Skirmora.Tests.Stage.TestScreen;

namespace Skirmora.Tests.Engine;

public sealed class WidgetTests
{
    private TestScreen screen = null!;

    [SetUp]
    public void Open() => screen = new();

    [TearDown]
    public void Close() => screen.Dispose();

    [Test]
    public void A_button_shows_its_states_and_hears_clicks()
    {
        Button play = ButtonAt(0, 0);
        int clicks = 0;
        List<SelectableState> states = [];
        play.Clicked += from => clicks += from == play.gameObject ? 1 : 100;
        play.StateChanged += (state, _) => states.Add(state);
        screen.Open(play.gameObject);

        Click(play);
        PointAt(new Vector2(0, 0));
        play.Interactable = false;
        Click(play);

        Assert.That(clicks, Is.EqualTo(1));
        Assert.That(states, Is.EqualTo(new[]
        {
            SelectableState.Normal, SelectableState.Highlighted, SelectableState.Pressed, SelectableState.Highlighted,
            SelectableState.Normal, SelectableState.Disabled,
        }));
    }

    [Test]
    public void A_switched_off_button_still_hears_that_it_was_clicked()
    {
        var locked = new TellingButton { Interactable = false };
        screen.Open(new GameObject(new Area { Size = new(100, 50) }, new Plate(), locked));
        Click(locked);
        Assert.That(locked.Clicks, Is.EqualTo(1));
    }

    [Test]
    public void A_press_that_leaves_the_button_is_no_click()
    {
        Button play = ButtonAt(0, 0);
        play.Clicked += _ => Assert.Fail();
        screen.Open(play.gameObject);
        Drag(new(640, 360), new(100, 100));
        Assert.That(play.State, Is.EqualTo(SelectableState.Normal));
    }

    [Test]
    public void The_second_half_of_a_double_click_does_nothing_to_what_has_come_there_since()
    {
        Button unlock = ButtonAt(0, 0), raise = ButtonAt(0, 0);
        int raised = 0;
        raise.gameObject.SetActive(false);
        raise.Clicked += _ => raised++;
        unlock.Clicked += _ =>
        {
            unlock.gameObject.SetActive(false);
            raise.gameObject.SetActive(true);
        };
        screen.Open(unlock.gameObject, raise.gameObject);

        for (int i = 0; i < 2; i++) Click(unlock);
        Assert.That((unlock.gameObject.ActiveSelf, raised), Is.EqualTo((false, 0)));
        Frame(30);
        for (int i = 0; i < 2; i++) Click(raise);
        Assert.That(raised, Is.EqualTo(2), "whoever hurries on purpose may");
    }

    [Test]
    public void A_finger_that_taps_twice_comes_down_somewhere_beside_its_first_place()
    {
        Button chest = ButtonAt(0, 0), price = ButtonAt(0, 60);
        chest.Clicked += _ => chest.gameObject.SetActive(false);
        price.Clicked += _ => Assert.Fail();
        screen.Open(chest.gameObject, price.gameObject);
        Tap(new(640, 380));
        Tap(new(645, 400));
        Assert.That(chest.gameObject.ActiveSelf, Is.False);
    }

    [TestCase("mouse")]
    [TestCase("finger")]
    [TestCase("gesture")]
    [TestCase("key")]
    [TestCase("key", true)]
    public void A_press_that_the_system_takes_away_is_no_click(string by, bool isGuarded = false)
    {
        Button buy = ButtonAt(0, 0);
        buy.Clicked += _ => Assert.Fail();
        screen.Open(buy.gameObject, isGuarded ? new PressGuard() : new CanvasGroup()).Focus = buy;
        Vector2 middle = new(640, 360);
        PointAt(middle);
        if (by == "mouse") Input.MousePointer.Press();
        else if (by == "key") Input.Keyboard.Set(Control.Enter, 1);
        else Input.SetTouch(1, middle, isDown: true);
        Frame(2);
        Assert.That(buy.State, Is.EqualTo(SelectableState.Pressed));

        if (by == "gesture") Input.CancelTouch(1);
        else Application.HasFocus = false;
        Frame();
        Application.HasFocus = true;
        if (by is "finger" or "gesture") Input.MoveTouch(1, middle); // it has never left the screen
        Frame(2);
        if (by == "key") Input.Keyboard.Set(Control.Enter, 0); // the system says so, and soon repeats what is still held
        if (by == "key") Input.Keyboard.Set(Control.Enter, 1);
        Frame(2);
        Assert.That(buy.State, Is.Not.EqualTo(SelectableState.Pressed));
        Input.MousePointer.Press(false);
        Input.Keyboard.Set(Control.Enter, 0);
        Input.SetTouch(1, middle, isDown: false);
        Frame(3);
    }

    [Test]
    public void The_first_press_on_a_new_scene_was_meant_for_the_one_before([Values] bool isTouch)
    {
        int clicks = 0;
        Scene title = Scenes.Define($"title {isTouch}", () =>
        {
            Button language = ButtonAt(0, 0);
            language.Clicked += _ => clicks++;
            return [new(new Canvas { IsWindow = true }, language.gameObject)];
        });
        screen.Events.gameObject.KeepAcrossScenes();
        Scenes.Load(title.BuildIndex);
        Loop.Frame(2);
        for (int i = 0; i < 3; i++) Press();
        Assert.That(clicks, Is.Zero);
        Frame(30);
        Press();
        Assert.That(clicks, Is.EqualTo(1));

        void Press()
        {
            if (isTouch) Tap(new(640, 360));
            else Click(Scenes.Find<Button>()!);
        }
    }

    [TestCase(640, 338, "toggle")]
    [TestCase(640, 382, "toggle")]
    [TestCase(640, 386, "button")] // it lies there, however near the toggle is
    [TestCase(640, 330, "")]
    [TestCase(604, 360, "")]
    public void Fingers_hit_small_controls_also_beside_them(float x, float y, string hit)
    {
        string seen = "";
        var toggle = new Toggle();
        toggle.ValueChanged += _ => seen += "toggle";
        Button below = ButtonAt(0, 50);
        below.Clicked += _ => seen += "button";
        screen.Open(
            new Plate(), new GameObject(new Area { Size = new(56, 30) }, new Plate(), toggle), below.gameObject);

        Tap(new(x, y));
        Assert.That(seen, Is.EqualTo(hit));
        PointAt(new Vector2(640, 338));
        Input.MousePointer.Press();
        Frame();
        Input.MousePointer.Press(false);
        Frame();
        Assert.That(seen, Is.EqualTo(hit), "a mouse is as exact as ever");
    }

    [Test]
    public void A_group_switches_everything_in_it()
    {
        Button buy = ButtonAt(0, 0);
        var shop = new CanvasGroup();
        screen.Open(new GameObject(new Area { Anchors = Anchors.Fill }, shop, buy.gameObject));

        shop.Interactable = false;
        Assert.That(buy.State, Is.EqualTo(SelectableState.Disabled));
        shop.Interactable = true;
        Assert.That(buy.State, Is.EqualTo(SelectableState.Normal));
    }

    [Test]
    public void What_was_pressed_before_a_group_listens_is_no_click_when_it_is_let_go()
    {
        Button again = ButtonAt(0, 0);
        int clicks = 0;
        again.Clicked += _ => clicks++;
        var result = new CanvasGroup { Interactable = false };
        Canvas window = screen.Open(new GameObject(new Area { Anchors = Anchors.Fill }, result, again.gameObject));
        window.Focus = again;
        PointAt(again);
        Input.MousePointer.Press();
        Input.Keyboard.Set(Control.Space, 1);
        Frame();
        result.Interactable = true;
        Input.MousePointer.Press(false);
        Input.Keyboard.Set(Control.Space, 0);
        Frame();
        Assert.That(clicks, Is.Zero);

        Press(Control.Space);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void A_window_is_left_once_also_with_a_click_and_a_key_at_once()
    {
        Button done = ButtonAt(0, 0);
        Canvas window = screen.Open(done.gameObject);
        int times = 0;
        void Leave()
        {
            times++;
            window.gameObject.Destroy();
        }
        done.Clicked += _ => Leave();
        window.Back += Leave;
        PointAt(done);
        Input.MousePointer.Press();
        Frame();
        Input.MousePointer.Press(false);
        Press(Control.Escape);
        Assert.That(times, Is.EqualTo(1));
    }

    [Test]
    public void The_focus_goes_where_it_is_pushed()
    {
        // Left of the middle stands one a bit off the line, and nearer one far off it.
        Button middle = ButtonAt(0, 0), left = ButtonAt(-300, 20), above = ButtonAt(-120, -110), right = ButtonAt(200, 0);
        Canvas window = screen.Open(left.gameObject, above.gameObject, middle.gameObject, right.gameObject);
        window.Focus = middle;

        Press(Control.A);
        Assert.That(window.Focus, Is.SameAs(left));
        Assert.That(left.State, Is.EqualTo(SelectableState.Selected));
        Press(Control.Left);
        Assert.That(window.Focus, Is.SameAs(left), "no jump at the edge");

        PointAt(right);
        Assert.That(window.Focus, Is.SameAs(right), "the mouse moves it by hovering");
        Assert.That(left.State, Is.EqualTo(SelectableState.Normal));

        int clicks = 0;
        right.Clicked += _ => clicks++;
        Press(Control.Enter);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void Keys_find_a_lost_focus_where_it_was()
    {
        Button first = ButtonAt(-300, 0), offer = ButtonAt(100, 0), next = ButtonAt(200, 0);
        Canvas window = screen.Open(first.gameObject, offer.gameObject, next.gameObject);
        window.Focus = offer;
        window.Focus = null;
        Press(Control.Left);
        Assert.That(window.Focus, Is.SameAs(offer));

        offer.gameObject.Destroy();
        Frame();
        Press(Control.Left);
        Assert.That(window.Focus, Is.SameAs(next));
    }

    [Test]
    public void Keys_find_a_focus_that_went_before_any_key_came()
    {
        Button far = ButtonAt(-300, 0), gone = ButtonAt(100, 0), near = ButtonAt(200, 0);
        Canvas window = screen.Open(far.gameObject, gone.gameObject, near.gameObject);
        window.Focus = gone;
        gone.gameObject.Destroy();
        Frame();
        Press(Control.Left);
        Assert.That(window.Focus, Is.SameAs(near));
    }

    [Test]
    public void A_held_direction_repeats()
    {
        Button[] row = [.. Enumerable.Range(0, 10).Select(i => ButtonAt(-500 + 110 * i, 0))];
        Canvas window = screen.Open([.. row.Select(it => it.gameObject)]);
        window.Focus = row[0];
        Input.Keyboard.Set(Control.Right, 1);
        Frame(20);
        Assert.That(window.Focus, Is.SameAs(row[1]));
        Frame(15); // 35 frames: after 0.35, 0.44 and 0.53 seconds
        Assert.That(window.Focus, Is.SameAs(row[4]));
    }

    [Test]
    public void Only_the_topmost_window_reacts_and_each_remembers_its_focus()
    {
        Button below = ButtonAt(0, 0), other = ButtonAt(0, 100), above = ButtonAt(300, 0);
        below.Clicked += _ => Assert.Fail();
        Canvas roster = screen.Open(below.gameObject, other.gameObject);
        roster.Focus = other;
        Canvas shop = screen.Open(above.gameObject);
        shop.Back += () => shop.gameObject.Destroy();

        Click(below);
        Assert.That(screen.Events.Focus, Is.Null);
        Press(Control.Down);
        Assert.That(screen.Events.Focus, Is.SameAs(above));
        Press(Control.Escape);
        Assert.That(screen.Events.Focus, Is.SameAs(other));
    }

    [Test]
    public void A_key_pressed_twice_does_nothing_in_the_window_that_the_first_press_has_opened_or_laid_open()
    {
        Button enter = ButtonAt(0, 0), buy = ButtonAt(100, 0);
        string done = "";
        screen.Open(enter.gameObject).Focus = enter;
        Canvas shop = screen.Open(buy.gameObject);
        shop.Focus = buy;
        shop.gameObject.SetActive(false);
        enter.Clicked += _ => Do("enter", isOpen: true);
        buy.Clicked += _ => Do("buy", isOpen: false);
        for (int i = 0; i < 2; i++)
        {
            Press(Control.Enter);
            Press(Control.Enter);
            Frame(30);
        }
        Assert.That(done, Is.EqualTo("enter buy "));

        void Do(string what, bool isOpen)
        {
            done += $"{what} ";
            shop.gameObject.SetActive(isOpen);
        }
    }

    [Test]
    public void Events_and_keys_switch_off_separately()
    {
        Button play = ButtonAt(0, 0);
        int clicks = 0;
        play.Clicked += _ => clicks++;
        screen.Open(play.gameObject);

        screen.Events.Enabled = false;
        Click(play);
        screen.Events.Enabled = true;
        screen.Module.Enabled = false;
        Click(play);
        Assert.That(clicks, Is.Zero);

        screen.Module.Enabled = true;
        Click(play);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void A_card_is_dragged_to_a_slot()
    {
        var card = new Card();
        var slot = new Slot();
        screen.Open(
            new GameObject(new Area { Position = new(-200, 0), Size = new(50, 50) }, new Plate(), card),
            new GameObject(new Area { Position = new(200, 0), Size = new(50, 50) }, slot,
                new GameObject(new Area { Anchors = Anchors.Fill }, new Plate())));

        Drag(new(440, 360), new(840, 360));
        Assert.That(slot.Dropped, Is.SameAs(card.gameObject));
        Assert.That(card.Way, Is.EqualTo(new Vector2(400, 0)));
    }

    [Test]
    public void A_slider_follows_the_mouse_and_the_arrow_keys()
    {
        var fill = new Area { Anchors = Anchors.Fill };
        var volume = new Slider { MaxValue = 10, WholeNumbers = true, Fill = fill };
        Canvas window = screen.Open(
            new GameObject(new Area { Size = new(200, 20) }, new Plate(), volume, new GameObject(fill, new Plate())));

        Drag(new(560, 360), new(681, 400));
        Assert.That(volume.Value, Is.EqualTo(7));
        Assert.That(fill.Rect.Width, Is.EqualTo(140));
        Press(Control.Right);
        Assert.That(volume.NormalizedValue, Is.EqualTo(.8f));
    }

    [Test]
    public void Names_are_typed_in_any_script()
    {
        var label = new Label();
        var field = new InputField { Label = label, MaxLength = 6 };
        List<string> submitted = [];
        field.Submitted += submitted.Add;
        screen.Open(new GameObject(new Area { Size = new(200, 40) }, new Plate(), field,
            new GameObject(new Area { Anchors = Anchors.Fill }, label)));

        Click(field);
        Input.Type("밤올빼미\t夜ア!!!");
        Frame();
        Assert.That(label.Text, Is.EqualTo("밤올빼미夜ア"));

        Press(Control.Backspace);
        Press(Control.Home);
        Press(Control.Shift, Control.Right);
        Input.Type("🦉");
        Press(Control.Enter);
        Assert.That(submitted, Is.EqualTo(new[] { "🦉올빼미夜" }));
        Assert.That(field.IsEditing, Is.False);

        Click(field);
        Input.Type("x");
        Press(Control.Escape);
        Assert.That(field.Text, Is.EqualTo("🦉올빼미夜"), "Escape takes it back");
    }

    [Test]
    public void A_syllable_is_seen_while_it_is_composed()
    {
        var label = new Label();
        var field = new InputField { Label = label, MaxLength = 3, Text = "Owl" };
        screen.Open(new GameObject(new Area { Size = new(200, 40) }, new Plate(), field,
            new GameObject(new Area { Anchors = Anchors.Fill }, label)));

        Click(field);
        Input.Compose("ㅂ", -1);
        Frame();
        Assert.That((label.Text, field.Text), Is.EqualTo(("ㅂ", "")), "in place of what was selected");
        float start = field.CaretOnScreen.X;
        Input.Type("밤");
        Input.Compose("오", -1);
        Frame(2);
        Assert.That((label.Text, field.Text), Is.EqualTo(("밤오", "밤")));
        Assert.That(field.CaretOnScreen.X, Is.GreaterThan(start));

        PointAt(Vector2.One);
        Input.MousePointer.Press();
        Frame();
        Input.MousePointer.Press(false);
        Frame();
        Assert.That((label.Text, field.Text), Is.EqualTo(("밤오", "밤오")), "left in the middle of a syllable");
    }

    [TestCase("")]
    [TestCase("밤")]
    public void A_syllable_stays_when_another_window_comes_to_the_front(string handedOver)
    {
        var label = new Label();
        var field = new InputField { Label = label };
        screen.Open(new GameObject(new Area { Size = new(200, 40) }, new Plate(), field, new GameObject(new Area(), label)));
        Click(field);
        Input.Compose("밤", -1);
        Frame();
        Application.HasFocus = false;
        Input.Type(handedOver);
        Frame();
        Application.HasFocus = true;
        Frame();
        Assert.That((label.Text, field.Text), Is.EqualTo(("밤", "밤")));
    }

    [Test]
    public void What_is_edited_moves_above_the_systems_keyboard()
    {
        var label = new Label();
        var field = new InputField { Label = label };
        Canvas window = screen.Open(new GameObject(
            new Area { Anchors = Anchors.Bottom, Size = new(200, 40) }, new Plate(), field, new GameObject(new Area(), label)));
        Click(field);
        Screen.Covered = 300;
        Frame(2);
        Assert.That(field.Area.Rect.Bottom, Is.InRange(380, 420));
        Click(field);
        Assert.That(field.IsEditing, "it is pressed where it is seen");
        Press(Control.Escape);
        Frame();
        Screen.Covered = 0;
        Assert.That(window.Rect.Y, Is.Zero);
    }

    [TestCase(Control.PadA, "Owl")]
    [TestCase(Control.PadB, "")]
    [TestCase(Control.PadDown, "Owl")]
    public void A_gamepad_leaves_a_field_that_it_has_entered(Control button, string text)
    {
        var label = new Label();
        var field = new InputField { Label = label };
        Button below = ButtonAt(0, 100);
        Canvas window = screen.Open(new GameObject(new Area(), field, new GameObject(new Area(), label)), below.gameObject);
        window.Focus = field;
        Controller pad = Input.Connect(new(ControllerKind.Gamepad, "Pad"));
        Tap(Control.PadA);
        Assert.That(field.IsEditing);
        Input.Type("Owl");
        Tap(button);
        Input.Disconnect(pad);
        Assert.That((field.IsEditing, field.Text), Is.EqualTo((false, text)));
        Assert.That(window.Focus, Is.EqualTo(button == Control.PadDown ? below : field));

        void Tap(Control control)
        {
            pad.Set(control, 1);
            Frame();
            pad.Set(control, 0);
            Frame();
        }
    }

    [Test]
    public void A_field_can_be_edited_from_its_first_frame_on()
    {
        var label = new Label();
        var field = new InputField { Label = label, Text = "Nightowl" };
        var place = new GameObject(new Area { Size = new(200, 40) }, field, new GameObject(new Area { Anchors = Anchors.Fill }, label));
        List<string> log = [];
        Action<string, string, LogType> note = (message, _, _) => log.Add(message);
        Log.Written += note;
        field.BeginEdit();
        screen.Open(place);
        Log.Written -= note;

        Assert.That((field.IsEditing, label.Area.Shift), Is.EqualTo((true, Vector2.Zero)));
        Assert.That(log, Is.Empty);
    }

    [Test]
    public void A_list_scrolls_by_wheel_by_hand_and_to_the_focus()
    {
        Button[] rows = [.. Enumerable.Range(0, 20).Select(_ => new Button())];
        var content = new Area { Anchors = Anchors.FillTop };
        var column = new GameObject(content, new Column { Spacing = 0 });
        foreach (Button row in rows)
            new GameObject(new Area { Size = new(0, 50) }, new Plate(), row).SetParent(column, keepPlace: false);
        var list = new ScrollList { Content = content };
        Canvas window = screen.Open(new GameObject(new Area { Size = new(300, 200) }, new Mask(), new Plate(), list, column));

        PointAt(list);
        Input.MousePointer.TurnWheel(new(0, -1));
        Frame(60);
        Assert.That(list.Offset.Y, Is.EqualTo(64));

        rows[2].Clicked += _ => Assert.Fail("dragging the list is no click");
        Drag(new(640, 360), new(640, 340));
        Assert.That(list.Offset.Y, Is.EqualTo(84));

        window.Focus = rows[5];
        Press(Control.Down);
        Frame(60);
        Assert.That(list.Offset.Y, Is.EqualTo(150), "the seventh row ends at the list's lower edge");
    }

    [Test]
    public void A_long_list_has_cells_only_for_what_is_seen()
    {
        var cell = new Template("Milestone", () => new GameObject(new Area { Size = new(100, 80) }, new Plate()));
        List<Template> items = [.. Enumerable.Repeat(cell, 1000)];
        var content = new Area { Anchors = Anchors.Left, Size = new(0, 80) };
        var view = new ScrollList { Content = content };
        var cells = new CellList
        {
            View = view,
            IsHorizontal = true,
            Spacing = 0,
            TemplateOf = i => items[i],
            Fill = (it, i) => it.Name = $"Cell {i}",
        };
        screen.Open(new GameObject(new Area { Size = new(250, 80) }, new Mask(), view, new GameObject(content, cells)));

        cells.Reload(1000);
        Assert.That(Names(), Is.EqualTo(new[] { "Cell 0", "Cell 1", "Cell 2" }));
        cells.JumpTo(500);
        Assert.That(Names(), Is.EquivalentTo(new[] { "Cell 500", "Cell 501", "Cell 502" }));
        Assert.That(content.gameObject.Children, Has.Count.EqualTo(3));
        cells.JumpTo(999);
        Frame();
        Assert.That(view.Offset.X, Is.EqualTo(99750));

        items.RemoveRange(1, 999);
        cells.Reload(1);
        Assert.That(Names(), Is.EqualTo(new[] { "Cell 0" }), "after the list has become shorter");

        IEnumerable<string> Names() => content.gameObject.Children.Where(it => it.ActiveSelf).Select(it => it.Name);
    }

    private static void Tap(Vector2 place)
    {
        Input.SetTouch(1, place, isDown: true);
        Frame(2);
        Input.SetTouch(1, place, isDown: false);
        Frame(2);
    }

    private static Button ButtonAt(float x, float y)
    {
        var button = new Button();
        _ = new GameObject(new Area { Position = new(x, y), Size = new(100, 50) }, new Plate(), button);
        return button;
    }

    private sealed class Card : Component, IDrag
    {
        public Vector2 Way { get; private set; }

        public void OnBeginDrag(PointerEvent it) { }

        public void OnDrag(PointerEvent it) => Way += it.Delta;

        public void OnEndDrag(PointerEvent it) { }
    }

    private sealed class Slot : Component, IDrop
    {
        public GameObject? Dropped { get; private set; }

        public void OnDrop(PointerEvent it) => Dropped = it.Dragged;
    }

    private sealed class TellingButton : Button
    {
        public int Clicks { get; private set; }

        public override void OnPointerClick(PointerEvent it)
        {
            base.OnPointerClick(it);
            Clicks++;
        }
    }
}
