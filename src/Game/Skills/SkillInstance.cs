namespace Skirmora.Game;

/// <summary>A skill as the menus show it. It has no level of its own; its talents do.</summary>
public sealed class SkillInstance(SkillData data) : AbstractDataHubInstance<SkillData>(data)
{
    public int Level => 1;
    public string ButtonID => Data.category.buttonID;

    public IEnumerable<TalentInstance> Talents => DataHub.Talents.Where(talent => Data.talents.Contains(talent.Data));

    public void OpenSkillWindow() => UISkillWindow.Open(new(this, SkillSettings.I.skillWindowPrefab));
}
