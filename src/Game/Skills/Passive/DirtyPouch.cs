namespace Skirmora.Game;

public sealed class PassiveDirtyPouchSkillData : SkillPassiveData<SkillPassive_DirtyPouch>;

/// <summary>Nothing but a name, so far.</summary>
public sealed class SkillPassive_DirtyPouch : SkillPassive;
