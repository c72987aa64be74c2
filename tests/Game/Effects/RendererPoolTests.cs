namespace Skirmora.Tests.Game;

/// <summary>News that come and go, each on an object that was there before.</summary>
public sealed class RendererPoolTests
{
    private static readonly Template Line = new("Line", () => new(new Area(), new NewsLine()));

    private NewsPool news = null!;

    [SetUp]
    public void Open()
    {
        new TestScene();
        var area = new Area();
        news = new() { bufferLimit = 3, container = area, itemPrefab = Line };
        new GameObject(news, new GameObject(area, new GameObject("Placeholder"))).Enter();
    }

    private List<string> Shown => [.. news.container.gameObject.Children.Where(it => it.IsActive).Select(it => it.Need<NewsLine>().text)];

    [Test]
    public void The_oldest_goes_and_shows_what_comes_next()
    {
        foreach (string text in (string[])["a", "b", "", "c"]) GameEvent.Broadcast(new News(text));
        Assert.That(Shown, Is.EqualTo(["a", "b", "c"]));

        GameEvent.Broadcast(new News("d"));
        GameEvent.Broadcast(new News("e"));
        Assert.That(Shown, Is.EqualTo(["c", "d", "e"]));
        Assert.That(news.container.gameObject.Children, Has.Count.EqualTo(4));
    }

    [Test]
    public void A_line_that_ends_twice_is_used_again_once()
    {
        GameEvent.Broadcast(new News("a"));
        NewsLine line = news.container.gameObject.Children[0].Need<NewsLine>();
        line.Dispose();
        line.Dispose();
        GameEvent.Broadcast(new News("b"));
        GameEvent.Broadcast(new News("c"));
        Assert.That((Shown, line.ends), Is.EqualTo((new List<string> { "b", "c" }, 1)));
    }

    [Test]
    public void Whoever_comes_back_has_forgotten_what_was_shown()
    {
        GameEvent.Broadcast(new News("a"));
        news.Enabled = false;
        news.Enabled = true;
        foreach (string text in (string[])["b", "c", "d"]) GameEvent.Broadcast(new News(text));
        Assert.That(Shown, Is.EqualTo(["b", "c", "d"]));
    }

    [Test]
    public void A_line_that_is_destroyed_or_cannot_be_filled_stands_in_nobodys_way()
    {
        GameEvent.Broadcast(new News("a"));
        news.container.gameObject.DestroyChildren();
        Loop.Frame(0);
        GameEvent.Broadcast(new News("b"));
        Assert.Throws<FormatException>(() => GameEvent.Broadcast(new News(NewsLine.Unreadable)));
        foreach (string text in (string[])["c", "d", "e"]) GameEvent.Broadcast(new News(text));
        Assert.That(Shown, Is.EqualTo(["c", "d", "e"]));
    }

    private readonly record struct News(string text);

    private sealed class NewsPool : AbstractGameEventRendererPool<NewsPool, NewsLine, News>
    {
        protected override bool ValidateGameEvent(News data) => data.text != "";
    }

    private sealed class NewsLine : AbstractGameObjectRendererLayout<NewsPool, NewsLine, News>
    {
        public const string Unreadable = "?";

        public string text = "";
        public int ends;

        protected override void OnInitialize(News data) =>
            text = data.text != Unreadable ? data.text : throw new FormatException("Nobody can read that.");

        protected override void OnDisable() => Dispose();

        protected override void OnDispose() => ends++;
    }
}
