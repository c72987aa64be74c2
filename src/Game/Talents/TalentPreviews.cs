namespace Skirmora.Game;

/// <summary>Has one of the templates below it that a character's content brings along.</summary>
public abstract class CharacterTemplatePivot(Func<CharacterDecorationData, Template?> choose) : AbstractChildAutoSpawner
{
    protected override void OnCleanUp() { }

    protected override void OnForceRefresh()
    {
        if (gameObject.Record<CharacterInstance>() is { } who) choose(who.Data.decoration)?.Instantiate(gameObject);
    }

    protected override void SubscribeGameEvents() { }
}

public sealed class UICharacterSkillPreviewPivot() : CharacterTemplatePivot(static it => it.skillPreviewPrefab);
public sealed class UICharacterTalentPreviewPivot() : CharacterTemplatePivot(static it => it.talentPreviewPrefab);
public sealed class UICharacterTalentTreePivot() : CharacterTemplatePivot(static it => it.techtreePrefab);

/// <summary>The root of a template that shows a character's skills.</summary>
public sealed class UICharacterSkillPreviewBox : Component
{
    public CharacterInstance? Character => gameObject.Record<CharacterInstance>();
}

/// <summary>The root of a template that shows a character's talents. What is in it follows the records by itself.</summary>
public abstract class AbstractUITalentBox : AbstractGameEventBaseComponent
{
    public override void ForceRefresh() { }

    protected override void SubscribeGameEvents() { }
}

public sealed class UICharacterTalentPreviewBox : AbstractUITalentBox;

/// <summary>Says that everything on and below its object is about one talent, which content has named.</summary>
public sealed class TalentPreviewItem(TalentData talentData) : Bound<TalentInstance>(DataHub.Talents.Get(talentData))
{
    public SkillInstance? Skill => DataHub.Skills.FirstOrDefault(it => it.Data.talents.Contains(talentData));
    public CharacterInstance? Character => gameObject.Record<CharacterInstance>();
}

/// <summary>The same for the skill that a character has for some purpose.</summary>
public sealed class SkillPreviewItem(SkillDataCategory category) : Bound<SkillInstance>
{
    private Binding? character;

    protected override void OnEnable()
    {
        character = gameObject.NearestBound<CharacterInstance>()?.To(who => who.Data);
        character?.Changed += FindSkill;
        FindSkill();
    }

    protected override void OnDisable() => character?.Changed -= FindSkill;

    private void FindSkill() => Record = gameObject.Record<CharacterInstance>()?.Skills.FirstOrDefault(it => it.Data.category == category);
}
