namespace Skirmora.Game;

/// <summary>A skill as the menus show it. It has no level of its own; its talents do.</summary>
public sealed class SkillInstance(SkillData data) : AbstractDataHubInstance<SkillData>(data)
{
    public int Level => 1;
    public string ButtonID => Data.category.buttonID;

    /// <summary>Seconds from one use to the next, with the player's own talents for it.</summary>
    public float Cooltime => Talents.Where(it => it is { IsUnlocked: true, Data: AbstractDecreaseCooltimeTalentData })
        .Aggregate(Data.cooltimeRequired, (seconds, it) => seconds * (1 - it.StatValue));

    public IEnumerable<TalentInstance> Talents => DataHub.Talents.Where(talent => Data.talents.Contains(talent.Data));

    public void OpenSkillWindow() => UISkillWindow.Open(new(this, SkillSettings.I.skillWindowPrefab));
}
