namespace Skirmora.Game;

/// <summary>One chest as menus show it: closed, and then with what was in it.</summary>
/// <param name="sid">Tells it from another chest of the same kind.</param>
public sealed class ChestContext(ChestData data, string? sid = null) : Observable
{
    public string SID { get; } = sid ?? data.ID;
    public ChestData Data => data;

    public string NameKey => data.nameKey;
    public string TooltipKey => data.tooltipKey;
    public string? IconSprite => data.iconSprite;
    public string? PreviewSprite => data.previewSprite ?? data.iconSprite;

    /// <summary>How much it can give of the first thing that it can hold.</summary>
    public int PreviewValueMin => First.contentValueMin;
    public int PreviewValueMax => First.contentValueMax;

    /// <summary>Whatever a window builds to show it, for its other parts to follow.</summary>
    public GameObject? IconGameObject { get; set => Set(ref field, value); }
    public GameObject? PreviewGameObject { get; set => Set(ref field, value); }
    public GameObject? OpenGameObject { get; set => Set(ref field, value); }

    public ObservableList<ChestUnpackContentContext> UnpackedContents { get; } = new();

    private ChestContentData First => data.contentTable[0].contentGroups[0].Contents[0].content;
}

/// <summary>How much a chest can give of one thing.</summary>
public sealed class ChestContentContext(ChestContentData data) : Observable
{
    public string ContentID => data.ContentID;
    public int ContentValueMin => data.contentValueMin;
    public int ContentValueMax => data.contentValueMax;
}

/// <summary>One thing that was in a chest, in the player's words.</summary>
public sealed class ChestUnpackContentContext(ChestContentData data, ChestUnpackContent content) : Observable
{
    public ChestContentData Data => data;
    public string AssetName => data.Name;
    public string ContentID => content.contentID;
    public int ContentValue => content.contentValue;
    public string? Icon => data.PreviewIcon;

    public string TitleText => Say(data.PreviewTitleFormatKey);
    public string SubtitleText => Say(data.PreviewSubtitleFormatKey);
    public string ValueText => Say(data.PreviewValueFormat);
    public string CombinedText => Say(data.PreviewCombinedFormatKey);
    public string Tooltip => Say(data.PreviewTooltipFormatKey);

    /// <summary>The record of what it is for.</summary>
    public AbstractDataHubContext? LocalSample => data.GetLocalSampleContext();

    private string Say(string key) => key == "" ? "" : Localization.Get(key, content.contentValue);
}
