namespace Skirmora.Game;

/// <summary>A surprise. One row is drawn, and every group of that row gives one thing.</summary>
public sealed class ChestData : AbstractDataHubAsset
{
    public List<ChestGroupWeightPair> contentTable = [];

    /// <summary>Opened instead when the player already has all that the drawn row could give.</summary>
    public ChestData? fallback;

    public string? iconSprite, previewSprite;
    public string nameKey = "", tooltipKey = "";
    public Template unpackWindowPrefab = null!;
    public SoundManner? unpackSound;

    public string? Preview => iconSprite;

    /// <summary>Opens it for the player.</summary>
    /// <param name="drawn">What is in it, if that is known already.</param>
    public void Unpack(ChestUnpackContent[]? drawn = null)
    {
        if ((drawn ?? CreateUnpackContents()) is { } contents) GameEvent.Broadcast(new ChestUnpackContents(ID, contents));
    }

    /// <summary>Draws what is inside, without giving it yet. Null when there is nothing left for this player.</summary>
    public ChestUnpackContent[]? CreateUnpackContents()
    {
        HashSet<ChestData> tried = [];
        for (ChestData? chest = this; chest is not null && tried.Add(chest); chest = chest.fallback)
        {
            ChestContentGroupData[] groups = chest.contentTable.PickItemByRandomWeight().contentGroups;
            if (groups.All(group => group.IsUnpackable)) return [.. groups.Select(group => group.GetUnpackContent())];
        }
        Debug.LogError($"{this}: Valid Chest Unpack Contents Not Found.");
        return null;
    }
}

public sealed record ChestGroupWeightPair(int weight, params ChestContentGroupData[] contentGroups) : IRandomWeightProvider
{
    public int RandomWeight => weight;
}

/// <summary>Things of which a chest gives one.</summary>
public sealed class ChestContentGroupData(params ContentWeightPair[] contents)
{
    public IReadOnlyList<ContentWeightPair> Contents => contents;

    public bool IsUnpackable => contents.Any(it => it.content.IsUnpackable);

    public ChestUnpackContent GetUnpackContent() =>
        contents.Where(it => it.content.IsUnpackable).ToArray().PickItemByRandomWeight().content.GetUnpackContent();

    /// <summary>Any of them, also what this player has no use for.</summary>
    public ChestContentData GetContentData() => contents.PickItemByRandomWeight().content;
}

public sealed record ContentWeightPair(int weight, ChestContentData content) : IRandomWeightProvider
{
    public int RandomWeight => weight;
}

public sealed class ChestSettings : AbstractDataHubAssetSettings<ChestSettings, ChestData>;
