namespace Skirmora.Game;

public sealed class ActiveInvincibleSkillData : SelfCharmSkillData<SkillActive_Invincible>;

public sealed class SkillActive_Invincible : SkillActive_SelfCharm;
