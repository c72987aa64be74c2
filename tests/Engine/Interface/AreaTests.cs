namespace Skirmora.Tests.Engine;

public sealed class AreaTests
{
    private static readonly Photo wall = new("Wall", default, static () => new());

    [TearDown]
    public void Close()
    {
        foreach (Canvas canvas in Canvas.All) canvas.gameObject.Destroy();
        Loop.Step(.02f);
        Screen.Resize(1280, 720);
    }

    [TestCase(1280, 720, 1280, 720)]
    [TestCase(2560, 1440, 1280, 720)] // the same picture, only sharper
    [TestCase(1680, 720, 1680, 720)]
    [TestCase(600, 600, 960, 960)] // a narrow window gets a taller canvas
    public void The_canvas_follows_the_window(int width, int height, float canvasWidth, float canvasHeight)
    {
        Screen.Resize(width, height);
        Area canvas = Open();
        Assert.That(canvas.Rect, Is.EqualTo(new Rect(0, 0, canvasWidth, canvasHeight)));
    }

    [TestCase(1280, 720)]
    [TestCase(2560, 1080)]
    [TestCase(1366, 767)]
    [TestCase(401, 997)]
    public void Behind_a_photo_no_arena_is_drawn_unless_some_of_it_may_be_seen(int width, int height)
    {
        Screen.Resize(width, height);
        var page = new Area { Anchors = Anchors.Fill };
        var group = new CanvasGroup();
        Open(new GameObject(page, group, new GameObject(
            new Area { Anchors = Anchors.Fill }, new Backdrop { Photo = wall })));
        Assert.That(Canvas.IsArenaHidden, Is.True);

        group.Alpha = .99f;
        Loop.Step(.02f);
        Assert.That(Canvas.IsArenaHidden, Is.False, "it fades");

        (group.Alpha, page.Shift) = (1, new(0, 3));
        Loop.Step(.02f);
        Assert.That(Canvas.IsArenaHidden, Is.False, "it slides");
    }

    [Test]
    public void Whatever_leaves_with_its_scene_is_not_drawn_in_its_last_frame()
    {
        var canvas = new Canvas();
        GameObject scene = new GameObject(new GameObject(
            canvas, new GameObject(new Area(), new Label { Text = "Bye", Font = TestScreen.Regular }))).Enter();
        List<int> drawn = [];
        void Draw() => drawn.Add(canvas.Drawn.Length);
        Loop.Draw += Draw;

        Loop.Frame(.02f);
        scene.Destroy();
        Loop.Frame(.02f);
        Loop.Draw -= Draw;

        Assert.That(drawn, Is.EqualTo(new[] { 1, 0 }));
    }

    [Test]
    public void Rectangles_hold_on_to_their_parents()
    {
        var map = new Area { Anchors = Anchors.TopLeft, Position = new(24, 16), Size = new(168, 168) };
        var board = new Area { Anchors = Anchors.TopRight, Position = new(-24, 16), Size = new(200, 100) };
        var strip = new Area { Anchors = Anchors.FillBottom, Size = new(-48, 20) };
        var row = new Area { Anchors = Anchors.Fill, Size = new(-20, -20) };
        Open(new GameObject(map), new GameObject(board, new GameObject(row)), new GameObject(strip));

        Assert.That(map.Rect, Is.EqualTo(new Rect(24, 16, 168, 168)));
        Assert.That(board.Rect, Is.EqualTo(new Rect(1056, 16, 200, 100)));
        Assert.That(row.Rect, Is.EqualTo(new Rect(1066, 26, 180, 80)));
        Assert.That(strip.Rect, Is.EqualTo(new Rect(24, 700, 1232, 20)));

        board.Position = new(-24, 26);
        Loop.Step(.02f);
        Assert.That(row.Rect.Y, Is.EqualTo(36));
    }

    [Test]
    public void A_row_gives_its_room_to_what_grows()
    {
        Font.Standard = TestScreen.Regular;
        Area rank = new() { Size = new(20, 20) }, name = new() { Grow = 1 }, score = new() { Size = new(50, 0) };
        var board = new Area { Anchors = Anchors.TopLeft, Size = new(200, 0) };
        Open(new GameObject(board, new Row { Padding = 10, Spacing = 5 },
            new GameObject(rank), new GameObject(name, new Label { Text = "A name that is far too long", Fit = TextFit.Cut }),
            new GameObject(score)));

        Assert.That(name.Rect, Is.EqualTo(new Rect(35, 10, 100, name.Rect.Height)));
        Assert.That(score.Rect.Right, Is.EqualTo(190));
        Assert.That(board.Rect.Height, Is.EqualTo(name.Rect.Height + 20), "as high as the text needs");

        rank.gameObject.SetActive(false);
        Loop.Step(.02f);
        Assert.That(name.Rect.X, Is.EqualTo(10));
    }

    [TestCase(460, 4, 140)] // 4 cards and 3 gaps fit exactly
    [TestCase(459, 3, 214)]
    public void A_grid_has_as_many_columns_as_fit(float width, int columns, float height)
    {
        var grid = new Area { Size = new(width, 0) };
        Area[] cards = [.. Enumerable.Range(0, 7).Select(_ => new Area())];
        var parent = new GameObject(grid, new Grid { CellSize = new(109, 66) });
        foreach (Area card in cards) new GameObject(card).SetParent(parent, keepPlace: false);
        Open(parent);

        Assert.That(cards.Count(card => card.Rect.Y == cards[0].Rect.Y), Is.EqualTo(columns));
        Assert.That(grid.Rect.Height, Is.EqualTo(height));
    }

    [Test]
    public void What_is_drawn_comes_from_back_to_front_with_its_fading_and_its_motion()
    {
        var face = new Plate();
        var icon = new Image { Alpha = .5f };
        var gone = new GameObject(new Area(), new Disc());
        var card = new Area { Size = new(100, 100), Shift = new(0, 16) };
        Canvas canvas = Open(
            new GameObject(card, new CanvasGroup { Alpha = .5f }, face, new GameObject(new Area { Size = new(10, 10) }, icon)), gone);
        gone.Destroy();
        Loop.Step(.02f);

        Assert.That(canvas.Drawn.ToArray().Select(it => it.Graphic), Is.EqualTo(new Graphic[] { face, icon }));
        Assert.That(canvas.Drawn[1].Alpha, Is.EqualTo(.25f));
        Assert.That(canvas.Drawn[1].Rect.Transform(canvas.Drawn[1].Matrix), Is.EqualTo(new Rect(635, 371, 10, 10)));
    }

    private static Canvas Open(params ReadOnlySpan<GameObject> children)
    {
        var canvas = new Canvas();
        var root = new GameObject(canvas);
        foreach (GameObject child in children) child.SetParent(root, keepPlace: false);
        root.Enter();
        Loop.Step(.02f);
        return canvas;
    }
}
