namespace Skirmora.Game;

/// <summary>A skill as the menus show it.</summary>
public sealed class SkillInstance(SkillData data) : AbstractDataHubInstance<SkillData>(data)
{
    public int Level => Data.Level;
    public string ButtonID => Data.category.buttonID;

    public IEnumerable<TalentInstance> Talents => DataHub.Talents.Where(talent => Data.talents.Contains(talent.Data));

    /// <summary>Seconds from one use to the next, with all talents of whoever uses it.</summary>
    public float CooltimeOf(CharacterInstance who) => who.Skills.SelectMany(it => it.Talents)
        .Where(it => it.IsUnlocked && it.Data.Hastens(Data))
        .Aggregate(Data.cooltimeRequired, (seconds, it) => seconds * (1 - it.StatValue));

    public void OpenSkillWindow(CharacterInstance? of = null) => UISkillWindow.Open(new(this, SkillSettings.I.skillWindowPrefab, of));
}
