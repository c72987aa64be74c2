namespace Skirmora.Tests.Content;

public class ContentTests
{
    /// <summary>Templates and scenes that are still to be built. Whoever builds one takes its line out.</summary>
    private static readonly string[] unbuilt =
    [
        "CharacterSettings.techtreeWindowPrefab",
        "TalentSettings.talentWindowPrefab",
        "SelectableKioskData.windowPrefab",
        "ChestContentData_CharacterUnlock.previewPrefab",
        "ChestContentData_CharacterPointAdd.previewPrefab",
        "ChestContentData_CurrencyAdd.previewPrefab",
        "ChestData.unpackWindowPrefab",
        "MilestoneSettings.milestoneWindowPrefab",
        "MilestoneItemData.listItemPrefab",
        "ShopSettings.shopWindowPrefab",
        "BattlePassSettings.battlePassWindowPrefab",
    ];

    [Test]
    public void Everything_is_there_and_fits()
    {
        string[] expected = [.. unbuilt.Select(place => $"{place} is missing")], complaints = [.. ContentRules.Complaints()];
        Assert.That(complaints.Except(expected), Is.Empty, () => string.Join('\n', complaints.Except(expected)));
        Assert.That(expected.Except(complaints), Is.Empty, "These are built by now, so their lines above can go.");
    }
}
