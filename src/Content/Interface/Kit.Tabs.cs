namespace Skirmora.Content.Interface;

/// <param name="News">Shown as a badge while there is any.</param>
public sealed record Tab(string Key, GameObject Page, Binding<string?>? News = null);

public static partial class Kit
{
    /// <summary>Pages behind each other. The player turns them with the mouse, the shoulder buttons, or Q and E.</summary>
    public static GameObject Tabs(params ReadOnlySpan<Tab> tabs)
    {
        var book = new TabBook();
        var heads = new GameObject(new Area(), new Row { Spacing = 4 });
        var pages = new GameObject(new Area { Grow = 1 });
        foreach (Tab tab in tabs)
        {
            GameObject head = NewTabHead(tab);
            book.Add(head.Need<TabHead>(), tab.Page.Fill());
            head.SetParent(heads, keepPlace: false);
            tab.Page.SetParent(pages, keepPlace: false);
        }
        return Column(book, heads, Divider(), pages).Spaced(1);
    }

    private static GameObject NewTabHead(Tab tab)
    {
        GameObject label = Text(tab.Key), line = Fill(Theme.Amber).At(Anchors.FillBottom).Sized(-16, 3);
        Plate light = Face(new(Theme.Amber.WithAlpha(.18f), Theme.Amber.WithAlpha(.05f)), cut: 8, radius: 4);
        light.IsPointerTarget = true;
        var head = new GameObject(
            new Area { Size = new(0, 40) }, new Row { Align = new(.5f), Padding = new(20, 0, 20, 0) }, light,
            new GenericButton { behaviourGroup = audible },
            new TabHead { label = label.Need<Label>(), light = light, line = line.Need<Plate>() }, label, line);
        if (tab.News is { } news) Badge(news).OnCorner().SetParent(head, keepPlace: false);
        return head;
    }
}

/// <summary>Turns pages.</summary>
public sealed class TabBook : Component
{
    private readonly List<(TabHead head, GameObject page)> tabs = [];

    public int Current
    {
        get;
        set
        {
            field = (value + tabs.Count) % tabs.Count;
            for (int i = 0; i < tabs.Count; i++)
            {
                tabs[i].head.IsOn = i == field;
                tabs[i].page.SetActive(i == field);
            }
        }
    }

    public void Add(TabHead head, GameObject page)
    {
        int index = tabs.Count;
        tabs.Add((head, page));
        page.SetActive(index == 0);
        head.IsOn = index == 0;
        head.Chosen += () => Current = index;
    }

    protected override void OnFrame()
    {
        if (gameObject.HearsKey(MenuActions.NextTab)) Current++;
        if (gameObject.HearsKey(MenuActions.PreviousTab)) Current--;
    }
}

/// <summary>What to click to turn to a page.</summary>
public sealed class TabHead : Component
{
    public required Label label;
    public required Graphic light, line;

    public event Action? Chosen;

    public bool IsOn { get; set { field = value; Paint(); } }

    protected override void OnCreate()
    {
        gameObject.Need<Button>().Clicked += _ => Chosen.RunEach();
        gameObject.Need<Button>().StateChanged += (_, _) => Paint();
        Paint();
    }

    private void Paint()
    {
        light.Alpha = line.Alpha = IsOn ? 1 : 0;
        bool isHighlighted = gameObject.Get<Button>()?.State is SelectableState.Highlighted or SelectableState.Selected;
        label.Color = IsOn || isHighlighted ? Theme.Text : Theme.Muted;
    }
}
