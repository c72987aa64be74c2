namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>
    /// A window in the middle of a darkened screen, its parts below each other. Inside a template:
    /// <c>Window(new UIShopWindow(), Title("Shop.Title"), …)</c>
    /// </summary>
    public static GameObject Window(AbstractUICanvas window, params ReadOnlySpan<EngineObject> parts)
    {
        GameObject panel = Panel(parts).In(Theme.Window).Padded(Theme.WindowPadding).Spaced(16).At(Anchors.Middle);
        return Open(window, Passage.SmallWindow, Fill(Theme.Ink.WithAlpha(.55f)).Fill().Passes(Passage.Fade),
            Layers(new LargeForFingers { whole = panel.Need<Area>() }, panel.Passes(Passage.SmallWindow)).Fill());
    }

    /// <summary>
    /// A window that takes the whole screen; each part stands where its own anchors say, and comes a moment after the one
    /// before it, unless it has a motion of its own.
    /// </summary>
    public static GameObject Screen(AbstractUICanvas window, params ReadOnlySpan<EngineObject> parts)
    {
        const float Gap = .03f;
        int count = 0;
        foreach (EngineObject part in parts)
            if (part is GameObject it && it.GetBelow<Passing>(includeInactive: true) is null)
                if (it.Get<Backdrop>() is null) it.Passes(Passage.Window, delay: Gap * count++);
                else it.Passes(Passage.Fade);
        return Open(window, Passage.Window, parts);
    }

    private static GameObject Open(AbstractUICanvas window, Passage passage, params ReadOnlySpan<EngineObject> parts)
    {
        window.Leaves(passage);
        return new([new Canvas { IsWindow = true }, window, .. parts]);
    }

    /// <summary>The bar over full-screen windows: the way back, what this is, and what the player owns.</summary>
    public static GameObject TopBar(
        string title, AbstractGameObjectInvokerAsset? back, params ReadOnlySpan<EngineObject> wallets)
    {
        GameObject way = IconButton("back", back, 20).Sized(46, 44);
        way.Need<Selectable>().Series = "Back";
        return Layers(
            Fill(new(Theme.Ink.WithAlpha(.94f), Theme.Ink.WithAlpha(.8f))).Fill(),
            Fill(Theme.Line).At(Anchors.FillBottom).Sized(0, 1),
            Row(way, Title(title)).Spaced(16).At(Anchors.Left, 24),
            Row(wallets).Spaced(10).At(Anchors.Right, 24)).At(Anchors.FillTop).Sized(0, 72).Passes(Passage.Fade);
    }

    /// <summary>A list that scrolls when it is too long, with one element for each record.</summary>
    public static GameObject List<T>(IReadOnlyList<T> records, Func<Bound<T>, GameObject> element) where T : class =>
        Scroll(Column(new Rows<T>(records, element)));

    /// <summary>Shows as much of something long, or wide, as there is room for.</summary>
    public static GameObject Scroll(GameObject content, bool isWide = false)
    {
        content.At(isWide ? Anchors.FillLeft : Anchors.FillTop);
        return new(
            new Area { Grow = 1 }, new Plate { Color = Color.Clear }, new Mask(),
            new ScrollList { Content = content.Need<Area>() }, content);
    }
}
