namespace Skirmora.Tests.Engine;

public sealed class BindingTests
{
    private readonly List<string> seen = [];
    private TestScreen screen = null!;

    private sealed class Profile : Observable
    {
        public string Nickname { get; set => Set(ref field, value); } = "";
    }

    private sealed class Fighter : Observable
    {
        public Profile Profile { get; set => Set(ref field, value); } = new();
        public Fighter? Rival { get; set => Set(ref field, value); }
        public int Level { get; set => Set(ref field, value); }
        public int Wins { get; private set; }
        public bool IsFamous => Wins > 0;

        public void Win()
        {
            Wins++;
            AnnounceAll();
        }
    }

    [SetUp]
    public void Open()
    {
        screen = new();
        seen.Clear();
    }

    [TearDown]
    public void Close() => screen.Dispose();

    [Test]
    public void A_value_that_nobody_announces_is_watched_while_it_is_shown()
    {
        int health = 7, looks = 0;
        var label = new GameObject(new Area(), new Follower<string>(
            Binding.Watch(() => { looks++; return health; }).As(now => $"{now} left"), seen.Add));
        screen.Open(label);
        TestScreen.Frame(3);
        health = 5;
        TestScreen.Frame(3);
        Assert.That(seen, Is.EqualTo(new[] { "7 left", "5 left" }));

        label.SetActive(false);
        (health, looks) = (3, 0);
        TestScreen.Frame(3);
        Assert.That(looks, Is.Zero);
        label.SetActive(true);
        Assert.That(seen[^1], Is.EqualTo("3 left"));
    }

    [Test]
    public void A_text_follows_its_record_for_as_long_as_it_lives()
    {
        Fighter rook = Named("Rook", 3);
        var it = new Bound<Fighter>(rook);
        GameObject label = Show(Binding.Format("{0}, level {1}", it.To(f => f.Profile.Nickname), it.To(f => f.Level)), it);

        rook.Level = 4;
        rook.Level = 4; // nothing new to show
        rook.Profile.Nickname = "Crow";
        label.SetActive(false);
        rook.Level = 5;
        label.SetActive(true);
        label.Destroy();
        TestScreen.Frame();
        rook.Level = 6;

        Assert.That(seen, Is.EqualTo(new[] { "Rook, level 3", "Rook, level 4", "Crow, level 4", "Crow, level 5" }));
    }

    [Test]
    public void What_is_handed_on_as_a_whole_is_followed_as_a_whole()
    {
        Fighter rook = Named("Rook", 1);
        var it = new Bound<Fighter>(rook);
        Show(Binding.Format("{0}", it.To(f => LevelOf(f))), it);

        rook.Level = 2;
        it.Record = Named("Crow", 7);

        Assert.That(seen, Is.EqualTo(new[] { "1", "2", "7" }));

        static int LevelOf(Fighter who) => who.Level;
    }

    [Test]
    public void What_is_worked_out_follows_an_object_that_announces_all()
    {
        Fighter rook = Named("Rook", 1);
        var it = new Bound<Fighter>(rook);
        Show(Binding.Format("{0}", it.To(f => f.IsFamous)), it);

        rook.Win();

        Assert.That(seen, Is.EqualTo(new[] { "False", "True" }));
    }

    [Test]
    public void A_path_follows_what_takes_the_place_of_its_parts()
    {
        Fighter rook = Named("Rook", 1);
        Profile old = rook.Profile;
        var it = new Bound<Fighter>(rook);
        Show(it.To(f => f.Rival?.Profile.Nickname ?? f.Profile.Nickname), it);

        rook.Profile = new() { Nickname = "Crow" };
        old.Nickname = "nobody listens here any more";
        rook.Rival = Named("Medic", 1);
        rook.Rival.Profile.Nickname = "Doc";
        it.Record = Named("Pip", 1);
        it.Record = null;

        Assert.That(seen, Is.EqualTo(new[] { "Rook", "Crow", "Medic", "Doc", "Pip", null }));
    }

    [Test]
    public void Rows_come_and_go_with_their_records()
    {
        Fighter rook = Named("Rook", 1), medic = Named("Medic", 2), pip = Named("Pip", 3);
        ObservableList<Fighter> cast = [rook, medic];
        Fighter? clicked = null;
        var column = new GameObject(new Area { Size = new(200, 0) }, new Column(), new Rows<Fighter>(cast, it =>
        {
            var select = new Button();
            select.Clicked += from => clicked = from.Record<Fighter>();
            return new GameObject(new Area { Size = new(0, 40) }, new GameObject(new Area { Size = new(40, 40) }, new Plate(), select));
        }));
        screen.Open(column);
        GameObject medicsRow = column.Children[1];

        cast.Remove(rook);
        cast.Insert(0, pip);
        cast.Add(rook);
        cast.Sort((a, b) => b.Level - a.Level);
        TestScreen.Frame();

        Assert.That(column.Children.Select(row => row.Record<Fighter>()), Is.EqualTo(new[] { pip, medic, rook }));
        Assert.That(column.Children[1], Is.SameAs(medicsRow));
        Assert.That(column.Need<Area>().Rect.Height, Is.EqualTo(136));

        TestScreen.Click(column.Children[2].GetBelow<Button>()!);
        Assert.That(clicked, Is.SameAs(rook));
    }

    [Test]
    public void A_list_that_its_own_change_hides_hears_no_more()
    {
        ObservableList<Fighter> cast = [Named("Rook", 1)];
        int built = 0;
        GameObject column = null!;
        cast.Changed += _ => column.SetActive(cast.Count < 2);
        column = new GameObject(new Area(), new Column(), new Rows<Fighter>(cast, _ =>
        {
            built++;
            return new GameObject(new Area());
        }));
        screen.Open(column);

        cast.Add(Named("Medic", 2));
        cast.Add(Named("Pip", 3));
        Assert.That(built, Is.EqualTo(1));
    }

    [Test]
    public void A_quiet_window_allocates_nothing()
    {
        var it = new Bound<Fighter>(Named("Rook", 1));
        Show(it.To(f => f.Profile.Nickname), it);
        TestScreen.Frame(10);
        long before = GC.GetAllocatedBytesForCurrentThread();
        TestScreen.Frame(100);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private GameObject Show<T>(Binding<T> text, Component record)
    {
        var label = new Label();
        var it = new GameObject(new Area(), record, label, new Plate(), new Button(), new Follower<T>(text, value =>
        {
            seen.Add(value?.ToString()!);
            label.Text = value?.ToString() ?? "";
        }));
        screen.Open(it);
        return it;
    }

    private static Fighter Named(string name, int level) => new() { Profile = new() { Nickname = name }, Level = level };
}
