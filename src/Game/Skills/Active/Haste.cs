namespace Skirmora.Game;

public sealed class ActiveHasteSkillData : SelfCharmSkillData<SkillActive_Haste>;

public sealed class SkillActive_Haste : SkillActive_SelfCharm;
