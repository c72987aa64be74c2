namespace Skirmora.Game;

/// <summary>Hardens while its character has little health.</summary>
public sealed class SkillPassive_Endurance : SkillPassive
{
    private bool isInNeed;

    /// <summary>The charm comes and goes.</summary>
    public event Action? ActivateAction, DeactivateAction;

    /// <summary>A part of the full health.</summary>
    public float Condition { get; set; }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Condition = ((PassiveEnduranceSkillData)Data).condition;
    }

    protected override void OnUpdate()
    {
        if (Owner.HealthNormal < Condition == isInNeed) return;
        isInNeed = !isInNeed;
        if (isInNeed)
        {
            TakeCharm();
            ActivateAction.RunEach();
        }
        else
        {
            CharacterInteract.DeinitializeCharm(Owner, Owner.ViewID, CharmInfo.Data.ID);
            DeactivateAction.RunEach();
        }
    }
}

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

/// <summary>Nothing but a name, so far.</summary>
public sealed class SkillPassive_DirtyPouch : SkillPassive;
