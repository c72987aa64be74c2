namespace Skirmora.Game;

public sealed class PassiveLoneWolfSkillData : CharmPassiveSkillData<SkillPassive_LoneWolf>;

/// <summary>Whoever hurts this zombie makes it worse.</summary>
public sealed class SkillPassive_LoneWolf : SkillPassive
{
    protected override void OnInitialize()
    {
        base.OnInitialize();
        if (Owner.Is(Race.Zombie) && Owner.Property.Identity.IsPlayer)
            Hear<IngameCharacterDamageReceiveUpdate>(it => Owner.Is(it.targetViewID), _ => TakeCharm());
    }
}
