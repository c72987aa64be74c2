namespace Skirmora.Game;

public sealed class ActiveTeleportSkillData : SkillActiveData<SkillActive_Teleport>
{
    public float distance;
}

/// <summary>A few steps ahead, whatever is in between.</summary>
public sealed class SkillActive_Teleport : SkillActive<ActiveTeleportSkillData>
{
    protected override void ActAtOnce() => GameEvent.Broadcast(
        new IngameCharacterTeleport(Owner, Owner.transform.Position + Owner.transform.Forward * Data.distance));
}
