namespace Skirmora.Game;

/// <summary>A place for news. When a line too many comes, the oldest goes.</summary>
public sealed class UIGameAnnouncementWindow
    : AbstractGameEventRendererPool<UIGameAnnouncementWindow, UIGameAnnouncementLayout, AnnouncementData>
{
    /// <summary>What belongs here; everything when empty.</summary>
    public AnnouncementCategory[] availableCategories = [];

    protected override void SubscribeGameEvents()
    {
        base.SubscribeGameEvents();
        SubscribeGameEvent<LocalizationLanguageChanged>(_ =>
            container.gameObject.AllBelow<UIGameAnnouncementLayout>(includeInactive: true).ForEach(it => it.Tell()));
    }

    protected override bool ValidateGameEvent(AnnouncementData data) =>
        availableCategories.Length == 0 || availableCategories.Contains(data.category);
}

/// <summary>A line of news.</summary>
public sealed class UIGameAnnouncementLayout
    : AbstractGameObjectRendererLayout<UIGameAnnouncementWindow, UIGameAnnouncementLayout, AnnouncementData>
{
    /// <summary>Goes by itself after its time. Others stay until they have to make room.</summary>
    public bool autoDispose;
    public float lifetime = 5;

    private AnnouncementData data;
    private float lifetimeDelta;

    public GameSessionAnnouncementContext Context { get; } = new();

    /// <summary>In the player's language of now.</summary>
    internal void Tell()
    {
        string text = data.Speaker is null ? Localization.Get(data.messageKey) : data.ToString();
        Context.Message = data.data is { Length: > 0 } values ? Localization.Main.Format(data.messageKey, text, values) : text;
    }

    protected override void OnInitialize(AnnouncementData data)
    {
        this.data = data;
        Tell();
    }

    /// <summary>A line that had to make way for another has all its time again.</summary>
    protected override void OnEnable() => lifetimeDelta = 0;

    protected override void OnDispose() { }

    protected override void OnFrame()
    {
        if (!IsActive || !autoDispose) return;
        if (lifetimeDelta >= lifetime) Dispose();
        else lifetimeDelta += Time.Delta;
    }
}
