using System.Text.Json;

namespace Skirmora.Tests.Content;

public sealed class CatalogueTests
{
    [Test]
    public void A_backend_can_be_told_of_everything_there_is()
    {
        JsonElement[] items = [.. JsonDocument.Parse(PlayFabJsonUtility.GetPlayFabCatalogFile(
            [CharacterSettings.I, CharmSettings.I, SkillSettings.I, TalentSettings.I])).RootElement.GetProperty("Catalog")
                .EnumerateArray()];

        Assert.That(
            items, Has.Length.EqualTo(CharacterSettings.I.Count + SkillSettings.I.Count + TalentSettings.I.Count), "charms are no items");
        JsonElement medic = items.Single(it => it.GetProperty("ItemId").GetString() == "Medic");
        Assert.That(medic.GetProperty("DisplayName").GetString(), Is.EqualTo("메딕"));
        Assert.That(medic.GetProperty("Tags").EnumerateArray().Select(it => it.GetString()), Is.EqualTo(new[] { "Human", "Woman" }));
        Assert.That(medic.GetProperty("CustomData").GetString(), Is.EqualTo("""{"Level":0,"Point":0,"Score":0}"""));

        Assert.That(JsonDocument.Parse(PlayFabJsonUtility.GetPlayFabCurrencyFile([CurrencySettings.I])).RootElement.GetArrayLength(),
            Is.EqualTo(CurrencySettings.I.Count));
    }
}
