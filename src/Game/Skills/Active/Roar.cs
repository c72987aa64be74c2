namespace Skirmora.Game;

public sealed class ActiveRoarSkillData : SkillActiveData<SkillActive_Roar>
{
    public float visualDistance;
}

/// <summary>Shows its player everybody around for a while.</summary>
public sealed class SkillActive_Roar : SkillActive<ActiveRoarSkillData>
{
    protected override int? Clip => 3;

    protected override void Hit(int index)
    {
        if (!Owner.IsMyPlayer) return;
        foreach (CharacterControl? it in CharacterScope.FindTargets(
            Owner, Data.visualDistance, 360, Owner.TargetingData.avoidLayers))
            if (it is not null) GameEvent.Broadcast(new IngameCharacterIdentify(it.ViewID, CharacterInteract.RevealDuration));
    }
}
