namespace Skirmora.Game;

public sealed class ActiveCureSkillData : SkillActiveData<SkillActive_Cure>;

/// <summary>Takes away what others have put on the character.</summary>
public sealed class SkillActive_Cure : SkillActive<ActiveCureSkillData>
{
    protected override void ActAtOnce() => Owner.Charms.RequestCleanse(it => it.IsCurable);
}
